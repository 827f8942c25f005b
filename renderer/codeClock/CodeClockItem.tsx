import { CodeClockPreview } from './CodeClockPreview';
import type { EmojiItem } from './EmojiItem';
import type { CodeClockOptions } from './useOwnControls';

export { fitEmojiItemToSquare } from './fitEmojiItem';

interface Props {
  readonly item: EmojiItem;
  /** The clock's own zone: null for the system's, absent for the item's. */
  readonly timeZone?: string | null;
  readonly codeClockOptions?: CodeClockOptions;
}

/** An item of a world's bundle, playing. */
export const CodeClockItem = ({ item, timeZone = item.timeZone, codeClockOptions }: Props) => (
  <CodeClockPreview
    key={`${item.id}:${item.codeClock.fileUrl}`}
    config={item.codeClock}
    clockType={item.clockType}
    timeZone={timeZone}
    {...codeClockOptions}
  />
);
