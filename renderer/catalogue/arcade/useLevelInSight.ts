import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';

interface LevelInSight {
  /** What scrolls the levels. */
  readonly area: RefObject<HTMLDivElement | null>;
  /** After this step the keyboard stands on the level that it leads to. */
  readonly followByKey: (step: () => void) => void;
}

const isNowhere = (element: Element | null): boolean => !element?.closest('body *') || !!element.closest('[inert]');

/** Keeps the selected level in view, and the keyboard on it: whatever was clicked before would take the Enter key. */
export function useLevelInSight(groupKey: string, level: number): LevelInSight {
  const area = useRef<HTMLDivElement>(null);
  const isKeyStep = useRef(false);
  const isActive = useRouteActive();
  const wasActive = useRef(isActive);
  const selected = () => area.current?.querySelector<HTMLElement>('[data-selected="true"]');

  // biome-ignore lint/correctness/useExhaustiveDependencies: another world begins at its top
  useLayoutEffect(() => {
    area.current?.scrollTo({ top: 0, behavior: 'instant' });
  }, [groupKey]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every selection is followed
  useLayoutEffect(() => {
    selected()?.scrollIntoView({ block: 'nearest' });
  }, [groupKey, level]);

  useLayoutEffect(() => {
    if (isKeyStep.current) selected()?.focus({ preventScroll: true });
    isKeyStep.current = false;
  });

  // Back from a level's page, whose focus has gone with it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the page comes back
  useEffect(() => {
    if (isActive && !wasActive.current && isNowhere(document.activeElement)) selected()?.focus({ preventScroll: true });
    wasActive.current = isActive;
  }, [isActive]);

  const followByKey = (step: () => void) => {
    isKeyStep.current = true;
    step();
  };
  return { area, followByKey };
}
