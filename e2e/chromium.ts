import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, chromium, type LaunchOptions } from 'playwright-core';
import { ENGINE_FEATURES } from '../main/platform/engineFeatures';

/** Draws no window around its pages, which would be half the work of a test. */
export const HEADLESS_CHROMIUM = 'chromium-headless-shell';
const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'microsoft-edge'];

/** On macOS and Windows browsers put nothing on the PATH. */
function installedPrograms(): readonly string[] {
  if (process.platform === 'darwin') {
    const names = ['Google Chrome', 'Chromium', 'Microsoft Edge'];
    return names.map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`);
  }
  const { PROGRAMFILES, 'PROGRAMFILES(X86)': PROGRAMFILES_X86, LOCALAPPDATA } = process.env;
  const folders = [PROGRAMFILES, PROGRAMFILES_X86, LOCALAPPDATA].filter((folder) => folder !== undefined);
  const programs = ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'];
  return programs.flatMap((program) => folders.map((folder) => join(folder, program)));
}

function isExecutable(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The browser named by BRISQUEL_CHROMIUM, else the first one on the PATH, else one that is installed. */
export function findChromium(names = NAMES): string {
  const chosen = process.env.BRISQUEL_CHROMIUM;
  if (chosen) return chosen;
  const folders = (process.env.PATH ?? '').split(delimiter).filter((folder) => folder !== '');
  const suffix = process.platform === 'win32' ? '.exe' : '';
  const paths = names.flatMap((name) => folders.map((folder) => join(folder, name + suffix)));
  const found = [...paths, ...installedPrograms()].find(isExecutable);
  if (!found) throw new Error('No Chromium found; name one in BRISQUEL_CHROMIUM.');
  return found;
}

export const findTestBrowser = (): string => findChromium([HEADLESS_CHROMIUM, ...NAMES]);

/**
 * While a browser is driven, errors and console lines ask where they come from, and the engine would parse whole bundles
 * a second time to tell. With the places noted at once a page starts as fast as it does for users.
 */
const NOTE_PLACES = '--js-flags=--no-enable-lazy-source-positions';

/** The driver switches on two by itself, and of several lists the engine reads the last one. */
const FEATURES = `--enable-features=CDPScreenshotNewSurface,SkipListAccountsWithoutGaiaCookies,${ENGINE_FEATURES}`;

/** As in the runtime; the headless one leaves it out by itself. */
const ISOLATION = '--site-per-process';

/** The machine may be busy with other browsers. */
const PATIENCE_MS = 60_000;

/** The caller closes the browser. */
export async function launchChromium({ args = [], ...options }: LaunchOptions = {}): Promise<Browser> {
  const flags = [NOTE_PLACES, FEATURES, ISOLATION, ...args];
  const browser = await chromium.launch({ executablePath: findTestBrowser(), args: flags, ...options });
  browser.on('context', (context) => context.setDefaultTimeout(PATIENCE_MS));
  return browser;
}
