import {
  globalShortcut,
  type Display as NativeDisplay,
  nativeTheme,
  powerMonitor,
  safeStorage,
  screen,
  shell,
  systemPreferences,
} from 'electron';
import { isOnWayland } from '../../x11Switch';
import type { Appearance, Display, Power, Rectangle, Screens, SecureStorageService, SystemServices } from '../platform';
import { wholePixels } from '../wholePixels';
import { subscribe } from './events';

const displayOf = (display: NativeDisplay): Display => ({
  id: display.id,
  label: display.label,
  bounds: display.bounds,
  workArea: display.workArea,
  scaleFactor: display.scaleFactor,
  refreshRate: display.displayFrequency,
  isBuiltIn: display.internal,
});

const SCREEN_EVENTS = {
  'display-added': 'display-added',
  'display-removed': 'display-removed',
  'display-changed': 'display-metrics-changed',
} as const;

export const screens: Screens = {
  on: (name, listener) =>
    subscribe(screen, SCREEN_EVENTS[name], (_event: unknown, display: NativeDisplay) => listener(displayOf(display))),
  all: () => screen.getAllDisplays().map(displayOf),
  primary: () => displayOf(screen.getPrimaryDisplay()),
  nearest: ({ x, y }) => displayOf(screen.getDisplayNearestPoint({ x: Math.round(x), y: Math.round(y) })),
  matching: (bounds) => displayOf(screen.getDisplayMatching(wholePixels(bounds))),
  cursor: () => screen.getCursorScreenPoint(),
  toPhysical: (bounds) =>
    wholePixels(
      process.platform === 'win32' ? screen.dipToScreenRect(null, wholePixels(bounds)) : scaled(wholePixels(bounds)),
    ),
};

function scaled(bounds: Rectangle): Rectangle {
  const factor = screen.getDisplayMatching(bounds).scaleFactor;
  const { x, y, width, height } = bounds;
  return { x: x * factor, y: y * factor, width: width * factor, height: height * factor };
}

const POWER_EVENTS = {
  suspend: 'suspend',
  resume: 'resume',
  lock: 'lock-screen',
  unlock: 'unlock-screen',
  'user-inactive': 'user-did-resign-active',
  'user-active': 'user-did-become-active',
  shutdown: 'shutdown',
} as const;

export const power: Power = {
  on: (name, listener) => subscribe(powerMonitor, POWER_EVENTS[name], () => listener()),
  // Wayland tells nobody; an X server on top of it knows only what its own windows get.
  idleSeconds: () => (isOnWayland(process.platform, process.env) ? null : powerMonitor.getSystemIdleTime()),
};

export const appearance: Appearance = {
  on: (_name, listener) => subscribe(nativeTheme, 'updated', () => listener()),
  prefersDark: () => nativeTheme.shouldUseDarkColors,
  prefersReducedMotion: () => systemPreferences.getAnimationSettings().prefersReducedMotion,
};

export const system: SystemServices = {
  openAddress: (address) => shell.openExternal(address),
  openFile: (path) => shell.openPath(path),
  holdKey(key, listener) {
    const isHeld = globalShortcut.register(key, listener);
    return () => {
      if (isHeld) globalShortcut.unregister(key);
    };
  },
};

/** How Linux marks a text whose key stands in the engine's sources. */
const OPEN_KEY_MARK = 'v10';

/** Without a keyring Linux falls back to an open key, and the chosen one may not run: what it encrypts tells. */
async function hasSecretKey(): Promise<boolean> {
  if (['basic_text', 'unknown'].includes(safeStorage.getSelectedStorageBackend())) return false;
  const text = await safeStorage.encryptStringAsync('key').catch(() => null);
  return text !== null && text.toString('latin1', 0, OPEN_KEY_MARK.length) !== OPEN_KEY_MARK;
}

export const secureStorage: SecureStorageService = {
  isAvailable: async () =>
    (await safeStorage.isAsyncEncryptionAvailable()) && (process.platform !== 'linux' || (await hasSecretKey())),
  encrypt: (text) => safeStorage.encryptStringAsync(text),
  decrypt: async (bytes) => (await safeStorage.decryptStringAsync(Buffer.from(bytes))).result,
};
