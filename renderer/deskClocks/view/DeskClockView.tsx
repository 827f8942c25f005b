import type { EmojiItem } from '../../codeClock/EmojiItem';
import type { DisplayWorld } from '../worlds/displayWorld';

export interface DeskClockViewProps {
  /** None while a world that was swapped in is on its way. */
  readonly emoji?: EmojiItem | null;
  readonly fullscreenBackgroundActive: boolean;
  readonly world?: DisplayWorld | null;
  /** False for the world that leaves. */
  readonly active?: boolean;
  readonly clockVisible?: boolean;
  readonly animateClock?: boolean;
}

export const DeskClockView = (_props: DeskClockViewProps) => null;
