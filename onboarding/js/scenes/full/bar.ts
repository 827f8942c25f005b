/*
 * Puts the bar together as one string when the module loads. The keys are plain spans with no
 * handlers, so the bar shows the controls without offering them. The bedside scene adds the string
 * to its root and then moves and fades it as a whole.
 */
import { icon } from '../../../lib/icon';

/**
 * The stroke is in viewBox units: drawn at 30 / 64 of that size, 3.4 comes out at about 1.6 px.
 */
const LAYOUT = `<svg class="line-icon" width="30" height="19" viewBox="0 0 64 40" style="stroke-width: 3.4">
  <rect x="1.5" y="1.5" width="61" height="37" rx="5"/><circle cx="20" cy="20" r="9"/><path d="M39 13h14M39 20h14M39 27h8"/></svg>`;

const STOPWATCH = `<svg class="line-icon" width="22" height="22" viewBox="0 0 24 24">
  <circle cx="12" cy="13.5" r="8.5"/><path d="M12 5V2.6M9.8 2.6h4.4"/>
  <path class="bedside-hand" d="M12 13.5V8.3" transform="rotate(144 12 13.5)"/></svg>`;

/**
 * Both arguments go into the markup unescaped.
 */
const button = (key: string, content: string): string =>
  `<span class="bedside-key" data-key="${key}">${content}</span>`;

/** The control bar of the full screen: a picture of it. */
const barHtml = `<div class="bedside-bar" aria-hidden="true">
  ${button('exit', '<kbd>Esc</kbd>')}
  ${button('display', `${icon('monitor')}LG UltraFine`)}
  ${button('dim', `${icon('moon')}<i class="bedside-switch"></i>`)}
  ${button('h12', '<span>12</span><span class="is-chosen">24</span>')}
  <span class="bedside-well">
    ${button('layout', LAYOUT)}${button('cards', icon('card'))}${button('second', STOPWATCH)}
    ${button('tz', icon('globe'))}${button('size', icon('size'))}${button('own', icon('sliders'))}
  </span>
  <span class="bedside-well">${button('bg', icon('picture'))}</span></div>`;

/** The surfaces of the full-screen scene; the scripts after this one add theirs. */
export const FULL = { barHtml };
