import { act } from 'react';
import { vi } from 'vitest';
import type { DesktopWallpaperDisplay, DesktopWallpaperStatus } from '../../../shared/channels';

export const displayOf = (id: number): DesktopWallpaperDisplay => ({
  id,
  label: `显示器 ${id}`,
  isPrimary: id === 2,
  isInternal: false,
});

/** The main process as the wallpaper's pages know it. A call without an answer never ends; an error fails it. */
export function connectWallpaper(status: Partial<DesktopWallpaperStatus> = {}) {
  const listeners = new Set<(status: DesktopWallpaperStatus) => void>();
  const statusOf = (members: Partial<DesktopWallpaperStatus>): DesktopWallpaperStatus => ({
    supported: true,
    active: false,
    lockScreen: { supported: false, reason: 'Windows 暂不支持动态锁屏' },
    ...members,
  });
  const answers: Record<string, unknown> = {
    'desktop-wallpaper-get-status': statusOf(status),
    'desktop-wallpaper-get-displays': [displayOf(1), displayOf(2)],
    'desktop-wallpaper-get-settings': { autoRestore: true, pauseOnFullscreen: false },
  };
  const invoke = vi.fn((channel: string, _argument?: unknown) => {
    const answer = answers[channel];
    if (answer instanceof Error) return Promise.reject(answer);
    return answer === undefined ? new Promise(() => {}) : Promise.resolve(answer);
  });
  const sendMessage = vi.fn();
  const on = (_channel: string, listener: (status: DesktopWallpaperStatus) => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  vi.stubGlobal('desktopBridge', { platform: 'win32', env: {}, ipc: { invoke, on, sendMessage } });
  return {
    answers,
    invoke,
    sendMessage,
    statusOf,
    push: (members: Partial<DesktopWallpaperStatus>) =>
      act(async () => {
        for (const listener of listeners) listener(statusOf(members));
      }),
    /** What was last sent on a channel. */
    sent: (channel: string) => invoke.mock.calls.findLast(([name]) => name === channel)?.[1],
  };
}
