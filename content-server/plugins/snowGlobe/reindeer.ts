import { between, REST, swell } from '../kit/act';
import { darker } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { heavens, stars } from '../kit/heavens';
import { dot, fill, line, paper, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, fir, plinth, snow, type Vessel } from './vessel';

const lantern = polygon([114, 136], [366, 136], [386, 346], [94, 346]);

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

const TREE = [157, 235] as const;

/** A flake on the nose, and what comes of it: seconds from its start. */
const SNEEZE = 5.6;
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
    if (isLit) glow(ctx, x, y, 12 + dark * 14, bulbOf(index), 0.45 + dark * 0.4);
    fill(ctx, disc(x, y, 4.6), isLit ? bulbOf(index) : darker(bulbOf(index), 0.72));
  }
}

function drawBody(ctx: Ctx): void {
  ctx.scale(-1, 1);
  for (const leg of [-30, -20, 20, 30]) fill(ctx, box(leg - 4, 0, 8, 46, 3), '#8a5230');
  puffy(
    ctx,
    shape('M-42 6C-48 -22 -30 -28 -6 -26C10 -26 22 -30 32 -34C46 -14 44 6 30 12C4 18 -30 18 -42 6Z'),
    '#b06f42',
    9,
  );
}

/** Neck and head around the shoulder. */
function drawHead(ctx: Ctx): void {
  ctx.scale(-1, 1);
  ctx.translate(-28, 14);
  line(ctx, shape('M40 -62C34 -84 44 -98 38 -112M38 -88L24 -100M44 -74L58 -92L60 -108M58 -92L70 -98'), '#e6c08a', 5);
  puffy(
    ctx,
    shape(
      'M16 -16C19 -30 22 -42 26 -52C30 -68 46 -70 54 -60L74 -46C76 -36 66 -32 52 -36C50 -24 48 -14 42 -4C32 4 16 -2 16 -16Z',
    ),
    '#b06f42',
    9,
    0,
  );
  fill(ctx, disc(50, -54, 3), '#2b1a20');
  fill(ctx, disc(74, -42, 6.5), '#f0453f');
  line(ctx, shape('M22 -30C30 -24 40 -22 48 -26'), '#d8433b', 8);
}

function drawSneeze(ctx: Ctx, since: number): void {
  const fall = since / 0.8;
  if (fall < 1) dot(ctx, 222 + Math.sin(fall * 9) * 7, 142 + fall * 88, '#ffffff', 5);
  const blow = (since - 2.15) / 0.7;
  if (blow <= 0 || blow >= 1) return;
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
    const sneeze = occasionOf(now, 168, SNEEZE);
    const since = sneeze ? sneeze.share * SNEEZE : 0;
    // The draught puts out the tree, and its lights come back one by one.
    const lit = since < CHOO ? bulbs.length : Math.floor(between(since, 3.6, 4.9) * bulbs.length);
    const tree = (still: Ctx) => drawBulbs(still, dark, lit);
    at(ctx, ...TREE, () => stage.part('bulbs', `${dark}/${lit}`, 84, tree));
    // The lights take turns.
    const turn = Math.floor(cycle(now, beat < REST ? 1 : 4) * bulbs.length);
    const [x, y] = bulbs[turn] ?? TREE;
    if (turn < lit) fill(ctx, disc(x, y, 5.5), '#ffffff');
    const jump = swell(beat, -0.1, 0.7) * 30 + swell(since, CHOO, CHOO + 0.35) * 9;
    // He looks round whether anybody has seen it.
    const looks = between(since, 2.7, 3) - between(since, 3.5, 3.8);
    const turned = facing(beat) * Math.cos(looks * Math.PI);
    const head = nodAt(since);
    const paint = () => {
      stage.part('reindeer', '', 64, drawBody);
      const shine = 0.25 + 0.2 * swing(now, 2) + 0.5 * between(beat, -0.6, 0) * (1 - between(beat, 1, 2));
      at(
        ctx,
        -28,
        -14,
        () => {
          stage.part('head', '', 104, drawHead);
          ctx.globalAlpha = Math.min(1, shine + (sneeze ? swell(since, 0.7, 4) * 0.6 : 0));
          at(ctx, -46, -28, () => stage.part('nose', '', 30, (still) => glow(still, 0, 0, 30, '#ff4d45', 1)));
          ctx.globalAlpha = 1;
        },
        head,
      );
    };
    at(ctx, 282 + turned * 14, 278 - jump, paint, 0, turned || 0.01, 1);
    if (sneeze) drawSneeze(ctx, since);
    snow(ctx, now, 34, [100, 130, 280, 220], 2.3);
  },
  front(ctx) {
    line(ctx, lantern, '#a8343a', 10);
    line(ctx, shape('M240 136V148'), '#c23b3b', 8);
    plinth(ctx, '#c23b3b', 164);
  },
  // The lamp of the old numeral goes out, the new one flickers and stays.
  change(ctx, beat, { old, fresh, write }) {
    if (beat < 0.2) {
      ctx.globalAlpha = beat < 0 ? 1 : 0.35;
      write(old);
    } else {
      const power = 0.5 * between(beat, 0.2, 0.6) * (1 - between(beat, 0.8, 2));
      ctx.globalCompositeOperation = 'source-atop';
      if (power > 0) glow(ctx, 0, 0, 84, '#ff9a4d', power);
      ctx.globalCompositeOperation = 'source-over';
      ctx.globalAlpha = beat < 0.8 && Math.sin(beat * 30) > 0.3 ? 0.5 : 1;
      write(fresh, beat < 1.6 ? '#fffbe6' : undefined);
    }
    ctx.globalAlpha = 1;
  },
};
