import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, darker, lighter } from './kit/colour';
import { loadPosterFace, POSTER_FACE } from './kit/fonts';
import { downward, fill, lifted, line, paper, speckle, unit } from './kit/materials';
import { at, box, disc, moved, polygon, shape, together } from './kit/shapes';
import { EDGE, type Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Play {
  readonly opening: Path2D;
  readonly sky: readonly string[];
  readonly scene: (stage: Stage, now: Moment) => void;
  readonly frame: (ctx: Ctx) => void;
  readonly digits: { readonly y: number; readonly colour: string; readonly size?: number; readonly hung?: boolean };
}

/** A sheet with a cut upper edge that reaches below the opening. */
function ridge(seed: number, y: number, height: number, step: number): Path2D {
  const next = chance(seed);
  const path = new Path2D();
  path.moveTo(-60, 520);
  path.lineTo(-60, y);
  for (let x = -60; x < 540; x += step) {
    path.quadraticCurveTo(x + step * 0.5, y - height * (0.5 + next()), x + step, y + (next() - 0.5) * height * 0.5);
  }
  path.lineTo(540, 520);
  path.closePath();
  return path;
}

function peaks(seed: number, y: number, height: number, step: number): Path2D {
  const next = chance(seed);
  const path = new Path2D();
  path.moveTo(-60, 520);
  for (let x = -60; x < 560; x += step) {
    path.lineTo(x, y + next() * height * 0.2);
    path.lineTo(x + step * (0.4 + next() * 0.2), y - height * (0.55 + next() * 0.45));
  }
  path.lineTo(560, 520);
  path.closePath();
  return path;
}

function waves(y: number, step: number): Path2D {
  const path = new Path2D();
  path.moveTo(-60, 520);
  path.lineTo(-60, y);
  for (let x = -60; x < 540; x += step) {
    path.bezierCurveTo(
      x + step * 0.2,
      y - step * 0.5,
      x + step * 0.75,
      y - step * 0.5,
      x + step * 0.8,
      y - step * 0.12,
    );
    path.quadraticCurveTo(x + step * 0.84, y, x + step, y);
  }
  path.lineTo(540, 520);
  path.closePath();
  return path;
}

const fir = (x: number, y: number, size: number): Path2D =>
  moved(shape('M0 -100L22 -66H12L32 -36H18L42 0H7V16H-7V0H-42L-18 -36H-32L-12 -66H-22Z'), x, y, 0, size);
const cloud = (x: number, y: number, size: number): Path2D =>
  moved(
    shape('M-50 14C-68 14 -68 -10 -48 -10C-46 -32 -14 -38 -4 -20C10 -36 42 -26 38 -6C58 -8 62 14 44 14Z'),
    x,
    y,
    0,
    size,
  );

/** Draws a sheet once and slides it a little: the parts of a paper stage move on rails. */
function slide(stage: Stage, name: string, x: number, paint: (ctx: Ctx) => void): void {
  at(stage.ctx, x, 0, () => stage.still(name, '', paint));
}

/** Copies a square picture from `top` down: the clear air above the paper would cost as much as the paper. */
function copyBelow(ctx: Ctx, picture: HTMLCanvasElement, edge: number, x: number, top: number): void {
  const { width, height } = picture;
  const cut = Math.floor((top / edge) * height);
  const from = (cut / height) * edge;
  ctx.drawImage(picture, 0, cut, width, height - cut, x, from, edge, edge - from);
}

/** A sheet of waves on its rail. */
function sea(stage: Stage, name: string, x: number, y: number, step: number, colour: string): void {
  const picture = stage.picture(name, '', (ctx) => paper(ctx, waves(y, step), colour));
  copyBelow(stage.ctx, picture, EDGE, x, y - step * 0.6 - 10);
}

/** Sand that rolls by without an end: one dune like the next, on a sheet wider than the stage by one of them. */
function dunes(stage: Stage, name: string, share: number, long: number, top: number, colour: string): void {
  const edge = EDGE + long;
  const picture = stage.drawn(name, '', edge, (ctx) => {
    const path = new Path2D();
    path.moveTo(-long, edge + 40);
    path.lineTo(-long, top + 30);
    for (let x = -long; x < edge + long; x += long)
      path.bezierCurveTo(x + long / 3, top, x + long * 0.6, top + 4, x + long, top + 30);
    path.lineTo(edge + long, edge + 40);
    paper(ctx, path, colour);
  });
  copyBelow(stage.ctx, picture, edge, -share * long, top - 10);
}

function curtains(ctx: Ctx, colour: string): void {
  for (const side of [1, -1]) {
    at(
      ctx,
      240,
      0,
      () => {
        for (let fold = 4; fold >= 0; fold -= 1) {
          const x = -182 + fold * 17;
          const path = shape(
            `M${x} 60H${x + 24}C${x + 26} 170 ${x - fold * 5 + 10} 250 ${x - fold * 12 + 12} 300L${x - fold * 13 + 8} 396H${x - fold * 15 - 10}Z`,
          );
          paper(ctx, path, fold % 2 ? colour : darker(colour, 0.16), 5);
        }
        paper(ctx, box(-184, 292, 42, 13, 6), '#f4c04e', 3);
      },
      0,
      side,
      1,
    );
  }
}

const proscenium = box(66, 74, 348, 322);
const moonGate = disc(240, 236, 196);
const archway = shape('M74 420V220C74 100 150 44 240 44C330 44 406 100 406 220V420Z');
const tent = shape('M70 424V250C70 180 150 150 240 44C330 150 410 180 410 250V424Z');
const gable = shape('M62 420V190L240 56L418 190V420Z');
const booth = box(66, 96, 348, 254);

const plays: Readonly<Record<string, Play>> = {
  whale: {
    opening: proscenium,
    sky: ['#fbe6c2', '#f7c58f', '#ee9a7c'],
    digits: { y: 92, colour: '#23407c', size: 0.8 },
    scene(stage, now) {
      stage.still('sun', '', (ctx) => paper(ctx, disc(318, 236, 52), '#fff3d0', 5));
      sea(stage, 'far', swing(now, 4) * 8, 292, 52, '#79b4dd');
      const rise = swing(now, 4, 0.1);
      at(
        stage.ctx,
        232,
        306 - rise * 9,
        () => {
          stage.part('whale', '', 180, (ctx) => {
            const tail = shape(
              'M70 0C96 -8 106 -34 104 -52C82 -58 68 -76 66 -92C84 -94 102 -86 112 -70C120 -88 138 -98 156 -96C156 -78 142 -62 124 -54C126 -20 112 16 88 36Z',
            );
            paper(ctx, tail, '#2b5fa8', 6);
            paper(
              ctx,
              shape('M-122 14C-124 -40 -72 -68 -18 -66C40 -64 84 -34 96 22C60 74 -92 84 -122 14Z'),
              '#2b5fa8',
              8,
            );
            paper(ctx, shape('M-120 22C-70 40 -10 34 26 20C20 62 -92 72 -120 22Z'), '#e8f1f5', 3);
            fill(ctx, disc(-76, -12, 6), '#15294f');
            line(ctx, shape('M-84 40C-60 46 -40 48 -14 42M-70 52C-50 56 -34 56 -18 52'), '#a9c3d6', 3);
          });
        },
        swing(now, 4, 0.3) * 0.05 - 0.03,
      );
      const spout = 0.5 + 0.5 * rise;
      at(
        stage.ctx,
        196,
        246 - rise * 9,
        () => {
          const spray = shape('M0 0C-2 -26 -26 -36 -30 -16M0 0C2 -26 26 -36 30 -16M0 0V-34');
          line(stage.ctx, spray, `rgba(255,255,255,${spout})`, 7);
        },
        0,
        1,
        0.5 + spout * 0.6,
      );
      sea(stage, 'mid', swing(now, 4, 0.25) * 12, 342, 66, '#3d84c4');
      sea(stage, 'near', swing(now, 4, 0.6) * 16, 382, 84, '#23599c');
    },
    frame(ctx) {
      const front = together(box(24, 30, 432, 428, 10), proscenium);
      ctx.save();
      ctx.clip(front, 'evenodd');
      paper(ctx, box(24, 30, 432, 428, 10), '#2d3f78', 9);
      ctx.restore();
      curtains(ctx, '#d8433b');
      paper(
        ctx,
        shape(
          'M30 26C110 -4 370 -4 450 26L462 62C440 88 410 88 396 66C380 92 338 92 322 66C306 92 264 92 240 66C216 92 174 92 158 66C142 92 100 92 84 66C70 88 40 88 18 62Z',
        ),
        '#d8433b',
        8,
      );
      line(ctx, shape('M34 34C114 6 366 6 446 34'), '#f4c04e', 6);
      paper(ctx, box(14, 394, 452, 68, 8), '#3b5196', 8);
      for (let x = 46; x < 450; x += 43) {
        paper(ctx, shape(`M${x - 15} 440A15 15 0 0 1 ${x + 15} 440Z`), '#f4c04e', 3);
        fill(ctx, disc(x, 440, 6), '#fff6d8');
      }
    },
  },
  fox: {
    opening: box(40, 12, 400, 330, 6),
    sky: ['#f6e3b4', '#f3b56a'],
    digits: { y: 34, colour: '#7a2f1d', size: 0.96 },
    scene(stage, now) {
      stage.still('wood', '', (ctx) => {
        paper(ctx, disc(120, 150, 40), '#fff4d4', 4);
        const next = chance(4);
        for (let index = 0; index < 9; index += 1)
          paper(ctx, fir(50 + index * 48, 314, 1 + next() * 0.5), '#9db46a', 4);
        for (let index = 0; index < 7; index += 1)
          paper(ctx, fir(40 + index * 66, 338, 1.15 + next() * 0.4), '#55854f', 5);
      });
      const next = chance(21);
      for (let index = 0; index < 12; index += 1) {
        const fall = cycle(now, 4, next());
        const x = 50 + next() * 380 + swing(now, 2, next()) * 12;
        at(
          stage.ctx,
          x,
          40 + fall * 300,
          () => fill(stage.ctx, disc(0, 0, 6, 3), next() > 0.5 ? '#e2672b' : '#f0a63a'),
          fall * 9,
        );
      }
    },
    frame(ctx) {
      paper(ctx, shape('M40 336H440L474 448C480 462 470 468 458 468H22C10 468 0 462 6 448Z'), '#7a2f1d', 9);
      paper(ctx, shape('M52 338H428L456 440C380 420 290 424 240 446C190 424 100 420 24 440Z'), '#fdf3dc', 4);
      line(ctx, shape('M240 338V444'), 'rgba(122,47,29,.25)', 3);
      const trunks = [
        [82, 404, 1.25],
        [404, 410, 1.5],
        [342, 372, 0.9],
      ] as const;
      for (const [x, y, size] of trunks) paper(ctx, fir(x, y, size), '#2f5f45', 7);
      at(ctx, 214, 404, () => {
        paper(ctx, shape('M-84 -8C-130 -18 -146 -62 -118 -82C-118 -56 -92 -48 -64 -30Z'), '#e2672b', 6);
        paper(ctx, shape('M-118 -82C-134 -70 -138 -54 -132 -42C-124 -52 -116 -60 -118 -82Z'), '#fff4e2', 2);
        paper(
          ctx,
          shape(
            'M-84 12C-92 -34 -40 -50 8 -46L38 -76L44 -58L60 -72L66 -44L96 -22C82 -8 62 -10 50 -8L42 12H30L26 -10H-40L-48 12H-60L-62 -10L-70 12Z',
          ),
          '#e2672b',
          8,
        );
        fill(ctx, shape('M50 -8C62 -10 82 -8 96 -22L70 -24C60 -16 54 -14 50 -8Z'), '#fff4e2');
        fill(ctx, together(disc(64, -34, 3.4), disc(95, -22, 4)), '#3a1a14');
        fill(ctx, shape('M-60 12H-48L-46 0H-57ZM30 12H42L45 0H28Z'), '#5a2417');
      });
      paper(ctx, shape('M268 424C276 402 300 402 306 424Z'), '#c93f34', 3);
      paper(ctx, box(282, 420, 10, 18, 3), '#fff4e2', 2);
    },
  },
  mountains: {
    opening: moonGate,
    sky: ['#fff0d8', '#ffd2b8', '#f7a79a'],
    digits: { y: 62, colour: '#8d2549', size: 0.94 },
    scene(stage, now) {
      stage.still('sun', '', (ctx) => paper(ctx, disc(316, 208, 42), '#f0533f', 5));
      const colours = ['#f4b6ac', '#eb94a0', '#dd7294', '#c65685', '#a33f74', '#7d2f63', '#57204c'];
      for (const [index, colour] of colours.entries()) {
        const shift = swing(now, 4, index / 6) * (2 + index * 1.3);
        const peak = stage.picture(`peak${index}`, '', (ctx) => {
          paper(ctx, peaks(index + 3, 262 + index * 27, 92 - index * 4, 118 - index * 5), colour, 6);
          if (index !== 3) return;
          at(ctx, 150, 318, () => {
            for (let floor = 0; floor < 4; floor += 1) {
              const wide = 34 - floor * 6;
              paper(ctx, box(-wide * 0.6, -floor * 24 - 20, wide * 1.2, 20), '#fff0d8', 2);
              paper(
                ctx,
                shape(
                  `M${-wide - 8} ${-floor * 24 - 16}C${-wide * 0.5} ${-floor * 24 - 22} ${-wide * 0.5} ${-floor * 24 - 30} ${-wide * 0.4} ${-floor * 24 - 30}H${wide * 0.4}C${wide * 0.5} ${-floor * 24 - 30} ${wide * 0.5} ${-floor * 24 - 22} ${wide + 8} ${-floor * 24 - 16}Z`,
                ),
                '#c8382f',
                3,
              );
            }
            line(ctx, shape('M0 -100V-124'), '#c8382f', 3);
          });
        });
        copyBelow(stage.ctx, peak, EDGE, shift, index === 3 ? 186 : 158 + index * 31);
      }
      slide(stage, 'mist', swing(now, 4) * 22, (ctx) => {
        for (const [x, y, size] of [
          [90, 250, 0.8],
          [378, 290, 1],
          [210, 352, 0.9],
        ] as const)
          paper(ctx, cloud(x, y, size), '#fff6ea', 4);
      });
    },
    frame(ctx) {
      ctx.save();
      ctx.clip(together(box(0, 0, 480, 480), moonGate), 'evenodd');
      paper(ctx, disc(240, 236, 228), '#b8333a', 9);
      line(ctx, disc(240, 236, 212), '#f0b74c', 4);
      ctx.restore();
      paper(ctx, shape('M96 424H384L408 462H72Z'), '#7c1f2c', 7);
    },
  },
  balloons: {
    opening: booth,
    sky: ['#6fc3e6', '#bfe6ee', '#fdf0c8'],
    digits: { y: 366, colour: '#fff3d6', size: 0.82, hung: false },
    scene(stage, now) {
      slide(stage, 'clouds', swing(now, 4) * 12, (ctx) => {
        for (const [x, y, size] of [
          [112, 250, 0.9],
          [370, 170, 0.8],
          [256, 300, 1.1],
        ] as const)
          paper(ctx, cloud(x, y, size), '#ffffff', 5);
      });
      for (const [index, [x, y, size, colour, stripe]] of (
        [
          [146, 186, 0.8, '#f0a63a', '#fff3d6'],
          [334, 216, 0.72, '#3f9d8f', '#d8f0dc'],
          [238, 200, 1.12, '#e2503f', '#fff3d6'],
        ] as const
      ).entries()) {
        at(stage.ctx, 0, swing(now, 4, index / 3) * 11, () => {
          stage.still(`balloon${index}`, '', (ctx) => {
            at(
              ctx,
              x,
              y,
              () => {
                line(ctx, shape('M-26 42L-13 82M26 42L13 82'), '#6b4a34', 2.5);
                paper(ctx, shape('M0 60C-30 50 -62 16 -62 -18C-62 -90 62 -90 62 -18C62 16 30 50 0 60Z'), colour, 7);
                fill(
                  ctx,
                  shape('M0 60C-12 40 -24 10 -24 -20C-24 -50 -14 -70 0 -72C14 -70 24 -50 24 -20C24 10 12 40 0 60Z'),
                  stripe,
                );
                fill(
                  ctx,
                  shape('M0 60C-4 40 -8 10 -8 -20C-8 -50 -4 -70 0 -72C4 -70 8 -50 8 -20C8 10 4 40 0 60Z'),
                  colour,
                );
                paper(ctx, box(-16, 80, 32, 22, 4), '#a8703e', 3);
              },
              0,
              size,
            );
          });
        });
      }
      slide(stage, 'hills', swing(now, 4, 0.4) * 6, (ctx) => {
        paper(ctx, ridge(3, 330, 34, 110), '#7fb65a');
        paper(ctx, ridge(8, 348, 26, 84), '#4f9550');
      });
    },
    frame(ctx) {
      for (const x of [44, 414]) paper(ctx, box(x, 60, 22, 404, 4), '#8a4a2c', 6);
      paper(ctx, box(30, 344, 420, 122, 8), '#c93a33', 9);
      line(ctx, box(42, 356, 396, 98, 6), '#f6c25a', 4);
      for (let index = 0; index < 9; index += 1) {
        const x = 24 + index * 48;
        paper(ctx, shape(`M${x} 24H${x + 48}V92A24 24 0 0 1 ${x} 92Z`), index % 2 ? '#fff3d6' : '#e2503f', 4);
      }
      paper(ctx, box(14, 14, 452, 22, 8), '#8a2a26', 5);
    },
  },
  lighthouse: {
    opening: archway,
    sky: ['#141d46', '#2b3c7c', '#7a5f9c', '#e88f7a'],
    digits: { y: 74, colour: '#ffe7a6', size: 0.9 },
    scene(stage, now) {
      stage.still('stars', '', (ctx) => {
        const next = chance(12);
        for (let index = 0; index < 30; index += 1)
          fill(ctx, disc(90 + next() * 300, 50 + next() * 200, 1 + next() * 1.6), '#ffe7c0');
      });
      sea(stage, 'sea', swing(now, 4) * 9, 330, 54, '#5470b8');
      const sweep = cycle(now, 4) * Math.PI * 2;
      const wide = Math.cos(sweep);
      at(stage.ctx, 240, 222, () => {
        const beam = stage.ctx.createLinearGradient(0, 0, 250 * wide, 0);
        beam.addColorStop(0, 'rgba(255,236,160,.95)');
        beam.addColorStop(1, 'rgba(255,236,160,.05)');
        fill(
          stage.ctx,
          polygon([0, -7], [260 * wide, -54 - 20 * Math.abs(wide)], [260 * wide, 34 + 20 * Math.abs(wide)], [0, 7]),
          beam,
        );
      });
      stage.still('tower', '', (ctx) => {
        paper(ctx, shape('M130 420C150 350 200 338 240 338C290 338 340 360 356 420Z'), '#3a3560', 6);
        paper(ctx, polygon([214, 244], [266, 244], [282, 372], [198, 372]), '#fff6e6', 7);
        fill(ctx, polygon([211, 268], [269, 268], [273, 300], [207, 300]), '#d8433b');
        fill(ctx, polygon([203, 330], [277, 330], [281, 360], [199, 360]), '#d8433b');
        paper(ctx, box(206, 238, 68, 9, 3), '#2a2450', 3);
        paper(ctx, box(222, 206, 36, 32, 3), '#ffe28a', 2);
        paper(ctx, shape('M214 208C220 182 260 182 266 208Z'), '#d8433b', 4);
      });
      sea(stage, 'near', swing(now, 4, 0.3) * 14, 376, 72, '#33509c');
      sea(stage, 'nearest', swing(now, 4, 0.7) * 16, 410, 90, '#203672');
    },
    frame(ctx) {
      ctx.save();
      ctx.clip(together(box(0, 0, 480, 480), archway), 'evenodd');
      paper(ctx, shape('M40 464V216C40 78 132 10 240 10C348 10 440 78 440 216V464Z'), '#f4ead6', 10);
      for (let index = 0; index < 15; index += 1) {
        const angle = Math.PI + (index / 14) * Math.PI;
        fill(ctx, disc(240 + Math.cos(angle) * 183, 208 + Math.sin(angle) * 181, 5), '#d8433b');
      }
      ctx.restore();
      paper(ctx, box(20, 414, 440, 50, 10), '#d8433b', 8);
      for (let x = 44; x < 450; x += 28) fill(ctx, disc(x, 439, 6), '#f4ead6');
    },
  },
  camel: {
    opening: tent,
    sky: ['#17566b', '#2f8488', '#f7cf86'],
    digits: { y: 138, colour: '#fff6dc', size: 0.76 },
    scene(stage, now) {
      stage.still('sun', '', (ctx) => paper(ctx, disc(322, 250, 40), '#fff1b8', 5));
      const glide = cycle(now, 4);
      dunes(stage, 'far', glide, 120, 296, '#f5bf6a');
      dunes(stage, 'middle', glide, 120, 336, '#ea9b48');
      at(stage.ctx, 236, 362 + swing(now, 1) * 3, () => {
        const { ctx } = stage;
        for (const [index, x] of [-46, -30, 28, 44].entries()) {
          at(
            ctx,
            x,
            -10,
            () =>
              stage.part(`leg${index % 2}`, '', 62, (still) =>
                lifted(still, box(-5, 0, 10, 54, 4), index % 2 ? '#b56a32' : '#9a5526', 3, 0.2),
              ),
            swing(now, 1, index * 0.27) * 0.28,
          );
        }
        stage.part('camel', '', 140, (still) => {
          paper(
            still,
            shape(
              'M-64 6C-72 -20 -60 -38 -44 -40C-36 -74 -16 -74 -8 -42C0 -36 6 -36 12 -42C20 -72 40 -72 46 -40C66 -34 72 -60 74 -86C74 -98 84 -102 96 -98L118 -90C120 -80 108 -76 94 -76C92 -40 88 -8 58 6C30 14 -30 16 -64 6Z',
            ),
            '#c67a3c',
            7,
          );
          paper(still, shape('M-34 -40H40L46 -8C20 0 -20 0 -40 -8Z'), '#c8303f', 3);
          line(still, shape('M-36 -18H43'), '#f7cf62', 4);
          fill(still, disc(94, -90, 3), '#3a1c10');
        });
      });
      dunes(stage, 'front', glide, 150, 388, '#cf7232');
    },
    frame(ctx) {
      ctx.save();
      ctx.clip(together(box(0, 0, 480, 480), tent), 'evenodd');
      paper(ctx, shape('M28 464V250C28 150 130 130 240 6C350 130 452 150 452 250V464Z'), '#8f2c4b', 10);
      for (const [x, y] of [
        [48, 250],
        [48, 310],
        [48, 370],
        [432, 250],
        [432, 310],
        [432, 370],
        [92, 178],
        [388, 178],
        [150, 128],
        [330, 128],
        [198, 78],
        [282, 78],
      ] as const) {
        fill(ctx, moved(shape('M0 -9L3 -3L9 0L3 3L0 9L-3 3L-9 0L-3 -3Z'), x, y), '#f7cf62');
      }
      ctx.restore();
      paper(ctx, box(14, 420, 452, 46, 6), '#b83d52', 8);
      for (let x = 34; x < 460; x += 34)
        fill(ctx, polygon([x, 432], [x + 12, 443], [x, 454], [x - 12, 443]), '#f7cf62');
    },
  },
  village: {
    opening: gable,
    sky: ['#16284f', '#345a97', '#9fc3e6'],
    digits: { y: 140, colour: '#ffffff', size: 0.78 },
    scene(stage, now) {
      stage.still('houses', '', (ctx) => {
        paper(ctx, peaks(14, 300, 74, 92), '#7fa6d2', 5);
        for (let index = 0; index < 8; index += 1)
          paper(ctx, fir(80 + index * 46, 344, 0.6 + ((index * 7) % 4) * 0.08), '#3f6c8f', 4);
        for (const [x, y, wide, colour] of [
          [112, 372, 62, '#d8574a'],
          [196, 366, 54, '#f0b04e'],
          [274, 372, 66, '#4f8f8b'],
          [352, 368, 54, '#c2667f'],
        ] as const) {
          paper(ctx, box(x - wide / 2, y - 52, wide, 60), colour, 5);
          paper(ctx, polygon([x - wide / 2 - 9, y - 48], [x, y - 88], [x + wide / 2 + 9, y - 48]), '#ffffff', 4);
          for (const dx of [-13, 13]) fill(ctx, box(x + dx - 7, y - 38, 14, 17, 2), '#ffe79a');
        }
        paper(ctx, ridge(6, 378, 18, 130), '#e6f0fa', 6);
        paper(ctx, ridge(9, 400, 16, 100), '#ffffff', 6);
      });
      const next = chance(31);
      for (let index = 0; index < 44; index += 1) {
        const x = 60 + next() * 360 + swing(now, 4, next()) * 10;
        fill(stage.ctx, disc(x, 50 + cycle(now, 4, next()) * 380, 1.8 + next() * 2.4), '#ffffff');
      }
    },
    frame(ctx) {
      ctx.save();
      ctx.clip(together(box(0, 0, 480, 480), gable), 'evenodd');
      paper(ctx, shape('M36 464V176L240 22L444 176V464Z'), '#a33b3f', 10);
      ctx.restore();
      paper(
        ctx,
        shape(
          'M14 194C6 182 10 174 20 166L226 12C234 6 246 6 254 12L460 166C470 174 474 182 466 194C456 206 444 204 434 196L240 54L46 196C36 204 24 206 14 194Z',
        ),
        '#ffffff',
        8,
      );
      paper(
        ctx,
        shape('M20 420C60 404 110 424 160 414C220 402 260 424 320 412C380 402 430 410 460 424V466H20Z'),
        '#f4f9ff',
        7,
      );
    },
  },
};

/** Numerals cut from card. They hang on threads and are pulled up when their time is over. */
function drawDigits(stage: Stage, play: Play, now: Moment): void {
  const { y, colour, size = 1, hung = true } = play.digits;
  const tall = 88 * size;
  const step = 52 * size;
  const { ctx } = stage;
  for (const [index, place] of [-1.72, -0.66, 0.66, 1.72].entries()) {
    const changed = now.digits[index] !== now.before[index];
    const away = changed && now.turn < 1 ? Math.sin(now.turn * Math.PI) : 0;
    const digit = changed && now.turn < 0.5 ? now.before[index] : now.digits[index];
    const x = 240 + place * step;
    const lift = hung ? -away * (y + tall) : 0;
    at(
      ctx,
      x,
      y + lift,
      () => {
        stage.part(`digit${index}`, String(digit), 150, (still) => {
          if (hung) line(still, shape('M0 -145V20'), clear(colour, 0.55), 1.6);
          still.font = `${tall * 1.16}px ${POSTER_FACE}`;
          still.textAlign = 'center';
          const k = unit(still);
          still.shadowColor = 'rgba(28,16,48,.4)';
          still.shadowBlur = 7 * k;
          still.shadowOffsetY = 4 * k;
          still.fillStyle = colour;
          still.fillText(String(digit), 0, tall + 6);
          still.shadowColor = 'transparent';
          still.globalCompositeOperation = 'source-atop';
          still.fillStyle = downward(
            still,
            6,
            tall + 6,
            clear(lighter(colour, 0.8), 0.3),
            clear(darker(colour, 0.5), 0.12),
          );
          still.fillText(String(digit), 0, tall + 6);
        });
      },
      hung ? swing(now, 4, index * 0.21) * 0.035 : 0,
      hung ? 1 : 1 - away,
      1,
    );
  }
  const dots = together(disc(240, y + tall * 0.42, 5.4 * size), disc(240, y + tall * 0.78, 5.4 * size));
  lifted(ctx, dots, colour, 3, 0.3);
}

export default createClock({
  id: 'paperTheatre',
  name: 'Paper theatre',
  kind: 'digital',
  fps: 12,
  defaultParams: { play: 'whale' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const play = variantOf(plays, values.play);
    const { ctx } = stage;
    ctx.save();
    ctx.clip(play.opening);
    stage.still('sky', '', (still) => {
      fill(still, play.opening, downward(still, 30, 420, ...play.sky));
      speckle(still, 700, 0.05);
    });
    play.scene(stage, now);
    if (play.digits.hung !== false) drawDigits(stage, play, now);
    ctx.restore();
    stage.still('frame', '', play.frame);
    if (play.digits.hung === false) drawDigits(stage, play, now);
  },
});
