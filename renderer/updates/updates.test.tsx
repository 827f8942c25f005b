// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { AppUpdateState } from '../../shared/channels';
import { cleanUp, render } from '../app/motion/testing/render';
import { ToastManager } from '../app/toast/ToastManager';
import { appVersion } from '../app/version';
import { AppUpdatePrompt } from './AppUpdatePrompt';
import { SoftwareUpdateSection } from './SoftwareUpdateSection';

const READY: AppUpdateState = { status: 'downloaded', currentVersion: '1.3.1', version: '1.4.2', mandatory: false };
const BLOCKED: AppUpdateState = { ...READY, status: 'downloading', mandatory: true };
const RHYTHM = `Brisquel ${appVersion} · 每 4 小时自动检查`;

let first: AppUpdateState;
let push: (state: AppUpdateState) => void;
const calls: Record<string, (() => unknown) | undefined> = {};
const asked = vi.fn();

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['performance'] });
  vi.stubGlobal('desktopBridge', {
    ipc: {
      invoke: async (channel: string) => {
        if (channel === 'app-update-get-state') return first;
        asked(channel);
        return calls[channel]?.();
      },
      sendMessage: asked,
      on(_channel: string, listener: typeof push) {
        push = (state) => act(() => listener(state));
        return () => {};
      },
    },
  });
});
afterEach(() => {
  cleanUp();
  asked.mockReset();
  for (const channel of Object.keys(calls)) delete calls[channel];
});

async function open(node: React.ReactNode, state: AppUpdateState) {
  first = state;
  const { container, unmount } = render(node);
  await act(async () => {});
  const button = (name: string) =>
    [...container.querySelectorAll('button')].find(
      (each) => (each.getAttribute('aria-label') ?? each.textContent) === name,
    );
  const click = (name: string) => act(async () => button(name)?.click());
  return { container, unmount, button, click };
}

/** Whether the key does what it does by itself: presses a button, writes a letter. */
const press = (key: string, options: KeyboardEventInit = {}): boolean => {
  const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true, ...options });
  act(() => void (document.activeElement ?? document.body).dispatchEvent(event));
  return !event.defaultPrevented;
};
const passMoment = () => vi.advanceTimersByTime(1000);

it('offers the restart until somebody puts that version off, and then the next one', async () => {
  const { container, button } = await open(<AppUpdatePrompt showReadyDialog />, READY);
  expect(container.textContent).toContain('新版本 1.4.2 已就绪');
  press('Escape');
  expect(asked).not.toHaveBeenCalled();
  passMoment();
  press('Escape');
  expect(asked.mock.calls).toEqual([['app-update-put-off']]);
  push({ ...READY, putOffVersion: '1.4.2' });
  expect(container.textContent).toBe('');
  push({ ...READY, version: '1.4.3', putOffVersion: '1.4.2' });
  expect(button('稍后')).toBeDefined();
});

it.each([
  ['the offer', READY],
  ['a mandatory update', { ...READY, mandatory: true }],
])('%s takes no key that was meant for something else', async (_what, ready) => {
  await open(<AppUpdatePrompt showReadyDialog />, { ...ready, status: 'downloading' });
  passMoment();
  push(ready);
  expect(document.activeElement?.textContent).toContain('重启并更新');
  expect(press('Enter')).toBe(false);
  passMoment();
  expect([press('Enter', { repeat: true }), press('Enter')]).toEqual([false, true]);
  window.dispatchEvent(new Event('focus'));
  expect(press('Enter')).toBe(false);
});

it('leaves the focus to somebody who is typing, until they ask for it', async () => {
  const { button } = await open(<AppUpdatePrompt showReadyDialog />, { ...READY, status: 'downloading' });
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  push(READY);
  expect([document.activeElement, press('a'), press('Enter')]).toEqual([field, true, true]);
  press('Tab');
  expect(document.activeElement).toBe(button('重启并更新'));
});

