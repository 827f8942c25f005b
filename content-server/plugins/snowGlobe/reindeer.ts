/*
 * Draws a lantern with a reindeer beside a lit tree, who hops when the numeral changes and now and
 * then sneezes the lights out. live derives everything from two clocks: beat for the turn and the
 * hop, and since for the sneeze. Together they decide whether he is seen from the side or the
 * front and how his head is tilted. The side view is put together from a body and a head, so that
 * the head can nod around the shoulder, while the front view is one picture. The flake and the
 * puffs are placed in the scene itself and are timed to meet his nose.
 */
import { between, during, REST, swell } from '../kit/act';
import { darker } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { heavens, stars } from '../kit/heavens';
import { dot, fill, line, paper, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, fir, plinth, snow, type Vessel } from './vessel';

const lantern = polygon([114, 136], [366, 136], [386, 346], [94, 346]);

/**
 * In scene coordinates. The order sets each bulb's colour and the order in which they come back
 * after a sneeze.
 */
const bulbs = [
  [154, 182],
  [142, 222],
  [168, 234],
  [130, 268],
  [156, 282],
  [184, 288],
  [160, 250],
] as const;

/** 1 while he faces the tree, -1 while he looks round. */
const facing = (beat: number): number => Math.cos((between(beat, -2, -1.3) - between(beat, 1.9, 2.8)) * Math.PI);

/**
 * The centre of the picture of the bulbs. drawBulbs subtracts it and live adds it again, so the
 * bulbs end up where the list says.
 */
const TREE = [157, 235] as const;

/** A flake on the nose, and what comes of it: seconds from its start. */
const SNEEZE = 5.6;
/**
 * The moment that the nod, the little jump and the lights going out share. The puffs have their
 * own start of 2.15 in drawSneeze and would have to move with it.
 */
const CHOO = 2.2;

/** He throws his head back twice, then it comes. */
const nodAt = (since: number): number =>
  swell(since, 0.8, 1.35) * 0.2 +
  between(since, 1.35, 2) * (1 - between(since, 2.1, CHOO)) * 0.42 -
  swell(since, 2.1, 2.7) * 0.4;

function drawBulbs(ctx: Ctx, dark: number, lit: number): void {
  ctx.translate(-TREE[0], -TREE[1]);
  for (const [index, [x, y]] of bulbs.entries()) {
    const isLit = index < lit;
    // The glow goes under the bulb, and both its radius and its strength grow with the dark.
    if (isLit) glow(ctx, x, y, 12 + dark * 14, bulbOf(index), 0.45 + dark * 0.4);
    fill(ctx, disc(x, y, 4.6), isLit ? bulbOf(index) : darker(bulbOf(index), 0.72));
  }
}

const [COAT, PALE, LEG, HORN] = ['#b06f42', '#d9a878', '#8a5230', '#e6c08a'] as const;

/** Seen from the side. In the air he draws up his legs. */
function drawBody(ctx: Ctx, isInAir: boolean): void {
  // The shapes look to the right; mirrored, he faces the tree on his left.
  ctx.scale(-1, 1);
  const legs = isInAir
    ? 'M30 4L42 16L30 26M20 6L32 20L20 29M-30 2L-20 18L-34 28M-20 6L-10 21L-24 31'
    : 'M31 4L33 24L30 44M20 6L21 25L18 44M-32 0L-38 22L-32 44M-21 4L-26 24L-20 44';
  line(ctx, shape(legs), LEG, 8);
  puffy(ctx, disc(-44, -16, 8, 6, -0.6), '#fff2e0', 3, 0);
  puffy(
    ctx,
    shape(
      'M-45 -4C-47 -24 -30 -30 -10 -27C6 -25 18 -33 32 -33C48 -24 46 6 32 12C16 18 -8 12 -24 14C-38 15 -44 8 -45 -4Z',
    ),
    COAT,
    9,
  );
}

const scarf = (ctx: Ctx, path: string): void => line(ctx, shape(path), '#d8433b', 9);

