/*
 * Draws a ten-second loop of a skyline whose houses are the digits 1, 0, 0 and 9, with two street
 * lamps as the colon. One loose block turns the 9 into an 8: a saucer pulls it out at 4 and drops
 * it back at 8.55. visitAt works out the saucer's state for a second, which drawBeam and
 * drawSaucer paint, while drawLoot moves the block on its own matching times. The painting order
 * decides what hides what, and the water comes last because it mirrors the finished picture.
 */
import { chance } from '../../../content-server/plugins/kit/chance';
import { clear, darker, lighter } from '../../../content-server/plugins/kit/colour';
import { downward, fill, line, outward } from '../../../content-server/plugins/kit/materials';
import { at, box, disc, polygon, shape, together } from '../../../content-server/plugins/kit/shapes';
import { U } from '../../../onboarding/js/core';
import { EDGE, inSquare, still, WHOLE } from './craft/still';
import type { StoryClock } from './StoryClock';

type Ctx = CanvasRenderingContext2D;
type Block = readonly [x: number, y: number, width: number, height: number];

const { seg, lerp, E } = U;
const LENGTH = 10;
const GROUND = 410;
/** How far the houses reach back, to the right and up. */
const [DEEP, RISE] = [9, 7];

const ZERO: readonly Block[] = [
  [0, 0, 92, 36],
  [0, 36, 30, 178],
  [62, 36, 30, 178],
  [0, 214, 92, 36],
];
/**
 * The left wall is open from 142, the foot of the middle bar, to 214, the top of the base. FLAT
 * fills exactly this gap, so a change to one needs the other.
 */
const NINE: readonly Block[] = [
  [0, 0, 92, 36],
  [0, 36, 30, 70],
  [62, 36, 30, 178],
  [0, 106, 62, 36],
  [0, 214, 92, 36],
];
/** What an eight has and a nine hasn't. */
const FLAT: Block = [0, 142, 30, 72];
const ONE: readonly Block[] = [
  [20, 0, 34, 250],
  [0, 24, 20, 34],
];

interface House {
  readonly x: number;
  readonly colour: string;
  readonly blocks: readonly Block[];
}

/**
 * Together with FLAT the row reads 10:08, without it 10:09. The nine has to stay at index 3, where
 * LAST looks for it.
 */
const HOUSES: readonly House[] = [
  { x: 13, colour: '#ff5c38', blocks: ONE },
  { x: 91, colour: '#ffd24d', blocks: ZERO },
  { x: 236, colour: '#fff1de', blocks: ZERO },
  { x: 352, colour: '#63dcd6', blocks: NINE },
];
const LAST = HOUSES[3] as House;
const TOP = GROUND - 250;
/**
 * The middle of the flat in its house, here (367, 338). Beam, loot and dust are all placed by it.
 */
const FLAT_AT = [LAST.x + FLAT[0] + FLAT[2] / 2, TOP + FLAT[1] + FLAT[3] / 2] as const;
const LAMP = 214;

/**
 * Front, roof and right side of one block as a single six-cornered outline, in picture coordinates
 * rather than the house's own.
 */
function hull(left: number, [fromLeft, fromTop, width, height]: Block): Path2D {
  const [x, y] = [left + fromLeft, TOP + fromTop];
  return polygon(
    [x, y],
    [x + DEEP, y - RISE],
    [x + width + DEEP, y - RISE],
    [x + width + DEEP, y + height - RISE],
    [x + width, y + height],
    [x, y + height],
  );
}

/** All that this clock can ever cover: its outline stands still while everything in it moves. */
const outline = (): Path2D =>
  together(
    disc(240, 218, 222, 208),
    box(46, 250, 394, 164),
    shape('M8 412C8 408 11 407 16 407H464C469 407 472 408 472 412C470 450 420 474 240 474C60 474 10 450 8 412Z'),
    ...HOUSES.flatMap(({ x, blocks }) => blocks.map((block) => hull(x, block))),
  );

