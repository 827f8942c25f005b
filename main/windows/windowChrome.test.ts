import { afterEach, expect, it } from 'vitest';
import { windowParts } from '../platform/simulated/model/windowParts';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { accountWindowChrome, followNativeTheme, mainWindowChrome, settingsWindowChrome } from './windowChrome';

let desktop: TestDesktop;
afterEach(() => desktop.remove());

const CLEAR = '#00000000';

it.each([
  [
    'darwin',
    { backgroundColor: CLEAR, transparent: true, buttonPosition: { x: 20, y: 20 } },
    { backgroundColor: CLEAR, transparent: true, vibrancy: 'hud', buttonPosition: { x: 10, y: 10 } },
  ],
  [
    'win32',
    { backgroundColor: '#f1ede6', transparent: false },
    { backgroundColor: CLEAR, transparent: false, backdrop: 'acrylic', captionOverlay: { height: 32 } },
  ],
  [
    'linux',
    { backgroundColor: '#f1ede6', transparent: false },
    { backgroundColor: '#0c0c0e', captionOverlay: { height: 32 } },
  ],
])('windows of %s', (system, main, settings) => {
  desktop = createTestDesktop({ identity: { system, release: '10.0.22621' } });
  const frameless = { frame: false, titleBar: 'hidden' };
  const captionOverlay = { color: CLEAR, symbolColor: '#141414', height: 52 };
  expect(mainWindowChrome()).toMatchObject({ ...frameless, ...main, captionOverlay });
  expect(settingsWindowChrome()).toMatchObject({ ...frameless, ...settings });
});

it.each(['win32', 'linux'])('have buttons to minimise, maximise and close them on %s', (system) => {
  desktop = createTestDesktop({ identity: { system } });
  const heights = [mainWindowChrome(), accountWindowChrome()].map(
    (chrome) => windowParts(system, { width: 1, height: 1, ...chrome }).captionButtons,
  );
  expect(heights).toEqual([52, 32]);
});

it('keep their colour where Windows has no acrylic yet', () => {
  desktop = createTestDesktop();
  const chrome = settingsWindowChrome('win32', '10.0.22000', '#123456');
  expect([chrome.backgroundColor, chrome.backdrop]).toEqual(['#123456', undefined]);
});

it.each([
  ['win32', '#0c0c0e', '#f3efe8'],
  ['linux', '#0c0c0e', '#f3efe8'],
  ['darwin', CLEAR, '#141414'],
])('follow the system theme on %s until they close', (system, backgroundColor, symbolColor) => {
  desktop = createTestDesktop({ identity: { system } });
  const window = desktop.windows.create({ width: 1, height: 1, ...mainWindowChrome() });
  followNativeTheme(window);
  desktop.appearance.set({ dark: true });
  expect(window.options).toMatchObject({ backgroundColor, captionOverlay: { symbolColor, height: 52 } });
  window.destroy();
  desktop.appearance.set({ dark: false });
});
