import type { Wordings } from '../protocol/language';

/** A text in the languages that the catalogue is written in; all others see English. */
export type Wording = Pick<Wordings, 'en' | 'zh-Hans' | 'zh-Hant'>;

export type WorldType = 'code' | 'calendar' | 'decor';
export type WorldStyle = 'paper' | 'clay' | 'neon' | 'pixel' | 'seasonal' | 'glass' | 'ink' | 'toy';

/** In fractions. */
export type Box = readonly [x: number, y: number, width: number, height: number];

/** One world of the catalogue as its author writes it down. Addresses, files and hashes are derived from it. */
export interface WorldSeed {
  readonly id: number;
  /** The clock under which the world is kept; null: can't be kept; undefined: the lists leave it out. */
  readonly clockId: number | null | undefined;
  readonly title: Wording;
  readonly subtitle: Wording;
  readonly description: Wording;
  readonly type: WorldType;
  readonly worldNo: number | null;
  readonly seriesId: number | null;
  readonly styles: readonly WorldStyle[];
  readonly isTransparent: boolean;
  readonly isPixel: boolean;
  /** The part of its square that can be seen and clicked, without glow; null where nobody has measured it. */
  readonly art: Box | null;
  readonly ownDigits: string | null;
  readonly primaryColor: string;
  /** Name of the clock plugin in `content-server/plugins/`, and the parameters that make this world of it. */
  readonly plugin: string;
  readonly params: Readonly<Record<string, unknown>>;
  /** False for a world without preview clips. */
  readonly hasClips: boolean;
}