function drawSky(ctx: Ctx): void {
  fill(ctx, box(0, 0, EDGE, EDGE), downward(ctx, 10, 410, '#0d1450', '#26219a', '#7a2fae', '#ee5c8a', '#ffa45e'));
  fill(ctx, disc(136, 104, 40), outward(ctx, 126, 92, 52, '#fffdf0', '#ffeec0', '#ffd79a'));
  fill(ctx, disc(136, 104, 74), outward(ctx, 136, 104, 74, 'rgba(255,236,190,.4)', 'rgba(255,236,190,0)'));
  const next = chance(8);
  for (const [tone, height] of [
    ['#8a2f9c', 150],
    ['#3a1d86', 118],
  ] as const) {
    // The step is the random width, and the extra 1 in the box overlaps the next house so that no
    // sky shows between them.
    for (let x = 20; x < 460; ) {
      const width = 16 + next() * 22;
      const top = GROUND - height * (0.45 + next() * 0.55);
      fill(ctx, box(x, top, width + 1, GROUND - top + 4), tone);
      if (next() > 0.6) fill(ctx, box(x + width / 2 - 1.5, top - 14, 3, 16), tone);
      for (let y = top + 8; y < GROUND - 10; y += 10)
        for (let column = x + 5; column < x + width - 5; column += 7)
          if (next() > 0.8) fill(ctx, box(column, y, 3, 4), 'rgba(255,214,150,.55)');
      x += width;
    }
  }
}

/** Roofs first, then sides, then fronts: so each block hides only what lies behind it. */
function drawBlocks(ctx: Ctx, blocks: readonly Block[], colour: string, hasRoof = true): void {
  // A roof rises 7 above its block. For the flat in its gap that would paint over the bar above
  // it, so drawLoot turns the roof off while the flat is at home.
  if (hasRoof)
    for (const [x, y, width] of blocks)
      fill(
        ctx,
        polygon([x, y], [x + DEEP, y - RISE], [x + width + DEEP, y - RISE], [x + width, y]),
        lighter(colour, 0.55),
      );
  // A side reaches 9 beyond its block. In the nine, the middle bar's side falls on the right wall
  // and is hidden once that wall's front is painted.
  for (const [x, y, width, height] of blocks) {
    const right = x + width;
    fill(
      ctx,
      polygon([right, y], [right + DEEP, y - RISE], [right + DEEP, y + height - RISE], [right, y + height]),
      downward(ctx, 0, 250, darker(colour, 0.45), darker(colour, 0.62)),
    );
  }
  // The shading runs over the full 250 of a house, not over one block, so neighbouring blocks meet
  // without a step in tone.
  for (const [x, y, width, height] of blocks)
    fill(ctx, box(x, y, width, height), downward(ctx, 0, 250, lighter(colour, 0.12), colour, darker(colour, 0.1)));
}

/** Two windows across each wall; some flats never sleep. */
function eachWindow(blocks: readonly Block[], use: (x: number, y: number) => void): void {
  for (const [left, top, width, height] of blocks) {
    // A wall 30 wide gets 2 columns and one 92 wide gets 6. Rows are rounded down, so the flat, 72
    // high, has 4, and a block lower than 17 would have none.
    const columns = Math.max(1, Math.round(width / 15.4));
    const rows = Math.floor(height / 17);
    for (let row = 0; row < rows; row += 1)
      for (let column = 0; column < columns; column += 1)
        use(left + ((column + 0.5) * width) / columns, top + ((row + 0.5) * height) / rows);
  }
}

const pane = (x: number, y: number) => box(x - 3, y - 4.5, 6, 9, 1);

/**
 * Painted before the houses: the feet start at TOP - 4, and the roofs, which reach up to TOP - 7,
 * then cover their ends.
 */
function drawRoofs(ctx: Ctx): void {
  // A water tank, an aerial, a palm garden: each roof has somebody to look after it.
  line(ctx, shape(`M138 ${TOP - 4}v-12M156 ${TOP - 4}v-12`), '#3a1c66', 3);
  fill(ctx, box(133, TOP - 38, 28, 24, 3), '#8b4a3c');
  fill(ctx, box(133, TOP - 38, 8, 24, 3), '#b0664c');
  fill(ctx, polygon([130, TOP - 37], [147, TOP - 50], [164, TOP - 37]), '#3a1c66');
  line(ctx, shape(`M290 ${TOP - 4}v-34M283 ${TOP - 26}h14M286 ${TOP - 18}h8`), '#3a1c66', 3);
}

