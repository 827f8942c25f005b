import type { ClockValues } from './format';

export interface CodeClockConfig {
  /** Address of the plugin's text. */
  readonly fileUrl: string;
  readonly params?: ClockValues;
}

/** A clock, calendar or decoration of a world. */
export interface EmojiItem {
  /** The settings of a clock are kept under it. */
  readonly id: number;
  readonly clockType: string;
  readonly codeClock: CodeClockConfig;
  readonly coverUrl: string | null;
  readonly layers: readonly unknown[];
  /** Size of the canvas that it was drawn for. */
  readonly w?: number;
  readonly h?: number;
  readonly timeZone?: string;
}
