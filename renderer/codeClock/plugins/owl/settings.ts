/*
 * Turns the loose values of the host into settings that the rest of the clock can use without
 * checking their types again.
 */
import type { ClockValues, SecondHandMovement } from '../../format';

export interface Settings {
  readonly mode: 'live' | 'preview';
  readonly preview: { readonly hour: number; readonly minute: number; readonly second: number };
  readonly timeZone: string | undefined;
  readonly movement: SecondHandMovement;
  readonly handsAndMarksOnly: boolean;
  /** Something besides the hands moves. */
  readonly isLively: boolean;
  readonly showSecondHand: boolean;
}

/**
 * `customParams` is a nested object, and a flat spread over these defaults replaces it as a whole.
 */
export const defaultParams = {
  mode: 'live',
  secondHandMovement: 'quartz',
  handsAndMarksOnly: false,
  previewHour: 10,
  previewMinute: 8,
  previewSecond: 30,
  customParams: { motion: true, showSecondHand: true },
};

/**
 * Any mode but `live` counts as preview, and an unknown movement as quartz. The preview numbers
 * get no fallback, so the caller has to supply them.
 */
export function readSettings(values: ClockValues): Settings {
  // Only `false` turns a custom setting off, so a missing one stays on; `handsAndMarksOnly` is off
  // when missing and stops the motion when on.
  const custom = (values.customParams ?? {}) as ClockValues;
  const { secondHandMovement: movement, timeZone } = values;
  const handsAndMarksOnly = Boolean(values.handsAndMarksOnly);
  return {
    mode: values.mode === 'live' ? 'live' : 'preview',
    preview: {
      hour: Number(values.previewHour) % 12,
      minute: Number(values.previewMinute),
      second: Number(values.previewSecond),
    },
    timeZone: typeof timeZone === 'string' ? timeZone : undefined,
    movement: movement === 'mechanical' || movement === 'digital' ? movement : 'quartz',
    handsAndMarksOnly,
    isLively: custom.motion !== false && !handsAndMarksOnly,
    showSecondHand: custom.showSecondHand !== false,
  };
}
