/*
 * Paints an ocean liner at sea, with smoking funnels, a horn, lit cabins and a big wave that
 * changes the numerals as it passes. The place of the wave is a straight line in the beat, and the
 * moment at which a porthole changes is read from the same line backwards. Smoke goes behind the
 * ship; in front come the captain, then the big wave, then three rows of sea that cover its foot.
 * Colours of the water and smoke pass through the light of the hour, while lamps has fixed ones.
 */
import { swell } from '../kit/act';
import { clear, mix, under } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { fill, lifted, line, paper } from '../kit/materials';
import { box, disc, polygon, shape, together } from '../kit/shapes';
import { EDGE } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';
import { type Building, type Ctx, lumps, type Scene } from './building';
import { captain } from './captain';

/** The big wave runs along the hull in a good second. */
const SPEED = 480;
const waveAt = (beat: number): number => (beat + 0.08) * SPEED;

const funnels = [162, 248, 334] as const;

/** Points of the ropes between the masts where lanterns hang. */
const lanterns = [
  [30, 187],
  [44, 164],
  [58, 141],
  [366, 140],
  [382, 127],
  [397, 114],
  [424, 131],
  [438, 157],
  [452, 184],
] as const;

function smoke(ctx: Ctx, now: Moment, beat: number, light: string): void {
  for (const [index, x] of funnels.entries()) {
    for (let puff = 0; puff < 3; puff += 1) {
      // Three puffs per funnel, a third of a cycle apart, with a small shift between funnels so
      // that they don't puff together.
      const up = cycle(now, 4, puff / 3 + index * 0.13);
      // The sine makes a puff transparent at both ends of its way, which hides the jump back to
      // the funnel.
      const colour = clear(under(light, '#a3accb'), 0.5 * Math.sin(up * Math.PI));
      fill(ctx, disc(x + up * 46, 66 - up * 44, 9 + up * 12), colour);
    }
  }
  // The horn: once long, once short.
  for (const [from, to] of [
    [-1.8, -0.8],
    [-0.7, -0.1],
  ] as const) {
    const blow = swell(beat, from, to);
    if (blow > 0) fill(ctx, lumps(248 + blow * 10, 54 - blow * 16, 20 + blow * 34, 4, 7 + blow * 10), '#ffffff');
  }
}

function bigWave(ctx: Ctx, beat: number, water: (colour: string) => string): void {
  const x = waveAt(beat);
  // It rises at the stern and breaks at the bow, before the picture ends.
  const height = Math.min(1, (x + 50) / 95, (488 - x) / 60);
  // Height is 0 at x -50, full from 45 to 428 and 0 again at 488, so before and after its run the
  // wave isn't drawn.
  if (height > 0) {
    const top = 404 - height * 206;
    // Holds the points of the outline 16 units inside the picture, so the wave is squeezed at the
    // edges instead of being cut off.
    const inPicture = (place: number) => Math.min(EDGE - 16, Math.max(16, place));
    for (const [index, colour] of ['#3f7cc4', '#5d9ad8', '#8cc3ee'].entries()) {
      // Three layers, one inside the other: the later ones are lighter, start 22 units lower and
      // are 26 percent narrower each time.
      const [high, thin] = [top + index * 22, 1 - index * 0.26];
      const wave = new Path2D();
      wave.moveTo(inPicture(x - 190 * thin), 424);
      wave.bezierCurveTo(inPicture(x - 100 * thin), 404, inPicture(x - 84 * thin), high, inPicture(x), high);
      // The crest leans forward, over the hollow in front of it.
      const [lip, back] = [inPicture(x + 30 * thin), inPicture(x + 4)];
      wave.bezierCurveTo(lip, high, inPicture(x + 50 * thin), high + 16, inPicture(x + 52 * thin), high + 44);
      wave.bezierCurveTo(lip, high + 26, back, 350, inPicture(x + 80 * thin), 424);
      wave.closePath();
      fill(ctx, wave, water(colour));
    }
    fill(ctx, lumps(Math.min(EDGE - 60, Math.max(60, x + 6)), top + 5, 78, 6, 12 * height), water('#ffffff'));
  }
  // The spray starts at beat 0.72, with the crest at x 384, and is over at 1.52. The limit of 1.6
  // in sea has to stay above that.
  const spray = (beat - 0.72) / 0.8;
  if (spray <= 0 || spray >= 1) return;
  const drops = new Path2D();
  for (let drop = 0; drop < 14; drop += 1) {
    const away = (drop / 13 - 0.75) * 120 * spray;
    // A throw with gravity: the slowest drops are back at their starting height at spray 0.4, the
    // fastest at 0.84.
    const up = (120 + (drop % 4) * 44) * spray - 300 * spray * spray;
    // Drops grow during the first sixth of the flight and then shrink to nothing, so none vanishes
    // suddenly.
    drops.addPath(disc(428 + away, 262 - up, (3 + (drop % 3) * 2.5) * Math.min(1 - spray, spray * 5)));
  }
  fill(ctx, drops, water('#ffffff'));
}

