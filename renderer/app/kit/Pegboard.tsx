/*
 * Draws a fixed, decorative board as SVG: a pattern of holes, then five clock outlines with a
 * question mark in each, hung at even distances. Screen readers skip it.
 */
import './Pegboard.css';

/** Outlines of clocks that aren't here yet, each hung from its peg at (0, 0). */
const SLOTS = [
  { name: 'round', path: 'M0 10a27 27 0 1 1 0 54a27 27 0 1 1 0-54Z', middle: 37 },
  { name: 'house', path: 'M0 10 25 30V64H-25V30Z', middle: 45 },
  { name: 'flip', path: 'M-22 14H22a6 6 0 0 1 6 6V50a6 6 0 0 1-6 6H-22a6 6 0 0 1-6-6V20a6 6 0 0 1 6-6Z', middle: 35 },
  { name: 'arch', path: 'M-23 64V33a23 23 0 0 1 46 0V64Z', middle: 40 },
  { name: 'bell', path: 'M0 10c17 0 21 14 22 27s4 17 6 21H-28c2-4 5-8 6-21s5-27 22-27Z', middle: 39 },
] as const;

/**
 * From one peg to the next. The first is at 46 and the fifth at 46 + 4 × 76 = 350, which leaves 46
 * on either side of the 396 wide board; another slot needs a wider one.
 */
const PITCH = 76;

/** A board with five places for worlds, all still a question. */
export function Pegboard() {
  // The outer group places a slot, and the inner one carries the animation, each starting 0.07 s
  // after its neighbour. The peg is outside the inner group, so it doesn't move with the outline,
  // and it is drawn last to lie on top. The question mark's baseline is 8 below the slot's middle:
  // 45 for the round one.
  return (
    <svg className="bq-pegboard" width="396" height="96" viewBox="0 0 396 96" aria-hidden="true" focusable="false">
      <defs>
        <pattern id="bq-pegboard-holes" width="19" height="16" x="-1.5" y="-2" patternUnits="userSpaceOnUse">
          <circle cx="9.5" cy="8" r="1.3" />
        </pattern>
      </defs>
      <rect className="bq-pegboard-board" width="396" height="96" rx="18" />
      <rect className="bq-pegboard-holes" width="396" height="96" rx="18" fill="url(#bq-pegboard-holes)" />
      {SLOTS.map(({ name, path, middle }, index) => (
        <g key={name} transform={`translate(${46 + index * PITCH} 16)`}>
          <g className="bq-pegboard-slot" style={{ animationDelay: `${index * 0.07}s` }}>
            <path d={path} />
            <text y={middle + 8}>?</text>
          </g>
          <circle className="bq-pegboard-peg" r="4" cy="6" />
        </g>
      ))}
    </svg>
  );
}
