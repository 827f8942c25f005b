/*
 * Builds an object with the runtime's modules and makes the module loader hand it out for the id
 * "electron". Once the code that is loading has run, it declares the application ready; the first
 * page load to finish then starts play(). That calls the handlers which the application registered
 * through ipcMain, lets an error go unhandled, and waits until a request brings its report.
 * Requests go no further than this process: they are kept in one list and announced on one
 * emitter, from which the test's answer is put together.
 */
import { EventEmitter } from 'node:events';
import Module from 'node:module';
import { join } from 'node:path';
import { Readable } from 'node:stream';

/*
 * Stands in for the real runtime, which can't be had on every machine. Loaded before the built application, it is what
 * the application finds under the name "electron". It plays one start and tells the test what came of it.
 */

/** What the test gives along, as JSON in BRISQUEL_START. */
export interface StartOrder {
  /** Folder in which every application has its own. */
  readonly appData: string;
  /** False: a developer's start. */
  readonly isPackaged: boolean;
  /** Address that a page downloads. */
  readonly file: string;
  /** Text of an error that nobody catches. */
  readonly failure: string;
}

interface Sent {
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string;
}

export interface StartReport {
  readonly windowOptions: Readonly<Record<string, unknown>>;
  /** What a page heard in answer to its calls: a result, or the failure's text. */
  readonly answers: readonly unknown[];
  readonly download: Sent | undefined;
  readonly crashReport: Sent;
}

/** Listens to nobody and does nothing, but for the members that it is given. */
function obliging<Members extends object>(members: Members): EventEmitter & Members {
  // A member that isn't there reads as a function that does nothing, so a call to it goes through
  // and gives undefined. 'then' has to stay undefined: with a function there, await would take the
  // object for a promise and never come back. Symbols are read plainly, as the language looks for
  // its own hooks under them.
  return new Proxy(Object.assign(new EventEmitter(), members), {
    get: (own, name) =>
      name in own || name === 'then' || typeof name === 'symbol' ? Reflect.get(own, name) : () => {},
  });
}

/**
 * appData has to be given, as join() below throws on undefined.
 */
const { appData, isPackaged, file, failure }: StartOrder = JSON.parse(process.env.BRISQUEL_START ?? '{}');
const handlers = new Map<string, (event: object, ...args: unknown[]) => unknown>();
const sent: Sent[] = [];
const network = new EventEmitter();
const defaultSession = obliging({});
const windows: EventEmitter[] = [];
let becomeReady = () => {};
/**
 * The executor runs at once, so becomeReady is the promise's own resolver before anybody can call
 * it.
 */
const ready = new Promise<void>((resolve) => {
  becomeReady = resolve;
});
let isReady = false;

const paths = new Map([
  ['appData', appData],
  ['userData', join(appData, 'Brisquel')],
]);
/**
 * dock is named although it is undefined: the proxy finds the name and returns undefined, where a
 * missing one would read as a function.
 */
const app = obliging({
  isPackaged,
  dock: undefined,
  name: 'Brisquel',
  getName: () => app.name,
  setName: (name: string) => {
    app.name = name;
  },
  getVersion: () => '1.3.1',
  getLocale: () => 'de',
  // A name without an entry leads to a folder of that name under appData.
  getPath: (name: string) => paths.get(name) ?? join(appData, name),
  setPath: (name: string, path: string) => paths.set(name, path),
  getAppPath: () => appData,
  getAppMetrics: () => [],
  whenReady: () => ready,
  isReady: () => isReady,
  requestSingleInstanceLock: () => true,
  commandLine: obliging({}),
});

const area = { x: 0, y: 0, width: 1920, height: 1080 };
const display = { id: 1, size: area, bounds: area, workArea: area, scaleFactor: 1, internal: true };

const mainFrame = { url: '' };
const page = obliging({
  id: 1,
  session: defaultSession,
  mainFrame,
  isDestroyed: () => false,
  isLoadingMainFrame: () => false,
  getURL: () => mainFrame.url,
  executeJavaScript: async () => {},
  async loadURL(url: string) {
    // Set before the events, so that a listener that calls getURL() gets the new address.
    mainFrame.url = url;
    page.emit('did-start-loading');
    page.emit('did-start-navigation', { url, isMainFrame: true, isSameDocument: false });
    page.emit('did-finish-load');
    page.emit('did-stop-loading');
  },
});
let windowOptions = {};

/**
 * Called with new, a function that returns an object yields that object, so the caller gets the
 * obliging window. All windows share one page and the id 1, and windowOptions keeps the latest
 * options.
 */
function BrowserWindow(options: object): EventEmitter {
  windowOptions = options;
  const window = obliging({ id: 1, webContents: page, isDestroyed: () => false, getBounds: () => area });
  windows.push(window);
  app.emit('web-contents-created', {}, page);
  app.emit('browser-window-created', {}, window);
  return window;
}

