import type { DisplayWorld } from '../../worlds/displayWorld';
import type { SideCard } from './sideCard';

interface Props {
  readonly card: SideCard | null;
  readonly world: DisplayWorld | null;
  readonly hour12: boolean;
}

/** Shows one card in the frame around it. */
export function SideCardRunner(_props: Props) {
  return null;
}