function drawHouse(ctx: Ctx, { x, colour, blocks }: House, index: number): void {
  at(ctx, x, TOP, () => {
    drawBlocks(ctx, blocks, colour);
    const next = chance(index + 3);
    eachWindow(blocks, (wx, wy) =>
      fill(ctx, pane(wx, wy), next() > 0.8 ? '#fffbe0' : clear(darker(colour, 0.62), 0.3)),
    );
  });
}

/**
 * The lamp stands in the gap between the second and third house, and its lights pulse once a
 * second, a whole number of times per loop.
 */
function drawLamp(ctx: Ctx, second: number): void {
  line(ctx, shape(`M${LAMP} ${GROUND}V232`), '#24135c', 5);
  fill(ctx, box(LAMP - 9, GROUND - 8, 18, 8, 2), '#24135c');
  for (const y of [262, 330]) {
    const glow = 0.5 + 0.08 * Math.sin(second * Math.PI * 2);
    fill(ctx, disc(LAMP, y, 32), outward(ctx, LAMP, y, 32, `rgba(255,240,180,${glow})`, 'rgba(255,240,180,0)'));
    fill(ctx, disc(LAMP, y, 12.5), outward(ctx, LAMP - 3, y - 4, 15, '#ffffff', '#fff6c9', '#ffdf7a'));
  }
}

function drawFlat(ctx: Ctx, isAwake: boolean, isFree = true): void {
  // Moves the flat's middle to the origin, so that the caller's turn and scale work around it. The
  // shading shifts along and still matches the house when the flat is in place.
  at(ctx, -FLAT[0] - FLAT[2] / 2, -FLAT[1] - FLAT[3] / 2, () => {
    drawBlocks(ctx, [FLAT], LAST.colour, isFree);
    eachWindow([FLAT], (x, y) => fill(ctx, pane(x, y), isAwake ? '#fffbe0' : clear(darker(LAST.colour, 0.62), 0.3)));
  });
}

interface Visit {
  readonly x: number;
  readonly y: number;
  readonly tilt: number;
  /** How wide the beam is open, how much he has in his belly. */
  readonly beam: number;
  readonly full: number;
  readonly look: readonly [number, number];
  readonly isSick: boolean;
}

/**
 * Both visits stop here, and drawLoot aims the flat at the same spot, so that it ends and starts
 * at the saucer's belly.
 */
const HOVER = [346, 86] as const;

/** He comes for a snack, and brings it back when it doesn't agree with him. */
function visitAt(second: number): Visit | null {
  // He is away from 9.85 until 1.5 of the next round, so his sway needn't fit a whole number of
  // times into the loop.
  if (second < 1.5 || second > 9.85) return null;
  const sway = Math.sin(second * 5) * 3;
  const come = E.outCubic(seg(second, 1.5, 2.6));
  const leave = E.inCubic(seg(second, 5.5, 6.3));
  const again = E.outCubic(seg(second, 7.2, 8.2));
  const flee = E.inCubic(seg(second, 9.15, 9.85));
  // The first visit has ended at x = 560 by 6.3 and the second waits at 540 until 7.2. Both lie
  // outside the clip, so the jump at 6.8 isn't seen.
  const isBack = second > 6.8;
  const x = isBack ? lerp(lerp(540, HOVER[0], again), -90, flee) : lerp(lerp(-80, HOVER[0], come), 560, leave);
  const y = isBack ? HOVER[1] - 70 * (1 - again) - 40 * flee : HOVER[1] - 60 * (1 - come) - 50 * leave;
  const beam = isBack ? 0 : E.outBack(seg(second, 3.2, 3.55)) * (1 - seg(second, 4.85, 5.05));
  // The belly fills from 4.65, just before the flat vanishes at 4.7, and empties around 8.55, when
  // the flat falls out.
  const full = isBack
    ? 1 - seg(second, 8.5, 8.6)
    : E.outBack(seg(second, 4.65, 4.9)) * (1 + 0.12 * Math.sin(second * 18) * (1 - seg(second, 5, 5.5)));
  const shudder = isBack && second < 8.55 ? Math.sin(second * 34) * 2.4 * seg(second, 7.6, 8.5) : 0;
  return {
    x: x + shudder,
    y: y + sway,
    tilt: isBack ? -0.28 * (1 - again) - 0.3 * flee : 0.3 * (1 - seg(second, 1.7, 2.6)) + 0.3 * leave,
    beam,
    full,
    look: second > 2.7 && second < 9.1 ? [0, 1] : [isBack ? -1 : 1, 0],
    isSick: isBack && second < 8.56,
  };
}

