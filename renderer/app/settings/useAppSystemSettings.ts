import { useEffect, useRef, useState } from 'react';
import type { AppSystemSettings, Calls } from '../../../shared/channels';
import { localLogger } from '../log/localLogger';
import { ToastManager } from '../toast/ToastManager';

type Change = Parameters<Calls['app-settings-set']>[0];

interface SystemSettings {
  /** Null until the main process has answered. */
  readonly settings: AppSystemSettings | null;
  readonly update: (change: Change) => Promise<void>;
}

/** Shows a change at once, and what really holds when it failed. */
export function useAppSystemSettings(): SystemSettings {
  const [settings, setSettings] = useState<AppSystemSettings | null>(null);
  const answered = useRef<AppSystemSettings | null>(null);
  const lastChange = useRef(0);

  const adopt = (answer: AppSystemSettings | null) => {
    answered.current = answer;
    setSettings(answer);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once; later answers come with the changes
  useEffect(() => {
    globalThis.desktopBridge?.ipc
      .invoke('app-settings-get')
      .then(adopt, (error) => localLogger.warn('app', 'system settings not read', error));
  }, []);

  async function update(change: Change): Promise<void> {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!answered.current || !ipc) return;
    lastChange.current += 1;
    const own = lastChange.current;
    setSettings((shown) => shown && { ...shown, ...change });
    let answer: AppSystemSettings | null;
    try {
      answer = await ipc.invoke('app-settings-set', change);
    } catch {
      ToastManager.error('设置没有保存，请重试');
      answer = await ipc.invoke('app-settings-get').catch(() => answered.current);
    }
    // An earlier answer knows nothing of a later change that is still on its way.
    if (own === lastChange.current) adopt(answer);
  }
  return { settings, update };
}
