/*
 * Builds a message box from its view and reports the answer as the index of a button, or null for
 * Escape. It neither places nor removes the box: the caller appends it and takes it away when the
 * view no longer has it.
 */
import './messageBox.css';
import type { MessageBoxView, Surroundings } from '../wire/desktopView';
import { button, drawing, element } from './element';
import { APPLICATION_GLYPH } from './glyphs';
import { icon } from './icon';

const SIGNS: Readonly<Record<string, string>> = {
  info: '<svg viewBox="0 0 32 32"><circle cx="16" cy="16" r="14" fill="#2867d6"/><path d="M16 14v9M16 9.2v.1" stroke="#fff" stroke-width="3" stroke-linecap="round"/></svg>',
  question:
    '<svg viewBox="0 0 32 32"><circle cx="16" cy="16" r="14" fill="#2867d6"/><path d="M12 12.6c0-5 8-5 8 0 0 3.2-4 3-4 6.4M16 23.4v.1" fill="none" stroke="#fff" stroke-width="2.8" stroke-linecap="round"/></svg>',
  warning:
    '<svg viewBox="0 0 32 32"><path d="M16 3.5L30 28H2z" fill="#f5b81c" stroke="#f5b81c" stroke-width="2.4" stroke-linejoin="round"/><path d="M16 12v8M16 24.4v.1" stroke="#3a2a00" stroke-width="2.8" stroke-linecap="round"/></svg>',
  error:
    '<svg viewBox="0 0 32 32"><circle cx="16" cy="16" r="14" fill="#d13438"/><path d="M11 11l10 10M21 11L11 21" stroke="#fff" stroke-width="2.8" stroke-linecap="round"/></svg>',
};

/** A message box as the system draws it. */
export function createMessageBox(
  view: MessageBoxView,
  { system, applicationIcon }: Surroundings,
  press: (button: number | null) => void,
): HTMLElement {
  // On `darwin`, and for a kind without a sign, the application's icon stands in the sign's place.
  const ownSign = system === 'darwin' ? undefined : SIGNS[view.kind];
  const sign = ownSign ? drawing(ownSign, 'box-sign') : icon(applicationIcon, APPLICATION_GLYPH, 'box-sign');
  const buttons = view.buttons.map((label, index) => {
    // The answer is the index in `view.buttons`, so the order of the labels must be kept.
    const created = button('box-button', '', () => press(index), label);
    if (index === view.defaultButton) created.classList.add('box-default');
    return created;
  });
  const box = element(
    'div',
    'message-box over-everything',
    system === 'win32' && element('header', 'box-title', view.title || 'Brisquel'),
    element(
      'div',
      'box-body',
      sign,
      element('h2', 'box-message', view.message),
      view.detail !== '' && element('p', 'box-detail', view.detail),
    ),
    element('footer', 'box-buttons', ...buttons),
  );
  box.setAttribute('role', 'alertdialog');
  box.setAttribute('aria-modal', 'true');
  box.setAttribute('aria-label', view.message);
  // Keys reach this only while the focus is inside the box, which the focus call below sees to.
  box.addEventListener('keydown', (event) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    press(null);
  });
  // An element outside the document can't take the focus, so this waits until the caller has
  // appended the box. A default index that fits no button falls back to the first, and a box
  // without buttons focuses nothing.
  queueMicrotask(() => (buttons[view.defaultButton] ?? buttons[0])?.focus());
  return box;
}
