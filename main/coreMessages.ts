import { readFile } from 'node:fs/promises';
import { basename } from 'node:path';
import type { TokenType } from '../shared/channels';
import { membersOf } from '../shared/membersOf';
import { SecureStorage } from './account/secureStorage';
import { resetAnalyticsUser } from './analytics/analytics';
import { endClockUsages } from './analytics/clockUsage';
import { registerAppSettingsIpc } from './core/appSettings';
import { isTestReleaseChannel } from './core/buildSettings';
import { cacheBundle, readCachedBundle } from './core/bundleCache';
import { ownBytes } from './core/bytes';
import { downloadResource } from './core/download';
import { logFile } from './core/log';
import { handle, listen } from './core/messages';
import { registerLocalizationIpc } from './core/nativeLanguage';
import { assertExternalHttpUrl } from './core/navigationGuard';
import { logRendererLine } from './core/rendererLog';
import { sendFeedback } from './feedback/sendFeedback';
import { type MessageSender, platform } from './platform/platform';
import { registerDynamicBackgroundCacheIpc } from './wallpaper/cache/dynamicBackgroundMessages';
import { registerDesktopWallpaperIpc } from './wallpaper/wallpaperMessages';
import { windowState } from './windows/windowState';

const SIGNING_KEY_NAME = 'APP_HTTP_SIGNATURE_SECRET';
const REFUSED_FOR_NOW = '资源下载失败 (429)';

/** A page sent it: anything but a text counts as an empty one, which every receiver refuses in its own words. */
const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

/** The core's own channels, and those of wallpapers and feedback. Called once, before any window exists. */
export function registerCoreIpc(): void {
  registerStageHintsIpc();
  registerLocalizationIpc();
  registerDynamicBackgroundCacheIpc();
  registerDesktopWallpaperIpc();
  registerAppSettingsIpc();
  registerLogIpc();
  handle('get-app-env', (_sender, name) =>
    name === SIGNING_KEY_NAME ? (process.env[SIGNING_KEY_NAME] ?? null) : null,
  );
  registerTokenIpc();
  handle('feedback-send', (_sender, text) => sendFeedback(textOf(text)));
  registerDownloadIpc();
  handle('open-external-url', async (_sender, address) => {
    await platform().system.openAddress(assertExternalHttpUrl(textOf(address)));
    return { success: true };
  });
}

function registerStageHintsIpc(): void {
  const isMainWindow = ({ page }: MessageSender) => page === windowState.mainWindow?.page;
  let areDismissed = false;
  handle('stage-hints-used', (sender) => !isMainWindow(sender) || areDismissed);
  listen('stage-hints-dismiss', (sender) => {
    areDismissed ||= isMainWindow(sender);
  });
}

function registerLogIpc(): void {
  listen('app-log', (_sender, line) => logRendererLine(line));
  handle('app-log-path', logFile);
  handle('app-log-export', async () => ({
    fileName: basename(logFile()),
    content: ownBytes(await readFile(logFile())),
  }));
  handle('app-log-open', async () => {
    if (!isTestReleaseChannel()) throw new Error('仅测试包可查看本地日志');
    const failure = await platform().system.openFile(logFile());
    if (failure) throw new Error(failure);
    return { success: true };
  });
}

function assertTokenType(type: unknown): asserts type is TokenType {
  if (type !== 'access' && type !== 'refresh') throw new Error('令牌类型无效');
}

function registerTokenIpc(): void {
  handle('secure-set-token', (_sender, entry) => {
    const { token, type } = membersOf(entry);
    if (typeof token !== 'string') return false;
    assertTokenType(type);
    return SecureStorage.getInstance().setToken(token, type);
  });
  handle('secure-get-token', (_sender, type) => {
    assertTokenType(type);
    return SecureStorage.getInstance().getToken(type);
  });
  handle('secure-clear-tokens', async () => {
    const isCleared = await SecureStorage.getInstance().clearTokens();
    if (isCleared) {
      endClockUsages('closed');
      resetAnalyticsUser();
    }
    return isCleared;
  });
  platform().application.on('will-quit', () => SecureStorage.getInstance().saveRest());
}

function registerDownloadIpc(): void {
  handle('bundle-cache-read', async (_sender, bundlePath) => {
    const bundleBytes = textOf(bundlePath) && (await readCachedBundle(textOf(bundlePath)));
    return bundleBytes ? { bundleBytes } : null;
  });
  handle('bundle-cache-save', async (_sender, bundle) => {
    const { bundlePath, bundleBytes } = membersOf(bundle);
    if (!textOf(bundlePath) || !(bundleBytes instanceof Uint8Array)) return null;
    return { cachePath: await cacheBundle(textOf(bundlePath), bundleBytes) };
  });
  handle('bundle-download', async (_sender, address) => {
    try {
      return { bundleBytes: (await downloadResource(textOf(address))).buffer };
    } catch (error) {
      if (error instanceof Error && error.message === REFUSED_FOR_NOW) return { status: 429 };
      throw error;
    }
  });
  handle('resource-download', async (_sender, address) => {
    const { buffer, contentType } = await downloadResource(textOf(address));
    return { bytes: buffer, contentType };
  });
}
