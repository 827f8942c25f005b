/*
 * Shows the numerals as foil balloons tied to a present on the floor. Behind the numerals run the
 * ribbons from each balloon to the knot, and in front sits the box with its lid, which is redrawn
 * live. When a digit changes, the old balloon tears loose and shrinks away while the new one
 * climbs out of the box. floating, risen and fromBox are shared by these parts, so that ribbon and
 * balloon move as one and the lid jumps at the right beat.
 */
import { between, changeOf, during, swell } from '../kit/act';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight, type SceneLight } from '../kit/heavens';
import { fill, line, puffy, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Ctx, dashes, type Line, row, type Scene } from './line';

const places = row(132, 102, 15);
const KNOT = [240, 344] as const;

/**
 * The index shifts the phase, so neighbours don't bob together. stir and behind both add this
 * value, which keeps the ribbon's upper end on its balloon.
 */
const floating = ({ now }: Scene, index: number): number => swing(now, 4, index * 0.23) * 7;

/** The new balloon climbs out of the present: 0 in the box, 1 at its place. */
const risen = (beat: number): number => between(beat, 0.12, 1.15);

/**
 * The offset that is still left between a balloon's place and the box. With half the way to go,
 * the height keeps 0.5 of its distance but the side only 0.5 ** 1.6, about 0.33, so the path is
 * curved. What is left must not drop below 0, as a negative number to the power 1.6 is NaN.
 */
const fromBox = (index: number, beat: number): readonly [x: number, y: number] => {
  const [x, y] = places[index] ?? KNOT;
  const left = 1 - risen(beat);
  return [(KNOT[0] - x) * left ** 1.6, (KNOT[1] + 20 - y) * left];
};

function drawBox(ctx: Ctx, light: SceneLight): void {
  puffy(ctx, box(-90, -8, 180, 94, 8), '#e2496b', 12);
  fill(ctx, box(-16, -8, 32, 94), '#ffe2a0');
  tinted(ctx, roomLight(light));
}

function drawLid(ctx: Ctx, light: SceneLight): void {
  // The shapes below are given in coordinates of the whole picture, while the caller has its
  // origin at 240, 374. This takes that back.
  ctx.translate(-240, -374);
  puffy(ctx, box(138, 342, 204, 36, 8), '#f0607f', 9);
  fill(ctx, box(224, 342, 32, 36), '#ffe2a0');
  const loops = together(
    shape('M240 344C196 350 166 330 178 308C192 290 226 312 240 344Z'),
    shape('M240 344C284 350 314 330 302 308C288 290 254 312 240 344Z'),
  );
  puffy(ctx, loops, '#ffe2a0', 7);
  puffy(ctx, disc(240, 340, 14, 12), '#ffd470', 5);
  tinted(ctx, roomLight(light));
}

/** Nobody has claimed the present. Whoever is in it looks whether somebody comes. */
function drawGuest(ctx: Ctx, time: number, luck: number, drawLid: () => void): void {
  // A knock from inside, a careful look; and down it goes when there is somebody.
  const knock = Math.max(0, Math.sin(time * 24)) * during(time, 0, 0.7, 0.1);
  // The last number is the ramp: the lid rises slowly over 0.7, but from time 3 on the ramp is
  // 0.14, so it drops shut at the end.
  const open = during(time, 0.9, 4.4, time < 3 ? 0.7 : 0.14);
  if (open) {
    fill(ctx, box(-88, -6 - open * 30, 176, open * 30 + 6, 6), '#3a1430');
    // The eyes go left until 1.9, right until 2.8, then straight ahead.
    const look = time < 1.9 ? -1 : time < 2.8 ? 1 : 0;
    const blinks = (time > 1.8 && time < 1.95) || (time > 3.3 && time < 3.45);
    ctx.save();
    // The clip ends at -4, just above the box, so the eyes rise from behind its edge as the lid
    // opens.
    ctx.clip(box(-88, -40, 176, 36));
    // Sometimes there are two of them.
    const pairs = luck < 0.3 ? [-42, 42] : [(luck - 0.65) * 90];
    // Every pair becomes two eyes, 15 to either side of its middle. A luck of 0.2 gives pairs at
    // -42 and 42; a luck of 0.75 gives a single one at (0.75 - 0.65) * 90 = 9.
    for (const middle of pairs.flatMap((pair) => [pair - 15, pair + 15])) {
      const y = -20 + (1 - open) * 24;
      if (blinks) line(ctx, new Path2D(`M${middle - 10} ${y}h20`), '#ffe9b8', 3);
      else {
        fill(ctx, disc(middle, y, 11.5), '#fffbe8');
        fill(ctx, disc(middle + look * 5, y + (look ? 0 : -1), 5.6), '#2b1220');
        fill(ctx, disc(middle + look * 5 + 2, y - 3, 1.9), '#ffffff');
      }
    }
    ctx.restore();
  }
  // Two minus signs meet in the last term, so the swell presses the lid down a little just as it
  // shuts. Luck also decides to which side it tilts.
  at(ctx, 0, -knock * 5 - open * 32 - swell(time, 4.4, 4.7) * -3, drawLid, (luck < 0.5 ? -1 : 1) * open * 0.05);
}

