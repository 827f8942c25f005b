/*
 * Builds the text of an SVG landscape from a seed and an optional colour. The seed starts one
 * random generator, which stars, sky and ridges draw from in turn, while the colour gives the hue
 * and saturation that their shared paint function applies. The number and order of random draws
 * are therefore part of the picture: an added or moved draw changes whatever is drawn after it.
 */
import { isHexColor } from '../../../app/isHexColor';
import { hash, type Random, seeded } from '../../../app/seeded';

const WIDTH = 1600;
const HEIGHT = 900;
const HOUSE_HUE = 18;

interface Tint {
  readonly hue: number;
  /** 0 for greys. */
  readonly strength: number;
}

/** Whatever isn't a plain colour counts as none: the text goes into a picture. */
function tintOf(color: string | null): Tint {
  // Null takes this way too; strength 0.7 ends as a saturation of 37.8%.
  if (!isHexColor(color)) return { hue: HOUSE_HUE, strength: 0.7 };
  // For #ff8000 the channels are 255, 128 and 0, which give a hue of about 30 and strength 1.
  const value = Number.parseInt(color.slice(1), 16);
  const [red, green, blue] = [value >> 16, (value >> 8) & 255, value & 255] as const;
  const max = Math.max(red, green, blue);
  const range = max - Math.min(red, green, blue);
  // Around the colour wheel by the angle of the three channels.
  const hue = (Math.atan2(Math.sqrt(3) * (green - blue), 2 * red - green - blue) * 180) / Math.PI;
  // atan2 also yields negative angles: pure blue comes out at -120 and becomes 240. Black would
  // divide zero by zero, hence its own case.
  return { hue: (hue + 360) % 360, strength: max === 0 ? 0 : range / max };
}

const round = (value: number): number => Math.round(value * 10) / 10;

type Paint = (lightness: number, turn?: number) => string;

/** Light on the horizon: rings about a disc, some of them broken. */
function sky(random: Random, paint: Paint): string {
  const x = WIDTH * (0.22 + 0.56 * random());
  const y = HEIGHT * (0.2 + 0.3 * random());
  const radius = 90 + 120 * random();
  const rings = Array.from({ length: 4 }, (_, index) => {
    const r = radius * (1.5 + index * (0.55 + 0.2 * random()));
    const dash = random() < 0.4 ? ` stroke-dasharray="${round(r * 0.9)} ${round(r * 0.25)}"` : '';
    return `<circle cx="${round(x)}" cy="${round(y)}" r="${round(r)}" stroke="${paint(15 - 2 * index)}"${dash}/>`;
  });
  return `<g fill="none" stroke-width="1.5">${rings.join('')}</g>
    <circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${paint(17, 12)}"/>`;
}

function stars(random: Random, paint: Paint): string {
  return Array.from({ length: 46 }, () => {
    // The power crowds the stars towards the top: a draw of 0.5 lands at about 208, not at 315.
    const [x, y] = [random() * WIDTH, random() ** 1.6 * HEIGHT * 0.7];
    return `<circle cx="${round(x)}" cy="${round(y)}" r="${round(0.8 + 1.4 * random())}" fill="${paint(24 + 22 * random())}"/>`;
  }).join('');
}

/** One range of hills: slopes or steps, nearer ones darker. */
function ridge(random: Random, paint: Paint, nearness: number): string {
  // The three ranges have their bases at 495, 612 and 729, and the peaks rise from there.
  const base = HEIGHT * (0.55 + 0.13 * nearness);
  const isStepped = random() < 0.5;
  // Houses are narrower than hills.
  const count = isStepped ? 13 + Math.floor(random() * 8) : 5 + Math.floor(random() * 4);
  const height = HEIGHT * (isStepped ? 0.13 : 0.2 - 0.04 * nearness);
  const points: string[] = [];
  // Runs up to and including count, so that the outline reaches both edges of the picture.
  for (let index = 0; index <= count; index += 1) {
    const x = round((WIDTH * index) / count);
    const y = round(base - random() * height);
    // Repeating the last height at the new x makes a flat roof followed by an upright wall, where
    // hills get a slope.
    if (isStepped && index > 0) points.push(`${x} ${points.at(-1)?.split(' ')[1]}`);
    points.push(`${x} ${y}`);
  }
  return `<path d="M0 ${HEIGHT}L${points.join('L')}L${WIDTH} ${HEIGHT}Z" fill="${paint(11 - 3 * nearness, -8 * nearness)}"/>`;
}

/** A quiet landscape of plain shapes in the colour's tint: one picture for each seed. */
export function geoBackdropSvg(seed: string, color: string | null): string {
  const random = seeded(hash(seed));
  const { hue, strength } = tintOf(color);
  const saturation = round(14 + 34 * strength);
  // Adding 360 keeps a turned hue positive: 5 turned by -16 becomes 349.
  const paint: Paint = (lightness, turn = 0) =>
    `hsl(${round((hue + turn + 360) % 360)} ${saturation}% ${round(lightness)}%)`;
  // Later parts cover earlier ones, so the ridges go from the farthest to the nearest.
  const parts = [
    stars(random, paint),
    sky(random, paint),
    ...[0, 1, 2].map((nearness) => ridge(random, paint, nearness)),
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}" width="${WIDTH}" height="${HEIGHT}">
    <defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${paint(4)}"/><stop offset="1" stop-color="${paint(12, 10)}"/></linearGradient></defs>
    <path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#g)"/>${parts.join('')}</svg>`;
}