function sea(ctx: Ctx, { stage, now, beat, light, hour }: Scene): void {
  const water = (colour: string) => under(light.near, mix(colour, '#16235c', light.dark * 0.3));
  // Drawn before the rows of the sea, which hide the foot of the wave.
  if (beat < 1.6) bigWave(ctx, beat, water);
  for (const [index, colour] of ['#4f86c9', '#2f66ab', '#1d4a87'].entries()) {
    const y = 384 + index * 22;
    const shift = swing(now, 4, index / 3) * 10;
    const left = 10 + index * 14;
    const crest = (EDGE - 2 * left) / 10;
    const paintWave = (pen: Ctx) => {
      const wave = new Path2D();
      wave.moveTo(left, 96);
      // Ten crests fill the width. The 1 in the limit absorbs rounding: without it, a sum that
      // ends just short of the edge could add an eleventh.
      for (let x = left; x < EDGE - left - 1; x += crest) wave.quadraticCurveTo(x + 12, y - 384, x + crest, y - 364);
      wave.lineTo(EDGE - left, 96);
      wave.closePath();
      lifted(pen, wave, water(colour), 5, 0.2);
    };
    // Only the strip of the sea is kept and moved: drawing waves anew costs more than all the rest.
    const strip = stage.drawn(`wave ${index}`, hour, EDGE, paintWave);
    const share = 110 / EDGE;
    // The kept picture is a square of which just the top 110 units hold water. The source is
    // measured in the picture's own pixels and the target in units, so any resolution fits.
    ctx.drawImage(strip, 0, 0, strip.width, strip.height * share, shift * 0.25, 370, EDGE, 110);
    if (light.dark === 0) continue;
    // The cabins' light on the water, broken by the waves.
    const gleams = [71, 175, 305, 409].map((x) => disc(x + shift * (index - 1) * 0.7, y + 13, 27 - index * 5, 3));
    // Squared, so that the gleams stay faint at dusk: half dark gives 0.21 instead of 0.43.
    fill(ctx, together(...gleams), clear('#ffe08a', light.dark ** 2 * 0.85));
  }
}

export const liner: Building = {
  numerals: [
    [46, 240],
    [151, 240],
    [275, 240],
    [380, 240],
  ],
  step: [27, 27],
  size: [25, 25],
  pane: (x, y, width) => disc(x, y, width / 2),
  lamp: '#ffe08a',
  dark: '#1a284f',
  // The inverse of waveAt, 12 units late, so the crest has just passed the middle of the porthole.
  // For x 240 that is beat 0.445, when the wave is at 252.
  visit: (x) => (x + 12) / SPEED - 0.08,
  back(ctx) {
    for (const x of [128, 214, 300]) {
      paper(ctx, polygon([x, 150], [x + 8, 70], [x + 56, 70], [x + 52, 150]), '#d9482f', 5);
      fill(ctx, polygon([x + 8, 70], [x + 56, 70], [x + 55, 92], [x + 6, 92]), '#1a2444');
    }
    line(ctx, shape('M410 196V96M410 104L470 214M410 104L352 150M70 196V118M70 124L12 214'), '#27365f', 2.5);
    paper(ctx, box(92, 138, 280, 34, 5), '#f6efe2', 5);
    paper(ctx, box(62, 168, 346, 34, 5), '#fffaf0', 5);
    for (let x = 84; x < 396; x += 17) fill(ctx, box(x, 178, 9, 9, 2), '#86a2bd');
    for (let x = 112; x < 356; x += 17) fill(ctx, box(x, 148, 9, 9, 2), '#86a2bd');
    // Painted after the decks, so the hull covers their lower edge.
    paper(ctx, shape('M4 196H476C472 270 466 330 452 392H40C20 350 8 270 4 196Z'), '#1d2c58', 10);
    fill(ctx, shape('M29 366H459L452 392H40Z'), '#b83a2a');
    line(ctx, shape('M10 214H472'), '#f6efe2', 4);
  },
  lamps(ctx) {
    // These two loops repeat the windows in back; a change to one place must be made in the other.
    for (let x = 84; x < 396; x += 17) fill(ctx, box(x, 178, 9, 9, 2), '#ffc45c');
    for (let x = 112; x < 356; x += 17) fill(ctx, box(x, 148, 9, 9, 2), '#ffc45c');
    for (const [index, [x, y]] of lanterns.entries()) {
      glow(ctx, x, y, 15, bulbOf(index), 0.7);
      fill(ctx, disc(x, y, 3.6), bulbOf(index));
    }
  },
  sway(ctx, { beat }) {
    // The ship rises as the wave comes, sinks once it has passed, and gives one weaker heave after
    // that.
    const lift = swell(beat, -0.3, 0.5) - swell(beat, 0.4, 1.4) + swell(beat, 1.3, 2.4) * 0.3;
    // Up and down only: turning the whole ship costs as much as all the rest.
    ctx.translate(0, -5 * lift);
  },
  behind: (ctx, { now, beat, light }) => smoke(ctx, now, beat, light.near),
  front(ctx, scene) {
    // The captain comes after the decks and clips himself at the top one, so he seems to stand
    // behind it.
    captain(ctx, scene);
    sea(ctx, scene);
  },
};