/** Neck and head around the shoulder. */
function drawHead(ctx: Ctx): void {
  ctx.scale(-1, 1);
  // Makes the shoulder the origin, so turning the head turns it around that point. It cancels the
  // -28, -14 at which live places it, so neck and body share coordinates. The nose at (75, -48)
  // comes out at (28 - 75, -48 + 14) = (-47, -34), which is where live puts its glow.
  ctx.translate(-28, 14);
  line(ctx, shape('M40 -64C33 -84 40 -98 34 -112M37 -86L22 -98M46 -66C50 -80 56 -86 56 -104M53 -86L66 -96'), HORN, 5);
  puffy(ctx, shape('M12 -6C14 -28 18 -46 30 -58L54 -46C48 -32 48 -16 44 -2C34 8 16 6 12 -6Z'), COAT, 8, 0);
  puffy(ctx, shape('M36 -60C24 -74 12 -70 12 -64C16 -56 26 -54 36 -54Z'), PALE, 3, 0.2);
  puffy(ctx, disc(48, -53, 19, 15, 0.25), COAT, 7, 0);
  puffy(ctx, disc(65, -45, 13, 9.5, 0.25), PALE, 5, 0);
  fill(ctx, disc(53, -57, 3.8, 4.4), '#2b1a20');
  fill(ctx, disc(54.4, -58.6, 1.3), '#ffffff');
  fill(ctx, disc(75, -48, 7), '#f0453f');
  scarf(ctx, 'M18 -27C28 -19 38 -18 48 -24M24 -22L17 -2');
}

/** Seen from the front, while he turns or looks at you. */
function drawFront(ctx: Ctx): void {
  line(ctx, shape('M-11 10V44M11 10V44'), LEG, 9);
  puffy(ctx, disc(0, -4, 23, 27), COAT, 9);
  puffy(ctx, disc(0, 2, 12, 16), PALE, 5, 0);
  line(
    ctx,
    shape('M-8 -66C-18 -82 -14 -96 -22 -110M-15 -84L-32 -94M8 -66C18 -82 14 -96 22 -110M15 -84L32 -94'),
    HORN,
    5,
  );
  for (const side of [-1, 1]) puffy(ctx, disc(side * 25, -60, 11, 6, side * -0.35), PALE, 3, 0.2);
  puffy(ctx, disc(0, -52, 19, 21), COAT, 7);
  puffy(ctx, disc(0, -42, 14, 11), PALE, 5, 0);
  for (const side of [-1, 1]) {
    fill(ctx, disc(side * 9, -58, 3.8, 4.6), '#2b1a20');
    fill(ctx, disc(side * 9 + 1.3, -59.6, 1.3), '#ffffff');
  }
  fill(ctx, disc(0, -46, 7.5), '#f0453f');
  scarf(ctx, 'M-17 -28Q0 -18 17 -28M9 -22L13 -2');
}

function drawSneeze(ctx: Ctx, since: number): void {
  const fall = since / 0.8;
  // The flake needs 0.8 seconds and ends near (225, 230). While he faces the tree his nose is at
  // about (221, 230), so it settles there.
  if (fall < 1) dot(ctx, 222 + Math.sin(fall * 9) * 7, 142 + fall * 88, '#ffffff', 5);
  const blow = (since - 2.15) / 0.7;
  if (blow <= 0 || blow >= 1) return;
  // Later puffs travel further, from 26 units for the first to 101 for the last, spread over three
  // heights. They grow as they fade.
  for (let puff = 0; puff < 6; puff += 1)
    dot(
      ctx,
      214 - blow * (26 + puff * 15),
      244 + ((puff % 3) - 1) * 16 * blow,
      `rgba(255,255,255,${(0.9 * (1 - blow)).toFixed(2)})`,
      4 + blow * 9,
    );
}

