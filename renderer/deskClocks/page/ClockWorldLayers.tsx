import type { DisplayWorld } from '../worlds/displayWorld';

interface Props {
  /** What has become of the flight that brings the window's first world. */
  readonly placement: 'waiting' | 'settled' | 'cancelled';
  readonly hasFullscreenDynamicBackground: boolean;
  readonly onWorldChange: (world: DisplayWorld | null) => void;
}

export const ClockWorldLayers = (_props: Props) => null;
