/*
 * Paints a steam train that seems to run left, though it stays in place: wheels turn, smoke drifts
 * back, and at each change a band of darkness passes over it as a tunnel. The still layers hold
 * engine, carriage and bare wheels; what moves is laid over them, from the same table of wheels
 * and the same seat. The passenger's nap reaches the engine through whistleAt, so both work from
 * the same moment.
 */
import { between, swell } from '../kit/act';
import { clear, under } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { EDGE } from '../kit/stage';
import { cycle } from '../kit/time';
import type { Building, Ctx, Scene } from './building';
import { passenger, SEAT, whistleAt, windowSeat } from './passenger';

/** Driving wheels of the engine first, joined by a rod. */
const wheels = [
  [66, 406, 30],
  [128, 406, 30],
  [206, 414, 22],
  [256, 414, 22],
  [386, 414, 22],
  [436, 414, 22],
] as const;

/** The train runs to the left into a tunnel, and has left it a good second later. */
const [MOUTH, EXIT, PASSAGE] = [-0.75, 0.95, 0.55];

function tunnel(ctx: Ctx, { stage, beat, hour, switches }: Scene): void {
  if (switches.length === 0 || beat < MOUTH || beat > EXIT + PASSAGE) return;
  // The dark band lies between these two edges, and both run from left to right. At -0.2 the front
  // edge has passed the whole picture, and the rear one enters only at 0.95, so the windows can
  // change in full darkness around 0.
  const from = ((beat - EXIT) / PASSAGE) * (EDGE + 60) - 30;
  // The extra 30 on either side is more than the slant of 26, so the band starts and ends entirely
  // outside the picture.
  const to = ((beat - MOUTH) / PASSAGE) * (EDGE + 60) - 30;
  ctx.save();
  // The light slants into the mouth of the tunnel.
  ctx.clip(polygon([from + 26, 0], [to + 26, 0], [to - 26, EDGE], [from - 26, EDGE]));
  stage.still('tunnel', hour, (pen) => {
    pen.drawImage(
      stage.picture('building', hour, () => {}),
      0,
      0,
      EDGE,
      EDGE,
    );
    // Darkens only what the train has painted; the sky around it stays as it is.
    pen.globalCompositeOperation = 'source-atop';
    fill(pen, box(0, 0, EDGE, EDGE), 'rgba(9,14,34,.74)');
  });
  ctx.restore();
}

function smoke(ctx: Ctx, { now, beat, light }: Scene): void {
  for (let puff = 0; puff < 4; puff += 1) {
    const up = cycle(now, 4, puff / 4);
    // A puff appears within the first eighth of its way and then thins out to nothing, so its
    // return to the funnel isn't seen.
    const colour = clear(under(light.near, '#c4cbdb'), 0.85 * Math.min(1, up * 8) * (1 - up));
    // The square holds it above the funnel at first and then carries it back faster: halfway up it
    // has drifted 14.5 of the 58.
    fill(ctx, disc(50 + up ** 2 * 58, 206 - up * 150, 11 + up * 19), colour);
  }
  // The whistle, on top of the boiler.
  const blow = swell(beat, -1.8, -0.9) + swell(beat, -0.8, -0.3) + whistleAt(now);
  if (blow <= 0) return;
  // Each cloud of steam is further up, further left and larger. At full blow the last is at 81,
  // 195 with a radius of 16; with less blow they shrink together towards the whistle.
  const steam = [0, 1, 2, 3].map((drop) => disc(90 - drop * 3 * blow, 252 - drop * 19 * blow, 4 + drop * 4 * blow));
  fill(ctx, together(...steam), '#ffffff');
}

function runningGear(ctx: Ctx, { stage, now }: Scene): void {
  // Four spokes look the same after a quarter turn, so four pictures of them are enough.
  const step = Math.floor(cycle(now, 1) * 16);
  // Sixteen steps make a full turn, and the minus sign turns the wheels the way the train runs.
  const turn = (-step / 8) * Math.PI;
  for (const [x, y, size] of wheels) {
    const reach = size - 7;
    const spokes = (pen: Ctx) => {
      pen.rotate(turn);
      line(pen, shape(`M${-reach} 0H${reach}M0 ${-reach}V${reach}`), '#f2b53c', 3);
    };
    // The name carries size and step, since both change the picture: step 5 can share with step 1,
    // a quarter turn apart, but a wheel of 22 can't share with one of 30.
    at(ctx, x, y, () => stage.part(`spokes ${size} ${step % 4}`, '', size, spokes));
  }
  // The pin sits 15 from the axle and uses the same turn as the spokes. Both ends of the rod share
  // this offset, so it stays level; at step 4 it's at its highest, 391.
  const [x, y] = [Math.cos(turn) * 15, 406 + Math.sin(turn) * 15];
  line(ctx, new Path2D(`M${66 + x} ${y}H${128 + x}`), '#dfe5ec', 7);
}

