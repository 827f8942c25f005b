import { between } from '../kit/act';
import { mix, under } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { fill, line, outward, paper, puffy } from '../kit/materials';
import { box, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import type { Building, Ctx, Scene } from './building';

const pane: Building['pane'] = (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 2);

const towers = [
  [44, 206],
  [272, 86],
] as const;

/** Lights in the trees, from the middle of each crown. */
const bulbs = [
  [-10, -14],
  [4, -19],
  [12, -5],
  [-3, -2],
  [-14, 5],
  [8, 11],
  [-4, 18],
] as const;

/** The window cleaner's platform: where it waits, and how far down the minutes reach. */
const [REST_AT, LOW] = [150, 318];

const platformAt = (beat: number): number =>
  REST_AT +
  (LOW - REST_AT) * between(beat, -0.1, 1) * (1 - between(beat, 1.3, 2.9)) -
  6 * between(beat, -1.8, -1.4) * (1 - between(beat, -0.3, 0));

/** Sun from six to eighteen, then the moon; both set behind the higher tower. */
function skyLight(ctx: Ctx, { now }: Scene): void {
  const way = (now.time / 43_200 + 0.5) % 1;
  const isNight = now.hour < 6 || now.hour >= 18;
  const [x, y] = [48 + way * 198, 150 - Math.sin(way * Math.PI) * 84];
  const low = Math.abs(way - 0.5) * 2;
  const light = isNight ? ['#ffffff', '#d9e2f7'] : ['#fff3b8', mix('#ffcf4a', '#ff7d4a', low ** 3)];
  puffy(ctx, disc(x, y, 44), light[1] ?? '', 6, 0.12);
  fill(ctx, disc(x, y, 43), outward(ctx, x, y, 43, ...light));
  if (isNight)
    fill(
      ctx,
      together(disc(x - 14, y - 10, 9), disc(x + 15, y + 8, 12), disc(x - 8, y + 20, 6)),
      'rgba(130,145,185,.4)',
    );
}

function windowCleaner(ctx: Ctx, { now, beat, light, switches }: Scene): void {
  const isBusy = switches.length > 0 && beat > -0.2 && beat < 1.1;
  const y = switches.length > 0 ? platformAt(beat) : REST_AT;
  const paint = (colour: string) => under(light.near, colour);
  const x = 412 + (isBusy ? Math.sin(beat * 10) * 12 : 0);
  const wipe = isBusy ? Math.sin(beat * 22) * 13 : swing(now, 2) * 2;
  line(ctx, shape('M374 46V70M450 24V50'), paint('#f2b53c'), 5);
  const ropes = new Path2D();
  for (const [rope, top] of [
    [374, 48],
    [450, 26],
  ] as const) {
    ropes.moveTo(rope, top);
    ropes.lineTo(rope, y);
  }
  line(ctx, ropes, paint('#e8f3ee'), 2);
  // Overalls, head and cap; the arm holds the wiper against the glass.
  fill(ctx, together(box(x - 10, y - 34, 20, 34, 7)), paint('#f2683c'));
  fill(ctx, disc(x, y - 42, 9), paint('#f3c39b'));
  fill(ctx, box(x - 10, y - 53, 20, 8, [8, 8, 1, 1]), paint('#ffd23f'));
  line(ctx, new Path2D(`M${x + 6} ${y - 27}L${x + 17 + wipe * 0.3} ${y - 36 - Math.abs(wipe)}`), paint('#f2683c'), 6);
  const [hand, high] = [x + 17 + wipe * 0.3, y - 38 - Math.abs(wipe)];
  line(ctx, new Path2D(`M${hand - 9} ${high}H${hand + 9}`), paint('#ffffff'), 4);
  fill(ctx, box(368, y - 3, 88, 9, 3), paint('#ffd23f'));
  line(ctx, new Path2D(`M372 ${y - 16}H452M372 ${y - 16}V${y}M452 ${y - 16}V${y}`), paint('#ffd23f'), 2.5);
}

/** Once a minute a colleague goes through both ground floors, with a lamp and a mop. */
function floorCleaner(ctx: Ctx, { now }: Scene): void {
  const room = Math.floor(now.second / 4.3);
  const x = room < 7 ? 44 + room * 28 : 76 + room * 28;
  const sweep = swing(now, 1) * 3;
  fill(ctx, pane(x, 416, 25, 26), '#e8b04a');
  fill(ctx, together(disc(x - 3, 410, 3.6), box(x - 7, 414, 8, 15, 3)), '#173b42');
  line(ctx, new Path2D(`M${x - 1} 412L${(x + 7 + sweep * 0.6).toFixed(1)} 427`), '#173b42', 2);
}

export const office: Building = {
  numerals: [
    [44, 236],
    [156, 236],
    [272, 176],
    [384, 176],
  ],
  step: [28, 30],
  size: [25, 26],
  pane,
  lamp: '#fff0b8',
  dark: '#17545c',
  // People go home from the left tower as they like; on the right the platform comes past.
  visit: (x, y, order) => (x < 250 ? order * 0.9 : 0.1 + ((y - 170) / 130) * 0.75),
  behind: skyLight,
  back(ctx) {
    paper(ctx, disc(240, 448, 220, 18), '#1f5d5a', 5);
    paper(ctx, shape('M24 450V176C24 160 40 152 56 156L232 196V450Z'), '#1f6d74', 9);
    paper(ctx, shape('M246 450V92C246 70 262 60 282 54L440 12C454 8 462 18 462 32V450Z'), '#1f6d74', 9);
    for (const [x, top] of towers) {
      for (let y = top; y < 440; y += 30) {
        for (let column = 0; column < 7; column += 1) fill(ctx, pane(x + column * 28, y, 25, 26), '#17545c');
      }
    }
    paper(ctx, box(206, 330, 64, 26, 4), '#d6f0ea', 4);
    for (const x of [34, 450]) {
      line(ctx, shape(`M${x} 456V424`), '#5b3a2a', 6);
      paper(ctx, disc(x, 404, 22, 28), '#4fae6a', 5);
    }
  },
  lamps(ctx) {
    fill(ctx, box(210, 334, 56, 18, 3), '#c9fff0');
    glow(ctx, 238, 343, 52, '#9dffe2', 0.5);
    for (const x of [34, 450]) {
      for (const [index, [across, up]] of bulbs.entries()) {
        glow(ctx, x + across, 404 + up, 9, bulbOf(index), 0.7);
        fill(ctx, disc(x + across, 404 + up, 2.6), bulbOf(index));
      }
    }
    for (const [x, y] of [
      [56, 154],
      [446, 16],
    ] as const) {
      glow(ctx, x, y, 15, '#ff4d4d', 0.8);
      fill(ctx, disc(x, y, 4), '#ff6a5c');
    }
  },
  front(ctx, scene) {
    floorCleaner(ctx, scene);
    windowCleaner(ctx, scene);
  },
};
