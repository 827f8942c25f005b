/*
 * Draws the left rim of a large wheel and lets a hand turn it. The state is motion.pos, a fraction
 * counted in cities: ticks and labels are worked out from it, and a drag changes it through jump
 * and setTarget. The SVG group is turned by pos times step and each line back by its own position
 * times step, so the tick at pos points exactly left and later cities lie below. A press goes from
 * start() over move() to end(), with the ref `drag` between them.
 */
import { type CSSProperties, type PointerEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { Area } from '../../../shared/rectangles';
import { useHeldPointer } from '../toolbar/useHeldPointer';
import { type ArcShape, type ArcTick, arcPitch, arcPoint, arcShape, arcTicks } from './arcShape';
import { type CityEntry, cityAt } from './cityList';
import type { SmoothFollow } from './useSmoothFollow';
import { utc } from './zoneTexts';
import './TimeZoneArc.css';

/** A hand that rests isn't quite still. */
const REST_PX = 3;
const REACH_LEFT_PX = 200;
const REACH_PX = 20;
const MARGIN_PX = 4;

interface TickProps extends ArcTick {
  readonly shape: ArcShape;
  readonly selected: boolean;
}

/** Turned with the whole wheel, so that a frame changes little of it. */
function Tick({ shape, position, opacity, nearness, selected }: TickProps) {
  // Ticks come in quarters: 3 is a city, 3.25 a short line on the way to the next.
  const isCity = Number.isInteger(position);
  // On the desktop a city's tick grows from 16 to 27.2 as it comes under the hand.
  const length = isCity ? shape.majorTick * (1 + 0.7 * nearness) : shape.minorTick;
  return (
    <line
      data-kind={selected ? 'selected' : isCity ? 'city' : undefined}
      x1={-shape.radius}
      x2={length - shape.radius}
      transform={`rotate(${-position * shape.step})`}
      opacity={opacity}
    />
  );
}

interface LabelProps extends TickProps {
  readonly city: CityEntry;
  /** Follows the name of the computer's own city. */
  readonly suffix: string;
}

function Label({ shape, position, angle, opacity, nearness, selected, city, suffix }: LabelProps) {
  const end = arcPoint(shape, shape.radius + shape.gap, angle);
  // Halfway between two cities both have a nearness of 0.5, so on the desktop both names are 15
  // high.
  const size = shape.text + (shape.selectedText - shape.text) * nearness;
  // The box is twice the text size high, so its middle lies at end.y. It turns by the negative
  // angle because angles grow downwards here, while CSS turns clockwise.
  const place: CSSProperties = {
    left: MARGIN_PX,
    top: end.y - size,
    width: end.x - MARGIN_PX,
    height: size * 2,
    rotate: `${-angle}deg`,
    fontSize: size,
    opacity,
  };
  return (
    <div
      className="bq-zone-label"
      data-position={position}
      data-selected={selected}
      data-system={city.system}
      title={`${utc(city.offset)} · ${city.name}${city.system ? suffix : ''}`}
      style={place}
    >
      <small>{utc(city.offset)}</small>
      <span>
        {city.name}
        {city.system && <i>{suffix}</i>}
      </span>
    </div>
  );
}

/**
 * Kept in a ref, so the two flags can change without a render.
 */
interface Drag {
  readonly y: number;
  readonly from: number;
  /** Where the wheel goes when it was only touched there. */
  readonly label: number | null;
  hasMoved: boolean;
  isReleased: boolean;
}

function labelAt(target: EventTarget): number | null {
  // A press may land on the small text inside a label, so the search goes upwards from there.
  const label = target instanceof Element ? target.closest<HTMLElement>('[data-position]') : null;
  return label ? Number(label.dataset.position) : null;
}

interface Props extends Pick<Area, 'width' | 'height'> {
  readonly desk: boolean;
  readonly cities: readonly CityEntry[];
  readonly motion: SmoothFollow;
  readonly cancel: () => void;
}

/** The wheel of cities, to be turned by hand. */
export function TimeZoneArc({ desk, width, height, cities, motion, cancel }: Props) {
  const { t } = useTranslation();
  const shape = arcShape(desk, { width, height });
  const ticks = arcTicks(shape, motion.pos);
  // A whole number, so a quarter tick is never the selected one.
  const selected = Math.round(motion.pos);

  const drag = useRef<Drag>(null);
  const hand = useHeldPointer({
    start({ clientY, target }) {
      // Position and height of the start stay fixed during the drag; each move is reckoned from
      // them, so rounding errors can't add up.
      drag.current = { y: clientY, from: motion.pos, label: labelAt(target), hasMoved: false, isReleased: false };
      motion.setDragging(true);
    },
    move({ clientY }) {
      const held = drag.current;
      if (!held) return;
      const way = clientY - held.y;
      // Stays true once set: a hand that comes back to where it began has still dragged, not
      // clicked.
      held.hasMoved ||= Math.abs(way) > REST_PX;
      // Pulling down brings earlier cities. With a panel 400 high the radius is 312 and the pitch
      // about 39.2 px, so 39 px down is roughly one city back.
      if (held.hasMoved) motion.jump(held.from - way / arcPitch(shape));
    },
    end() {
      const held = drag.current;
      // A press that ends without a release, such as a cancelled one, is no click, even if the
      // hand never moved.
      const isClick = held?.isReleased && !held.hasMoved;
      // Position 0 is a valid label, which `??` keeps. Without a label the wheel settles on the
      // nearest city.
      motion.setTarget((isClick ? held.label : null) ?? Math.round(motion.pos));
      motion.setDragging(false);
    },
  });

  // In full screen a press far from the rim cancels instead of turning. At a height of 1000 the
  // reach is 710 · sin 44° + 20, about 513 px above and below the middle.
  const isNearby = ({ clientX, clientY, target }: PointerEvent) =>
    desk ||
    labelAt(target) !== null ||
    (clientX >= shape.x - REACH_LEFT_PX &&
      Math.abs(clientY - shape.y) <= shape.radius * Math.sin((shape.halfSpan * Math.PI) / 180) + REACH_PX);

  return (
    <>
      <div className="bq-zone-disc" style={{ left: shape.x, top: shape.y - shape.radius, width: shape.radius * 2 }} />
      <div
        className="bq-zone-arc"
        aria-hidden
        {...hand}
        onPointerDown={(event) => (isNearby(event) ? hand.onPointerDown(event) : cancel())}
        onPointerUp={() => {
          // end() reads this flag, so it has to be set before end() runs.
          if (drag.current) drag.current.isReleased = true;
        }}
      >
        <svg width={width} height={height} aria-hidden="true">
          <g transform={`translate(${shape.x + shape.radius} ${shape.y}) rotate(${motion.pos * shape.step})`}>
            <circle r={shape.radius} />
            {ticks.map((tick) => (
              <Tick key={tick.position} {...tick} shape={shape} selected={tick.position === selected} />
            ))}
          </g>
        </svg>
        {ticks
          .filter(({ position }) => Number.isInteger(position))
          .map((tick) => (
            <Label
              key={tick.position}
              {...tick}
              shape={shape}
              selected={tick.position === selected}
              city={cityAt(cities, tick.position)}
              suffix={` · ${t('本地')}`}
            />
          ))}
      </div>
    </>
  );
}
