import { EventEmitter } from 'node:events';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Rectangle } from '../platform';

/** The runtime itself can't run here: these stand where it would take what the host hands over. */
const runtime = vi.hoisted(() => ({
  windowOptions: {} as Record<string, unknown>,
  menu: [] as readonly { readonly type?: string; readonly submenu?: readonly { readonly type?: string }[] }[],
  bridge: {} as Record<string, (...args: unknown[]) => unknown>,
  storages: new Map<string, Storage>(),
  viewPreferences: {} as Record<string, unknown>,
  keyMark: '',
  isInTaskbar: false,
  titles: [] as string[],
}));

type Storage = EventEmitter & { readonly asks: ((...args: unknown[]) => unknown)[] };

type Edges = [left: number, top: number, right: number, bottom: number];

const { LEFT, RIGHT, displayAt } = vi.hoisted(() => {
  const LEFT = { bounds: { x: 0, y: 0, width: 1600, height: 1000 }, scaleFactor: 1.25 };
  const RIGHT = { bounds: { x: 1600, y: 0, width: 1280, height: 720 }, scaleFactor: 2 };
  return { LEFT, RIGHT, displayAt: (x: number) => (x >= RIGHT.bounds.x ? RIGHT : LEFT) };
});

vi.mock('electron', () => {
  const page = { id: 1, setWindowOpenHandler() {}, setWebRTCIPHandlingPolicy() {} };
  class BrowserWindow {
    readonly id = 1;
    readonly webContents = page;
    readonly contentView = { addChildView() {} };
    on() {}
    /** In pixels of its display. */
    #edges: Edges = [0, 0, 0, 0];
    #scale = LEFT.scaleFactor;
    #isFullScreen = false;
    constructor(options: Record<string, unknown>) {
      runtime.windowOptions = options;
      const { x, y, width, height } = options as unknown as Rectangle;
      // No larger than what the taskbar leaves.
      this.setBounds({ x, y, width, height: Math.min(height, LEFT.bounds.height - 40) });
    }
    setBounds({ x, y, width, height }: Rectangle) {
      const { scaleFactor } = displayAt(x + width / 2);
      // Windows scales what comes to another display, and the runtime has done so already.
      const more = process.platform === 'win32' ? scaleFactor / this.#scale : 1;
      const edges = [x, y, x + width * more, y + height * more].map((edge) => edge * scaleFactor) as Edges;
      this.#edges = [Math.floor(edges[0]), Math.floor(edges[1]), Math.ceil(edges[2]), Math.ceil(edges[3])];
      this.#scale = scaleFactor;
    }
    /** Of a transparent window on Windows. */
    setFullScreen(on: boolean) {
      this.#isFullScreen = on;
      if (on) this.setBounds(displayAt(this.getBounds().x).bounds);
    }
    isFullScreen() {
      return this.#isFullScreen;
    }
    setTitle(title: string) {
      runtime.titles.push(title);
    }
    /** As on Windows, where the two go together. */
    setFocusable(on: boolean) {
      runtime.isInTaskbar = on;
    }
    setSkipTaskbar(on: boolean) {
      runtime.isInTaskbar = !on;
    }
    getBounds() {
      const [left, top, right, bottom] = this.#edges.map((edge) => edge / this.#scale) as Edges;
      const [x, y] = [Math.floor(left), Math.floor(top)];
      return { x, y, width: Math.ceil(right) - x, height: Math.ceil(bottom) - y };
    }
  }
  class WebContentsView {
    readonly webContents = { ...page, id: 2 };
    constructor({ webPreferences }: { webPreferences: Record<string, unknown> }) {
      runtime.viewPreferences = webPreferences;
    }
    setBackgroundColor() {}
    setBounds() {}
  }
  const fromPartition = (name: string) => {
    const asks: Storage['asks'] = [];
    const remember = (ask: (...args: unknown[]) => unknown) => void asks.push(ask);
    const storage = Object.assign(new EventEmitter(), {
      asks,
      setPermissionRequestHandler: remember,
      setPermissionCheckHandler: remember,
    });
    runtime.storages.set(name, storage);
    return storage;
  };
  const contextBridge = {
    exposeInMainWorld: (_name: string, value: typeof runtime.bridge) => {
      runtime.bridge = value;
    },
  };
  const Menu = {
    setApplicationMenu() {},
    buildFromTemplate: (template: typeof runtime.menu) => {
      runtime.menu = template;
    },
  };
  const safeStorage = {
    getSelectedStorageBackend: () => 'gnome_libsecret',
    isAsyncEncryptionAvailable: async () => true,
    encryptStringAsync: async (text: string) => Buffer.from(runtime.keyMark + text),
  };
  const nothing = {};
  return {
    BrowserWindow,
    contextBridge,
    ipcRenderer: new EventEmitter(),
    Menu,
    session: { defaultSession: nothing, fromPartition },
    dialog: nothing,
    nativeImage: nothing,
    nativeTheme: nothing,
    powerMonitor: { getSystemIdleTime: () => 7 },
    safeStorage,
    screen: { getDisplayMatching: ({ x, width }: Rectangle) => displayAt(x + width / 2) },
    shell: nothing,
    systemPreferences: nothing,
    Tray: nothing,
    WebContentsView,
    webContents: nothing,
  };
});

it('leaves out what a window’s options leave open: the runtime would switch it off', async () => {
  const { windows } = await import('./windows');
  windows.create({ width: 300.4, height: 200.8, x: 9.5, y: -0.2, shadow: undefined, fullScreenable: false });
  expect(runtime.windowOptions).toMatchObject({ width: 300, height: 201, x: 10, y: 0, fullscreenable: false });
  expect(Object.values(runtime.windowOptions)).not.toContain(undefined);
});

