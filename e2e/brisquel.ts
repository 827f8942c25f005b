import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser, Frame, Page } from 'playwright-core';
import { runContentServer } from '../content-server/main';
import type { ContentServer } from '../content-server/server';
import { saveProgress } from '../main/onboarding/progress';
import { controlDesktop, type DesktopControl } from '../main/platform/simulated/controlClient';
import { launchSimulated, type SimulatedOptions } from '../scripts/launch';
import { exitCodeOf } from '../scripts/processes';
import { projectRoot } from '../scripts/project';
import { developmentSettings, drawSecret } from '../scripts/settings';
import { launchChromium } from './chromium';
import { findPort } from './findPort';
import { buildForJourney } from './journeyBuild';

export interface JourneyOptions
  extends Pick<SimulatedOptions, 'system' | 'locale' | 'isDark' | 'isPackaged' | 'displays' | 'links'> {
  /** Size of the browser that shows the desktop. */
  readonly viewport?: { readonly width: number; readonly height: number };
  /** As users get it: small, and without developer aids. */
  readonly isRelease?: boolean;
  /** Sends usage events to the content server, and takes part in experiments. */
  readonly hasAnalytics?: boolean;
  /** Meets the first-run story, as who has just installed it; without, somebody has seen it already. */
  readonly hasStory?: boolean;
  /** Acts before the application starts. */
  readonly prepare?: (server: ContentServer) => void;
}

/** The whole of Brisquel for one journey: its content server, the application, and a browser that shows its desktop. */
export interface Journey {
  readonly server: ContentServer;
  /** The browser tab with the desktop. */
  readonly desktop: Page;
  readonly browser: Browser;
  /** What a hand on the machine does: theme, clock, power, displays, tray, links. */
  readonly control: DesktopControl;
  /** Where the page documents lie. */
  readonly rendererFolder: string;
  /** Where the site of the first-run story lies. */
  readonly storyFolder: string;
  /** Where this installation keeps its files. */
  readonly userData: string;
  /** Resolves with the application's exit code. */
  readonly ended: Promise<number>;
  /** The page of the window whose route begins so; waits for it. */
  windowPage(route?: string): Promise<Frame>;
  /** Starts the application again, with what it has kept. */
  startAgain(): Promise<void>;
  /** Quits the application and starts it again. */
  restart(): Promise<void>;
  /** Quits the application and starts it as on a new computer. */
  startAfresh(): Promise<void>;
  close(): Promise<void>;
}

/** What pages tell the main process can be made to come late: a step that doesn't wait for it then always fails. */
const LATE_MS = Number(process.env.BRISQUEL_LATE_MS ?? 0);

function sendLate(ms: number): void {
  const { send } = WebSocket.prototype;
  WebSocket.prototype.send = function (message) {
    setTimeout(() => send.call(this, message), ms);
  };
}

/** Without a graphics card, every frame of a page in a round window takes five times as long. */
function squareWindows(): void {
  if (window !== top) return;
  const style = new CSSStyleSheet();
  style.replaceSync('.window-content { border-radius: 0 !important; }');
  document.adoptedStyleSheets = [style];
}

export async function startJourney(options: JourneyOptions = {}): Promise<Journey> {
  const {
    viewport = { width: 1440, height: 960 },
    isRelease = false,
    hasAnalytics = false,
    hasStory = false,
    prepare,
    locale = 'en-US',
    ...desktopOptions
  } = options;
  // Inside the project, where the built application finds its packages.
  const output = join(projectRoot, 'build');
  mkdirSync(output, { recursive: true });
  const folder = mkdtempSync(join(output, 'journey-'));
  const secret = drawSecret();
  const controlSecret = drawSecret();
  const server = await runContentServer({ projectFolder: projectRoot, signatureSecret: secret });
  prepare?.(server);
  const settings = {
    ...developmentSettings(server, secret),
    ANALYTICS_ENABLE_DEV: 'true' as const,
    ...(hasAnalytics && { ANALYTICS_PROJECT_KEY: 'journey', ANALYTICS_HOST: server.collectorUrl }),
    ...(isRelease && { BUILD_MODE: 'production' as const }),
  };
  const certificate = join(folder, 'content-server.pem');
  writeFileSync(certificate, server.certificate);
  const build = await buildForJourney(join(folder, 'build'), settings);
  const install = (): string => {
    const userData = mkdtempSync(join(folder, 'user-data-'));
    if (!hasStory) saveProgress(userData, 'completed');
    return userData;
  };
  let userData = install();
  // The simulated update client asks nobody; the file alone tells that there are updates.
  writeFileSync(join(build.folder, 'app-update.yml'), '');
  const launch = async (port?: number) =>
    launchSimulated(build, {
      ...desktopOptions,
      port: port ?? (await findPort()),
      locale,
      userData,
      controlSecret,
      certificate,
    });
  const [firstRun, browser] = await Promise.all([
    launch(),
    launchChromium({ args: [`--ignore-certificate-errors-spki-list=${server.certificateKeyHash}`] }),
  ]);
  const context = await browser.newContext({ viewport, locale });
  if (!isRelease) await context.addInitScript(squareWindows);
  if (LATE_MS > 0) await context.addInitScript(sendLate, LATE_MS);
  const desktop = await context.newPage();
  await desktop.goto(firstRun.address);
  let run = firstRun;
  let ended = exitCodeOf(run.process);
  const quit = () => controlDesktop(run.port, controlSecret)('quit');
  const relaunch = async (port?: number) => {
    await ended;
    run = await launch(port);
    ended = exitCodeOf(run.process);
    await desktop.goto(run.address);
  };
  // The same port: what the pages have kept belongs to their address.
  const startAgain = () => relaunch(run.port);

  return {
    server,
    desktop,
    browser,
    get control() {
      return controlDesktop(run.port, controlSecret);
    },
    rendererFolder: join(build.folder, 'app', 'renderer'),
    storyFolder: join(build.mainCode, 'onboarding'),
    get userData() {
      return userData;
    },
    get ended() {
      return ended;
    },
    async windowPage(route = '') {
      const isWanted = (frame: Frame) => {
        const { pathname, hash } = new URL(frame.url(), 'http://nowhere.invalid');
        return (
          pathname.endsWith('/index.html') && (route === '' ? !hash || hash === '#/' : hash.startsWith(`#${route}`))
        );
      };
      for (;;) {
        const frame = desktop.frames().find(isWanted);
        if (frame) return frame;
        await desktop.waitForEvent('framenavigated');
      }
    },
    startAgain,
    async restart() {
      await quit();
      await startAgain();
    },
    async startAfresh() {
      userData = install();
      await quit();
      await relaunch();
    },
    async close() {
      await browser.close();
      // At once: there is nothing that it should save, and its folder goes.
      run.process.kill('SIGKILL');
      await ended;
      await server.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
