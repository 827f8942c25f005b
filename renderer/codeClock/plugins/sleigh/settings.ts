/*
 * Turns the loose values from the host into typed settings for the clock, and holds the defaults.
 * `readSettings` keeps no state and is called afresh with the merged values after each update.
 */
import type { ClockValues } from '../../format';

export interface Settings {
  readonly mode: 'live' | 'preview';
  readonly preview: { readonly hour: number; readonly minute: number; readonly second: number };
  readonly timeZone: string | undefined;
  readonly timeOnly: boolean;
  readonly demo: 'off' | 'hour';
  readonly hourFormat: '12' | '24';
}

export const defaultParams = {
  mode: 'live',
  previewHour: 10,
  previewMinute: 24,
  previewSecond: 0,
  timeOnly: false,
  demo: 'off',
  customParams: { hourFormat: '24' },
};

/**
 * Unknown words fall back to a fixed choice: a mode other than 'live' counts as 'preview', an hour
 * format other than '12' as '24'. The demonstration stays off while only the time is shown,
 * whatever `demo` says.
 */
export function readSettings(values: ClockValues): Settings {
  const custom = (values.customParams ?? {}) as ClockValues;
  const timeOnly = values.timeOnly === true;
  return {
    mode: values.mode === 'live' ? 'live' : 'preview',
    preview: {
      hour: Number(values.previewHour),
      minute: Number(values.previewMinute),
      second: Number(values.previewSecond),
    },
    timeZone: typeof values.timeZone === 'string' ? values.timeZone : undefined,
    timeOnly,
    demo: values.demo === 'hour' && !timeOnly ? 'hour' : 'off',
    hourFormat: custom.hourFormat === '12' ? '12' : '24',
  };
}
