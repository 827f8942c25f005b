import { release } from 'node:os';

import { app, autoUpdater, type BrowserWindow, Menu, type WebContents } from 'electron';
import type { Application, ApplicationEvents, Folders, Identity, Preventable, ProcessGone } from '../platform';
import { subscribe } from './events';
import { pageOf } from './pages';
import { windowOf } from './windows';

export const identity: Identity = {
  system: process.platform,
  architecture: process.arch,
  release: release(),
  get version() {
    return app.getVersion();
  },
  runtimeVersion: process.versions.electron ?? '',
  isPackaged: app.isPackaged,
  isDevelopmentRuntime: process.defaultApp === true,
  executable: process.execPath,
  arguments: process.argv,
  get locale() {
    return app.getLocale();
  },
};

export const folders: Folders = {
  get userData() {
    return app.getPath('userData');
  },
  resources: process.resourcesPath,
  mainCode: __dirname,
  home: app.getPath('home'),
};

const translators: {
  [Name in keyof ApplicationEvents]: (tell: ApplicationEvents[Name]) => () => void;
} = {
  activate: (tell) => subscribe(app, 'activate', () => tell()),
  'became-active': (tell) => subscribe(app, 'did-become-active', () => tell()),
  'open-url': (tell) => subscribe(app, 'open-url', (event: Preventable, address: string) => tell(event, address)),
  'second-instance': (tell) => subscribe(app, 'second-instance', (_event: unknown, args: string[]) => tell(args)),
  'all-windows-closed': (tell) => subscribe(app, 'window-all-closed', () => tell()),
  'before-quit-for-update': (tell) => subscribe(autoUpdater, 'before-quit-for-update', () => tell()),
  'before-quit': (tell) => subscribe(app, 'before-quit', (event: Preventable) => tell(event)),
  'will-quit': (tell) => subscribe(app, 'will-quit', (event: Preventable) => tell(event)),
  quit: (tell) => subscribe(app, 'quit', (_event: unknown, exitCode: number) => tell(exitCode)),
  'window-created': (tell) =>
    subscribe(app, 'browser-window-created', (_event: unknown, window: BrowserWindow) => tell(windowOf(window))),
  'page-created': (tell) =>
    subscribe(app, 'web-contents-created', (_event: unknown, contents: WebContents) => tell(pageOf(contents))),
  'child-process-gone': (tell) =>
    subscribe(app, 'child-process-gone', (_event: unknown, details: ProcessGone) => tell(details)),
};

export const application: Application = {
  on: (name, listener) => translators[name](listener),
  whenReady: () => app.whenReady(),
  get isReady() {
    return app.isReady();
  },
  takeInstanceLock: () => app.requestSingleInstanceLock(),
  quit: () => app.quit(),
  exit: (code) => app.exit(code),
  startAfterEnd: ([, ...args]) =>
    // An AppImage's own files are gone when its process has ended.
    app.relaunch({ args, ...(process.env.APPIMAGE && { execPath: process.env.APPIMAGE }) }),
  get isHidden() {
    return process.platform === 'darwin' && app.isHidden();
  },
  reveal() {
    // `app.show()` would take the keyboard as well.
    if (process.platform === 'darwin') Menu.sendActionToFirstResponder('unhideWithoutActivation');
  },
  setApplicationId: (id) => app.setAppUserModelId(id),
  setIcon: (file) => app.dock?.setIcon(file),
  handleScheme: (scheme, command) =>
    command
      ? app.setAsDefaultProtocolClient(scheme, command.executable, [...command.arguments])
      : app.setAsDefaultProtocolClient(scheme),
  loginItem: {
    isOpenAtLogin: () => app.getLoginItemSettings().openAtLogin,
    setOpenAtLogin: (openAtLogin) => app.setLoginItemSettings({ openAtLogin }),
  },
};
