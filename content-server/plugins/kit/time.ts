import type { Values } from './plugin';

export type Digits = readonly [number, number, number, number];

/** The time as the faces need it. Everything that moves is a function of it, so a given time always looks the same. */
export interface Moment {
  readonly hour: number;
  readonly minute: number;
  readonly second: number;
  /** Seconds since midnight with their fraction. */
  readonly time: number;
  /** Hour and minute as four digits in the chosen hour format. */
  readonly digits: Digits;
  /** The digits of a minute ago, for faces that show the change. */
  readonly before: Digits;
  /** The digits of the coming minute, for faces that get them ready. */
  readonly after: Digits;
  /** 0 to 1 in the last two seconds of a minute, when somebody notices what is coming; else 0. */
  readonly notice: number;
  /** How far the change from `before` to `digits` has come: 0 to 1 in the first second of a minute, then 1. */
  readonly turn: number;
  /** 0 to 1 in the two seconds after the change, while all settles; else 1. */
  readonly settle: number;
  /** Angles of the hands in radians, 0 at twelve o'clock. */
  readonly hourHand: number;
  readonly minuteHand: number;
  readonly secondHand: number;
  /** The instant itself, for what follows the sky. */
  readonly date: Date;
  /** A still, or for somebody who asks for less motion: nothing comes by that isn't always there. */
  readonly isStill: boolean;
}

const FULL_TURN = Math.PI * 2;

let formatter: { readonly zone: string; readonly format: Intl.DateTimeFormat | null } | null = null;

function formatterOf(zone: string): Intl.DateTimeFormat | null {
  if (formatter?.zone !== zone) formatter = { zone, format: createFormatter(zone) };
  return formatter.format;
}

function createFormatter(zone: string): Intl.DateTimeFormat | null {
  try {
    return new Intl.DateTimeFormat('en-US', {
      timeZone: zone,
      hourCycle: 'h23',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
    });
  } catch {
    // A zone that this engine doesn't know: local time is better than no clock.
    return null;
  }
}

/** What the clock on the wall says, in numbers: a day on which the clocks change holds no `Date` for each of them. */
function wallTime(values: Values, now: Date): readonly [hour: number, minute: number, second: number] {
  if (values.mode === 'preview') {
    const whole = (value: unknown) => Math.trunc(Number(value)) || 0;
    return [whole(values.previewHour), whole(values.previewMinute), whole(values.previewSecond)];
  }
  const format = typeof values.timeZone === 'string' && values.timeZone ? formatterOf(values.timeZone) : null;
  if (!format) return [now.getHours(), now.getMinutes(), now.getSeconds()];
  const parts = { hour: 0, minute: 0, second: 0 };
  for (const { type, value } of format.formatToParts(now)) {
    if (type === 'hour' || type === 'minute' || type === 'second') parts[type] = Number(value);
  }
  return [parts.hour, parts.minute, parts.second];
}

const calm = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)');

const SETTLED = 30;

/** The act of the full minute, by the second of the minute. Whoever asks for less motion gets a plain change. */
const actAt = (second: number): Pick<Moment, 'notice' | 'turn' | 'settle'> =>
  calm?.matches
    ? { notice: 0, turn: 1, settle: 1 }
    : {
        notice: Math.max(0, (second - 58) / 2),
        turn: Math.min(1, second),
        settle: Math.min(1, Math.max(0, (second - 1) / 2)),
      };

export function readMoment(values: Values): Moment {
  const date = new Date();
  const [hour, minute, second] = wallTime(values, date);
  const fraction = values.mode === 'preview' ? 0 : date.getMilliseconds() / 1000;
  const time = hour * 3600 + minute * 60 + second + fraction;
  const twelveHours = values.hourFormat === '12';
  return {
    hour,
    minute,
    second,
    time,
    digits: digitsOf(hour * 60 + minute, twelveHours),
    before: digitsOf((hour * 60 + minute + 1439) % 1440, twelveHours),
    after: digitsOf((hour * 60 + minute + 1) % 1440, twelveHours),
    // A still of a full minute shows it as it stays.
    ...actAt(values.mode === 'preview' && second === 0 ? SETTLED : second + fraction),
    hourHand: ((time / 3600) % 12) * (FULL_TURN / 12),
    minuteHand: ((time / 60) % 60) * (FULL_TURN / 60),
    secondHand: ((second + stepped(fraction, values.secondHandMovement)) / 60) * FULL_TURN,
    date,
    isStill: values.mode === 'preview' || calm?.matches === true,
  };
}

function digitsOf(minutes: number, twelveHours: boolean): Digits {
  const hour = Math.floor(minutes / 60);
  const shown = twelveHours ? hour % 12 || 12 : hour;
  const minute = minutes % 60;
  return [Math.floor(shown / 10), shown % 10, Math.floor(minute / 10), minute % 10];
}

function stepped(fraction: number, movement: unknown): number {
  if (movement === 'digital') return fraction;
  return movement === 'mechanical' ? Math.floor(fraction * 8) / 8 : 0;
}

/**
 * Where a movement that repeats every `period` seconds stands, 0 to 1. Periods that go into four seconds
 * let the preview clips loop without a jump.
 */
export function cycle(now: Moment, period: number, phase = 0): number {
  return (((now.time / period + phase) % 1) + 1) % 1;
}

/** The same as a swing between -1 and 1. */
export function swing(now: Moment, period: number, phase = 0): number {
  return Math.sin(cycle(now, period, phase) * FULL_TURN);
}