function drawBeam(ctx: Ctx, { x, y, beam }: Visit): void {
  if (beam < 0.01) return;
  // Fully open, the beam spans 335 to 401 at its foot, wider than the flat with its side, which
  // takes 352 to 391.
  const [left, right] = [FLAT_AT[0] - 32 * beam, FLAT_AT[0] + 34 * beam];
  const light = polygon([x - 17, y + 12], [x + 17, y + 12], [right, 376], [left, 376]);
  ctx.save();
  ctx.globalCompositeOperation = 'screen';
  fill(ctx, light, downward(ctx, y, 376, 'rgba(240,255,150,.95)', 'rgba(225,245,120,.4)'));
  ctx.restore();
}

function drawSaucer(ctx: Ctx, { x, y, tilt, full, look, isSick }: Visit, second: number): void {
  at(
    ctx,
    x,
    y,
    () => {
      const skin = isSick ? '#c5d94a' : '#5fe08d';
      fill(ctx, disc(0, -14, 31, 33), 'rgba(190,235,255,.5)');
      fill(ctx, shape('M-21 -8C-24 -42 24 -42 21 -8Z'), skin);
      const isBlinking = second % 2.5 > 2.38;
      for (const side of [-1, 1]) {
        fill(ctx, disc(side * 9.5, -23, 7.4, isBlinking ? 1.4 : 8.4), '#ffffff');
        if (!isBlinking) fill(ctx, disc(side * 9.5 + look[0] * 3, -23 + look[1] * 3.4, 4), '#17103c');
      }
      line(ctx, disc(0, -14, 31, 33), 'rgba(255,255,255,.75)', 2);
      const belly = 16 + full * 13;
      // Painted before the hull, which hides its upper part. Empty it hangs 3 below the hull, full
      // it hangs 20 below.
      fill(ctx, disc(0, 4 + full * 4, 30 + full * 8, belly), isSick ? '#8f9b2e' : '#5a3fc0');
      fill(ctx, disc(0, 0, 66, 17), downward(ctx, -16, 17, '#ffffff', '#c9c4ff', '#6b57d6'));
      for (let bulb = -2; bulb <= 2; bulb += 1) {
        // Two neighbouring bulbs of the five are lit, counted round the end, and the pair moves
        // one bulb to the left six times a second.
        const isOn = (Math.floor(second * 6) + bulb + 2) % 5 < 2;
        fill(ctx, disc(bulb * 24, 5 - Math.abs(bulb) * 2.4, 4.6), isOn ? '#fff27a' : '#ff5b7f');
      }
    },
    tilt,
    0.92,
  );
}

/** Where the flat is between house and belly. */
function drawLoot(ctx: Ctx, second: number): void {
  const [x, y] = FLAT_AT;
  // Three stages: at home and shaking from 3.45, pulled up from 4 to 4.7, falling and landing from
  // 8.55. In between nothing is drawn, as the flat is in the belly.
  if (second < 4) {
    const shake = seg(second, 3.45, 4);
    at(ctx, x + Math.sin(second * 70) * 1.8 * shake, y, () => drawFlat(ctx, second > 3.45, false));
  } else if (second < 4.7) {
    const up = seg(second, 4.05, 4.7) ** 2;
    // First a jerk of 16 to the left within 0.12 seconds, then the squared rise takes over, slow
    // at first and then faster.
    const out = Math.sin(Math.min(1, (second - 4) / 0.12) * Math.PI * 0.5);
    at(
      ctx,
      lerp(x - 16 * out, HOVER[0], up),
      lerp(y, HOVER[1] + 12, up),
      () => drawFlat(ctx, true),
      -0.16 * out - up * 1.5,
      lerp(1 + 0.12 * out, 0.3, up),
    );
  } else if (second >= 8.55) {
    const down = seg(second, 8.55, 8.95) ** 2;
    // Squash lowers the middle by as much as the height shrinks, so the foot stays put: at 0.2 the
    // half height is 28.8, moved down by 7.2, which makes the usual 36.
    const squash = 0.2 * Math.sin(seg(second, 8.95, 9.2) * Math.PI);
    at(
      ctx,
      x,
      lerp(HOVER[1] + 20, y, down) + (squash * FLAT[3]) / 2,
      () => drawFlat(ctx, second < 9.4, second < 8.95),
      (1 - down) * 2.2,
      lerp(0.35, 1, Math.min(1, down * 1.6)) * (1 + squash * 0.5),
      lerp(0.35, 1, Math.min(1, down * 1.6)) * (1 - squash),
    );
  }
}

