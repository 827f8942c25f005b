import type { MinerOverlayState } from '../../../shared/channels';
import { FLY_MAX_POSTPONES } from '../../../shared/restReminder/flySettings';
import { pixelClock } from '../art/pixelText';
import type { SceneSnapshot } from '../drivers/sceneDriver';
import { isInPlace } from '../scene/isInPlace';
import { SCENE_HEIGHT, SCENE_WIDTH } from '../scene/RestScene';
import type { MinerElements } from './minerElements';
import { remainingSeconds } from './remainingSeconds';

const FAREWELL_SECONDS = 2.4;
/** Scenes from outside may take the miner up to the edge of the display. */
const HIGHEST_SKIP = 12;

/** Comes or goes, for eyes, keys and screen readers alike. */
function show(part: HTMLElement, isVisible: boolean): void {
  if (part.classList.contains('visible') === isVisible && part.inert === !isVisible) return;
  part.classList.toggle('visible', isVisible);
  part.inert = !isVisible;
  part.ariaHidden = String(!isVisible);
}

function write(element: HTMLElement, text: string): void {
  if (element.textContent !== text) element.textContent = text;
}

const place = (part: HTMLElement, box: Partial<Record<'left' | 'top' | 'width' | 'height', number>>) =>
  Object.assign(part.style, Object.fromEntries(Object.entries(box).map(([side, size]) => [side, `${size}px`])));

export const isCovering = (snapshot: SceneSnapshot | null): boolean =>
  snapshot?.phase === 'cover' || snapshot?.phase === 'rest' || snapshot?.phase === 'uncover';

/**
 * As long as the window takes the mouse, whether its scene has drawn anything or not. While it waits for other displays
 * the desktop below is the user's: a click on the hint would land there.
 */
const needsWayOut = (snapshot: SceneSnapshot | null, { stage, fast, started }: MinerOverlayState): boolean =>
  (stage === 'active' && started) || (stage === 'exit' && !fast && (snapshot === null || isCovering(snapshot)));

/** Lays the controls of the break over its scene, as that stands now; it may not have drawn yet. */
export function syncMinerUi(
  elements: MinerElements,
  snapshot: SceneSnapshot | null,
  state: MinerOverlayState,
  isAnswered = false,
): void {
  const { hit, hint, skip, farewell, shop, bubble, countdown, sign, later } = elements;
  const { phase, age = 0, timer = 0, primary = false, actor } = snapshot ?? {};
  const [across, down] = [window.innerWidth / SCENE_WIDTH, window.innerHeight / SCENE_HEIGHT];

  hit.hidden = !actor?.visible || !isCovering(snapshot);
  hit.classList.toggle('dragging', actor?.drag ?? false);
  // He moves with every frame: what can't be seen or touched stays where it is.
  if (actor && !hit.hidden) {
    place(hit, {
      left: Math.round(actor.x - 9) * across,
      top: Math.round(actor.y - 15) * down,
      width: 18 * across,
      height: 16 * down,
    });
  }
  if (actor && phase === 'rest') {
    place(skip, { left: actor.x * across, top: Math.max(HIGHEST_SKIP, (actor.y - 32) * down) });
  }
  // The bubble speaks from his mouth.
  if (actor && phase === 'peek') bubble.style.setProperty('--miner', `${(actor.y - 12) * down}px`);

  show(hint, needsWayOut(snapshot, state));
  show(skip, primary && phase === 'rest' && actor !== undefined && isInPlace(actor));
  show(shop, phase === 'rest' && state.restBadge);
  show(bubble, primary && phase === 'peek' && timer > 0 && !isAnswered);
  show(farewell, phase === 'bye' && age < FAREWELL_SECONDS);

  if (phase === 'peek') write(countdown, pixelClock(timer));
  // Screen readers speak whenever it changes: once a minute is enough.
  write(sign, pixelClock(60 * Math.ceil(remainingSeconds(state) / 60)));
  later.hidden = state.preview || state.status.postponeCount >= FLY_MAX_POSTPONES;
}

/** Leaves the scene alone on the display. */
export function hideMinerUi({ hit, hint, skip, farewell, shop, bubble }: MinerElements): void {
  hit.hidden = true;
  for (const part of [hint, skip, farewell, shop, bubble]) show(part, false);
}

/** Leaves nothing on the display. */
export function clearMinerUi(elements: MinerElements): void {
  hideMinerUi(elements);
  const { canvas } = elements;
  canvas.getContext('2d')?.clearRect(0, 0, canvas.width, canvas.height);
}
