import { afterEach, expect, it, vi } from 'vitest';
import { nativeResources } from '../../shared/languages/nativeResources';
import { CONTENT_LOCALES, type Locale } from '../../shared/locales';
import { resolveHtmlPath } from '../core/appPages';
import { registerLocalizationIpc } from '../core/nativeLanguage';
import type { MenuItem } from '../platform/platform';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { ApplicationMenuBuilder } from './applicationMenu';
import { provideClockFullScreen } from './clockFullScreen';
import { windowState } from './windowState';

const build = vi.hoisted(() => ({ isForDevelopers: true }));
vi.mock('../core/buildSettings', async (original) => ({
  ...(await original<object>()),
  isDebugEnvironment: () => build.isForDevelopers,
}));

// The language is stored while the test's folder is already going.
vi.mock('../core/atomicFile', () => ({ writeAtomic: async () => {} }));

let desktop: TestDesktop;
afterEach(() => {
  windowState.imageWindows.clear();
  desktop.remove();
});

async function start(system: string, isForDevelopers = true) {
  build.isForDevelopers = isForDevelopers;
  desktop = createTestDesktop({ identity: { system } });
  registerLocalizationIpc();
  const window = desktop.windows.create({ width: 100, height: 100 });
  await window.page.load(resolveHtmlPath('index.html'));
  new ApplicationMenuBuilder(window).buildMenu();
  const speak = (language: Locale) =>
    desktop.pageOf(window).sendMessage('app-language-changed', { language, preference: language });
  speak('en');
  return { window, speak };
}

const labelsOf = (items: readonly MenuItem[] | null): readonly string[] =>
  (items ?? []).flatMap((item) => [
    ...('label' in item ? [item.label] : []),
    ...(item.kind === 'submenu' ? labelsOf(item.items) : []),
  ]);

const menuLabels = () => labelsOf(desktop.menus.application);

it.each(['darwin', 'win32'])('follows the language on %s, but for the product’s name', async (system) => {
  const { speak } = await start(system);
  const english = menuLabels();
  expect(english).toContain('Toggle Full Screen');
  for (const language of CONTENT_LOCALES) {
    speak(language);
    const texts: Readonly<Record<string, string>> = nativeResources[language];
    expect(menuLabels()).toEqual(english.map((label) => (label === 'Brisquel' ? label : texts[label])));
  }
});

it('keeps the developer’s items out of releases', async () => {
  await start('win32', false);
  expect(menuLabels()).toEqual(['File', 'Close', 'View', 'Toggle Full Screen', 'Help', 'Brisquel Website']);
});

it('asks a clock’s page to go full screen, and leaves it by itself', async () => {
  const { window } = await start('darwin');
  windowState.imageWindows.set(window, { id: 1, title: null, coverImageUrl: null });
  let isFullScreen = false;
  const toggle = vi.fn();
  provideClockFullScreen({ isImageWindowFullscreen: () => isFullScreen, toggleImageWindowFullscreen: toggle });
  const requests = () => desktop.pageOf(window).received('emoji-pack-request-fullscreen').length;

  desktop.menus.pick('Toggle Full Screen');
  expect([requests(), toggle.mock.calls, window.isFullScreen]).toEqual([1, [], false]);
  isFullScreen = true;
  desktop.menus.pick('Toggle Full Screen');
  expect([requests(), toggle.mock.calls, window.isFullScreen]).toEqual([1, [[window]], false]);
});

it('acts on the focused window, and on none when there is none', async () => {
  const { window } = await start('win32');
  desktop.menus.pick('Toggle Full Screen');
  await desktop.settled();
  expect(window.isFullScreen).toBe(true);
  desktop.menus.pick('Toggle Full Screen');
  await desktop.settled();
  expect(window.isFullScreen).toBe(false);

  window.blur();
  for (const item of ['Toggle Full Screen', 'Close', 'Reload', 'Toggle Developer Tools']) desktop.menus.pick(item);
  await desktop.settled();
  expect([window.isFullScreen, window.isDestroyed]).toEqual([false, false]);
  desktop.menus.pick('Brisquel Website');
  expect(desktop.system.openedAddresses).toHaveLength(1);

  window.focus();
  desktop.menus.pick('Close');
  await desktop.settled();
  expect(window.isDestroyed).toBe(true);
});