/** The middle of the foil, smoother the further in. */
const FULL = [
  [16, 'rgba(228,150,22,.4)'],
  [13.5, 'rgba(240,170,36,.6)'],
  [10.5, '#f8bb3c'],
] as const;

export const balloon: Line = {
  places,
  floats: true,
  size: 1.2,
  draw(ctx, path) {
    // The seam stands out all around, crimped.
    line(ctx, path, '#b87410', 26);
    dashes(ctx, path, '#ffdf86', 26, [2.4, 3]);
    rod(ctx, path, '#f0a71e', 21.5, { shine: 0.35, shadow: 0.6 });
    // Creases run in from it, and are gone where the foil is full.
    dashes(ctx, path, 'rgba(112,54,0,.55)', 21, [1.4, 8]);
    dashes(ctx, path, 'rgba(255,250,214,.85)', 21, [1.4, 8], 'butt', -1.5);
    // Widest and faintest first, the narrow opaque one last; in the other order the middle would
    // be veiled.
    for (const [width, colour] of FULL) at(ctx, -0.6, -0.8, () => line(ctx, path, colour, width));
    // It mirrors the room: its floor below, a window above.
    at(ctx, 2.2, 3, () => line(ctx, path, 'rgba(126,62,4,.55)', 3));
    at(ctx, 3.9, 5, () => line(ctx, path, 'rgba(255,226,140,.95)', 1.5));
    at(ctx, -2.6, -3.6, () => dashes(ctx, path, '#fffdf0', 3.2, [24, 9, 5, 11], 'round'));
  },
  stir: (scene, index) => ({ y: floating(scene, index), turn: swing(scene.now, 4, index * 0.31) * 0.05 }),
  exchange({ stage: { ctx }, beat }, { index, drawOld, drawFresh }) {
    if (beat < 0.7) {
      // It pulls at its ribbon until that lets go.
      const away = Math.max(0, beat) / 0.7;
      // Before the full minute the swaying grows from nothing at beat -2. At beat 0 both formulas
      // give 0, so the change from one to the other doesn't jerk.
      const tug = beat < 0 ? Math.sin(beat * 19) * (beat + 2) * 0.05 : away * 0.5;
      ctx.save();
      // The fourth power holds the fading back: halfway, 1 - 0.5 ** 4 still leaves about 0.94.
      ctx.globalAlpha = 1 - away ** 4;
      // Far away there is room for it, above the picture's edge there is none.
      at(ctx, away * 20, away ** 1.5 * -100 - Math.max(0, beat + 2) * 3, drawOld, tug, 1 - away * 0.86);
      ctx.restore();
    }
    // risen starts at this same beat. Until 0.7 both balloons are drawn, the new one over the old.
    if (beat <= 0.12) return;
    const [x, y] = fromBox(index, beat);
    // It leaves the box at a fifth of its size, and the swell puffs it up slightly past full size
    // before it settles.
    const size = 0.2 + 0.8 * risen(beat) + swell(beat, 0.9, 1.7) * 0.1;
    at(ctx, x, y, () => drawFresh(), Math.sin(beat * 7) * 0.12 * (1 - between(beat, 1, 3)), size);
  },
  behind(scene) {
    const { stage, now, beat, light } = scene;
    const { ctx } = stage;
    for (const [index, [x, y]] of places.entries()) {
      const changes = beat > 0 && changeOf(now, index);
      // Up to beat 0 a changing balloon still holds its ribbon. Then the ribbon is gone until 0.3
      // and comes back attached to the new balloon.
      if (changes && beat < 0.3) continue;
      const [dx, dy] = changes ? fromBox(index, beat) : [0, 0];
      const from = [x + dx, y + dy + 62 * (changes ? risen(beat) : 1) + floating(scene, index)] as const;
      // The bend is kept from sinking below the knot at 344: a ribbon starting at 300 would
      // otherwise bend at 370.
      const bend = Math.min(KNOT[1], from[1] + 70);
      line(
        ctx,
        new Path2D(
          `M${from.map((part) => part.toFixed(0)).join(' ')}C${from[0].toFixed(0)} ${bend.toFixed(0)} 240 290 240 344`,
        ),
        '#b9869a',
        2.4,
      );
      if (light.dark < 0.2) continue;
      // Small lamps on the ribbons, for parties that go on.
      for (let lamp = 1; lamp < 5; lamp += 1) {
        // The four lamps lie at about 0.19, 0.37, 0.56 and 0.74 of the curve, clear of balloon and
        // knot. The two sums below are the cubic curve of the ribbon's path, so its control points
        // 240, 290 and 240, 344 must match there and here.
        const t = lamp / 5.4;
        const s = 1 - t;
        const lampX = s ** 3 * from[0] + 3 * s * s * t * from[0] + 3 * s * t * t * 240 + t ** 3 * 240;
        const lampY = s ** 3 * from[1] + 3 * s * s * t * bend + 3 * s * t * t * 290 + t ** 3 * 344;
        ctx.globalAlpha = light.dark * (0.75 + swing(now, 2, lamp * 0.37 + index * 0.21) * 0.25);
        at(ctx, lampX, lampY, () =>
          stage.part('lamp', '', 16, (still) => {
            glow(still, 0, 0, 16, '#ffbe50', 0.9);
            fill(still, disc(0, 0, 4.4), '#ffb52e');
            fill(still, disc(0, 0, 2.4), '#fff6d0');
          }),
        );
        ctx.globalAlpha = 1;
      }
    }
  },
  live({ stage, beat, light, now }) {
    const opens = now.digits.some((_, index) => changeOf(now, index));
    // The lid trembles towards the full minute and is calm again by beat 0.1, when the hop has
    // taken over. Both stay 0 when no digit changes.
    const peep = opens
      ? between(beat, -1.6, -0.6) * (1 - between(beat, -0.1, 0.1)) * (1 + Math.sin(beat * 22) * 0.5)
      : 0;
    const hop = opens ? swell(beat, 0, 0.95) : 0;
    const lid = (into: Ctx) => stage.part('lid', light.tint, 110, (ctx) => drawLid(ctx, light), into);
    const chest = (into: Ctx) => stage.part('box', light.tint, 110, (ctx) => drawBox(ctx, light), into);
    at(stage.ctx, 240, 374, () => {
      const guest = occasionOf(now, 109, 5);
      if (guest) {
        chest(stage.ctx);
        drawGuest(stage.ctx, guest.since, guest.luck, () => lid(stage.ctx));
        return;
      }
      // A closed present is one picture. As soon as the lid moves, box and lid are placed
      // separately, the box first.
      if (!peep && !hop) {
        stage.part('present', light.tint, 110, (still) => {
          chest(still);
          lid(still);
        });
        return;
      }
      chest(stage.ctx);
      at(stage.ctx, 0, peep * -5 - hop * 34, () => lid(stage.ctx), hop * -0.16 + peep * 0.02);
    });
  },
};
