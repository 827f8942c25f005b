import { useCallback, useState } from 'react';
import type { ClockSize } from '../../../shared/channels';
import { readSharedText, writeSharedText } from '../../app/sharedText';

export type DeskSize = ClockSize;

const SIZE_KEY = 'bq.desk.size';
const SIZES: readonly DeskSize[] = ['S', 'M', 'L'];

const storedSize = (): DeskSize => {
  const stored = readSharedText(SIZE_KEY);
  return SIZES.find((size) => size === stored) ?? 'M';
};

/** How large worlds come to the desktop. The next visit starts with the last choice. */
export function useDeskSize() {
  const [size, setSize] = useState(storedSize);
  const choose = useCallback((next: DeskSize) => {
    setSize(next);
    writeSharedText(SIZE_KEY, next);
  }, []);
  return { size, sizes: SIZES, choose };
}
