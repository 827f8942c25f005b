import type { KeyboardEvent } from 'react';

const STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowLeft: -1 };

/** The arrow keys walk round a row of which the Tab key reaches one stop. False for any other key. */
export function walkRow(
  event: KeyboardEvent,
  stops: readonly HTMLElement[],
  current = stops.indexOf(event.target as HTMLElement),
): boolean {
  const step = STEPS[event.key];
  if (!step) return false;
  stops[(current + step + stops.length) % stops.length]?.focus();
  event.preventDefault();
  return true;
}
