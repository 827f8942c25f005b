/*
 * Paints a porcelain plate with a crab whose two claws are the hands. Legs, claws and shell are
 * stacked in one pose, and the eyes, the walker and the bubbles follow on top of it. The whole
 * crab drifts sideways with middle, while scuttle shifts legs, shell and eyes but leaves the claws
 * on their pivot. The place of the straying seal is shared with the eyes, which can look at it.
 */
import { brush, wash } from '../kit/brush';
import { clear } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, minuteAngle, type Painting, pose, stirAt } from './painting';
import { drawWalker, isNoticed, SEAL, strays } from './strayingSeal';

/**
 * The painted inner disc. The rim outside it belongs to the mount, and lies extends the light over
 * that rim up to 224.
 */
const plate = disc(240, 240, 178);
const BLUE = '#1f3f8f';
const GLAZE = '#ffffff';
const IRON = '#c8402c';

function legs(ctx: Ctx): void {
  // One set of four legs, drawn twice; a horizontal scale of -1 mirrors the left side.
  for (const side of [-1, 1])
    at(
      ctx,
      0,
      0,
      () => {
        for (const [index, y] of [-20, -4, 12, 26].entries())
          brush(
            ctx,
            [
              [36, y],
              [74 + index * 2, y - 24 + index * 10],
              [98 - index * 7, y + 20 + index * 9],
            ],
            { width: 10, colour: '#a9bce6', dry: 0.4, seed: index + 5 },
          );
      },
      0,
      side,
      1,
    );
}

function shell(ctx: Ctx): void {
  const back = shape('M-50 2C-50 -26 -24 -36 0 -36C24 -36 50 -26 50 2C50 26 24 36 0 36C-24 36 -50 26 -50 2Z');
  // White beneath, so that a rim of glaze separates the shell from legs and claws. The blue
  // outline comes after the wash and covers its soft edge.
  line(ctx, back, GLAZE, 8);
  fill(ctx, back, '#3560bb');
  wash(ctx, disc(-12, -12, 26, 12), '#a9c0ee', 0.85, 6);
  line(ctx, back, BLUE, 4);
  for (const [x, y] of [
    [-22, 14],
    [0, 21],
    [22, 14],
  ] as const)
    line(ctx, shape(`M${x - 7} ${y}q7 6 14 0`), BLUE, 3.4);
}

/** It points up, its pincers reach to `long`. */
function claw(ctx: Ctx, long: number, size: number, colour: string, open: number): void {
  // Leaves room for palm and fingers, so that the fingertips end near long whatever the size: for
  // 146 and 0.86 the wrist is at -103.
  const wrist = -long + 50 * size;
  const arm = shape(`M0 0Q${8 * size} ${wrist / 2} 0 ${wrist}`);
  const palm = disc(0, wrist - 3 * size, 15 * size, 14 * size);
  const finger = shape('M-1 2C-17 -4 -22 -26 -3 -47C-7 -32 -3 -22 3 -12Z');
  const fingers = (paint: () => void) => {
    // The finger is mirrored for the other side, and the two turn away from each other by open
    // radians.
    for (const side of [-1, 1]) at(ctx, side * 3 * size, wrist - 6 * size, paint, side * -open, -side * -size, size);
  };
  // All the white goes down before any colour. Done piece by piece, the rim of the palm would cut
  // across the arm.
  line(ctx, arm, GLAZE, 11 * size + 8);
  line(ctx, palm, GLAZE, 8);
  // The fingers are scaled by size, stroke included; dividing by it brings the rim back to 8.
  fingers(() => line(ctx, finger, GLAZE, 8 / size));
  line(ctx, arm, colour, 11 * size);
  fill(ctx, palm, colour);
  fingers(() => fill(ctx, finger, colour));
  fill(ctx, disc(-5 * size, wrist - 6 * size, 3 * size, 5 * size, 0.5), 'rgba(255,255,255,.5)');
}

