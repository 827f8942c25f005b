/** A clock with its crown: the application where it has no icon file. */
export const APPLICATION_GLYPH = `<svg viewBox="0 0 64 64" aria-hidden="true">
  <rect x="3" y="3" width="58" height="58" rx="15" fill="#f1ede6"/>
  <circle cx="30" cy="34" r="19" fill="#141414"/>
  <path d="M30 34V21.5M30 34l8 5" stroke="#f1ede6" stroke-width="3.6" stroke-linecap="round" fill="none"/>
  <circle cx="48.5" cy="15.5" r="6.5" fill="#ff5b1f"/>
</svg>`;

/**
 * The crossing line spans the circle exactly: centre 32 less radius 17 is 15, where it starts, and
 * 34 further is 49, the right edge. A change to the radius needs both numbers changed.
 */
export const BROWSER_GLYPH = `<svg viewBox="0 0 64 64" aria-hidden="true">
  <rect x="3" y="3" width="58" height="58" rx="15" fill="#1f2fa8"/>
  <g fill="none" stroke="#f1ede6" stroke-width="3.2"><circle cx="32" cy="32" r="17"/><ellipse cx="32" cy="32" rx="7.5" ry="17"/><path d="M15 32h34"/></g>
</svg>`;

/**
 * Shares its frame with the other glyphs on a 64 grid: 3 + 58 + 3 fills the width, so they line up
 * when shown at one size.
 */
export const FILM_GLYPH = `<svg viewBox="0 0 64 64" aria-hidden="true">
  <rect x="3" y="3" width="58" height="58" rx="15" fill="#141414"/>
  <rect x="13" y="19" width="38" height="26" rx="4" fill="none" stroke="#f1ede6" stroke-width="3.2"/>
  <path d="M28 26.5v11l10-5.500z" fill="#ff5b1f"/>
</svg>`;

/**
 * Drawn in `currentColor`, so it takes the text colour around it, where the large glyphs bring
 * fixed colours. That holds only while it is inline markup, not an image file.
 */
export const TRAY_GLYPH = `<svg viewBox="0 0 16 16" aria-hidden="true">
  <circle cx="7.2" cy="8.8" r="5.4" fill="none" stroke="currentColor" stroke-width="1.4"/>
  <path d="M7.2 5.8v3l2 1.2" fill="none" stroke="currentColor" stroke-width="1.4" stroke-linecap="round"/>
  <circle cx="13" cy="3" r="1.7" fill="currentColor"/></svg>`;

/** The system's own corner of its bar: a mark that belongs to nobody. */
export const SYSTEM_GLYPH = `<svg viewBox="0 0 16 16" aria-hidden="true">
  <rect x="2" y="2" width="5" height="5" rx="1.4" fill="currentColor"/><rect x="9" y="2" width="5" height="5" rx="2.5" fill="currentColor"/>
  <rect x="2" y="9" width="5" height="5" rx="2.5" fill="currentColor"/><rect x="9" y="9" width="5" height="5" rx="1.4" fill="currentColor"/></svg>`;
