import { tellMain } from './askMain';

/** The window takes the mouse over its bubble alone: elsewhere that belongs to whatever lies below. */
export function watchBubble(
  root: HTMLElement,
  bubble: HTMLElement,
  isPeeking: () => boolean,
  signal: AbortSignal,
): void {
  let isOver = false;
  function tell(next: boolean): void {
    if (next === isOver) return;
    isOver = next;
    void tellMain('fly-miner-input', next);
  }
  root.addEventListener('mousemove', ({ target }) => tell(isPeeking() && bubble.contains(target as Node)), { signal });
  root.addEventListener('mouseleave', () => tell(false), { signal });
}
