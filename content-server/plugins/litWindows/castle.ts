/*
 * Paints a castle with barred windows, a moon, bats and a ghost that sets off the change of the
 * numerals. The ghost first peeks over the keep, then glides down in front of it, and the time at
 * which a window changes is worked out from the same four constants as the glide. Scenery is split
 * over the building's hooks: what the keep must hide goes into behind, the unlit walls into back,
 * the lit windows into lamps, and what moves across the front into front.
 */
import { between, swell } from '../kit/act';
import { clear, mix, under } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, outward, paper } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { areaOf, type Building, type Ctx, type Scene, stacked } from './building';
import { ghost, handover } from './ghosts';

const arched: Building['pane'] = (x, y, width, height) =>
  box(x - width / 2, y - height / 2, width, height, [width * 0.4, width * 0.4, 2, 2]);

/** Four panes around a cross of lead. */
const barred: Building['pane'] = (x, y, width, height) => {
  // The lead is 0.9 to either side of the centre lines, so the bars of the cross are 1.8 wide,
  // whatever the size of the pane.
  const [half, tall, lead] = [width / 2, height / 2, 0.9];
  return together(
    box(x - half, y - tall, half - lead, tall, [width * 0.42, 0, 0, 0]),
    box(x + lead, y - tall, half - lead, tall, [0, width * 0.42, 0, 0]),
    box(x - half, y + lead, half - lead, tall - lead, 1),
    box(x + lead, y + lead, half - lead, tall - lead, 1),
  );
};

/**
 * Left edge and top of each tower. Walls and lamps both read this list, so a moved tower takes its
 * lit windows along.
 */
const towers = [
  [42, 190],
  [358, 150],
] as const;

/** The ghost glides down the wall; each window that it passes changes its mind. */
const [ROOF, FOOT] = [96, 432];
const [START, FALL] = [0, 1.25];

function haunt(ctx: Ctx, { now, beat, switches }: Scene): void {
  // The ghost has faded out by 1.7, well before this limit, so nothing is cut off in mid-air.
  if (beat < START || beat > 2.6) return;
  const { left, right } = areaOf(switches);
  const y = ROOF + ((beat - START) / FALL) * (FOOT - ROOF);
  // At the end it slips through the door.
  const home = between(beat, 0.9, 1.5);
  const middle = (left + right) / 2 + Math.sin(beat * 7) * (right - left) * 0.2;
  // Blends from the swaying path to 240, the middle of the door. With home at 0 it sways by a
  // fifth of the switches' width to either side, and at 1 the sway is gone.
  const x = middle + (240 - middle) * home;
  ctx.save();
  ctx.globalAlpha = 0.94 * between(beat, START, 0.12) * (1 - between(beat, 1.3, 1.7));
  at(ctx, x, Math.min(y, 430), () => ghost(ctx, swing(now, 0.5), 1 - home), Math.sin(beat * 5) * 0.14, 1 - home * 0.6);
  ctx.restore();
}

const bat = shape(
  'M0 3C-5 -3 -9 -8 -20 -6C-15 -2 -16 2 -17 7C-11 3 -6 5 0 10C6 5 11 3 17 7C16 2 15 -2 20 -6C9 -8 5 -3 0 3Z',
);

