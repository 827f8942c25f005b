const BUTTONS = 'a, button';
const STATES = ['aria-label', 'aria-pressed', 'aria-checked', 'aria-expanded'];

/** What a button does, as far as a screen reader can tell. */
function meaningOf(button: Element): string {
  const unsaid = button.querySelectorAll('[aria-hidden="true"]');
  const texts = [button, ...unsaid].map(({ textContent }) => textContent);
  return [...texts, ...STATES.map((name) => button.getAttribute(name))].join('\n');
}

/**
 * Many people click twice where once is enough. Their second click counts only where it does the same as the first: on a
 * button that has turned into its opposite it would undo that, and what has come up below the pointer wasn't meant.
 * A button with `data-double-click` goes on with it.
 */
export function limitDoubleClicks(): void {
  let first = '';
  let pressed: Element | null = null;
  const hold = (event: MouseEvent) => {
    const button = event.target instanceof Element ? event.target.closest(BUTTONS) : null;
    if (event.detail < 2) pressed = button;
    // The keyboard stays where the first click has led it, and no word gets selected.
    else if (pressed && pressed !== button) event.preventDefault();
  };
  const judge = (event: MouseEvent) => {
    const button = event.target instanceof Element && event.target.closest(BUTTONS);
    const meaning = button ? meaningOf(button) : '';
    if (event.detail < 2) first = meaning;
    else if (button && meaning !== first && !button.hasAttribute('data-double-click')) {
      event.preventDefault();
      event.stopPropagation();
    }
  };
  window.addEventListener('mousedown', hold, true);
  window.addEventListener('click', judge, true);
}
