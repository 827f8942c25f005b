/*
 * Looks up a drawing by name and renders it at the wanted size, 20 unless told otherwise. Lucide
 * icons and the SVGs drawn here can share one table because each is rendered with size as its only
 * prop.
 */
import {
  Clock3,
  Contrast,
  Focus,
  Globe,
  Image,
  Monitor,
  Moon,
  RotateCcw,
  SlidersHorizontal,
  Sun,
  Volume2,
} from 'lucide-react';

/** A dial without figures. */
const Hands = ({ size }: { readonly size: number }) => (
  <svg
    width={size}
    height={size}
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentcolor"
    strokeLinecap="round"
    aria-hidden="true"
  >
    {Array.from({ length: 12 }, (_, hour) => hour * 30).map((angle) => (
      <path
        key={angle}
        d={`M12 2v${angle % 90 === 0 ? 3 : 1.4}`}
        strokeWidth="1.6"
        transform={`rotate(${angle} 12 12)`}
      />
    ))}
    <path d="M12 12V7.4M12 12l3.6 2" strokeWidth="2" />
  </svg>
);

/**
 * Uses the same 24 by 24 box as Hands, so that both come out equally large for the same size.
 */
const Card = ({ size }: { readonly size: number }) => (
  <svg
    width={size}
    height={size}
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentcolor"
    strokeWidth="1.9"
    strokeLinecap="round"
    aria-hidden="true"
  >
    <rect x="5" y="3" width="14" height="18" rx="3" />
    <path d="M9 8h6" strokeWidth="2.8" />
    <path d="M9 12.5h6M9 16h4" />
  </svg>
);

/**
 * Wider than high, to make room for the digits: size 20 gives 34 by 20, close to the 41 to 24 of
 * its viewBox.
 */
const TimeOnly = ({ size }: { readonly size: number }) => (
  <svg width={size * 1.7} height={size} viewBox="0 0 41 24" fill="currentcolor" aria-hidden="true">
    <text x="20.5" y="17.5" textAnchor="middle" fontSize="16" fontWeight="700">
      12:30
    </text>
  </svg>
);

const GLYPHS = {
  card: Card,
  globe: Globe,
  size: Focus,
  sliders: SlidersHorizontal,
  image: Image,
  monitor: Monitor,
  moon: Moon,
  speaker: Volume2,
  reset: RotateCcw,
  clock: Clock3,
  hands: Hands,
  timeOnly: TimeOnly,
  day: Sun,
  auto: Contrast,
};

/**
 * Taken from the table's keys, so an entry added there is a valid name at once.
 */
export type PanelGlyph = keyof typeof GLYPHS;

export function PanelIcon({ name, size = 20 }: { readonly name: PanelGlyph; readonly size?: number }) {
  // The capital letter matters: JSX would read a lower-case tag as an HTML element and not as this
  // variable.
  const Glyph = GLYPHS[name];
  return <Glyph size={size} />;
}