function drawDust(ctx: Ctx, second: number): void {
  // The moments when the flat leaves its gap and when it lands again, as timed in drawLoot.
  for (const start of [4, 8.95]) {
    const age = seg(second, start, start + 0.6);
    if (age <= 0 || age >= 1) continue;
    for (let puff = 0; puff < 9; puff += 1) {
      const angle = (puff / 9) * Math.PI * 2;
      const far = 14 + 30 * E.outCubic(age);
      const [x, y] = [FLAT_AT[0] + Math.cos(angle) * far * 0.9, FLAT_AT[1] + 26 + Math.sin(angle) * far * 0.6];
      fill(ctx, disc(x, y, 9 * (1 - age)), 'rgba(255,235,240,.9)');
    }
  }
}

function drawWater(ctx: Ctx, second: number): void {
  // The source of drawImage is counted in canvas pixels and its target in drawing units, so just
  // the source needs this factor.
  const scale = ctx.canvas.width / EDGE;
  const water = GROUND + 8;
  for (let y = water; y < 474; y += 2) {
    const wave = Math.sin(y * 0.5 + (second * Math.PI * 4) / 2.5) * (1 + (y - water) * 0.07);
    // The further down the water, the higher up the picture it reads: row 418 shows 410, row 472
    // shows about 270. It stays above the water, so rows already painted aren't mirrored again.
    const from = water - 8 - (y - water) * 2.6;
    // Strips are 2.4 high but 2 apart, and the overlap closes the gaps between them.
    ctx.drawImage(ctx.canvas, 0, from * scale, EDGE * scale, 2 * scale, wave, y, EDGE, 2.4);
  }
  fill(ctx, box(0, water, EDGE, 60), downward(ctx, water, 474, 'rgba(35,24,120,.28)', 'rgba(13,16,70,.82)'));
  fill(ctx, box(0, GROUND - 2, EDGE, 10), '#1b1250');
  fill(ctx, box(0, GROUND - 2, EDGE, 2.5), '#ffb27a');
}

const clock: StoryClock = {
  id: 'skylineDigitsClock',
  size: EDGE,
  length: LENGTH,
  draw(context, second) {
    inSquare(context, () => {
      context.clip(outline());
      still(context, 'skyline', WHOLE, drawSky);
      const next = chance(21);
      for (let star = 0; star < 26; star += 1) {
        // The rounded-up turn lets a star twinkle a whole number of times per loop, so it doesn't
        // jump at the end.
        const [x, y, turn] = [60 + next() * 360, 20 + next() * 130, Math.ceil(next() * 5)];
        const glow = 0.55 + 0.4 * Math.sin((second / LENGTH) * turn * Math.PI * 2 + star);
        fill(context, disc(x, y, 1 + next() * 1.3), `rgba(255,255,255,${glow.toFixed(3)})`);
      }
      // Kept apart from the sky because the moving stars are painted between the two.
      still(context, 'skyline houses', WHOLE, (ctx) => {
        drawRoofs(ctx);
        for (const [index, house] of HOUSES.entries()) drawHouse(ctx, house, index);
      });
      // Sits on the tip of the aerial drawn in drawRoofs and is lit during the first of every two
      // seconds.
      if (second % 2 < 1) fill(context, disc(290, TOP - 40, 5), '#ff4d5e');
      drawLamp(context, second);
      const visit = visitAt(second);
      // At home the flat is painted before the beam, which then shines over it; on its way it
      // comes after the beam. In both cases the saucer follows and hides it at the belly.
      const isHome = second < 4 || second >= 8.95;
      if (isHome) drawLoot(context, second);
      if (visit) drawBeam(context, visit);
      if (!isHome) drawLoot(context, second);
      drawDust(context, second);
      if (visit) drawSaucer(context, visit, second);
      drawWater(context, second);
    });
  },
};

export default clock;
