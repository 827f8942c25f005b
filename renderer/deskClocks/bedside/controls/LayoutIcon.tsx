/*
 * Draws a miniature screen in a 64 by 40 box: a rounded frame, then the picture that belongs to
 * the kind. The small form changes only the outer size and the stroke width, so both forms share
 * the same drawings.
 */
import type { BedsideBackground, BedsideLayout, BedsidePrefs } from '../bedsidePrefs';

/**
 * The table below is a Record over this union, so a new layout, background or overlay without a
 * picture fails to compile.
 */
type Kind = BedsideLayout | BedsideBackground | BedsidePrefs['overlay'];

/**
 * Both hands are one path. For x 32 and radius 10 it starts at y 14.5, runs down to the centre at
 * 20 and ends 4 to the right and 2.5 below.
 */
const dial = (x: number, radius: number) => (
  <>
    <circle cx={x} cy="20" r={radius} />
    <path d={`M${x} ${20 - radius * 0.55}V20l${radius * 0.4} ${radius * 0.25}`} />
  </>
);

/**
 * Strokes are inherited from the svg. Black sets its own, because its frame is filled with
 * currentcolor and the dial would not stand out.
 */
const PICTURES: Readonly<Record<Kind, React.ReactNode>> = {
  l1: (
    <>
      {dial(20, 10)}
      <path d="M39 13h14M39 20h14M39 27h8" />
    </>
  ),
  l2: dial(32, 10),
  l3: dial(32, 15),
  none: dial(32, 15),
  time: (
    <>
      {dial(26, 13)}
      <path d="M46 9h11M46 15h7" />
    </>
  ),
  black: <g stroke="var(--bq-bedside-tile)">{dial(32, 9)}</g>,
  outline: (
    <text
      x="32"
      y="33"
      textAnchor="middle"
      fontFamily="var(--bq-figures)"
      fontSize="30"
      opacity="0.75"
      strokeWidth="1.4"
    >
      24
    </text>
  ),
  halo: (
    <>
      <circle cx="32" cy="20" r="14" fill="currentcolor" stroke="none" opacity="0.14" />
      {dial(32, 8)}
      <path d="M38 7.3A14 14 0 0 1 45.9 18" />
    </>
  ),
};

/** A screen as the layout, background or overlay would fill it. */
export const LayoutIcon = ({ kind, small = false }: { readonly kind: Kind; readonly small?: boolean }) => (
  <svg
    width={small ? 30 : 58}
    height={small ? 19 : 36}
    viewBox="0 0 64 40"
    fill="none"
    stroke="currentcolor"
    strokeWidth={small ? 3.4 : 1.8}
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden="true"
  >
    <rect
      x="1.5"
      y="1.5"
      width="61"
      height="37"
      rx="5"
      fill={kind === 'black' ? 'currentcolor' : 'none'}
      fillOpacity="0.85"
    />
    {PICTURES[kind]}
  </svg>
);
