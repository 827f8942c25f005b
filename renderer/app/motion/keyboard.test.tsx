// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { OverlayStateContext } from '../contexts/OverlayStateContext';
import { cleanUp, render } from './testing/render';
import { useDialogFocus } from './useDialogFocus';
import { useScreenKeys } from './useScreenKeys';

afterEach(cleanUp);

/**
 * Sends a keydown to the target, by default to what has the focus, and returns whether a handler
 * prevented the default. The event has to bubble to reach listeners further up, and without
 * cancelable the result would be false whatever a handler did.
 */
function press(
  key: string,
  options: KeyboardEventInit = {},
  target: Element = document.activeElement ?? document.body,
) {
  const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true, ...options });
  act(() => void target.dispatchEvent(event));
  return event.defaultPrevented;
}

/**
 * The b and i elements let a key come from inside a button or an editable area, where the target
 * itself is neither.
 */
function Page({ handle }: { readonly handle: () => void }) {
  useScreenKeys({ Enter: handle, ArrowLeft: handle });
  return (
    <>
      <button type="button">
        <b />
      </button>
      <input type="checkbox" />
      <div contentEditable suppressContentEditableWarning>
        <i />
      </div>
    </>
  );
}

test('screen keys leave typing, shortcuts, focused controls and overlays alone', () => {
  const handle = vi.fn();
  const { container, rerender } = render(<Page handle={handle} />);
  // A null target stands for the body. A focused button keeps Enter, which would press it, but
  // lets ArrowLeft through, while the input and the editable area keep the arrow too. The key
  // 'toString' is there because every plain object inherits that name: a careless lookup in the
  // key map would find a function.
  const cases: [target: string | null, key: string, options: KeyboardEventInit, handled: boolean][] = [
    [null, 'ArrowLeft', {}, true],
    [null, 'ArrowLeft', { shiftKey: true }, true],
    [null, 'ArrowLeft', { ctrlKey: true }, false],
    [null, 'ArrowLeft', { altKey: true }, false],
    [null, 'ArrowLeft', { isComposing: true }, false],
    [null, 'toString', {}, false],
    ['b', 'ArrowLeft', {}, true],
    ['b', 'Enter', {}, false],
    ['input', 'ArrowLeft', {}, false],
    ['i', 'ArrowLeft', {}, false],
  ];
  for (const [target, key, options, handled] of cases) {
    handle.mockClear();
    const prevented = press(key, options, (target && container.querySelector(target)) || document.body);
    // Handling a key and preventing its default must go together. The case's own values are
    // compared along with them, so that a failure shows which case it was.
    expect([target, key, options, handle.mock.calls.length === 1, prevented]).toEqual([
      target,
      key,
      options,
      handled,
      handled,
    ]);
  }

  handle.mockClear();
  rerender(
    <OverlayStateContext value={{ source: { active: true }, kind: 'search' }}>
      <Page handle={handle} />
    </OverlayStateContext>,
  );
  press('ArrowLeft', {}, document.body);
  expect(handle).not.toHaveBeenCalled();
});

/**
 * Tab can reach just two elements here, first and last: the others are disabled or have a tabIndex
 * of -1. While busy those two are disabled as well, and only the dialog itself can hold the focus.
 */
function Dialog({ busy = false, onCancel }: { readonly busy?: boolean; readonly onCancel: () => void }) {
  const dialog = useDialogFocus<HTMLDivElement>(busy, onCancel);
  return (
    <div ref={dialog} role="dialog" tabIndex={-1}>
      <input id="first" disabled={busy} />
      <button type="button" id="dead" disabled />
      <button type="button" id="last" disabled={busy} />
      <button type="button" tabIndex={-1} />
    </div>
  );
}

test('a dialog keeps the focus to itself and gives it back', () => {
  const onCancel = vi.fn();
  const opener = document.body.appendChild(document.createElement('button'));
  opener.focus();
  // The dialog has no id, so its role names it.
  const focused = () => document.activeElement?.id || document.activeElement?.getAttribute('role');

  const { rerender, unmount } = render(<Dialog onCancel={onCancel} />);
  expect(focused()).toBe('first');
  press('Tab', { shiftKey: true });
  expect(focused()).toBe('last');
  press('Tab');
  expect(focused()).toBe('first');
  // Between the ends of the dialog the browser moves the focus itself, so the key is left alone. A
  // dispatched event moves nothing, and first keeps the focus.
  expect(press('Tab')).toBe(false);
  // Focus that got out of the dialog is brought back to its first element by the next Tab.
  opener.focus();
  press('Tab');
  expect(focused()).toBe('first');

  // While busy, Tab and Escape are still swallowed, so the focus cannot leave, but Escape does not
  // cancel.
  rerender(<Dialog busy onCancel={onCancel} />);
  expect(focused()).toBe('dialog');
  expect(press('Tab')).toBe(true);
  expect(press('Escape')).toBe(true);
  expect(onCancel).not.toHaveBeenCalled();
  rerender(<Dialog onCancel={onCancel} />);
  expect(focused()).toBe('first');
  press('Escape');
  expect(onCancel).toHaveBeenCalledOnce();

  unmount();
  expect(document.activeElement).toBe(opener);
});

test('a dialog that has led to another page leaves the focus there', () => {
  const opener = document.body.appendChild(document.createElement('button'));
  opener.focus();
  const { unmount } = render(<Dialog onCancel={() => {}} />);
  // The address changes while the dialog is open, so the opener must not get the focus back; the
  // focused input is removed, which leaves the body.
  location.hash = '#/world/7';
  unmount();
  expect(document.activeElement).toBe(document.body);
  // cleanUp does not touch the location, so the test puts it back.
  location.hash = '';
});

test('of two dialogs the one that opened last has the keys', () => {
  const [below, above] = [vi.fn(), vi.fn()];
  const first = render(<Dialog onCancel={below} />);
  const second = render(<Dialog onCancel={above} />);
  press('Tab');
  // Both dialogs contain an element with the id first, so only the container tells them apart.
  expect(second.container.contains(document.activeElement)).toBe(true);
  press('Escape');
  expect([below.mock.calls.length, above.mock.calls.length]).toEqual([0, 1]);
  second.unmount();
  // With the upper dialog gone, the lower one gets the keys again.
  press('Escape');
  expect(below).toHaveBeenCalledOnce();
  first.unmount();
});
