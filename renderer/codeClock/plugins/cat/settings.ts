/*
 * Turns the loosely typed values of a host into a complete Settings record. readSettings lays the
 * custom values over customDefaults, checks each field by itself and falls back instead of
 * throwing. isAnimated and allowsIntro then work on that record alone, so they need no checks of
 * their own.
 */
import type { ClockValues } from '../../format';

/** What the clock does with the values of its host: whatever is missing or makes no sense counts as the default. */
export interface Settings {
  readonly mode: 'live' | 'preview';
  readonly previewHour: number;
  readonly previewMinute: number;
  readonly previewSecond: number;
  readonly timeZone: string | undefined;
  readonly timeOnly: boolean;
  readonly demo: 'off' | 'hour';
  readonly hourFormat: '12' | '24';
  readonly motion: boolean;
  readonly background: boolean;
  readonly intro: boolean;
  /** Widget hosts ask for single layers, each drawn once. */
  readonly isForWidget: boolean;
  /**
   * Null without a known layer name, so an unknown name gives isForWidget true together with null
   * here.
   */
  readonly widget: WidgetLayer | null;
}

const LAYERS = ['decor', 'glyph', 'slot'] as const;

export interface WidgetLayer {
  readonly layer: (typeof LAYERS)[number];
  readonly slot: unknown;
  readonly value: unknown;
  readonly isMedium: boolean;
  readonly eventTime: unknown;
}

/**
 * Used twice: as the base that readSettings spreads custom values over, and as the customParams of
 * defaultParams.
 */
export const customDefaults = { hourFormat: '24', motion: true, background: true, intro: true };

export const defaultParams = {
  mode: 'live',
  previewHour: 10,
  previewMinute: 8,
  previewSecond: 30,
  timeOnly: false,
  demo: 'off',
  customParams: customDefaults,
};

/**
 * Lets through finite numbers only, so NaN, Infinity and the text '10' all give the fallback. It
 * sets no range: 99 passes unchanged.
 */
const numberOr = (value: unknown, fallback: number): number =>
  typeof value === 'number' && Number.isFinite(value) ? value : fallback;

export function readSettings(values: ClockValues): Settings {
  // Spreading undefined adds nothing, so a host without customParams gets the plain defaults.
  const custom = { ...customDefaults, ...(values.customParams as ClockValues | undefined) } as ClockValues;
  const timeOnly = values.timeOnly === true;
  const layer = LAYERS.find((name) => name === values.widgetLayer);
  // timeOnly wins over the demo: with timeOnly true and demo 'hour' the result is 'off'.
  const demo = values.demo === 'hour' && !timeOnly ? 'hour' : 'off';
  // Switches that default to on are compared with false, so a missing or odd value leaves them on.
  // Choices name the less usual option and treat the rest as the default: an hourFormat of 12 as a
  // number still means '24'.
  return {
    mode: values.mode === 'preview' ? 'preview' : 'live',
    previewHour: numberOr(values.previewHour, defaultParams.previewHour),
    previewMinute: numberOr(values.previewMinute, defaultParams.previewMinute),
    previewSecond: numberOr(values.previewSecond, defaultParams.previewSecond),
    timeZone: typeof values.timeZone === 'string' ? values.timeZone : undefined,
    timeOnly,
    demo,
    hourFormat: custom.hourFormat === '12' ? '12' : '24',
    motion: custom.motion !== false,
    background: custom.background !== false,
    intro: custom.intro !== false,
    isForWidget: Boolean(values.widgetLayer),
    widget: layer
      ? {
          layer,
          slot: values.widgetSlot,
          value: values.widgetValue,
          isMedium: values.widgetFamily === 'medium',
          eventTime: values.widgetEventTime,
        }
      : null,
  };
}

/** Whether the picture moves by itself. */
export const isAnimated = ({ mode, demo, motion }: Settings): boolean => demo === 'hour' || (mode === 'live' && motion);

/** Whether an opening may play, or go on playing. */
export const allowsIntro = (settings: Settings): boolean =>
  settings.mode === 'live' && settings.demo === 'off' && !settings.timeOnly && settings.intro && settings.motion;
