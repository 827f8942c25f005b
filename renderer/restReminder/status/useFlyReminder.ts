import { useEffect, useRef, useState } from 'react';
import type { FlyReminderStatus, FlySettings, ReminderCommand } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { followMain } from '../../app/followMain';
import { failureOf, withoutCallPrefix } from '../../app/http/clientErrors';
import { translateAny } from '../../app/languages/translateAny';

/** Without `preferredSettings`: that is how pages tell that the main process hasn't spoken yet. */
export type ShownStatus = Omit<FlyReminderStatus, 'preferredSettings' | 'visibilityVersion' | PhaseCount> &
  Partial<FlyReminderStatus>;
type PhaseCount = 'postponeCount' | 'previewId' | 'restId' | 'exitKind';

export const initialFlyStatus: ShownStatus = {
  settings: defaultFlySettings,
  phase: 'stopped',
  paused: false,
  away: false,
  preview: false,
  visible: false,
  remainingMs: 0,
  phaseDurationMs: 0,
  activeMs: 0,
  intensity: 0,
  previewRemainingMs: 0,
  error: null,
};

export type RunReminder = (command: ReminderCommand | 'settings', settings?: FlySettings) => Promise<boolean>;

export interface FlyReminder {
  readonly status: ShownStatus;
  readonly ready: boolean;
  /** A command is on its way; saved settings don't count. */
  readonly busy: boolean;
  /** In the user's language. */
  readonly error: string | null;
  /** Never fails; false when it couldn't be done. */
  readonly run: RunReminder;
}

const ipc = () => globalThis.desktopBridge?.ipc;

/** The rest reminder as the main process tells of it. */
export function useFlyReminder(): FlyReminder {
  const [status, setStatus] = useState(initialFlyStatus);
  const [ready, setReady] = useState(false);
  const [busy, setBusy] = useState(false);
  const [ownError, setOwnError] = useState<string | null>(null);
  const isMounted = useRef(false);

  useEffect(() => {
    isMounted.current = true;
    const stopFollowing = followMain(
      'fly-reminder-changed',
      (bridge) => bridge.invoke('fly-reminder-status'),
      (told) => {
        setStatus(told);
        setReady(true);
      },
      () => setOwnError('提醒状态加载失败，请重新进入提醒页面。'),
    );
    return () => {
      isMounted.current = false;
      stopFollowing();
    };
  }, []);

  const run: RunReminder = async (command, settings) => {
    const bridge = ipc();
    if (!bridge) return false;
    const isCommand = command !== 'settings';
    if (isCommand) setBusy(true);
    setOwnError(null);
    try {
      const reply = isCommand
        ? await bridge.invoke('fly-reminder-command', command, settings)
        : await bridge.invoke('fly-reminder-settings', settings as FlySettings);
      if (isMounted.current) setStatus(reply);
      return true;
    } catch (error) {
      const { message } = failureOf(error);
      const text = typeof message === 'string' ? withoutCallPrefix(message) : '';
      if (isMounted.current) setOwnError(text || '提醒操作失败，请重试。');
      return false;
    } finally {
      if (isCommand && isMounted.current) setBusy(false);
    }
  };

  const error = ownError ?? status.error;
  return { status, ready, busy, error: error && translateAny(error), run };
}
