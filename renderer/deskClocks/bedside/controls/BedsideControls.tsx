import { useActiveClock } from '../../worlds/activeClock';
import type { SideCards } from '../cards/useSideCards';
import { BedsidePanel } from './BedsidePanel';

interface Props {
  readonly isFullscreen: boolean;
  readonly sideCards: SideCards;
}

/** Everything that can be changed at the bedside, once there is a clock. */
export function BedsideControls({ isFullscreen, sideCards }: Props) {
  const clock = useActiveClock();
  return isFullscreen && clock && <BedsidePanel clock={clock} sideCards={sideCards} />;
}
