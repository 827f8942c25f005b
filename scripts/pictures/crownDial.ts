/** How the drawing is coloured and how much of it a size can carry. A missing colour is a hole. */
export interface DialLook {
  readonly plate?: string;
  /** Room around the plate, of an edge of 100. */
  readonly margin: number;
  readonly crown: string;
  readonly sky?: string;
  readonly sun?: string;
  readonly ridges: number;
  /** Edge of the plate (or of the picture, where there is none) to the crown's middle, in its own measure. */
  readonly room: number;
  /** Inner radius of the crown, 26.5 when missing: the world is seen through it. */
  readonly opening?: number;
  /** Colour of the hands on the sun. */
  readonly hands?: string;
  /** Light from above, and a shadow under the crown. */
  readonly hasDepth?: boolean;
}

const CROWN = 36;
const OPENING = 26.5;
/** The world goes on under the crown, so that no gap shows along its edge. */
const UNDER_CROWN = 3;
const SUN = { x: 3.6, y: -3.6, radius: 14.4 };
/** Top of the hill, from the left to the right. */
const HILL = 'M-50 16.8C-30 4.7-14 5.8 0 14.5S28 23 50 9V50H-50Z';

const circle = (radius: number, x = 0, y = 0): string =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`;

/** Round ridges side by side, made for fingers. */
function knurl(ridges: number): string {
  const point = (step: number) => {
    const angle = (step / ridges) * 2 * Math.PI;
    return `${(CROWN * Math.sin(angle)).toFixed(3)} ${(-CROWN * Math.cos(angle)).toFixed(3)}`;
  };
  const radius = (1.05 * Math.PI * CROWN) / ridges;
  const arcs = Array.from({ length: ridges }, (_, step) => `A${radius} ${radius} 0 0 1 ${point(step + 1)}`);
  return `M${point(0)}${arcs.join('')}Z`;
}

const DEPTH = `<defs>
  <linearGradient id="lit" gradientUnits="userSpaceOnUse" x1="-16" y1="-40" x2="16" y2="40"><stop stop-color="#3a3a3a"/><stop offset=".45" stop-color="#171717"/><stop offset="1" stop-color="#0a0a0a"/></linearGradient>
  <linearGradient id="sheen" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".4"/><stop offset="1" stop-color="#8a6f4a" stop-opacity=".12"/></linearGradient>
  <filter id="shadow" x="-30%" y="-30%" width="160%" height="170%"><feDropShadow dy="2.2" stdDeviation="2" flood-color="#3a2010" flood-opacity=".34"/></filter>
</defs>`;

/** A watch's crown with a small world in it, where a clock rises over a hill. */
export function drawCrownDial(look: DialLook): string {
  const { plate, margin, crown, sky, sun, ridges, room, opening = OPENING, hands, hasDepth = false } = look;
  const half = 50 - margin;
  const ground = (fill: string) =>
    `<rect x="${-half}" y="${-half}" width="${2 * half}" height="${2 * half}" rx="${0.45 * half}" fill="${fill}"/>`;
  const paint = hasDepth ? 'url(#lit)' : crown;
  const { x, y, radius } = SUN;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100">
  ${hasDepth ? DEPTH : ''}
  ${plate ? ground(plate) : ''}
  ${plate && hasDepth ? ground('url(#sheen)') : ''}
  <clipPath id="world"><circle r="${OPENING + UNDER_CROWN}"/></clipPath>
  <g transform="scale(${half / room})">
    ${hasDepth ? `<path d="${knurl(ridges)}" fill="${crown}" filter="url(#shadow)"/>` : ''}
    <g clip-path="url(#world)" transform="scale(${opening / OPENING})">
      ${sky ? `<path d="${circle(OPENING + UNDER_CROWN)}${circle(radius, x, y)}" fill-rule="evenodd" fill="${sky}"/>` : ''}
      ${sun ? `<circle cx="${x}" cy="${y}" r="${radius + (sky ? 0.2 : 0)}" fill="${sun}"/>` : ''}
      ${hands ? `<path d="M${x - 6} ${y - 4.9}L${x} ${y}L${x + 2.9} ${y - 9.5}" fill="none" stroke="${hands}" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round"/>` : ''}
      <path d="${HILL}" fill="${paint}"/>
    </g>
    <path d="${knurl(ridges)}${circle(opening)}" fill-rule="evenodd" fill="${paint}"/>
  </g>
</svg>`;
}
