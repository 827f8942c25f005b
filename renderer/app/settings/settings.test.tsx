// @vitest-environment happy-dom
import { act } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { AppSystemSettings } from '../../../shared/channels';
import { cleanUp, render } from '../motion/testing/render';
import { speakInKeys } from '../testing/desktop';
import { LanguageSettingRow } from './LanguageSettingRow';
import { SystemSettingsRows } from './SystemSettingsRows';

/** Changes wait for the test's answer. */
const changes: { change: object; succeed: () => void; fail: () => void }[] = [];
/**
 * The settings as the main process would hold them.
 */
let stored: AppSystemSettings;

/**
 * Puts a bridge in place that answers a reading at once. A call on another channel is taken as a
 * change and parked in the list until the test lets it succeed or fail.
 */
function connect(platform: string): void {
  const invoke = (channel: string, change: object) => {
    if (channel === 'app-settings-get') return Promise.resolve(stored);
    return new Promise((resolve, reject) => {
      const succeed = () => {
        // Merged into what is stored when the answer comes, not when the change was sent, so
        // changes add up in whatever order they are answered.
        stored = { ...stored, ...change };
        resolve(stored);
      };
      changes.push({ change, succeed, fail: () => reject(new Error('read-only')) });
    });
  };
  vi.stubGlobal('desktopBridge', { platform, ipc: { invoke, sendMessage: () => {} } });
}

beforeAll(speakInKeys);
beforeEach(() => {
  stored = { openAtLogin: false, keepInTray: false, supported: true };
  connect('win32');
});
afterEach(() => {
  cleanUp();
  // Emptied in place, because the bridge pushes into this same array.
  changes.length = 0;
  // Toasts live outside the rendered tree; those of one test would otherwise be counted in the
  // next.
  toast.dismiss();
});

async function showRows() {
  const { container } = render(<SystemSettingsRows />);
  // Lets the answer to the first reading arrive and render; until then there are no switches.
  await act(async () => {});
  const switches = () => [...container.querySelectorAll<HTMLElement>('[role="switch"]')];
  return {
    container,
    click: (index: number) => act(() => switches()[index]?.click()),
    states: () => switches().map((element) => element.getAttribute('aria-checked')),
  };
}

it.each([
  ['darwin', '关闭窗口后留在状态栏'],
  ['win32', '关闭窗口后留在托盘'],
])('names on %s where the application stays', async (platform, label) => {
  // Replaces the bridge from the setup, and has to do so before the render that reads the
  // platform.
  connect(platform);
  const { container } = await showRows();
  expect(
    [...container.querySelectorAll('[role="switch"]')].map((element) => element.getAttribute('aria-label')),
  ).toEqual(['开机时启动', label]);
});

it('shows nothing where the system can do neither', async () => {
  stored = { ...stored, supported: false };
  expect((await showRows()).container.textContent).toBe('');
});

it('shows each change at once and sends it alone', async () => {
  const { click, states } = await showRows();
  click(0);
  click(1);
  expect(states()).toEqual(['true', 'true']);
  expect(changes.map(({ change }) => change)).toEqual([{ openAtLogin: true }, { keepInTray: true }]);
  // This answer still says that keepInTray is off, as the second change is pending. The second
  // switch must stay on all the same.
  await act(async () => changes[0]?.succeed());
  expect(states()).toEqual(['true', 'true']);
  // A failure takes back its own change only: the first switch stays on.
  await act(async () => changes[1]?.fail());
  expect(states()).toEqual(['true', 'false']);
});

// The second change was sent while the first switch already showed on. Going back to what was
// shown then would leave that switch on, so both have to return to the stored values.
it('turns both switches back when both changes failed', async () => {
  const { click, states } = await showRows();
  click(0);
  click(1);
  await act(async () => changes[0]?.fail());
  await act(async () => changes[1]?.fail());
  expect(states()).toEqual(['false', 'false']);
  expect(toast.getToasts()).toMatchObject([{ title: '设置没有保存，请重试' }, { title: '设置没有保存，请重试' }]);
});

it('offers every language by its own name, and shows the one that holds when a choice failed', async () => {
  // Keeps the expected warning about the failed save out of the test output.
  vi.spyOn(console, 'warn').mockReturnValue();
  const { container } = render(<LanguageSettingRow />);
  const select = container.querySelector('select');
  expect([...(select?.options ?? [])].map(({ text }) => text).join()).toBe(
    '跟随系统,English,简体中文,繁體中文,日本語,한국어,Deutsch,Español,Français,Português (Brasil),Italiano,Bahasa Indonesia,Tiếng Việt,ไทย',
  );
  // A language arrives by a script element added to the head. Here nothing is loaded and the
  // element reports an error at once, so the choice fails.
  vi.spyOn(document.head, 'append').mockImplementation((script) => {
    if (script instanceof HTMLScriptElement) script.onerror?.(new Event('error'));
  });
  await act(async () => {
    if (select) select.value = 'de';
    // The event has to bubble, because React listens at the root and not on the select.
    select?.dispatchEvent(new Event('change', { bubbles: true }));
  });
  // The select is back at the old preference, and nothing was written for the next start.
  expect([select?.value, localStorage.getItem('brisquel.language')]).toEqual(['system', null]);
  expect(toast.getToasts()).toMatchObject([{ title: '语言保存失败，请重试' }]);
});
