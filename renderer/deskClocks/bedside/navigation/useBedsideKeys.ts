/*
 * Turns arrow keys and wheel movement into steps of one, sent to the callbacks for layout, world
 * or side card. The last pointer position decides whether an upward or downward step goes to the
 * world or the card. Listeners live on the window only while active is true, and events with
 * modifiers, in controls or during an open overlay are left alone.
 */
import { useEffect } from 'react';
import { useLatest } from '../../../app/motion/useLatest';
import type { BedsideLayout } from '../bedsidePrefs';
import { CARD_FRAME, stageOf } from '../canvas';
import { hasBedsideOverlayOpen } from '../openOverlays';
import type { Direction } from './direction';

interface Steps {
  readonly active: boolean;
  readonly layout: BedsideLayout;
  readonly onLayout: (direction: Direction) => void;
  readonly onWorld: (direction: Direction) => void;
  readonly onCard: (direction: Direction) => void;
}

/** Turned so far, the wheel means it. */
const WHEEL_STEP = 40;
/** So long without turning, the next turn is another gesture. */
const WHEEL_QUIET_MS = 250;

/** Where keys and wheel have something else to do. */
const TAKEN = [
  'input',
  'textarea',
  'select',
  '[contenteditable]',
  '.bedside-bar',
  '.bedside-layout-dots',
  '.world-switcher',
  '.bedside-popover',
  '.clock-fullscreen-controls',
].join();

const isTaken = ({ target }: Event): boolean => target instanceof Element && target.closest(TAKEN) !== null;

const isIgnored = (event: KeyboardEvent | WheelEvent): boolean =>
  event.metaKey || event.ctrlKey || event.altKey || event.defaultPrevented || hasBedsideOverlayOpen() || isTaken(event);

/** Left and right change the layout, up and down the world: or the side card, where the pointer is over it. */
export function useBedsideKeys(steps: Steps): void {
  // The listeners read the newest steps from here, so new callbacks don't require attaching them
  // again.
  const latest = useLatest(steps);
  const { active } = steps;
  useEffect(() => {
    if (!active) return;
    // Comparisons with NaN are false, so until the pointer first moves, steps go to the world.
    let pointerX = Number.NaN;
    let turned = 0;
    let isLocked = false;
    let quiet: ReturnType<typeof setTimeout> | undefined;

    const stepBy = (direction: Direction) => {
      const { layout, onCard, onWorld } = latest.current;
      const { originX, scale } = stageOf(innerWidth, innerHeight);
      const isOverCard = layout === 'l1' && pointerX >= originX + CARD_FRAME.left * scale;
      (isOverCard ? onCard : onWorld)(direction);
    };
    const keys: Readonly<Record<string, () => void>> = {
      ArrowRight: () => latest.current.onLayout(1),
      ArrowLeft: () => latest.current.onLayout(-1),
      ArrowDown: () => stepBy(1),
      ArrowUp: () => stepBy(-1),
    };

    const listening = new AbortController();
    const { signal } = listening;
    window.addEventListener(
      'pointermove',
      ({ clientX }) => {
        pointerX = clientX;
      },
      { signal },
    );
    window.addEventListener(
      'keydown',
      (event) => {
        const act = keys[event.key];
        // Holding a key down makes one step, not a run of them.
        if (!act || event.repeat || isIgnored(event)) return;
        event.preventDefault();
        act();
      },
      { signal },
    );
    window.addEventListener(
      'wheel',
      (event) => {
        if (isIgnored(event)) return;
        // Each wheel event that counts restarts the wait, so a long roll stays locked after its
        // one step until it has been quiet.
        clearTimeout(quiet);
        quiet = setTimeout(() => {
          turned = 0;
          isLocked = false;
        }, WHEEL_QUIET_MS);
        if (isLocked) return;
        // Three turns of 15 add up to 45 and make a step; turning back subtracts.
        turned += event.deltaY;
        if (Math.abs(turned) < WHEEL_STEP) return;
        isLocked = true;
        stepBy(turned > 0 ? 1 : -1);
        turned = 0;
      },
      { signal, passive: true },
    );
    return () => {
      // One abort removes all three listeners, but the timer has to be cleared by itself.
      listening.abort();
      clearTimeout(quiet);
    };
  }, [active, latest]);
}
