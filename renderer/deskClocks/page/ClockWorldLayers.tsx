import type { DisplayWorld } from '../worlds/displayWorld';
import type { Placement } from './useClockEntrance';
import { useWorldLayers } from './useWorldLayers';
import { WorldLayer } from './WorldLayer';

interface Props {
  readonly placement: Placement;
  readonly isFullscreen: boolean;
  readonly onWorldChange: (world: DisplayWorld | null) => void;
}

/** The world of a clock window, over the one that it replaces. */
export function ClockWorldLayers(props: Props) {
  const { current, outgoing, onPresentable, onFailure } = useWorldLayers();
  // The older one comes first: a frame that is moved in its document starts anew.
  return [outgoing, current].map(
    (layer) =>
      layer && (
        <WorldLayer
          key={layer.id}
          {...props}
          layer={layer}
          active={layer === current}
          motion={current && outgoing ? current.motion : null}
          onPresentable={onPresentable}
          onFailure={onFailure}
        />
      ),
  );
}
