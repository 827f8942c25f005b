import type { CSSProperties } from 'react';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import { getEmojiItemSourceDimensions } from '../../codeClock/fitEmojiItem';
import './clockPlace.css';

/** For `.bq-clock-shape`, the largest box of the item's shape in its place. */
export function clockShape(item: Pick<EmojiItem, 'w' | 'h'>): CSSProperties {
  const { width, height } = getEmojiItemSourceDimensions(item);
  return { '--bq-clock-shape': width / height } as CSSProperties;
}