export const castle: Building = {
  ...stacked(240, 268, 30, 28),
  size: [26.5, 26.5],
  pane: barred,
  between: '#a87a8c',
  lamp: '#ffe07a',
  dark: '#3e2b71',
  // The inverse of the ghost's path in haunt; change both together. A window at y 264 is halfway
  // down, so it is visited at 0.625, and at that beat haunt puts the ghost at 96 + 0.5 * 336 =
  // 264.
  visit: (_x, y) => START + ((y - ROOF) / (FOOT - ROOF)) * FALL,
  behind(ctx, { stage, now, beat, light, hour, switches }) {
    stage.still('moon', hour, (pen) => {
      // The same disc is a pale sun by day and the moon at night.
      const colours = ['#fffbe6', '#ffe9a8', '#f9c65c'].map((colour, index) =>
        mix(colour, ['#ffffff', '#fff3cf', '#f3d9a0'][index] ?? colour, light.dark),
      );
      fill(pen, disc(330, 120, 108), outward(pen, 330, 120, 108, ...colours));
      const marks = together(disc(360, 84, 13), disc(376, 128, 8), disc(330, 60, 7), disc(306, 88, 10));
      // The marks fade with the daylight: at light.dark 0 they are fully transparent, and the disc
      // is a plain sun.
      fill(pen, marks, clear('#c99a5a', 0.4 * light.dark));
    });
    handover(ctx, now);
    // It looks over the battlements before it comes.
    const peek = between(beat, -1.9, -1.3) * (1 - between(beat, -0.5, -0.3));
    // Without switches there is no area to centre on, and nobody looks out.
    if (switches.length > 0 && peek > 0) {
      const { left, right } = areaOf(switches);
      at(ctx, (left + right) / 2, 108 - peek * 62, () => ghost(ctx, swing(now, 0.5), swell(beat, -0.9, -0.3)));
    }
  },
  back(ctx) {
    paper(ctx, shape('M14 460C60 420 420 420 466 460Z'), '#2f6b52', 5);
    for (const [x, top] of towers) {
      paper(ctx, box(x, top, 80, 458 - top, 3), '#6d55a8', 7);
      paper(ctx, polygon([x - 12, top + 4], [x + 40, top - 108], [x + 92, top + 4]), '#e0527a', 7);
      line(ctx, shape(`M${x + 40} ${top - 104}v-26`), '#3a2a63', 3);
      fill(ctx, polygon([x + 40, top - 132], [x + 70, top - 122], [x + 40, top - 112]), '#ffc83d');
      for (const y of [60, 130, 200]) fill(ctx, arched(x + 40, top + y, 16, 26), '#3a2a63');
    }
    const keep = new Path2D();
    keep.moveTo(122, 460);
    keep.lineTo(122, 66);
    // Nine steps of 26.2 lead from 122 to 357.8, just short of the right wall at 358. Even steps
    // are the raised ones, and as nine is odd, the row starts and ends with one.
    for (let index = 0; index < 9; index += 1) {
      const x = 122 + index * 26.2;
      const y = index % 2 ? 84 : 64;
      keep.lineTo(x, y);
      keep.lineTo(x + 26.2, y);
    }
    keep.lineTo(358, 460);
    keep.closePath();
    paper(ctx, keep, '#432f79', 10);
    fill(ctx, box(122, 92, 236, 7), '#6d55a8');
    paper(ctx, box(206, 436, 68, 24, [30, 30, 0, 0]), '#4b2f2b', 2);
  },
  lamps(ctx) {
    for (const [x, top] of towers) {
      // The same offsets as the dark windows in back, so that each lit pane covers its dark one
      // exactly.
      for (const y of [60, 130, 200]) {
        glow(ctx, x + 40, top + y, 30, '#ff9d4d', 0.55);
        fill(ctx, arched(x + 40, top + y, 16, 26), '#ffb95e');
      }
    }
    // Four units narrower than the door on either side, which leaves a dark frame around the
    // light.
    fill(ctx, box(210, 440, 60, 20, [26, 26, 0, 0]), '#ffa04d');
  },
  front(ctx, scene) {
    const { now, light } = scene;
    for (let index = 0; index < 4; index += 1) {
      const angle = (cycle(now, 4, index / 4) + 0.1 * index) * Math.PI * 2;
      const x = 240 + Math.cos(angle) * (150 + index * 18);
      // They stay above the numerals.
      const y = 52 + Math.sin(angle) * 30 + index * 4;
      const flap = 0.6 + 0.4 * swing(now, 0.5, index / 3);
      // Just the vertical scale follows flap: the wings beat while their span stays the same.
      at(ctx, x, y, () => fill(ctx, bat, under(light.near, '#2a1d4a')), 0, 1.15, 1.15 * flap);
    }
    if (scene.switches.length > 0) haunt(ctx, scene);
  },
};
