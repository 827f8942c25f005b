import { useEffect } from 'react';
import { useAlignedTick } from '../../app/motion/useAlignedTick';
import { useDocumentVisible } from '../../app/motion/useDocumentVisible';
import { persistSetting, readSetting, type SharedSetting, useSetting } from '../../app/sharedSetting';
import type { SecondHandMovement } from '../../codeClock/format';
import { useSecondHandMovement } from '../../codeClock/secondHandMovement';
import { playTickSound, preloadTickSound, TICK_TURN_MS, type TickSoundKind } from './playTickSound';

const setting: SharedSetting<boolean> = { key: 'tick-sound-enabled', parse: (text) => text === 'true' };

export const readTickSoundEnabled = (): boolean => readSetting(setting);

export const persistTickSoundEnabled = (enabled: boolean): void => persistSetting(setting, enabled);

const toggle = (): void => persistTickSoundEnabled(!readTickSoundEnabled());

/** Whether clocks can be heard, in every window. */
export const useTickSound = () => ({ enabled: useSetting(setting), toggle });

/** A hand that sweeps is silent, and so is everything without a hand. */
function tickSoundKindFor(clockType: string | null | undefined, movement: SecondHandMovement): TickSoundKind | null {
  if (clockType !== 'code' || movement === 'digital') return null;
  return movement === 'quartz' ? 'pointer' : 'dida';
}

/** Lets a clock that can be seen be heard, where the user wants that; one window at a time. */
export function useClockTick(clockType: string | null | undefined): void {
  const { enabled } = useTickSound();
  const { movement } = useSecondHandMovement();
  const visible = useDocumentVisible();
  const kind = enabled && visible ? tickSoundKindFor(clockType, movement) : null;

  useEffect(() => {
    if (kind) preloadTickSound(kind);
  }, [kind]);

  const tick = () => {
    // A page that was held up comes after its turn: this second has been heard.
    if (kind && Date.now() % 1000 < TICK_TURN_MS) playTickSound(kind);
  };
  useAlignedTick(tick, kind && 1000);
}
