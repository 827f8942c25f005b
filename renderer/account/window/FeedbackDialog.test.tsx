// @vitest-environment happy-dom
import i18next from 'i18next';
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { FeedbackReply } from '../../../shared/channels';
import { cleanUp, render } from '../../app/motion/testing/render';
import { ToastManager } from '../../app/toast/ToastManager';
import { FeedbackDialog } from './FeedbackDialog';

/**
 * `vi.mock` is moved above the imports, so its factory can only use a mock that `vi.hoisted` has
 * created just as early.
 */
const accountGet = vi.hoisted(() => vi.fn());
vi.mock('../../app/api/contentCalls', () => ({ accountGet }));

/**
 * Stands for the main process. `sendFeedback` itself isn't mocked, so the tests cover the way from
 * the dialog to the bridge.
 */
const invoke = vi.fn<(channel: string, text: string) => Promise<FeedbackReply>>();
const said = { error: vi.fn(), success: vi.fn() };
const onClose = vi.fn();

// Without resources i18next gives back the key itself; with the separators off, a dot or colon in
// a key isn't taken for a path or namespace.
beforeAll(() => i18next.init({ lng: 'en', resources: {}, keySeparator: false, nsSeparator: false }));
beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  for (const kind of ['error', 'success'] as const) vi.spyOn(ToastManager, kind).mockImplementation(said[kind]);
  vi.stubGlobal('desktopBridge', { platform: 'darwin', env: {}, ipc: { invoke, sendMessage: () => {} } });
});
afterEach(() => {
  cleanUp();
  // Forgets the recorded calls but not what `invoke` answers, so each test sets an answer of its
  // own.
  vi.clearAllMocks();
});

function open() {
  const { container, unmount } = render(<FeedbackDialog onClose={onClose} />);
  const field = container.querySelector('textarea') as HTMLTextAreaElement;
  // Relies on the order in the dialog: cancel comes first, then send.
  const [cancel, send] = container.querySelectorAll('button') as unknown as [HTMLButtonElement, HTMLButtonElement];
  const write = (text: string) =>
    act(async () => {
      // React tracks the value through a property on the element itself. The prototype's setter
      // goes round it, so React sees a difference and calls onChange; a plain assignment would
      // make the event look like no change.
      Object.getOwnPropertyDescriptor(HTMLTextAreaElement.prototype, 'value')?.set?.call(field, text);
      field.dispatchEvent(new Event('input', { bubbles: true }));
    });
  return { container, field, cancel, send, write, press: () => act(async () => send.click()), unmount };
}

// Needs an empty draft at the start. The dialog's module keeps the draft between tests, so this
// one must run before those that leave 'Hello' behind.
it('sends the text once, and is empty the next time', async () => {
  const { field, cancel, send, write, press, unmount } = open();
  expect([document.activeElement === field, send.disabled]).toEqual([true, true]);
  await write('   ');
  expect(send.disabled).toBe(true);
  await write(' Hello ');
  let answer: (reply: FeedbackReply) => void = () => {};
  // Stays pending until `answer` is called, which holds the dialog in its sending state.
  invoke.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await press();
  // Falls on a disabled button; the single call expected below proves that it sends nothing.
  await press();
  expect([field, cancel, send].map(({ disabled }) => disabled)).toEqual([true, true, true]);
  await act(async () => answer({ success: true }));
  expect(invoke.mock.calls).toEqual([['feedback-send', 'Hello']]);
  expect([said.success.mock.calls, onClose.mock.calls.length]).toEqual([[['反馈已发送']], 1]);
  unmount();
  expect(open().field.value).toBe('');
});

/**
 * Electron wraps the error of a handler in this prefix; the user should see only the words after
 * it.
 */
const remote = (text: string) => new Error(`Error invoking remote method 'feedback-send': Error: ${text}`);

// The two wordless cases end in different texts: an empty rejection gets the fallback of the
// dialog, a refusal without a message the one that `sendFeedback` throws.
it.each<[string, () => Promise<FeedbackReply>, string]>([
  ['rejects in words', () => Promise.reject(remote('Come back at noon.')), 'Come back at noon.'],
  ['rejects without a word', () => Promise.reject(new Error('')), '反馈发送失败，请重试'],
  ['refuses in words', async () => ({ success: false, message: 'Too rude.' }), 'Too rude.'],
  ['refuses without a word', async () => ({ success: false }), '反馈发送失败'],
])('keeps the text, even over a closing, when the main process %s', async (_case, answer, message) => {
  invoke.mockImplementation(answer);
  const { field, cancel, write, press, unmount } = open();
  await write('Hello');
  await press();
  // The field was disabled while sending, so the focus has to be back in it as well.
  expect([said.error.mock.calls, document.activeElement]).toEqual([[[message]], field]);
  await act(async () => cancel.click());
  expect(onClose).toHaveBeenCalledOnce();
  // Only a new mount shows that the text comes from the kept draft and not from the state of the
  // old dialog.
  unmount();
  const again = open();
  expect([again.field.value, again.send.disabled]).toEqual(['Hello', false]);
});

it('renews a refused token once', async () => {
  // Refuses each time, so a loop of renewals would show: one renewal and two sendings are
  // expected, then the error of the second answer.
  invoke.mockResolvedValue({ success: false, message: 'You’re signed out.', isTokenRefused: true });
  const { write, press } = open();
  await write('Hello');
  await press();
  expect([accountGet.mock.calls.length, invoke.mock.calls.length]).toEqual([1, 2]);
  expect(said.error.mock.calls).toEqual([['You’re signed out.']]);
});