it('says where the restart was asked for that it failed', async () => {
  const tell = vi.spyOn(ToastManager, 'error').mockReturnValue();
  const { click } = await open(<AppUpdatePrompt showReadyDialog />, READY);
  push({ ...READY, status: 'error' });
  expect(tell).not.toHaveBeenCalled();
  push(READY);
  calls['app-update-install'] = () => true;
  await click('重启并更新');
  push({ ...READY, status: 'error' });
  expect(tell.mock.calls).toEqual([['更新安装失败，请稍后重试']]);
});

it('frees the buttons when the application does not restart', async () => {
  const { button, click } = await open(<AppUpdatePrompt showReadyDialog />, READY);
  let answer = (_isRestarting: boolean) => {};
  calls['app-update-install'] = () => new Promise((resolve) => (answer = resolve));
  await click('重启并更新');
  expect([button('重启并更新')?.disabled, button('稍后')?.disabled]).toEqual([true, true]);
  await act(async () => answer(false));
  expect([button('重启并更新')?.disabled, button('稍后')?.disabled]).toEqual([false, false]);
});

it('keeps the account window free of the offer, but not of a mandatory update', async () => {
  const { container } = await open(<AppUpdatePrompt showReadyDialog={false} />, READY);
  expect(container.textContent).toBe('');
  push({ ...READY, mandatory: true });
  expect(container.querySelector('[role=alertdialog]')).not.toBeNull();
});

it('blocks until the update is there, and lets nobody past by keyboard', async () => {
  const behind = vi.fn();
  window.addEventListener('keydown', behind);
  const { container, button, click } = await open(<AppUpdatePrompt showReadyDialog />, BLOCKED);
  for (const key of ['Escape', 'Tab', ' ']) press(key);
  expect(behind).not.toHaveBeenCalled();
  expect(document.activeElement?.role).toBe('alertdialog');
  expect(container.textContent).not.toContain('MB');
  push({ ...BLOCKED, percent: 40, transferred: 5_000_000, total: 12_300_000 });
  expect(container.textContent).toContain('5.0 / 12.3 MB');
  expect(button('立即重启并更新')?.disabled).toBe(true);
  push({ ...BLOCKED, status: 'downloaded' });
  expect(document.activeElement).toBe(button('立即重启并更新'));
  calls['app-update-install'] = () => true;
  await click('立即重启并更新');
  expect(button('立即重启并更新')?.disabled).toBe(true);

  // The installer did not start: the way leads round again.
  for (const status of ['error', 'idle'] as const) {
    push({ ...BLOCKED, status });
    asked.mockClear();
    await click('重试');
    expect(asked.mock.calls).toEqual([['app-update-check']]);
  }
  push({ ...BLOCKED, status: 'downloaded' });
  expect(button('立即重启并更新')?.disabled).toBe(false);
  window.removeEventListener('keydown', behind);
});

it.each([
  ['idle', `Brisquel ${appVersion}`, '每 4 小时自动检查', '检查更新'],
  ['checking', '正在检查更新…', RHYTHM, undefined],
  ['not-available', '已是最新版本', RHYTHM, '检查更新'],
  ['downloading', '正在下载 1.4.2 · 0%', RHYTHM, undefined],
  ['downloaded', '新版本 1.4.2 已就绪', RHYTHM, '重启并更新'],
  ['error', '检查更新失败，请稍后重试', RHYTHM, '重试'],
] as const)('the account window says of "%s": %s', async (status, line, rhythm, action) => {
  const { container } = await open(<SoftwareUpdateSection />, { ...READY, status });
  const texts = ['strong', 'p', 'button'].map((tag) => container.querySelector(tag)?.textContent);
  expect(texts).toEqual([line, rhythm, action]);
});

it('shows nothing where updates are disabled', async () => {
  const { container } = await open(<SoftwareUpdateSection />, { ...READY, status: 'disabled' });
  expect(container.textContent).toBe('');
});