it('a window that is put where it stands keeps its size on a screen of any scale', async () => {
  const { windows } = await import('./windows');
  const window = windows.create({ x: 101, y: 101, width: 300, height: 356 });
  for (let step = 1; step <= 20; step += 1) window.setBounds({ ...window.getBounds(), x: 101 + step });
  expect(window.getBounds()).toEqual({ x: 121, y: 101, width: 300, height: 356 });
});

describe('on Windows', () => {
  beforeEach(() => void vi.spyOn(process, 'platform', 'get').mockReturnValue('win32'));
  afterEach(() => void vi.restoreAllMocks());

  it('a window has the size that it was given, from the start and on displays of any scale', async () => {
    const { windows } = await import('./windows');
    const onDisplays = [LEFT, RIGHT, LEFT].map(({ bounds }) => ({ x: bounds.x + 100, y: 50, width: 300, height: 356 }));
    for (const first of [...onDisplays, LEFT.bounds, RIGHT.bounds]) {
      const window = windows.create({ ...first });
      expect(window.getBounds()).toEqual(first);
      for (const next of onDisplays) {
        window.setBounds(next);
        expect(window.getBounds()).toEqual(next);
      }
    }
  });

  it('a clock that lies across two displays fills the one that shows most of it', async () => {
    const { windows } = await import('./windows');
    const window = windows.create({ x: 1500, y: 100, width: 300, height: 356, frame: false, transparent: true });
    window.setFullScreen(true);
    expect(window.getBounds()).toEqual(RIGHT.bounds);
  });
});

it.each([
  ['win32', 'Brisquel'],
  ['linux', 'Brisquel'],
  // It would stand over the page in full screen.
  ['darwin', ''],
] as const)('on %s a window without a title is called "%s"', async (system, name) => {
  const { windows } = await import('./windows');
  const platform = vi.spyOn(process, 'platform', 'get').mockReturnValue(system);
  const window = windows.create({ width: 300, height: 200, title: '' });
  const first = runtime.windowOptions.title;
  runtime.titles.length = 0;
  window.setTitle('Owl');
  window.setTitle('');
  expect([first, ...runtime.titles]).toEqual([name, 'Owl', name]);
  platform.mockRestore();
});

it('leaves no room for handles around a ground that can’t be resized', async () => {
  const { windows } = await import('./windows');
  const hasHandles = (options: object) => {
    windows.create({ width: 300, height: 200, frame: false, resizable: false, ...options });
    return runtime.windowOptions.thickFrame ?? true;
  };
  expect([{}, { resizable: true }, { frame: true }, { transparent: true }].map(hasHandles)).toEqual([
    false,
    true,
    true,
    true,
  ]);
});

it('a window that may have the keyboard now still has no place in the taskbar unless it had one', async () => {
  const { windows } = await import('./windows');
  const placeOf = (inTaskbar: boolean) => {
    windows.create({ width: 300, height: 200, inTaskbar, focusable: false }).setFocusable(true);
    return runtime.isInTaskbar;
  };
  expect([placeOf(false), placeOf(true)]).toEqual([false, true]);
});

it('gives a view a storage in memory, where nothing is permitted or saved', async () => {
  const { windows } = await import('./windows');
  const bounds = { x: 0, y: 56, width: 300, height: 144 };
  const window = windows.create({ width: 300, height: 200 });
  window.attachView({ bridgeScript: '/view.js', storage: 'check-1', backgroundColor: '#00000000', bounds });
  const storage = runtime.storages.get('check-1');
  expect(runtime.viewPreferences).toEqual({
    preload: '/view.js',
    sandbox: true,
    contextIsolation: true,
    nodeIntegration: false,
    webSecurity: true,
    session: storage,
  });
  const answer = vi.fn();
  const preventDefault = vi.fn();
  expect(storage?.asks.map((ask) => ask(null, 'media', answer))).toEqual([undefined, false]);
  expect(answer).toHaveBeenCalledExactlyOnceWith(false);
  storage?.emit('will-download', { preventDefault });
  expect(preventDefault).toHaveBeenCalledOnce();
});

it('keeps the runtime from checking the first of several choices that are all open', async () => {
  const { menus } = await import('./menus');
  const choice = (label: string, checked: boolean) => ({ kind: 'radio', label, checked }) as const;
  menus.setApplicationMenu([
    choice('S', false),
    choice('M', false),
    { kind: 'separator' },
    choice('50%', false),
    choice('100%', true),
  ]);
  expect(runtime.menu.map(({ type }) => type)).toEqual(['checkbox', 'checkbox', 'separator', 'radio', 'radio']);
});

it('hands nothing of the runtime to the page', async () => {
  await import('./connector');
  const connector = globalThis.bridgeConnector;
  connector?.expose('bridge', { unsubscribe: connector.on('channel', () => {}) });
  expect(runtime.bridge.unsubscribe?.()).toBeUndefined();
});

it.runIf(process.platform === 'linux').each([
  ['a key of its own', 'v11', true],
  ['the key that anybody knows', 'v10', false],
])('on Linux a keyring that encrypts with %s counts so', async (_key, mark, isAvailable) => {
  const { secureStorage } = await import('./system');
  runtime.keyMark = mark;
  expect(await secureStorage.isAvailable()).toBe(isAvailable);
});

it.runIf(process.platform === 'linux').each([
  ['x11', 7],
  ['wayland', null],
])('on Linux tells how long nobody has touched the machine where that is known: %s', async (session, idleSeconds) => {
  vi.stubEnv('WAYLAND_DISPLAY', '');
  vi.stubEnv('XDG_SESSION_TYPE', session);
  const { power } = await import('./system');
  expect(power.idleSeconds()).toBe(idleSeconds);
  vi.unstubAllEnvs();
});
