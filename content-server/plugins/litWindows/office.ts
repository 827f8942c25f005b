/*
 * Paints an office block with sixteen by five windows above an open hall, where a clerk and a
 * cleaner act out each change of the time. The exported building offers its painters by layer: sky
 * behind, the house by day, the same house with its lamps on, and the moving figures in front.
 * Hall and curtains belong to both house layers, so their outlines come from shared functions and
 * just the wall colours differ. The figures time themselves by the scene's beat, with the change
 * near zero, and react to it only while there are switches.
 */
import { between, swell } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { downward, fill, line, outward, paper, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import type { Building, Ctx, Scene } from './building';
import { type Care, careAt, fern, wateringCan } from './fern';

/**
 * Callers give the middle of a window, but box starts at a corner, hence the halves taken off.
 */
const pane: Building['pane'] = (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 2);

/** Sixteen windows in a row: three for each numeral, one between two of them, two between hours and minutes. */
const [LEFT, TOP, STEP_X, STEP_Y] = [45, 104, 24.4, 29];

/** The hall below them, its floor, and the switch for all lamps of the house. */
const [CEILING, FLOOR] = [262, 424];
const SWITCH = [352, 322] as const;

/** Lights in the bushes. */
const bulbs = [
  [-8, -9],
  [4, -12],
  [11, -2],
  [-2, -1],
  [-12, 4],
  [6, 9],
] as const;

/** Sun from six to eighteen, then the moon; both rise and set behind the roof. */
function skyLight(ctx: Ctx, { now }: Scene): void {
  // Twelve hours make one crossing, shifted by half so that it starts at six: 21,600 gives 0, noon
  // 0.5, and 64,800 is back at 0 for the moon.
  const way = (now.time / 43_200 + 0.5) % 1;
  const isNight = now.hour < 6 || now.hour >= 18;
  const [x, y] = [96 + way * 280, 112 - Math.sin(way * Math.PI) * 70];
  // This is 1 at either end of the way and 0 at its top. Cubed below, it keeps the red for the
  // horizon: at nine o'clock it's 0.5, which leaves an eighth of the red.
  const low = Math.abs(way - 0.5) * 2;
  const light = isNight ? ['#ffffff', '#d9e2f7'] : ['#fff3b8', mix('#ffcf4a', '#ff7d4a', low ** 3)];
  fill(ctx, disc(x, y, 38), outward(ctx, x, y, 38, ...light));
  if (!isNight) return;
  const marks = together(disc(x - 12, y - 10, 8), disc(x + 13, y + 6, 10), disc(x - 7, y + 17, 5));
  fill(ctx, marks, 'rgba(130,145,185,.4)');
}

/** An office hall, but whoever looks in from the dark street sees a stage. */
function hall(ctx: Ctx, wall: readonly [string, string]): void {
  // The wall is opaque, so a second call covers the first hall completely, along with the curtains
  // in front of it. Therefore curtains has to follow each call.
  fill(ctx, box(36, CEILING, 384, 176), downward(ctx, CEILING, FLOOR, ...wall));
  fill(ctx, box(36, FLOOR - 8, 384, 22), '#a5673a');
  fill(ctx, box(36, FLOOR - 8, 384, 4), '#c98a55');
  // A window with the night or the day in it, and the switch.
  fill(ctx, box(SWITCH[0] - 15, SWITCH[1] - 24, 30, 48, 5), '#f7f3e6');
  fill(ctx, box(SWITCH[0] - 4, SWITCH[1] - 17, 8, 34, 4), '#2b4a55');
  for (const x of [170, 290]) {
    line(ctx, shape(`M${x} ${CEILING}V290`), '#2b4a55', 3);
    fill(ctx, shape(`M${x - 20} 304C${x - 18} 284 ${x + 18} 284 ${x + 20} 304Z`), '#2b4a55');
    fill(ctx, disc(x, 304, 9, 5), '#fff6cf');
  }
}

function curtains(ctx: Ctx): void {
  // One curtain is drawn around the middle of the front, x = 228, and the negative width mirrors
  // it for the other side.
  for (const side of [1, -1]) {
    at(
      ctx,
      228,
      0,
      () => {
        paper(ctx, shape('M-194 258H-132C-134 326 -154 362 -176 378L-170 438H-194Z'), '#cf3f3a', 5);
        line(
          ctx,
          shape('M-180 264V370M-164 264C-164 320 -170 346 -180 370M-148 264C-150 320 -166 350 -180 372'),
          '#98262c',
          3,
        );
        fill(ctx, box(-196, 370, 26, 8, 4), '#ffcf4a');
      },
      0,
      side,
      1,
    );
  }
  // Eight folds of 48 span the 384 of the hall exactly; a different count or width would leave a
  // gap or stick out.
  for (let fold = 0; fold < 8; fold += 1)
    paper(
      ctx,
      shape(
        `M${36 + fold * 48} 254H${84 + fold * 48}C${84 + fold * 48} 286 ${36 + fold * 48} 286 ${36 + fold * 48} 254Z`,
      ),
      fold % 2 ? '#d94a42' : '#cf3f3a',
      3,
    );
}

/** By day he types; in the evening he sleeps where he sits. */
function clerk(ctx: Ctx, { stage, now, beat, light, hour, switches }: Scene): void {
  const isAwake = light.dark < 0.5;
  // The change startles him. At its height the lift below adds up to 17, from about 366 to 349,
  // close to where he sits awake, and his tilt goes to 0.
  const start = switches.length > 0 ? swell(beat, -0.1, 1.6) : 0;
  const y = isAwake ? 350 + Math.max(0, swing(now, 0.5)) * 1.5 : 366 + swing(now, 4) * 1.2 - start * 14;
  at(
    ctx,
    112,
    y - start * 3,
    () =>
      stage.part('clerk', hour, 46, (pen) => {
        puffy(pen, shape('M-25 44C-25 20 -14 14 0 14C14 14 25 20 25 44Z'), '#3fa58f', 5, 0.15);
        puffy(pen, disc(0, 0, 17, 18), '#eebb92', 5, 0.15);
        fill(pen, shape('M-18 -1C-22 -28 22 -28 18 -1C12 -12 -8 -12 -18 -1Z'), '#4a2c25');
        if (isAwake) fill(pen, together(disc(-6, 2, 2.4, 3), disc(6, 2, 2.4, 3)), '#33201c');
        else line(pen, shape('M-10 3Q-6 6 -3 3M3 3Q6 6 10 3'), '#33201c', 2);
      }),
    isAwake ? 0 : 0.5 * (1 - start),
  );
  // The desk comes after the clerk, because its top has to hide the lower end of his body.
  stage.still('desk', hour, (pen) => {
    puffy(pen, box(66, 382, 104, 10, 4), '#7a4a2c', 4);
    fill(pen, together(box(74, 392, 8, 28), box(154, 392, 8, 28)), '#5b3520');
    if (!isAwake) puffy(pen, box(82, 370, 62, 14, 7), '#3fa58f', 4, 0.15);
    else puffy(pen, box(92, 358, 42, 26, 4), '#dfe8ea', 4, 0.2);
  });
  if (isAwake || start > 0) return;
  // Two letters half a cycle apart, so one is rising while the other fades. The sine makes each
  // invisible at both ends, which hides the jump back to the start.
  for (const phase of [0, 0.5]) {
    const up = cycle(now, 4, phase);
    const size = 5 + up * 6;
    const dream = new Path2D(`M0 0H${size}L0 ${size}H${size}`);
    at(ctx, 134 + up * 20, 350 - up * 44, () => line(ctx, dream, clear('#2b4a55', Math.sin(up * Math.PI)), 3));
  }
}

/** She dances with her mop, but knows first when it's time for the big switch. */
function cleaner(ctx: Ctx, scene: Scene, care: Care | null): void {
  const { stage, now, beat, hour, switches } = scene;
  const isOn = switches.length > 0;
  // She has arrived at -0.9, well before the pull begins, and leaves at 1.5, just after the handle
  // is up again at 1.4. Keep this order, or the cord moves without her hand.
  const there = isOn ? between(beat, -1.9, -0.9) - between(beat, 1.5, 2.8) : 0;
  const pull = isOn ? between(beat, -0.1, 0.06) - between(beat, 1, 1.4) : 0;
  const near = care?.near ?? 0;
  // What is left for dancing once the walks to the switch and to the fern have taken their share.
  // At 0 the sway, the hops and the tilt all stop.
  const dance = 1 - there - near;
  const x = 226 + swing(now, 4) * 26 * dance + (there + near * 0.9) * 84;
  // The second part is for walking: it counts only between two places, and is gone when she stands
  // at either.
  const step = Math.abs(swing(now, 2)) * 5 * dance + swell(there + near, 0, 1) * Math.abs(swing(now, 0.5)) * 4;
  // At rest the handle is at 309, fully pulled at 335. The cord and her hand both use this point,
  // so they can't drift apart.
  const handle = [SWITCH[0], SWITCH[1] - 13 + pull * 26] as const;
  line(ctx, new Path2D(`M${SWITCH[0]} ${SWITCH[1]}L${handle.join(' ')}`), '#e5533d', 7);
  fill(ctx, disc(...handle, 7), '#ffcf4a');
  at(
    ctx,
    x,
    366 - step,
    () => {
      const lean = swing(now, 2, 0.25) * 9 * dance;
      line(ctx, new Path2D(`M${-34 - lean} -44L${-30 + lean} 50`), '#e9c27a', 5);
      line(ctx, new Path2D(`M${-42 + lean} 52H${-18 + lean}`), '#ffffff', 11);
      stage.part('cleaner', hour, 66, (pen) => {
        line(pen, shape('M-9 34V50M9 34V50'), '#7a3d2a', 8);
        fill(pen, together(disc(-11, 53, 9, 5), disc(11, 53, 9, 5)), '#33424e');
        puffy(pen, shape('M-14 -18C-20 8 -27 28 -27 42H27C27 28 20 8 14 -18Z'), '#2f6fcf', 7);
        fill(pen, box(-12, -4, 24, 38, 7), '#ffffff');
        puffy(pen, disc(0, -32, 18, 17), '#f0b98c', 5, 0.15);
        fill(pen, together(disc(-6, -30, 2.3, 3), disc(6, -30, 2.3, 3)), '#33201c');
        line(pen, shape('M-5 -23Q0 -19 5 -23'), '#a3473a', 2.4);
        puffy(pen, shape('M-20 -34C-21 -62 21 -62 20 -34C8 -43 -8 -43 -20 -34Z'), '#e2453f', 5, 0.15);
        fill(pen, together(disc(-5, -58, 6, 4, 0.5), disc(5, -58, 6, 4, -0.5)), '#e2453f');
      });
      line(ctx, new Path2D(`M-13 -10L${-33 - lean * 0.3} ${-6 - lean * 0.4}`), '#2f6fcf', 8);
      // The other hand holds the mop as well, until it's needed.
      const [reachX, reachY] = [handle[0] - x, handle[1] - 366 + step];
      // The handle is converted into her own frame, so at the switch her hand lands right on it:
      // standing at x = 310 she reaches 42 across and 57 up. This works because her tilt is 0 by
      // then.
      const hand = [18 + (reachX - 18) * there + near * 10, 8 + (reachY - 8) * there - near * 14] as const;
      if (care && near > 0) at(ctx, hand[0] + 4, hand[1], () => wateringCan(ctx, scene, care));
      line(ctx, new Path2D(`M13 -10L${hand.join(' ')}`), '#2f6fcf', 8);
    },
    swing(now, 2) * 0.07 * dance,
  );
}

export const office: Building = {
  numerals: [0, 4, 9, 13].map((column) => [LEFT + column * STEP_X, TOP] as const),
  step: [STEP_X, STEP_Y],
  size: [23, 27.5],
  pane,
  lamp: '#ffefb0',
  dark: '#124550',
  // One switch for all: new minutes beside half an hour would tell a wrong time.
  visit: () => 0.34,
  behind: skyLight,
  back(ctx) {
    paper(ctx, disc(240, 448, 226, 18), '#7f93a0', 5);
    // The side and the roof give the house its depth.
    paper(ctx, polygon([430, 74], [462, 56], [462, 432], [430, 446]), '#0d3a44', 6);
    // The side windows keep the 29 between rows of the front, and their slanted edges follow the
    // depth of the house.
    for (let y = 104; y < 420; y += 29)
      fill(ctx, polygon([437, y - 10], [456, y - 20], [456, y + 3], [437, y + 13]), '#14505b');
    paper(ctx, polygon([24, 76], [54, 56], [462, 56], [432, 76]), '#4fb0ae', 4);
    puffy(ctx, box(78, 24, 48, 40, 6), '#d98a4a', 6);
    fill(ctx, polygon([74, 28], [102, 10], [130, 28]), '#a85c34');
    line(ctx, shape('M400 64V16M388 28H412'), '#33505a', 4);
    puffy(ctx, box(300, 46, 54, 20, 4), '#c9d8d6', 4);
    // The front wall comes after side, roof and chimney, as it covers their inner edges.
    paper(ctx, box(24, 74, 408, 374, 4), '#2a8288', 8);
    fill(ctx, box(32, 86, 392, 152, 3), '#0f3d48');
    // Unlit panes are a little smaller than the size given above, so a lit one of that size covers
    // its dark one fully.
    for (let column = 0; column < 16; column += 1)
      for (let row = 0; row < 5; row += 1)
        fill(ctx, pane(LEFT + column * STEP_X, TOP + row * STEP_Y, 22, 26.5), '#124550');
    hall(ctx, ['#f6e3bd', '#f3c98d']);
    curtains(ctx);
    fill(ctx, box(24, 438, 408, 10), '#4fb0ae');
    for (const x of [20, 460]) puffy(ctx, disc(x, 434, 19, 20), '#4fae6a', 6);
  },
  lamps(ctx, dark) {
    // With its lamps on, the hall doesn't care about the hour.
    ctx.globalAlpha = 1;
    // At full opacity, or the daytime hall would shine through. With dark at 0 the colours are
    // those of the daytime hall.
    hall(ctx, [mix('#f6e3bd', '#ffd98c', dark), mix('#f3c98d', '#ffb25c', dark)]);
    ctx.globalAlpha = dark;
    for (const x of [170, 290]) {
      fill(ctx, polygon([x - 14, 304], [x + 14, 304], [x + 62, 418], [x - 62, 418]), 'rgba(255,248,205,.34)');
      glow(ctx, x, 304, 34, '#fffbe0', 0.9);
    }
    ctx.globalAlpha = 1;
    // Painted again over the new hall and the beams, at full opacity; then the opacity returns to
    // dark for the lights outside.
    curtains(ctx);
    ctx.globalAlpha = dark;
    for (const x of [20, 460]) {
      for (const [index, [across, up]] of bulbs.entries()) {
        glow(ctx, x + across, 434 + up, 9, bulbOf(index), 0.7);
        fill(ctx, disc(x + across, 434 + up, 2.6), bulbOf(index));
      }
    }
    glow(ctx, 400, 16, 15, '#ff4d4d', 0.8);
    fill(ctx, disc(400, 16, 4), '#ff6a5c');
  },
  front(ctx, scene) {
    // Worked out once and handed to both, so that fern and cleaner agree on the same visit.
    const care = careAt(scene.now);
    clerk(ctx, scene);
    fern(ctx, scene, care);
    cleaner(ctx, scene, care);
  },
};
