import { useCallback, useState } from 'react';
import { CLOCK_SIZES, type ClockSize, isClockWindowSize } from '../../../shared/clockSizes';
import { readSharedText, writeSharedText } from '../../app/sharedText';

export type DeskSize = ClockSize;

const SIZE_KEY = 'bq.desk.size';

const storedSize = (): DeskSize => {
  const stored = readSharedText(SIZE_KEY);
  return isClockWindowSize(stored) ? stored : 'M';
};

/** How large worlds come to the desktop. The next visit starts with the last choice. */
export function useDeskSize() {
  const [size, setSize] = useState(storedSize);
  const choose = useCallback((next: DeskSize) => {
    setSize(next);
    writeSharedText(SIZE_KEY, next);
  }, []);
  return { size, sizes: CLOCK_SIZES, choose };
}
