import { useMemo } from 'react';
import { hash, seeded } from '../../app/seeded';
import './ArcadeHills.css';

interface Props {
  /** Every world of the game has its own land. */
  readonly seed: string;
}

const COLUMNS = 28;
const HIGHEST = 12;

const RISE = 2;

/** Hills of big pixels: each column is at most a step higher or lower than the one before. */
function hills(seed: string, middle: number): string {
  const draw = seeded(hash(seed));
  let height = middle;
  const columns = Array.from({ length: COLUMNS }, () => {
    height = Math.min(middle + RISE, Math.max(middle - RISE, height + Math.round(draw() * 2.6 - 1.3)));
    return `V${HIGHEST - height}h1`;
  });
  return `M0 ${HIGHEST}${columns.join('')}V${HIGHEST}z`;
}

export function ArcadeHills({ seed }: Props) {
  const [far, near] = useMemo(() => [hills(`${seed} far`, 6), hills(`${seed} near`, 3)], [seed]);
  return (
    <svg className="bq-arcade-hills" viewBox={`0 0 ${COLUMNS} ${HIGHEST}`} preserveAspectRatio="none" aria-hidden>
      <path d={far} />
      <path d={near} />
    </svg>
  );
}
