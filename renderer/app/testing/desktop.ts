import i18next from 'i18next';
import { vi } from 'vitest';
import type { DesktopBridge } from '../../../shared/bridge';
import type { RendererLogPayload, TokenType } from '../../../shared/channels';

/** One page with a module world of its own, as each window has it. */
export interface TestWindow {
  readonly store: typeof import('../store/store').store;
  readonly client: ReturnType<typeof import('../http/httpClient').httpClientBuilder.getInstance>;
  readonly auth: typeof import('../session/authSlice');
  readonly calls: typeof import('../api/contentCalls');
}

/** What the windows of one application share: the main process's token store, its sign-out, and the locks. */
export interface TestDesktop {
  readonly tokens: Map<TokenType, string>;
  /** True: nobody can read them for now. */
  areTokensLocked: boolean;
  /** The reason of each `app-logout`. */
  readonly logouts: (string | undefined)[];
  readonly log: RendererLogPayload[];
  readonly messages: (readonly unknown[])[];
  /** Reads the stored session too, as every window does at its start, unless the test does that itself. */
  readonly openWindow: (options?: { readonly isRead?: boolean }) => Promise<TestWindow>;
  /** Sends an event to the pages that listen for it. */
  readonly emit: (event: string) => void;
}

/** Grants one exclusive lock a name after the other, like the browser's. */
export function createLocks(): Pick<LockManager, 'request'> {
  const last = new Map<string, Promise<unknown>>();
  const request = (name: string, job: () => Promise<unknown>) => {
    const result = (last.get(name) ?? Promise.resolve()).then(job);
    last.set(
      name,
      result.catch(() => {}),
    );
    return result;
  };
  return { request } as Pick<LockManager, 'request'>;
}

// What windows are made of, loaded once before any test's time runs: that alone may take a busy machine long.
const silence = vi.spyOn(console, 'info').mockReturnValue();
await import('../store/store');
silence.mockRestore();

const page = { language: 'en-US', languages: ['en-US'] };

export function startDesktop(apiUrl: string, signingKey: string, locks?: Pick<LockManager, 'request'>): TestDesktop {
  const tokens: TestDesktop['tokens'] = new Map();
  const logouts: TestDesktop['logouts'] = [];
  const log: TestDesktop['log'] = [];
  const messages: (readonly unknown[])[] = [];
  const windows: TestWindow[] = [];
  const listeners = new Set<{ readonly channel: string; readonly listener: () => void }>();

  const calls: Record<string, (argument: never) => unknown> = {
    'secure-get-token': (type: TokenType) => {
      if (desktop.areTokensLocked) throw new Error('out of reach');
      return tokens.get(type) || null;
    },
    'secure-set-token': ({ token, type }: { token: string; type: TokenType }) => Boolean(tokens.set(type, token)),
    'secure-clear-tokens': () => {
      tokens.clear();
      return true;
    },
  };
  const ipc = {
    invoke: async (channel: string, argument: never) => calls[channel]?.(argument),
    on(channel: string, listener: () => void) {
      const entry = { channel, listener };
      listeners.add(entry);
      return () => void listeners.delete(entry);
    },
    sendMessage(channel: string, ...args: unknown[]) {
      if (channel === 'app-log') log.push(args[0] as RendererLogPayload);
      else messages.push([channel, ...args]);
      if (channel !== 'app-logout') return;
      logouts.push(args[0] as string | undefined);
      // The windows hear of it a moment later.
      setTimeout(() => {
        for (const { store, auth } of windows) store.dispatch(auth.logout());
      });
    },
  };
  const env = { API_BASE_URL: apiUrl, APP_HTTP_SIGNATURE_SECRET: signingKey, BUILD_MODE: 'production' };
  vi.stubGlobal('desktopBridge', { platform: 'linux', env, ipc } as unknown as DesktopBridge);
  vi.stubGlobal('navigator', { ...page, locks });
  for (const level of ['info', 'warn', 'error', 'debug'] as const) vi.spyOn(console, level).mockReturnValue();

  async function openWindow({ isRead = true } = {}): Promise<TestWindow> {
    vi.resetModules();
    const { store } = await import('../store/store');
    const { httpClientBuilder } = await import('../http/httpClient');
    const auth = await import('../session/authSlice');
    const window = {
      store,
      client: httpClientBuilder.getInstance(),
      auth,
      calls: await import('../api/contentCalls'),
    };
    windows.push(window);
    if (isRead) await store.dispatch(auth.checkAuthState());
    return window;
  }

  const emit = (event: string) => {
    for (const { channel, listener } of listeners) if (channel === event) listener();
  };

  const desktop: TestDesktop = { tokens, areTokensLocked: false, logouts, log, messages, openWindow, emit };
  return desktop;
}

/** Texts show as their keys. */
export const speakInKeys = () => i18next.init({ lng: 'en', resources: {}, keySeparator: false, nsSeparator: false });
