import { TITLE_BAR_HEIGHT } from '../../shared/windowChrome';
import type { DesktopWindow, WindowOptions } from '../platform/platform';
import { platform } from '../platform/platform';

export interface ChromeColors {
  readonly background: string;
  readonly symbol: string;
}

export const CHROME_LIGHT: ChromeColors = { background: '#f1ede6', symbol: '#141414' };
export const CHROME_DARK: ChromeColors = { background: '#0c0c0e', symbol: '#f3efe8' };
export const MAIN_TITLE_BAR_HEIGHT = TITLE_BAR_HEIGHT;

const TRANSPARENT = '#00000000';
const CAPTION_HEIGHT = 32;
/** First Windows build whose windows can have the acrylic backdrop. */
const ACRYLIC_BUILD = 22621;

export type ChromeOptions = Pick<
  WindowOptions,
  | 'frame'
  | 'titleBar'
  | 'backgroundColor'
  | 'transparent'
  | 'captionOverlay'
  | 'buttonPosition'
  | 'backdrop'
  | 'vibrancy'
  | 'vibrancyStaysActive'
>;

export const chromeColors = (dark: boolean): ChromeColors => (dark ? CHROME_DARK : CHROME_LIGHT);

export function windowChrome(
  background: string,
  system: string = platform().identity.system,
  symbolColor = '#ffffff',
): ChromeOptions {
  const isMac = system === 'darwin';
  return {
    frame: false,
    titleBar: 'hidden',
    backgroundColor: isMac ? TRANSPARENT : background,
    // Linux draws no caption buttons over a transparent window.
    transparent: isMac,
    captionOverlay: { color: TRANSPARENT, symbolColor, height: CAPTION_HEIGHT },
    ...(isMac && { buttonPosition: { x: 10, y: 10 } }),
  };
}

const mainOverlay = (colors: ChromeColors) => ({
  color: TRANSPARENT,
  symbolColor: colors.symbol,
  height: MAIN_TITLE_BAR_HEIGHT,
});

export function mainWindowChrome(system: string = platform().identity.system): ChromeOptions {
  const colors = chromeColors(platform().appearance.prefersDark());
  return {
    ...windowChrome(colors.background, system, colors.symbol),
    captionOverlay: mainOverlay(colors),
    ...(system === 'darwin' && { buttonPosition: { x: 20, y: 20 } }),
  };
}

export function settingsWindowChrome(
  system: string = platform().identity.system,
  release: string = platform().identity.release,
  background = CHROME_DARK.background,
  symbolColor = CHROME_DARK.symbol,
): ChromeOptions {
  if (system === 'win32') {
    const chrome = windowChrome(background, system, symbolColor);
    const build = Number(release.split('.')[2]);
    return build >= ACRYLIC_BUILD ? { ...chrome, backgroundColor: TRANSPARENT, backdrop: 'acrylic' } : chrome;
  }
  return {
    frame: false,
    titleBar: 'hidden',
    backgroundColor: background,
    captionOverlay: { color: TRANSPARENT, symbolColor, height: CAPTION_HEIGHT },
    buttonPosition: { x: 10, y: 10 },
    ...(system === 'darwin' && {
      backgroundColor: TRANSPARENT,
      transparent: true,
      vibrancy: 'hud',
      vibrancyStaysActive: true,
    }),
  };
}

/** The account window's, in the colours of the moment. */
export function accountWindowChrome(): ChromeOptions {
  const { identity, appearance } = platform();
  const { background, symbol } = chromeColors(appearance.prefersDark());
  return settingsWindowChrome(identity.system, identity.release, background, symbol);
}

/**
 * Keeps ground and caption buttons in the colours of the system when it changes between light and dark. On macOS the
 * window is transparent, and the buttons are the system's own.
 */
export function followNativeTheme(window: DesktopWindow, chrome: () => ChromeOptions = mainWindowChrome): void {
  const { identity, appearance } = platform();
  if (identity.system === 'darwin') return;
  const unsubscribe = appearance.on('changed', () => {
    if (window.isDestroyed) return;
    const { backgroundColor, captionOverlay } = chrome();
    if (backgroundColor) window.setBackgroundColor(backgroundColor);
    if (captionOverlay) window.setCaptionOverlay(captionOverlay);
  });
  window.on('closed', unsubscribe);
}