function request({ url = '' }: { readonly url?: string }): EventEmitter {
  const headers: Record<string, string> = {};
  const chunks: string[] = [];
  const created = obliging({
    setHeader: (name: string, value: string) => {
      headers[name] = value;
    },
    getHeader: (name: string) => headers[name],
    write: (chunk: Uint8Array) => chunks.push(Buffer.from(chunk).toString()),
    end(chunk?: Uint8Array) {
      if (chunk) chunks.push(Buffer.from(chunk).toString());
      sent.push({ url, headers, body: chunks.join('') });
      // The answer comes while end() still runs, so a listener for 'response' must be there before
      // end() is called.
      const response = Object.assign(Readable.from([Buffer.from('world')]), { statusCode: 200, headers: {} });
      created.emit('response', response);
      network.emit('sent', sent.at(-1));
    },
  });
  return created;
}

const electron = {
  app,
  BrowserWindow: Object.assign(BrowserWindow, {
    getAllWindows: () => windows,
    getFocusedWindow: () => null,
    fromId: () => windows[0],
  }),
  Tray: () => obliging({ isDestroyed: () => false }),
  Menu: obliging({}),
  ipcMain: obliging({
    handle: (channel: string, handler: (event: object) => unknown) => handlers.set(channel, handler),
  }),
  session: { defaultSession },
  webContents: { getAllWebContents: () => [page] },
  nativeImage: { createFromPath: () => obliging({}) },
  net: { request },
  screen: obliging({
    getPrimaryDisplay: () => display,
    getDisplayMatching: () => display,
    getDisplayNearestPoint: () => display,
    getAllDisplays: () => [display],
  }),
  autoUpdater: obliging({}),
  crashReporter: obliging({}),
  safeStorage: {
    getSelectedStorageBackend: () => 'gnome_libsecret',
    isAsyncEncryptionAvailable: async () => true,
    // Other bytes than the text has in UTF-8, and decryptStringAsync can turn them back: 'a1'
    // becomes 61 00 31 00.
    encryptStringAsync: async (text: string) => Buffer.from(text, 'utf16le'),
    decryptStringAsync: async (bytes: Buffer) => ({ result: bytes.toString('utf16le'), shouldReEncrypt: false }),
  },
  nativeTheme: obliging({}),
  powerMonitor: obliging({}),
  protocol: obliging({}),
};

const isCrashReport = ({ body }: Sent) => body.includes('"exception"');

async function play(): Promise<void> {
  // Turns a failure into its text, so that a refused call doesn't keep the next from being made. A
  // channel without a handler answers undefined.
  const ask = async (channel: string, senderFrame: object, ...args: unknown[]): Promise<unknown> => {
    try {
      return await handlers.get(channel)?.({ sender: page, senderFrame }, ...args);
    } catch (error) {
      return String(error);
    }
  };
  // The order counts: the token is asked for after it was handed over. The second call comes from
  // a copy of the main frame, equal in content but another object.
  const answers = [
    await ask('app-log-path', mainFrame),
    await ask('app-log-path', { ...mainFrame }),
    await ask('open-external-url', mainFrame, 'no address'),
    await ask('secure-set-token', mainFrame, { token: 'a1', type: 'access' }),
    await ask('secure-get-token', mainFrame, 'access'),
    await ask('resource-download', mainFrame, file),
  ];
  // Listening begins before the error is let go, as 'sent' isn't repeated for those who come late.
  const reported = new Promise<Sent>((resolve) => {
    network.on('sent', (one: Sent) => isCrashReport(one) && resolve(one));
  });
  // void attaches no handler, so Node raises 'unhandledRejection' with this error.
  void Promise.reject(new Error(failure));
  const crashReport = await reported;
  const report: StartReport = {
    windowOptions,
    answers,
    download: sent.find(({ url }) => url === file),
    crashReport,
  };
  // Exits once the message is handed over; sooner, it could be lost.
  process.send?.(report, () => process.exit(0));
}

const loader = Module as unknown as { _load: (id: string, ...rest: unknown[]) => unknown };
/**
 * Kept before it is replaced, or the new function would call itself without end.
 */
const load = loader._load;
loader._load = (id, ...rest) => (id === 'electron' ? electron : load.call(Module, id, ...rest));
Object.assign(process.versions, { electron: '45.8.3' });
Object.assign(process, { resourcesPath: appData, type: 'browser' });

page.once('did-finish-load', () => void play());
// Runs after the code that is loading now, which can thus attach its 'ready' listeners first.
setImmediate(() => {
  isReady = true;
  app.emit('ready');
  becomeReady();
});