export const crab: Painting = {
  sheet: plate,
  tint: ['#ffffff', '#e6ecf2'],
  ink: BLUE,
  dial: { x: 240, y: 240, radius: 158 },
  seal: SEAL,
  sealStrays: strays,
  moon: [133, 133, 17],
  lies: disc(240, 240, 224),
  mount(ctx) {
    puffy(ctx, disc(240, 240, 224), '#f5f8fb', 14, 0.36);
    line(ctx, disc(240, 240, 216), '#2b55b0', 5);
    // Twenty-four petals at 15 degrees each, in two alternating blues. The count must stay even,
    // or two equal ones would meet at the top.
    for (let leaf = 0; leaf < 24; leaf += 1)
      at(
        ctx,
        240,
        240,
        () =>
          fill(
            ctx,
            shape('M0 -209C10 -203 10 -193 0 -187C-10 -193 -10 -203 0 -209Z'),
            leaf % 2 ? '#2b55b0' : '#7f9fdc',
          ),
        (leaf * Math.PI) / 12,
      );
    line(ctx, disc(240, 240, 181), '#2b55b0', 3);
  },
  paint: (ctx) => wash(ctx, disc(240, 300, 110, 24), '#5f86d0', 0.3, 12),
  live(stage, now) {
    const { ctx } = stage;
    const stir = stirAt(now);
    const minute = minuteAngle(now, 0.16);
    const scuttle = stir * swing(now, 0.5) * 5;
    // It can't stand still, and sideways is the only way it knows.
    const middle = 240 + swing(now, 4) * 5;
    // Open before the full minute, shut on it.
    const open = now.turn < 1 ? 0.5 * Math.max(0, 1 - now.turn * 2.4) : 0.06 + now.notice * 0.44;
    // The claws turn around this centre, so they show the time correctly wherever the crab has
    // drifted.
    at(ctx, middle, 240, () =>
      pose(stage, now, 150, (into) => {
        at(into, scuttle, 0, () => stage.part('legs', '', 116, legs, into), stir * swing(now, 0.25) * 0.04);
        // Open falls from 0.5 to 0 by a turn of about 0.42 and stays shut until the turn is
        // complete. The hour claw below adds 0.12, so it keeps a gap even then. Both are painted
        // directly because their shape changes with open.
        at(into, 0, 0, () => claw(into, 146, 0.86, BLUE, open), minute);
        at(into, 0, 0, () => claw(into, 114, 1.28, IRON, 0.12 + open), now.hourHand);
        // Goes over the claws to cover the place where the arms meet.
        at(into, scuttle, 0, () => stage.part('shell', '', 60, shell, into));
      }),
    );
    // It keeps an eye on the minute; now and then it looks at you.
    const sees = isNoticed(now);
    // The arguments are sideways distance and height above the target, which gives the same kind
    // of angle as a hand: 0 is up, growing clockwise.
    const looks = sees ? Math.atan2(SEAL[0] + strays(now) - middle, 226 - SEAL[1]) : minute;
    // A distance of 0 centres the pupils, so that the gaze meets the viewer for the last 0.3 of
    // the cycle, unless the seal or a stir has its attention.
    const away = sees || stir > 0 || cycle(now, 4) < 0.7 ? 3.4 : 0;
    const shut = cycle(now, 4, 0.12) < 0.04;
    for (const side of [-1, 1]) {
      const x = middle + scuttle + side * 15;
      fill(ctx, disc(x, 226, 10), BLUE);
      // A closed eye is the blue disc alone, without white or pupil.
      if (shut) continue;
      fill(ctx, disc(x, 226, 7.6), GLAZE);
      fill(ctx, disc(x + Math.sin(looks) * away, 226 - Math.cos(looks) * away, 4), '#14234d');
    }
    drawWalker(stage, now);
    // Bubbles of talk that nobody reads.
    for (const phase of [0, 0.5]) {
      // A bubble climbs from 200 to 156, grows from 2 to 6 and is gone by the top, which hides its
      // return to the start.
      const rise = cycle(now, 4, phase);
      line(ctx, disc(middle + swing(now, 2, phase) * 4, 200 - rise * 44, 2 + rise * 4), clear('#5f80c8', 1 - rise), 2);
    }
  },
};
