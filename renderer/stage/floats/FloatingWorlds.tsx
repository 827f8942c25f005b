import type { CSSProperties } from 'react';
import { useNavigate } from 'react-router';
import type { WorldItem } from '../../app/api/worldCard';
import { PATHS } from '../../app/navigation/paths';
import { worldRouteState } from '../../app/session/worldRouteState';
import { StagePoster } from '../posters/StagePoster';
import { FLOAT_SLOTS } from './stageConstants';
import type { FloatSlots } from './useFloats';
import './FloatingWorlds.css';

interface Props {
  readonly interactive: boolean;
  readonly floats: readonly WorldItem[];
  /** Receives the elements. */
  readonly slots: FloatSlots;
  /** Middle of the dial. */
  readonly cx: number;
  readonly cy: number;
}

function placeOf(index: number, cx: number, cy: number): CSSProperties {
  const [dx, dy, size] = FLOAT_SLOTS[index] ?? [0, 0, 0];
  const bob = { '--d': `${(0.7 * index).toFixed(1)}s`, '--r': `${4 * ((index % 3) - 1)}deg` };
  return { left: cx + dx - size / 2, top: cy + dy - size / 2, width: size, height: size, ...bob };
}

/** The worlds that hover around the dial, each a way to its own page. */
export function FloatingWorlds({ interactive, floats, slots, cx, cy }: Props) {
  const navigate = useNavigate();
  return floats.map((world, index) => (
    <div
      // A slot keeps its element when its world changes: the fades run on it.
      // biome-ignore lint/suspicious/noArrayIndexKey: see above
      key={index}
      ref={(element) => {
        slots[index] = element;
      }}
      className="bq-st-float"
      data-float=""
      style={placeOf(index, cx, cy)}
    >
      <button
        type="button"
        className="bq-no-drag"
        aria-label={world.title}
        disabled={!interactive}
        onClick={() => void navigate(PATHS.world(world.id), { state: worldRouteState(world) })}
      >
        <StagePoster world={world} />
      </button>
    </div>
  ));
}