function engine(ctx: Ctx): void {
  // Boiler with its funnel and dome, then the cab.
  puffy(ctx, polygon([38, 290], [34, 226], [66, 226], [62, 290]), '#2e3640', 6);
  puffy(ctx, box(27, 212, 46, 19, 8), '#f2b53c', 5);
  puffy(ctx, disc(92, 278, 15, 22), '#f2b53c', 6);
  puffy(ctx, box(22, 276, 100, 88, [34, 8, 8, 34]), '#dc4630', 14);
  puffy(ctx, box(16, 272, 30, 96, 14), '#2e3640', 8);
  fill(ctx, box(78, 278, 7, 84), '#f2b53c');
  puffy(ctx, box(104, 232, 52, 146, 6), '#dc4630', 8);
  puffy(ctx, box(94, 218, 66, 20, 9), '#2e3640', 5);
  fill(ctx, box(113, 252, 32, 40, 6), '#5b2a26');
  fill(ctx, box(16, 362, 142, 18, 4), '#2e3640');
  puffy(ctx, polygon([34, 372], [46, 436], [4, 436]), '#f2b53c', 5);
  puffy(ctx, disc(20, 306, 12), '#fff3b0', 4, 0);
}

function carriage(ctx: Ctx): void {
  puffy(ctx, box(152, 40, 314, 352, [44, 34, 14, 14]), '#0f5a44', 14);
  fill(ctx, box(156, 218, 306, 14), '#f7efdc');
  fill(ctx, box(156, 378, 306, 7), '#f2b53c');
  puffy(ctx, box(164, 246, 46, 128, 8), '#17735a', 5);
  fill(ctx, box(172, 256, 30, 44, 6), '#0a3d2f');
  line(ctx, shape('M200 318V334'), '#f2b53c', 4);
}

export const train: Building = {
  numerals: [
    [239, 74],
    [369, 74],
    [239, 258],
    [369, 258],
  ],
  step: [35, 27],
  size: [33, 25],
  pane: (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 5),
  lamp: '#ffe391',
  dark: '#0d5340',
  // Grows with x, so windows on the left go first: 239 gives about 0.12, 439 about 0.65.
  visit: (x) => 0.1 + ((x - 230) / 230) * 0.6,
  sway(ctx, { beat }) {
    const rattle = Math.sin(beat * 26) * 1.3 * swell(beat, -1.9, 2.8);
    ctx.translate(-3 * between(beat, -1.6, 0) * (1 - between(beat, 1.2, 2.8)), rattle);
  },
  behind: smoke,
  // The order matters: spokes, rod and window seat are laid over the tunnel's shadow and so aren't
  // darkened by it.
  shade(ctx, scene) {
    tunnel(ctx, scene);
    runningGear(ctx, scene);
    windowSeat(ctx, scene);
  },
  back(ctx) {
    line(ctx, shape('M8 440H472'), '#8a94a0', 7);
    for (let x = 16; x < 460; x += 30) fill(ctx, box(x, 444, 16, 10, 2), '#7c5238');
    // The carriage goes first, because the cab overlaps its front edge.
    carriage(ctx);
    engine(ctx);
    at(ctx, ...SEAT, () => passenger(ctx));
    // Only rims, hollows and hubs are still; the hollow is 7 smaller than the wheel, just as far
    // as the spokes reach.
    for (const [x, y, size] of wheels) {
      puffy(ctx, disc(x, y, size), '#39424e', 8);
      fill(ctx, disc(x, y, size - 7), '#20272f');
      fill(ctx, disc(x, y, 6), '#f2b53c');
    }
  },
  lamps(ctx, dark) {
    // His own lamp burns at any hour.
    ctx.globalAlpha = 1;
    at(ctx, ...SEAT, () => passenger(ctx));
    // From here on the lamps come up with the dark. The two boxes repeat the windows of cab and
    // carriage door exactly, so a change there has to be made here too.
    ctx.globalAlpha = dark;
    glow(ctx, 20, 306, 20, '#fff0b0', 0.9);
    fill(ctx, disc(20, 306, 10), '#fffbe2');
    fill(ctx, box(113, 252, 32, 40, 6), '#ffb75a');
    fill(ctx, box(172, 256, 30, 44, 6), '#ffc56b');
    // Light from under the floor falls on the sleepers.
    ctx.save();
    // The flattened glow sticks to what is already painted, so no light hangs in the gaps between
    // the sleepers.
    ctx.globalCompositeOperation = 'source-atop';
    for (const x of [231, 321, 411]) at(ctx, x, 442, () => glow(ctx, 0, 0, 60, '#ffd98a', 0.75), 0, 1, 0.3);
    ctx.restore();
  },
};
