/*
 * Opens the clock's menu in three steps: it builds the entries from the present state, sends them
 * without their actions over IPC, and runs the action of the entry whose id comes back. Entries
 * are built anew for each opening, so their marks fit the clock at that moment.
 */
import { useTranslation } from 'react-i18next';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import { readSecondHandMovement } from '../../codeClock/secondHandMovement';
import { useTickSound } from '../sound/tickSound';
import { buildClockMenu, type ClockMenuState } from './clockMenu';
import { type ClockMenuTarget, pickEntry, toMenuItems } from './clockMenuEntry';

interface Options
  extends Pick<ClockMenuState, 'world' | 'clockType'>,
    Pick<ClockMenuTarget, 'desk' | 'own' | 'openRadius' | 'openTimeZone'> {}

/** Returns what opens the clock's menu. */
export function useClockMenu(options: Options): () => Promise<void> {
  const { t } = useTranslation();
  const { enabled: tickSound, toggle: toggleTickSound } = useTickSound();
  const latest = useLatest({ ...options, toggleTickSound });

  return async () => {
    const state = { ...options, ownControls: options.own.controls, secondHand: readSecondHandMovement(), tickSound };
    const menu = buildClockMenu(t, state);
    try {
      const id = await globalThis.desktopBridge?.ipc.invoke('emoji-pack-context-menu', toMenuItems(menu));
      // The id is looked up in the same entries that were sent. Without a bridge or a pick it is
      // empty, and nothing runs.
      if (id) pickEntry(menu, id, latest.current);
    } catch (error) {
      localLogger.warn('clock', 'context menu failed', { error: String(error) });
    }
  };
}
