/** Denied to a frame where the engine knows it: taking the keyboard from the page without being clicked. */
const FOCUS_STEALING = 'focus-without-user-activation';

interface FeatureList {
  readonly featurePolicy?: { features(): string[] };
}

const frames = new WeakSet<Element>();
/** Has lost the focus just now. */
let holder: HTMLElement | null = null;
let isTakingBack = false;

function onFocusOut({ target }: FocusEvent): void {
  holder = target instanceof HTMLElement ? target : null;
  setTimeout(() => {
    holder = null;
  });
}

function frameWithKeyboard(): HTMLElement | null {
  const { activeElement } = document;
  return activeElement instanceof HTMLIFrameElement && frames.has(activeElement) ? activeElement : null;
}

function onBlur(event: FocusEvent): void {
  if (event.target !== window || !frameWithKeyboard()) return;
  // Nobody has gone to another window: what closes then stays open.
  event.stopImmediatePropagation();
  const robbed = holder;
  // While the keyboard is on its way to the frame, nothing calls it back.
  setTimeout(() => {
    // Another frame may have snatched it from the first; and by now somebody may be at work in another window.
    const thief = frameWithKeyboard();
    if (!thief || !document.hasFocus()) return;
    isTakingBack = true;
    thief.blur();
    robbed?.focus({ preventScroll: true });
    isTakingBack = false;
  });
}

function onFocus(event: FocusEvent): void {
  if (isTakingBack && event.target === window) event.stopImmediatePropagation();
}

/** Keys that a frame gets are lost to the page, Escape among them: it never has the keyboard for long. */
export function keepKeyboardFrom(frame: HTMLIFrameElement): void {
  frame.tabIndex = -1;
  if ((document as FeatureList).featurePolicy?.features().includes(FOCUS_STEALING)) {
    frame.allow = `${FOCUS_STEALING} 'none'`;
  }
  frames.add(frame);
  // Each of them listens once, however many frames there are.
  document.addEventListener('focusout', onFocusOut);
  window.addEventListener('blur', onBlur, true);
  window.addEventListener('focus', onFocus, true);
}
