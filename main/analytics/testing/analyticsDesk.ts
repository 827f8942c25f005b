import { vi } from 'vitest';
import type { BuildSettings } from '../../../shared/buildSettings';
import type { SimulatedDesktopOptions } from '../../platform/simulated/desktop';
import type { ScriptedResponse } from '../../platform/simulated/model/network';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import type { TestDesktop } from '../../testing/testDesktop';
import type { ServiceEvent } from '../deliverEvents';

const SERVICE = 'https://events.example';

export interface AnalyticsDeskOptions extends SimulatedDesktopOptions {
  readonly settings?: Partial<BuildSettings>;
  /** The content server's answer to the request for variants; it fails when left out. */
  readonly variants?: () => ScriptedResponse | Promise<ScriptedResponse>;
  /** The analytics service's answer. */
  readonly service?: () => ScriptedResponse | Promise<ScriptedResponse>;
}

/** A new process that has started its analytics, with a clock that only `pass` moves. */
export interface AnalyticsDesk extends TestDesktop {
  readonly main: SimulatedWindow;
  readonly account: SimulatedWindow;
  readonly analytics: typeof import('../analytics');
  readonly clockUsage: typeof import('../clockUsage');
  readonly quit: typeof import('../../core/quit');
  readonly pass: (milliseconds: number) => Promise<void>;
  /** Sends what waits, and gives all that has arrived since the last call. */
  readonly events: () => Promise<readonly ServiceEvent[]>;
  readonly requests: (path: string) => number;
}

export async function startAnalyticsDesk(options: AnalyticsDeskOptions = {}): Promise<AnalyticsDesk> {
  const { settings, variants, service = () => ({ status: 200, body: '{}' }), ...desktopOptions } = options;
  vi.resetModules();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'] });
  vi.doMock('../../core/buildSettings', async (original) => {
    const real = await original<typeof import('../../core/buildSettings')>();
    const own = { ANALYTICS_PROJECT_KEY: 'key', ANALYTICS_HOST: SERVICE, WEBSITE_URL: 'https://site.example/' };
    return { ...real, buildSettings: { ...real.buildSettings, ...own, ...settings } };
  });
  const { createTestDesktop } = await import('../../testing/testDesktop');
  const { resolveHtmlPath } = await import('../../core/appPages');
  const { windowState } = await import('../../windows/windowState');
  const { registerAnalyticsIpc } = await import('../analyticsMessages');
  const { startAnalytics } = await import('../startAnalytics');
  const analytics = await import('../analytics');
  const clockUsage = await import('../clockUsage');
  const quit = await import('../../core/quit');

  const desktop = createTestDesktop({
    ...desktopOptions,
    identity: { system: 'darwin', isPackaged: true, ...desktopOptions.identity },
  });
  const delivered: ServiceEvent[] = [];
  desktop.network.answer(async ({ address, body }) => {
    if (!address.startsWith(SERVICE)) {
      if (!variants) throw new Error('net::ERR_CONNECTION_REFUSED');
      return variants();
    }
    const answer = await service();
    if (answer.status === 200) delivered.push(...JSON.parse(String(body)).batch);
    return answer;
  });
  const open = async (route: string) => {
    const window = desktop.windows.create({ width: 400, height: 300 });
    await window.page.load(`${resolveHtmlPath('index.html')}${route}`);
    return window;
  };
  registerAnalyticsIpc();
  startAnalytics();
  const [main, account] = [await open(''), await open('#/my')];
  windowState.mainWindow = main;
  windowState.myPageWindow = account;

  const pass = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds);
    await desktop.settled();
  };
  const { remove } = desktop;
  return Object.assign(desktop, {
    main,
    account,
    analytics,
    clockUsage,
    quit,
    pass,
    events: async () => {
      await pass(10_000);
      return delivered.splice(0);
    },
    requests: (path: string) => desktop.network.requests.filter(({ address }) => address.includes(path)).length,
    remove: () => {
      vi.useRealTimers();
      vi.doUnmock('../../core/buildSettings');
      remove();
    },
  });
}