export const reindeer: Vessel = {
  glass: lantern,
  shine: 'M128 318L143 170M134 332L133 334',
  time: { y: 448, size: 112, colour: '#ffeab0' },
  back(ctx) {
    line(ctx, disc(240, 30, 22), '#8a2a30', 9);
    puffy(ctx, shape('M216 50H264L276 78H204Z'), '#a8343a', 6);
    puffy(ctx, shape('M204 76H276C330 84 372 104 396 138H84C108 104 150 84 204 76Z'), '#c23b3b', 12);
  },
  sky(ctx, light) {
    fill(
      ctx,
      lantern,
      heavens(ctx, light, [130, 340], ['#5f95cf', '#a8cbe8', '#f6e3d4'], ['#121c48', '#33427f', '#7a6a9c']),
    );
    stars(ctx, light.dark, 3, [110, 140, 260, 120]);
    fill(ctx, disc(330, 176, 18), '#fff6dc');
  },
  things(ctx) {
    paper(ctx, fir(154, 314, 1.4), '#2f7a55', 5);
    puffy(ctx, shape('M80 316C150 300 250 320 400 306V380H80Z'), '#ffffff', 9);
    // Somebody has left him a carrot.
    fill(ctx, polygon([206, 324], [208, 317], [232, 325]), '#f58a33');
    line(ctx, shape('M206 320L197 315M206 321L196 322'), '#4f9a4f', 2.6);
  },
  live(stage, now, beat, dark) {
    const { ctx } = stage;
    const since = sinceOf(now, 168, SNEEZE);
    // The draught puts out the tree, and its lights come back one by one.
    const lit = since < CHOO ? bulbs.length : Math.floor(between(since, 3.6, 4.9) * bulbs.length);
    // The picture depends on dark and lit, and both are in its key; anything else drawBulbs came
    // to depend on would have to go in there too. Halfway through the return 0.5 * 7 = 3.5 is
    // rounded down, so three bulbs are lit.
    const tree = (still: Ctx) => drawBulbs(still, dark, lit);
    at(ctx, ...TREE, () => stage.part('bulbs', `${dark}/${lit}`, 84, tree));
    // The lights take turns.
    const turn = Math.floor(cycle(now, beat < REST ? 1 : 4) * bulbs.length);
    const [x, y] = bulbs[turn] ?? TREE;
    // A bulb that is out is passed over, so the white light cannot run ahead of the ones coming
    // back.
    if (turn < lit) fill(ctx, disc(x, y, 5.5), '#ffffff');
    // The hop at the change reaches much higher than the start he gives at the sneeze, 30 against
    // 9.
    const jump = swell(beat, -0.1, 0.7) * 30 + swell(since, CHOO, CHOO + 0.35) * 9;
    // He looks at you: has anybody seen it?
    const turned = facing(beat) * (1 - during(since, 2.7, 4.1, 0.3));
    // facing swings through 0 on its way from 1 to -1, so the middle of each turn shows the front.
    // The sneeze pulls the value to 0 as well, and he looks out until it lets go.
    const isFrontal = Math.abs(turned) < 0.5;
    const shine = 0.25 + 0.2 * swing(now, 2) + 0.5 * between(beat, -0.6, 0) * (1 - between(beat, 1, 2));
    const nose = (x: number, y: number) => {
      // The glow is kept as a still at full strength, and only the alpha makes it pulse. It is set
      // back to 1 afterwards, or what is painted next would be faded too.
      ctx.globalAlpha = Math.min(1, shine + swell(since, 0.7, 4) * 0.6);
      at(ctx, x, y, () => stage.part('nose', '', 30, (still) => glow(still, 0, 0, 30, '#ff4d45', 1)));
      ctx.globalAlpha = 1;
    };
    const paint = () => {
      if (isFrontal) {
        stage.part('frontal', '', 116, drawFront);
        nose(0, -46);
        return;
      }
      const isInAir = jump > 5;
      // The pose is part of the name, which keeps standing and jumping as two separate pictures.
      stage.part(`body${isInAir}`, '', 64, (still) => drawBody(still, isInAir));
      const paintHead = () => {
        stage.part('head', '', 104, drawHead);
        nose(-47, -34);
      };
      // The nose is lit inside paintHead, so its glow follows the nod.
      at(ctx, -28, -14, paintHead, nodAt(since));
    };
    // He stands at 296 facing the tree and at 268 looking away. Only the side view is mirrored.
    at(ctx, 282 + turned * 14, 278 - jump, paint, 0, isFrontal || turned > 0 ? 1 : -1, 1);
    if (since > 0) drawSneeze(ctx, since);
    snow(ctx, now, 34, [100, 130, 280, 220], 2.3);
  },
  front(ctx) {
    line(ctx, lantern, '#a8343a', 10);
    line(ctx, shape('M240 136V148'), '#c23b3b', 8);
    plinth(ctx, '#c23b3b', 164);
  },
  // The lamp of the old numeral goes out, the new one flickers and stays.
  change(ctx, beat, { old, fresh, write }) {
    // The old numeral drops to 0.35 at beat 0 and stays so dim until 0.2, like a lamp cut off
    // rather than faded.
    if (beat < 0.2) {
      ctx.globalAlpha = beat < 0 ? 1 : 0.35;
      write(old);
    } else {
      const power = 0.5 * between(beat, 0.2, 0.6) * (1 - between(beat, 0.8, 2));
      // The warm glow only tints what is already painted, and the mode must be back at source-over
      // before the new numeral is written.
      ctx.globalCompositeOperation = 'source-atop';
      if (power > 0) glow(ctx, 0, 0, 84, '#ff9a4d', power);
      ctx.globalCompositeOperation = 'source-over';
      // Until beat 0.8 the light jumps between half and full: at 0.25 the sine is about 0.94 and
      // gives 0.5, at 0.35 it is about -0.88 and gives 1.
      ctx.globalAlpha = beat < 0.8 && Math.sin(beat * 30) > 0.3 ? 0.5 : 1;
      // From beat 1.6 on no colour is passed, which leaves the choice to write.
      write(fresh, beat < 1.6 ? '#fffbe6' : undefined);
    }
    ctx.globalAlpha = 1;
  },
};
