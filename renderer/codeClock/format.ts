// Plugins are bundled together with this file, so it stays free of imports.

/** What a plugin draws from: the defaults of its animation under the parameters of its host. */
export type ClockValues = Record<string, unknown>;

export interface ClockPlugin {
  readonly apiVersion: 1;
  readonly animation: ClockAnimation;
}

/** Has `mount` or `draw`; hosts use `mount` where both exist. */
export interface ClockAnimation {
  readonly id: string;
  readonly name?: string;
  readonly category?: 'clock' | 'custom' | 'side';
  /** Hosts copy it through JSON. */
  readonly defaultParams?: ClockValues;
  readonly controls?: Readonly<Record<string, ControlDefinition>>;
  /** Caps the rate of animation frames, from 1 to 60 a second. */
  readonly frameRate?: { readonly version: 1; readonly fps: number };
  /** The plugin can fill its whole root. */
  readonly fill?: { readonly version: 1 };
  /** The plugin has an opening animation; version 2 also reports its end. */
  readonly intro?: { readonly version: 1 | 2 };
  readonly customMenu?: CustomMenu;
  /** Describes the face layer by layer for widget hosts. */
  readonly widgetPack?: { readonly version: 1; readonly [field: string]: unknown };
  mount?(root: HTMLElement, values: ClockValues, options?: ClockMountOptions): ClockInstance;
  draw?(context: CanvasRenderingContext2D, width: number, height: number, seconds: number, values: ClockValues): void;
}

export interface ClockMountOptions {
  readonly fill?: true;
  readonly intro?: true;
  /** Given to plugins of intro version 2, which call it once at the end of their opening animation. */
  readonly onIntroEnd?: () => void;
}

export interface ClockInstance {
  dispose(): void;
  update?(values: ClockValues): void;
  resize?(width: number, height: number): void;
  setPaused?(paused: boolean): void;
}

export interface ControlOption {
  readonly value: string;
  readonly label: string;
}

export type ControlDefinition =
  | { readonly type: 'toggle'; readonly label: string }
  | { readonly type: 'select'; readonly label: string; readonly options: readonly ControlOption[] }
  | {
      readonly type: 'slider';
      readonly label: string;
      readonly min: number;
      readonly max: number;
      readonly step?: number;
    }
  | { readonly type: 'color'; readonly label: string };

/** A settings form for the `customParams` of one plugin. */
export interface CustomMenu {
  readonly version: 1;
  mount(container: HTMLElement, options: CustomMenuOptions): CustomMenuInstance;
}

export interface CustomMenuOptions {
  readonly params: ClockValues;
  /** Receives the one key that changed with its new value. */
  readonly onChange: (change: ClockValues) => void;
}

export interface CustomMenuInstance {
  update(params: ClockValues): void;
  dispose(): void;
}

/** What a host reports about the plugin that it accepted. */
export interface ClockManifest {
  readonly id: string;
  readonly name?: string;
  readonly defaultParams: ClockValues;
  /** As the plugin declares them, unchecked. */
  readonly controls: Readonly<Record<string, unknown>>;
  readonly fill: boolean;
  readonly intro: boolean;
  readonly introVersion: 1 | 2 | null;
  readonly frameRate: number | null;
}

/** A toggle or select of a plugin that the user sets for each clock. */
export type OwnControlDefinition =
  | { readonly key: string; readonly label: string; readonly type: 'toggle' }
  | {
      readonly key: string;
      readonly label: string;
      readonly type: 'select';
      readonly options: readonly ControlOption[];
    };

export type OwnControlValue = boolean | string;

export type OwnControl = OwnControlDefinition & { readonly value: OwnControlValue };

export type SecondHandMovement = 'quartz' | 'mechanical' | 'digital';

interface ZoneFormatter {
  readonly timeZone: string;
  readonly format: Intl.DateTimeFormat;
}

let cachedFormatter: ZoneFormatter | null = null;

function zoneFormatter(timeZone: string): Intl.DateTimeFormat {
  if (cachedFormatter?.timeZone !== timeZone) {
    const format = new Intl.DateTimeFormat('en-US', {
      timeZone,
      hourCycle: 'h23',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
    });
    cachedFormatter = { timeZone, format };
  }
  return cachedFormatter.format;
}

/** A time as faces draw it: a local date of which only the time counts, on a day on which no zone changes its clocks. */
export const timeOfDay = (hour: number, minute: number, second: number, milliseconds = 0): Date =>
  new Date(2000, 0, 1, hour, minute, second, milliseconds);

/** The wall time of a zone at an instant. Without a zone the instant itself. */
export function zoneWallTime(instant: Date, timeZone?: string): Date {
  if (!timeZone) return instant;
  const time = { hour: 0, minute: 0, second: 0 };
  for (const { type, value } of zoneFormatter(timeZone).formatToParts(instant)) {
    if (type === 'hour' || type === 'minute' || type === 'second') time[type] = Number(value);
  }
  return timeOfDay(time.hour, time.minute, time.second, instant.getMilliseconds());
}
