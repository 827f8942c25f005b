/*
 * Draws a small SVG picture for each home variant, as ready-made elements and not as components.
 * Each picture is a Tile with its own ground colour, on which the shapes are painted in source
 * order, so later ones lie over earlier ones. HomeThemeSettingRow looks the picture up by variant
 * and sets it before the theme's name. Because the record is keyed by UIVariant, a new variant
 * doesn't compile until it has a picture here.
 */
import type { ReactNode } from 'react';
import type { UIVariant } from './uiVariant';

const INK = '#141414';
const ORANGE = '#ff5b1f';

const TILE_SHAPE = { borderRadius: 11 };

/**
 * Shapes are placed in a 40 by 40 space. What runs past its edge, such as the card of 'c' that
 * starts at x = -1, is cut off by the svg. Hidden from screen readers, as the theme's name stands
 * beside it as text.
 */
const Tile = ({ ground, children }: { readonly ground: string; readonly children: ReactNode }) => (
  <svg width="40" height="40" viewBox="0 0 40 40" fill="none" aria-hidden="true" style={TILE_SHAPE}>
    <rect width="40" height="40" fill={ground} />
    {children}
  </svg>
);

/**
 * Shared by the clock hands and some thin lines. Spread it before strokeWidth where another width
 * is wanted: the later attribute wins, so 1.6 replaces the 1.8.
 */
const hands = { stroke: INK, strokeWidth: 1.8, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** A small picture of each home. */
export const themeIcons: Readonly<Record<UIVariant, ReactNode>> = {
  // A dial with a hill and a sun in it, and the crown that winds it.
  control: (
    <Tile ground="#f5dfc0">
      <rect x="30" y="16.4" width="5.4" height="7.2" rx="1.8" fill={ORANGE} />
      <path d="M31.2 18.8h3M31.2 21.2h3" stroke={INK} strokeWidth="0.9" opacity="0.55" />
      <circle cx="18.5" cy="20" r="12" fill="#fffaf1" />
      <path d="M7.3 24.2c3.4-3.3 7.2-3.2 10.3-.6 3.2 2.6 7.6 2.8 12.7-1.6A12 12 0 0 1 7.3 24.2Z" fill="#ffcf3a" />
      <circle cx="18.5" cy="20" r="12" stroke={INK} strokeWidth="2" />
      <path d="M13.6 15.8 18.5 20l5.4-6.2" {...hands} />
    </Tile>
  ),
  // Pastel cards: the time, a moon, a horizon and a fish.
  b: (
    <Tile ground="#f3ece2">
      <rect x="5" y="5" width="17" height="12" rx="4" fill="#ffc8ac" />
      <rect x="24" y="5" width="11" height="17" rx="4" fill="#c8d3ff" />
      <rect x="5" y="19" width="11" height="16" rx="4" fill="#ffe391" />
      <rect x="18" y="24" width="17" height="11" rx="4" fill="#cfe6cf" />
      <path d="M13.5 8v3.2l2.6 1.6" {...hands} strokeWidth="1.6" />
      <path d="M31.6 14.8a3.3 3.3 0 1 1-3-4.9 2.9 2.9 0 0 0 3 4.9Z" fill={INK} />
      <path d="M8 29.5h5M8.8 26.8a1.9 1.9 0 0 1 3.4 0" {...hands} strokeWidth="1.4" />
      <path d="M22.5 29.5c1.6-2 4.8-2 6.4 0-1.6 2-4.8 2-6.4 0Zm6.4 0 2-1.6v3.2Z" fill={INK} />
    </Tile>
  ),
  // Pictures crowd in from all sides around the one that is open.
  c: (
    <Tile ground="#0c0c0e">
      <rect x="-1" y="3" width="14" height="11" rx="2" fill="#3346d6" transform="rotate(-14 6 8.5)" />
      <rect x="26" y="0" width="11" height="14" rx="2" fill="#ffcf3a" transform="rotate(12 31.5 7)" />
      <rect x="3" y="26" width="11" height="14" rx="2" fill={ORANGE} transform="rotate(11 8.5 33)" />
      <rect x="27" y="26" width="14" height="11" rx="2" fill="#8fd3c1" transform="rotate(-13 34 31.5)" />
      <rect x="10.5" y="10.5" width="19" height="19" rx="3" fill="#f3efe8" />
      <circle cx="20" cy="20" r="5.8" stroke={INK} strokeWidth="1.6" />
      <path d="M20 16.8V20l2.2 1.4" {...hands} strokeWidth="1.6" />
    </Tile>
  ),
};
