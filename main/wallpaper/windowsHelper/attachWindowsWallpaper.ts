import { createLineBuffer } from '../../core/lineBuffer';
import { log } from '../../core/log';
import { type DesktopWindow, platform, type Rectangle } from '../../platform/platform';
import { serializeWallpaperBounds, serializeWindowHandle } from './helperArguments';
import { windowsWallpaperHelperPath } from './windowsWallpaperHelper';

/** A wallpaper window in the hands of its helper. */
export interface WindowsWallpaperAttachment {
  /** In logical pixels, like all bounds on a desktop. */
  setBounds(bounds: Rectangle): void;
  dispose(): void;
}

export interface AttachmentListeners {
  /** At most once, and only for an attachment that had come about. */
  readonly onFailure: (error: Error) => void;
  /** Also before the attachment has come about. */
  readonly onFullscreen?: (isCovered: boolean) => void;
}

const START_LIMIT_MS = 10_000;
const END_LIMIT_MS = 2000;
const LONGEST_OUTPUT = 8192;
const LONGEST_COMPLAINT = 1024;

const onScreen = (bounds: Rectangle) => serializeWallpaperBounds(platform().screens.toPhysical(bounds));

/** Has a helper put the window behind the icons of the desktop; comes about once it lies there. */
export async function attachWindowsWallpaper(
  window: DesktopWindow,
  bounds: Rectangle,
  { onFailure, onFullscreen }: AttachmentListeners,
): Promise<WindowsWallpaperAttachment> {
  const args = [serializeWindowHandle(window.getNativeHandle()), String(process.pid), ...onScreen(bounds)];
  const program = platform().programs.start(windowsWallpaperHelperPath(), args);
  const output = createLineBuffer(LONGEST_OUTPUT);
  let isReady = false;
  let isStopped = false;

  return new Promise((resolve, reject) => {
    const startLimit = setTimeout(() => fail('Windows 桌面壁纸组件启动超时。'), START_LIMIT_MS);

    function stop(): void {
      if (isStopped) return;
      isStopped = true;
      clearTimeout(startLimit);
      forgetWindow();
      program.write('stop\n');
      program.endInput();
      const endLimit = setTimeout(() => program.kill(), END_LIMIT_MS).unref();
      program.on('ended', () => clearTimeout(endLimit));
    }

    function fail(reason: string): void {
      if (isStopped) return;
      stop();
      const error = new Error(reason);
      if (isReady) onFailure(error);
      else reject(error);
    }

    function hear(line: string): void {
      if (line.startsWith('error ')) {
        log.error('[desktop-wallpaper] Windows helper failed', line);
        fail(
          line.includes('desktop_dpi_incompatible')
            ? '当前桌面缩放模式与壁纸窗口不兼容，请调整显示设置后重试。'
            : 'Windows 桌面连接中断，请稍后重新应用壁纸。',
        );
      } else if (isStopped) return;
      else if (line === 'fullscreen 1' || line === 'fullscreen 0') onFullscreen?.(line.endsWith('1'));
      else if (line === 'ready' && !isReady) becomeReady();
    }

    function becomeReady(): void {
      isReady = true;
      clearTimeout(startLimit);
      // In sight by the helper's doing, the window stays black until its own program has shown it too.
      window.showInactive();
      resolve({
        dispose: stop,
        setBounds(next) {
          if (isStopped) throw new Error('Windows 桌面壁纸组件已停止。');
          program.write(`bounds ${onScreen(next).join(' ')}\n`);
        },
      });
    }

    const forgetWindow = window.on('closed', () => {
      if (isReady) stop();
      else fail('壁纸窗口在加载完成前已关闭。');
    });
    program.on('output', (text) => {
      const lines = output.add(text);
      if (lines) for (const line of lines) hear(line.trim());
      else fail('Windows 壁纸组件响应异常。');
    });
    program.on('error-output', (text) =>
      log.warn('[desktop-wallpaper] Windows helper', text.slice(0, LONGEST_COMPLAINT)),
    );
    program.on('input-failed', () => fail('Windows 桌面壁纸通信中断。'));
    program.on('start-failed', () => fail('无法启动 Windows 桌面壁纸组件，请重新安装完整版本。'));
    program.on('ended', () => fail('Windows 桌面壁纸组件已退出。'));
  });
}
