import type { EmojiItem } from '../../codeClock/EmojiItem';

interface Props {
  readonly url: string | null;
  readonly title: string;
  readonly emoji?: EmojiItem | null;
  readonly clockId?: number | null;
  readonly transparent: boolean;
  readonly breathing: boolean;
}

/** A world's picture, where its clock will be. */
export const StaticWorldDisplay = (_props: Props) => null;
