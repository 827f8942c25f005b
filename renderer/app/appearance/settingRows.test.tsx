// @vitest-environment happy-dom
import { act } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { speakInKeys } from '../testing/desktop';
import { AppearanceSettingRow } from './AppearanceSettingRow';
import { HomeThemeSettingRow } from './HomeThemeSettingRow';

const sendMessage = vi.fn();

beforeAll(speakInKeys);
beforeEach(() => {
  localStorage.clear();
  vi.stubGlobal('desktopBridge', { ipc: { sendMessage } });
});
afterEach(() => {
  cleanUp();
  vi.resetAllMocks();
});

/**
 * The key goes to whatever has the focus, so a test must focus a button first. It bubbles because
 * React listens at the root.
 */
const press = (key: string) =>
  act(() => void document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true })));

/**
 * One string for each radio: aria-checked, then tabIndex, then the focus. A checked and focused
 * one gives 'true0 focused', an unchecked one 'false-1'.
 */
const chosen = (container: HTMLElement) =>
  [...container.querySelectorAll<HTMLElement>('[role="radio"]')].map(
    (choice) =>
      `${choice.getAttribute('aria-checked')}${choice.tabIndex}${choice === document.activeElement ? ' focused' : ''}`,
  );

it('goes round the themes with the arrow keys', () => {
  const { container } = render(<HomeThemeSettingRow />);
  // The one stop for Tab is the checked theme, here the default 'control' at index 0.
  container.querySelector<HTMLElement>('[tabindex="0"]')?.focus();
  // Goes round the left end: (0 - 1 + 3) % 3 = 2, which is 'c'.
  press('ArrowLeft');
  expect(chosen(container)).toEqual(['false-1', 'false-1', 'true0 focused']);
  // Goes round the other end: (2 + 1 + 3) % 3 = 0, 'control' again.
  press('ArrowDown');
  expect(chosen(container)).toEqual(['true0 focused', 'false-1', 'false-1']);
  // Filtered by channel, since setUIVariant sends its own report over the same bridge.
  expect(sendMessage.mock.calls.filter(([channel]) => channel === 'analytics-capture')).toEqual([
    ['analytics-capture', 'pc_ui_theme_changed', { from: 'control', to: 'c', source: 'user' }],
    ['analytics-capture', 'pc_ui_theme_changed', { from: 'c', to: 'control', source: 'user' }],
  ]);
});

it('stays with the theme when another could not be stored', () => {
  const { container } = render(<HomeThemeSettingRow />);
  vi.spyOn(console, 'warn').mockReturnValue();
  // Only the variant report throws. setUIVariant then writes the former theme back and rethrows,
  // so the row shows the toast and the focus stays.
  sendMessage.mockImplementation((channel) => {
    if (channel === 'analytics-change-ui-variant') throw new Error('gone');
  });
  container.querySelector<HTMLElement>('[tabindex="0"]')?.focus();
  press('ArrowRight');
  expect(chosen(container)).toEqual(['true0 focused', 'false-1', 'false-1']);
  expect(toast.getToasts()).toMatchObject([{ type: 'error', title: '主题切换失败，请重试' }]);
});

it('puts on the chosen appearance at once', () => {
  const { container } = render(<AppearanceSettingRow />);
  act(() => container.querySelectorAll<HTMLElement>('[role="radio"]')[2]?.click());
  // click() moves no focus, so the checked radio reads 'true0' without it.
  expect(chosen(container)).toEqual(['false-1', 'false-1', 'true0']);
  expect(document.documentElement.className).toBe('dark');
});
