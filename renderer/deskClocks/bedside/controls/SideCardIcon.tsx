/*
 * Finds a picture by the card's source id and sets it in a 40 by 30 svg that supplies the common
 * stroke; an id outside the table gets the plain card glyph. The pictures are built once, when the
 * module loads, and show fixed samples, not the present date or time.
 */
import type { ReactNode } from 'react';
import { bigTimeCard } from '../cards/sideCard';
import { PanelIcon } from './PanelIcon';

/**
 * Centred on x 20, the middle of the box. The stroke is switched off because the svg's own would
 * otherwise thicken the letters.
 */
const word = (text: string, size: number, weight: number) => (
  <text x="20" y="22" textAnchor="middle" fontSize={size} fontWeight={weight} fill="currentcolor" stroke="none">
    {text}
  </text>
);

/**
 * Counts row by row from the top left: with 6 columns, index 14 is column 2 of row 2, both counted
 * from 0.
 */
const cells = (columns: number, rows: number) =>
  Array.from({ length: columns * rows }, (_, index) => ({
    index,
    column: index % columns,
    row: Math.floor(index / columns),
  }));

/**
 * Highlights are fixed positions. The month grid stresses cell 14 alone, while the dot month has
 * 23 of its 35 dots at full strength, which is three rows of 7 and two more. In the week strip,
 * day 1 runs from y 7 to 23 and the others from 9.5 to 20.5, so all stay centred on 15.
 */
const PICTURES: Readonly<Record<string, ReactNode>> = {
  [bigTimeCard.sourceId]: word('10:24', 14, 800),
  'side-thin-time': word('10:24', 14, 200),
  'side-big-weekday': word('TUE', 19, 800),
  'side-month-grid': cells(6, 4).map(({ index, column, row }) => (
    <rect
      key={index}
      x={5 + column * 5.2}
      y={5 + row * 5.2}
      width="3.8"
      height="3.8"
      rx="1"
      fill="currentcolor"
      stroke="none"
      opacity={index === 14 ? 1 : 0.45}
    />
  )),
  'side-dot-month': cells(7, 5).map(({ index, column, row }) => (
    <circle
      key={index}
      cx={6.5 + column * 4.5}
      cy={6 + row * 4.5}
      r="1.3"
      fill="currentcolor"
      stroke="none"
      opacity={index < 23 ? 1 : 0.3}
    />
  )),
  'side-editorial-date': (
    <>
      <rect x="6" y="5" width="10" height="10" rx="1" fill="currentcolor" stroke="none" opacity="0.85" />
      <path d="M20 6.5h14M20 10.5h14M20 14.5h9M6 20h28M6 24.5h18" />
    </>
  ),
  'side-month-ring': (
    <>
      <circle cx="20" cy="15" r="10.5" opacity="0.35" />
      <path d="M20 4.5a10.5 10.5 0 0 1 9.1 15.7" strokeWidth="2.6" />
      <circle cx="20" cy="15" r="1.8" fill="currentcolor" stroke="none" />
    </>
  ),
  'side-outline-calendar': (
    <>
      <rect x="9" y="6" width="22" height="20" rx="3" />
      <path d="M9 12h22M15 3.5v4M25 3.5v4" />
      <path d="M15 19h10" strokeWidth="3" />
    </>
  ),
  'side-vertical-date': <path d="M12 6v9M20 6v18M28 6v13" strokeWidth="3.4" />,
  'side-week-strip': Array.from({ length: 7 }, (_, day) => day).map((day) => (
    <path
      key={day}
      d={`M${6.5 + day * 4.5} ${day === 1 ? 7 : 9.5}v${day === 1 ? 16 : 11}`}
      strokeWidth="2.4"
      opacity={day === 1 ? 1 : 0.4}
    />
  )),
  'side-year-progress': (
    <>
      <path d="M5 15h30" strokeWidth="4" opacity="0.3" />
      <path d="M5 15h22" strokeWidth="4" />
    </>
  ),
};

/** What a side card looks like, in a few lines. */
export function SideCardIcon({ sourceId }: { readonly sourceId: string }) {
  // Undefined for an id that the table doesn't list. The glyph that then takes its place is 30
  // high, like the pictures.
  const picture = PICTURES[sourceId];
  if (!picture) return <PanelIcon name="card" size={30} />;
  return (
    <svg
      width="40"
      height="30"
      viewBox="0 0 40 30"
      fill="none"
      stroke="currentcolor"
      strokeWidth="1.6"
      strokeLinecap="round"
      aria-hidden="true"
    >
      {picture}
    </svg>
  );
}
