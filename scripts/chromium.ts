import { spawnSync } from 'node:child_process';
import { findTestBrowser, HEADLESS_CHROMIUM } from '../e2e/chromium';
import { PlainFailure } from './plainFailure';

/** Chinese, Japanese, Korean and Thai texts are measured in the journeys, so their glyphs must be there. */
const DEBIAN_FONTS = ['fonts-noto-cjk', 'fonts-thai-tlwg', 'fonts-noto-color-emoji'];

function hasFontsFor(languages: readonly string[]): boolean {
  return languages.every((language) => {
    const { status, stdout } = spawnSync('fc-list', [`:lang=${language}`], { encoding: 'utf8' });
    return status !== 0 || stdout.trim() !== '';
  });
}

function hasChromium(): boolean {
  try {
    findTestBrowser();
    return true;
  } catch {
    return false;
  }
}

/** The journeys need a Chromium: installs Debian's where that is possible, else says what to install. */
export function ensureChromium(): void {
  const isDebianRoot = process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0;
  if (hasChromium() && (!isDebianRoot || hasFontsFor(['zh', 'ja', 'ko', 'th']))) return;
  if (!isDebianRoot) {
    throw new PlainFailure(
      'The journeys need Chromium or Chrome: install it, or name its program in BRISQUEL_CHROMIUM.',
    );
  }
  console.log('Installing Chromium and fonts…');
  const apt = (...args: string[]) =>
    spawnSync('apt-get', args, {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    }).status;
  apt('update', '-qq');
  const install = (browser: string) =>
    apt('install', '-y', '-qq', '--no-install-recommends', browser, ...DEBIAN_FONTS) === 0;
  // Older releases have no headless one.
  if (!install(HEADLESS_CHROMIUM) && !install('chromium') && !hasChromium()) {
    throw new PlainFailure('Chromium could not be installed.');
  }
}
