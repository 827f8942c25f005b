const REST_MS = 150;

const waiting = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let isListening = false;

function rest(): void {
  timer = undefined;
  const due = [...waiting];
  waiting.clear();
  for (const then of due) then();
}

/** A page that is slow to draw hears of its next move late: only a drawn frame without one is rest. */
const lookAgain = () => void requestAnimationFrame(() => requestAnimationFrame(restUnlessMoved(timer)));

const restUnlessMoved = (last: typeof timer) => () => {
  if (timer === last) rest();
};

function follow(): void {
  clearTimeout(timer);
  timer = setTimeout(lookAgain, REST_MS);
}

/** Calls back when nothing on the page scrolls: at once, or after the last move. Returns how to call it off. */
export function atScrollRest(then: () => void): () => void {
  if (!isListening) document.addEventListener('scroll', follow, { capture: true, passive: true });
  isListening = true;
  if (timer === undefined) then();
  else waiting.add(then);
  return () => void waiting.delete(then);
}
