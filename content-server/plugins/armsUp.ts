import { createClock, variantOf } from './kit/clock';
import { clear } from './kit/colour';
import { fill, line, neon, outward, paper, puffy, rod } from './kit/materials';
import { at, box, disc, polygon, shape, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Performer {
  /** Height of the shoulders in the drawing of the body, and the size that it is shown in. */
  readonly shoulder: number;
  readonly size: number;
  readonly scenery?: (ctx: Ctx) => void;
  readonly body: (ctx: Ctx) => void;
  /** Arms that point up go behind the head, and their hands show above it. */
  readonly head: (ctx: Ctx) => void;
  /** The head's size beside the body's, measured from the shoulders. */
  readonly headSize?: number;
  readonly mark: (ctx: Ctx, hour: number) => void;
  /** An arm that points up from the shoulder at 0, with what it holds. */
  readonly arm: (ctx: Ctx, long: number, wide: number, isHour: boolean) => void;
  readonly face: (stage: Stage, now: Moment) => void;
  /** What moves on the body, below the arms. */
  readonly life?: (ctx: Ctx, now: Moment) => void;
}

const CENTRE = 240;

const dots =
  (colour: string): Performer['mark'] =>
  (ctx, hour) =>
    puffy(ctx, disc(0, 0, hour % 3 ? 6 : 11), colour, 5, 0.2);

/** Lids close for a moment in every round of four seconds. */
const isBlinking = (now: Moment): boolean => {
  const moment = cycle(now, 4);
  return moment > 0.62 && moment < 0.66;
};

function eyes(ctx: Ctx, now: Moment, x: number, y: number, apart: number, size: number, colour = '#22151f'): void {
  // They follow the minute hand.
  const lookX = Math.sin(now.minuteHand) * size * 0.28;
  const lookY = -Math.cos(now.minuteHand) * size * 0.28;
  for (const side of [-1, 1]) {
    const left = x + side * apart;
    if (isBlinking(now)) {
      line(ctx, shape(`M${left - size * 0.8} ${y}H${left + size * 0.8}`), colour, size * 0.36);
      continue;
    }
    fill(ctx, disc(left, y, size), '#ffffff');
    fill(ctx, disc(left + lookX, y + lookY, size * 0.62), colour);
    fill(ctx, disc(left + lookX - size * 0.2, y + lookY - size * 0.26, size * 0.2), '#ffffff');
  }
}

const prickle = (x: number, y: number): Path2D => shape(`M${x} ${y}l-5 -6M${x} ${y}l5 -6M${x} ${y}v-8`);

function sleeve(ctx: Ctx, long: number, wide: number, cloth: string, hand: string): void {
  puffy(ctx, box(-wide / 2, -long, wide, long + wide / 2, wide / 2), cloth, wide * 0.42, 0.4);
  puffy(ctx, disc(0, -long - wide * 0.1, wide * 0.72), hand, wide * 0.36, 0.35);
  puffy(ctx, disc(wide * 0.6, -long + wide * 0.12, wide * 0.28, wide * 0.42, 0.5), hand, wide * 0.2, 0.2);
}

const performers: Readonly<Record<string, Performer>> = {
  octopus: {
    shoulder: 268,
    size: 0.86,
    body(ctx) {
      for (const [x, turn] of [
        [-72, 0.9],
        [-48, 0.5],
        [-18, 0.15],
        [18, -0.15],
        [48, -0.5],
        [72, -0.9],
      ] as const) {
        at(
          ctx,
          CENTRE + x * 0.7,
          300,
          () => {
            rod(
              ctx,
              shape(`M0 0C${x * 0.2} 50 ${-x * 0.1} 70 ${x * 0.5} 98C${x * 0.9} 116 ${x * 1.1} 88 ${x * 0.8} 80`),
              '#f59bb6',
              27,
              { shine: 0.3 },
            );
          },
          turn * 0.35,
        );
      }
    },
    headSize: 0.76,
    head(ctx) {
      puffy(
        ctx,
        shape('M140 220C130 110 190 66 240 66C290 66 350 110 340 220C338 290 310 336 240 336C170 336 142 290 140 220Z'),
        '#ee6a90',
        26,
        0.35,
      );
      fill(
        ctx,
        together(disc(190, 116, 13, 9, -0.5), disc(216, 98, 6), disc(298, 130, 9, 12)),
        'rgba(255,200,215,.55)',
      );
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 7 : 12;
      fill(ctx, disc(0, 0, size), 'rgba(120,200,235,.55)');
      line(ctx, disc(0, 0, size), '#5fb6de', 2.6);
      fill(ctx, disc(-size * 0.3, -size * 0.35, size * 0.24), '#ffffff');
    },
    arm(ctx, long, wide) {
      const bend = wide * 0.7;
      const path = shape(`M0 10C${bend} ${-long * 0.25} ${-bend} ${-long * 0.55} 0 ${-long}`);
      rod(ctx, path, '#b3275c', wide, { shine: 0.35, shadow: 0.5 });
      for (let sucker = 0.3; sucker < 0.98; sucker += 0.16) {
        fill(ctx, disc(Math.sin(sucker * 6.3) * bend * 0.32 + wide * 0.16, -long * sucker, wide * 0.15), '#ffd3df');
      }
    },
    face({ ctx }, now) {
      eyes(ctx, now, CENTRE, 186, 34, 21);
      fill(ctx, together(disc(176, 222, 12, 8), disc(304, 222, 12, 8)), 'rgba(230,50,100,.4)');
      line(ctx, shape('M224 222C232 232 248 232 256 222'), '#8a2a4a', 5);
    },
  },

  snowman: {
    shoulder: 238,
    size: 0.85,
    body(ctx) {
      puffy(ctx, disc(CENTRE, 452, 190, 20), '#dcebf7', 9);
      puffy(ctx, disc(CENTRE, 366, 104, 92), '#ffffff', 24, 0.3);
      puffy(ctx, disc(CENTRE, 250, 74), '#ffffff', 20, 0.25);
      puffy(ctx, shape('M200 94L194 26C194 20 286 20 286 26L280 94Z'), '#2b3c5c', 9);
      fill(ctx, polygon([199, 76], [281, 76], [280, 92], [200, 92]), '#e2493f');
      for (const y of [330, 368, 406]) puffy(ctx, disc(CENTRE, y, 9), '#2b3040', 5);
    },
    head(ctx) {
      puffy(ctx, disc(CENTRE, 146, 57), '#ffffff', 17, 0.25);
      puffy(
        ctx,
        shape('M184 186C210 204 270 204 296 186C306 202 300 214 284 218L300 268H272L262 222C220 226 186 216 184 186Z'),
        '#e2493f',
        8,
      );
      puffy(ctx, box(178, 92, 124, 15, 7), '#2b3c5c', 6);
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 8 : 14;
      const flake = new Path2D();
      for (let arm = 0; arm < 3; arm += 1) {
        const x = Math.cos((arm * Math.PI) / 3) * size;
        const y = Math.sin((arm * Math.PI) / 3) * size;
        flake.moveTo(-x, -y);
        flake.lineTo(x, y);
      }
      line(ctx, flake, '#7fb2dd', hour % 3 ? 2.6 : 4);
    },
    arm(ctx, long, wide, isHour) {
      const twig = shape(
        `M0 0L${wide * 0.2} ${-long * 0.5}L0 ${-long}M0 ${-long * 0.8}L${-wide * 0.9} ${-long * 0.95}M1 ${-long * 0.74}L${wide} ${-long * 0.9}`,
      );
      rod(ctx, twig, '#7a4a2c', wide * 0.46, { shine: 0.25, shadow: 0.4 });
      if (!isHour) return;
      puffy(ctx, disc(0, -long, wide * 0.72), '#3f9d8f', wide * 0.3, 0.35);
      puffy(ctx, box(-wide * 0.5, -long + wide * 0.4, wide, wide * 0.42, 5), '#fff4dc', 4, 0.2);
    },
    face({ ctx }, now) {
      eyes(ctx, now, CENTRE, 138, 20, 8.5, '#1c2233');
      puffy(ctx, shape('M236 148L292 162C294 166 292 169 288 168L236 164C228 162 228 150 236 148Z'), '#f2803c', 5);
      for (const [x, y] of [
        [212, 172],
        [224, 179],
        [240, 182],
        [256, 179],
      ] as const)
        fill(ctx, disc(x, y, 3.2), '#2b3040');
    },
  },

  bear: {
    shoulder: 312,
    size: 0.8,
    body(ctx) {
      puffy(ctx, shape('M118 470C110 360 150 300 240 300C330 300 370 360 362 470Z'), '#2a2735', 20, 0.35);
      fill(ctx, polygon([204, 304], [276, 304], [262, 470], [218, 470]), '#ffffff');
      puffy(ctx, polygon([240, 322], [206, 304], [206, 340]), '#c8303f', 5);
      puffy(ctx, polygon([240, 322], [274, 304], [274, 340]), '#c8303f', 5);
    },
    headSize: 0.72,
    head(ctx) {
      puffy(ctx, together(disc(164, 112, 31), disc(316, 112, 31)), '#8a5a3b', 11);
      fill(ctx, together(disc(164, 114, 16), disc(316, 114, 16)), '#c98f6a');
      puffy(ctx, disc(CENTRE, 196, 103, 100), '#8a5a3b', 24, 0.3);
      puffy(ctx, disc(CENTRE, 226, 46, 36), '#e0b48a', 11, 0.1);
    },
    mark(ctx, hour) {
      if (hour % 3) return puffy(ctx, disc(0, 0, 6), '#c8303f', 4, 0.2);
      at(ctx, -3, 3, () => {
        puffy(ctx, disc(0, 6, 10, 7.5, -0.4), '#c8303f', 4, 0.2);
        line(ctx, shape('M8 4V-20C12 -12 18 -12 18 -4'), '#c8303f', 4);
      });
    },
    arm(ctx, long, wide, isHour) {
      if (!isHour) {
        line(ctx, shape(`M0 ${-long * 0.6}V${-long - 16}`), '#fff8ea', 7);
        line(ctx, shape(`M2 ${-long * 0.6}V${-long - 16}`), '#c9b89a', 2);
        sleeve(ctx, long * 0.64, wide, '#5a5478', '#f7f3ea');
        return;
      }
      sleeve(ctx, long, wide, '#5a5478', '#f7f3ea');
      puffy(ctx, box(-wide * 0.56, -long + wide * 0.5, wide * 1.12, wide * 0.34, 4), '#ffffff', 3, 0.2);
    },
    face({ ctx }, now) {
      eyes(ctx, now, CENTRE, 178, 36, 12);
      puffy(
        ctx,
        shape('M222 208C222 200 258 200 258 208C258 220 246 226 240 226C234 226 222 220 222 208Z'),
        '#2b1a20',
        5,
      );
      const sing = 5 + Math.abs(swing(now, 2)) * 7;
      fill(ctx, disc(CENTRE, 243, 11, sing), '#7a2a2a');
    },
  },

  astronaut: {
    shoulder: 236,
    size: 0.86,
    scenery(ctx) {
      fill(ctx, disc(CENTRE, CENTRE, 234), outward(ctx, 190, 180, 330, '#3d4c9c', '#232a66', '#141740'));
      for (const [x, y, size] of [
        [110, 120, 2],
        [370, 100, 2.6],
        [398, 300, 2],
        [84, 300, 2.6],
        [140, 390, 2],
        [330, 398, 2.4],
        [300, 60, 1.8],
        [60, 210, 1.8],
      ] as const)
        fill(ctx, disc(x, y, size), '#fff0c8');
      puffy(ctx, disc(372, 356, 34), '#f2a33c', 12);
      line(ctx, disc(372, 356, 54, 13, -0.35), '#ffd98a', 6);
    },
    body(ctx) {
      puffy(ctx, box(162, 186, 156, 136, 28), '#8d96ae', 12);
      for (const x of [192, 248]) puffy(ctx, box(x, 310, 42, 84, 17), '#b9c2d8', 11, 0.3);
      for (const x of [187, 245]) puffy(ctx, box(x, 372, 52, 28, 12), '#f0803c', 8);
      puffy(ctx, box(176, 212, 128, 122, 36), '#b9c2d8', 17, 0.3);
      puffy(ctx, box(208, 282, 64, 32, 7), '#dfe3ee', 5, 0.2);
    },
    life(ctx, now) {
      for (const [index, colour] of ['#e2493f', '#3fb26f', '#3d86c6'].entries())
        fill(ctx, disc(222 + index * 18, 298, now.second % 3 === index ? 6.4 : 4.6), colour);
    },
    headSize: 0.92,
    head(ctx) {
      puffy(ctx, disc(CENTRE, 150, 76, 70), '#f7f5f0', 18, 0.3);
      puffy(ctx, box(182, 108, 116, 86, 40), '#22306e', 12, 0.1);
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 7 : 14;
      at(
        ctx,
        0,
        0,
        () => fill(ctx, shape('M0 -1L.26 -.26L1 0L.26 .26L0 1L-.26 .26L-1 0L-.26 -.26Z'), '#ffd98a'),
        0,
        size,
      );
    },
    arm(ctx, long, wide) {
      sleeve(ctx, long, wide, '#f7f5f0', '#f0803c');
      for (const share of [0.3, 0.62]) line(ctx, shape(`M${-wide * 0.4} ${-long * share}H${wide * 0.4}`), '#c7ccda', 4);
    },
    face({ ctx }, now) {
      eyes(ctx, now, CENTRE, 150, 22, 11, '#141740');
      line(ctx, shape('M230 172C236 178 244 178 250 172'), '#ffffff', 4);
      fill(ctx, shape('M196 118C210 110 230 108 244 110L206 170C196 156 192 134 196 118Z'), 'rgba(255,255,255,.2)');
    },
  },

  scarecrow: {
    shoulder: 236,
    size: 0.86,
    scenery(ctx) {
      paper(ctx, box(230, 300, 20, 170, 4), '#8a5a3a', 5);
      for (const [x, turn, tall] of [
        [54, -0.14, 1],
        [84, 0.1, 1.25],
        [116, -0.06, 0.9],
        [364, 0.1, 0.95],
        [398, -0.1, 1.2],
        [430, 0.12, 1],
      ] as const) {
        at(
          ctx,
          x,
          470,
          () => {
            line(ctx, shape('M0 0V-120'), '#8f9a3c', 6);
            paper(
              ctx,
              shape(
                'M0 -40C-26 -54 -30 -84 -28 -100C-10 -86 0 -64 0 -40ZM0 -20C26 -34 30 -64 28 -80C10 -66 0 -44 0 -20Z',
              ),
              '#a9b34a',
              3,
            );
            paper(ctx, disc(0, -118, 10, 23), '#f2b53c', 4);
          },
          turn,
          tall,
        );
      }
    },
    body(ctx) {
      paper(
        ctx,
        shape('M166 222H314L330 388L300 372L286 396L262 376L240 398L218 376L194 396L180 372L150 388Z'),
        '#4f86a0',
        9,
      );
      for (const x of [194, 240, 286]) line(ctx, shape(`M${x} 226V374`), 'rgba(255,220,170,.45)', 5);
      for (const y of [258, 296, 334]) line(ctx, shape(`M160 ${y}H320`), 'rgba(20,50,80,.35)', 5);
      paper(ctx, box(258, 300, 36, 34, 2), '#e0a53a', 3);
      line(ctx, shape('M261 306h30M261 328h30'), '#ffe9c0', 2);
      paper(ctx, shape('M184 118C186 62 212 26 260 20C254 40 290 66 296 118Z'), '#8f5f36', 7);
      fill(ctx, shape('M184 118C185 108 186 102 188 96H293C295 102 296 110 296 118Z'), '#c9503a');
    },
    head(ctx) {
      paper(ctx, disc(CENTRE, 160, 63, 61), '#efcf96', 8);
      paper(ctx, shape('M186 214L200 236L214 214L228 240L242 216L256 240L268 214L282 236L294 212Z'), '#f2c24a', 4);
      paper(
        ctx,
        shape(
          'M138 122C170 104 310 104 342 122C352 132 340 140 326 138C280 130 200 130 154 138C140 140 128 132 138 122Z',
        ),
        '#7a4f2c',
        6,
      );
    },
    mark: (ctx, hour) => {
      const kernel = shape('M0 -12C10 -4 9 10 0 12C-9 10 -10 -4 0 -12Z');
      at(ctx, 0, 0, () => paper(ctx, kernel, '#f2a92e', 3), 0, hour % 3 ? 0.66 : 1.1);
    },
    arm(ctx, long, wide) {
      for (const turn of [-0.32, -0.1, 0.12, 0.34])
        at(ctx, 0, -long + 10, () => line(ctx, shape(`M0 0V-${wide * 1.3}`), '#e0a92e', 5), turn);
      paper(
        ctx,
        polygon([-wide * 0.42, 8], [-wide * 0.6, -long + 6], [wide * 0.6, -long + 6], [wide * 0.42, 8]),
        '#c9503a',
        7,
      );
      line(ctx, shape(`M${-wide * 0.5} ${-long + 16}H${wide * 0.5}`), '#ffe9c0', 4);
    },
    face(stage, now) {
      const { ctx } = stage;
      fill(ctx, together(disc(218, 152, 8), disc(262, 152, 8)), '#4a2f2a');
      line(ctx, shape('M214 184C228 196 252 196 266 184M222 184v9M234 189v9M246 189v9M258 184v9'), '#4a2f2a', 3.4);
      fill(ctx, polygon([236, 166], [250, 172], [236, 176]), '#e2672b');
      const hop = Math.max(0, swing(now, 2)) * 7;
      at(ctx, 306, 104 - hop, () => {
        stage.part('crow', '', 65, (still) => {
          paper(
            still,
            shape('M-26 6C-26 -18 -4 -22 6 -22C8 -36 28 -38 32 -24L46 -18L32 -14C32 6 16 18 -2 18L-38 22Z'),
            '#2b2a3a',
            5,
          );
          fill(still, polygon([31, -24], [48, -18], [31, -14]), '#f2a92e');
          fill(still, disc(22, -24, 3.4), '#ffffff');
          line(still, shape('M0 18V27M9 16V27'), '#f2a92e', 3);
        });
      });
    },
  },

  frog: {
    shoulder: 286,
    size: 0.8,
    scenery(ctx) {
      line(ctx, shape('M24 400V34H456V400'), '#f4f7fa', 15);
      line(ctx, shape('M20 400V30H460V400'), 'rgba(60,70,100,.3)', 2.5);
      for (let x = 52; x < 456; x += 31) line(ctx, shape(`M${x} 42V396`), 'rgba(150,170,195,.55)', 2);
      for (let y = 66; y < 396; y += 31) line(ctx, shape(`M32 ${y}H448`), 'rgba(150,170,195,.55)', 2);
      puffy(ctx, shape('M10 386H470L478 454C479 464 472 470 462 470H18C8 470 1 464 2 454Z'), '#5fae4a', 7);
    },
    body(ctx) {
      for (const side of [-1, 1])
        at(
          ctx,
          CENTRE,
          0,
          () => {
            puffy(ctx, shape('M40 392C100 330 132 360 122 412C118 440 90 446 60 444Z'), '#4fa847', 13);
            puffy(ctx, disc(100, 446, 40, 13), '#5cbb52', 7);
          },
          0,
          side,
          1,
        );
      puffy(
        ctx,
        shape('M152 300C150 250 330 250 328 300C340 400 320 446 240 446C160 446 140 400 152 300Z'),
        '#f2c230',
        19,
        0.3,
      );
      ctx.font = '900 78px Impact,Arial Black,sans-serif';
      ctx.textAlign = 'center';
      ctx.fillStyle = '#2b3040';
      ctx.fillText('1', CENTRE, 412);
    },
    headSize: 0.82,
    head(ctx) {
      puffy(ctx, together(disc(178, 130, 38), disc(302, 130, 38)), '#5cbb52', 13);
      puffy(
        ctx,
        shape(
          'M126 204C126 150 170 126 240 126C310 126 354 150 354 204C354 254 306 280 240 280C174 280 126 254 126 204Z',
        ),
        '#5cbb52',
        21,
        0.25,
      );
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 8 : 14;
      puffy(ctx, disc(0, 0, size), '#ffffff', 5, 0.35);
      fill(
        ctx,
        polygon(
          [0, -size * 0.42],
          [size * 0.4, -size * 0.1],
          [size * 0.24, size * 0.36],
          [-size * 0.24, size * 0.36],
          [-size * 0.4, -size * 0.1],
        ),
        '#2b3040',
      );
    },
    arm(ctx, reach, wide) {
      const long = reach - wide * 0.6;
      puffy(ctx, box(-wide / 2, -long, wide, long + wide / 2, wide / 2), '#5cbb52', wide * 0.4, 0.4);
      puffy(
        ctx,
        shape(
          `M${-wide * 0.8} ${-long + wide * 0.5}L${-wide} ${-long - wide * 0.7}C${-wide} ${-long - wide * 1.3} ${wide} ${-long - wide * 1.3} ${wide} ${-long - wide * 0.7}L${wide * 0.8} ${-long + wide * 0.5}Z`,
        ),
        '#e2493f',
        wide * 0.4,
        0.4,
      );
      line(
        ctx,
        shape(
          `M${-wide * 0.3} ${-long - wide * 0.9}V${-long - wide * 0.2}M${wide * 0.3} ${-long - wide * 0.9}V${-long - wide * 0.2}`,
        ),
        '#ffd9d0',
        3,
      );
    },
    face({ ctx }, now) {
      eyes(ctx, now, CENTRE, 124, 62, 24);
      line(ctx, shape('M168 222C200 250 280 250 312 222'), '#2a6a30', 6);
      fill(ctx, together(disc(230, 188, 3.4), disc(250, 188, 3.4)), '#2a6a30');
    },
  },

  cactus: {
    shoulder: 252,
    size: 0.86,
    body(ctx) {
      puffy(
        ctx,
        shape('M158 372H322L304 458C302 466 296 470 288 470H192C184 470 178 466 176 458Z'),
        '#d9734a',
        14,
        0.35,
      );
      puffy(ctx, box(144, 350, 192, 34, 10), '#e8855a', 10);
      puffy(ctx, shape('M158 358C140 300 160 232 240 232C320 232 340 300 322 358Z'), '#4aa56c', 26, 0.3);
      for (const x of [190, 222, 258, 290]) line(ctx, shape(`M${x} 250V346`), 'rgba(20,90,55,.3)', 5);
      for (const y of [276, 310, 340]) for (const x of [206, 240, 274]) line(ctx, prickle(x, y), '#e2f5cf', 2.2);
    },
    headSize: 0.86,
    head(ctx) {
      puffy(ctx, disc(CENTRE, 180, 84, 74), '#4aa56c', 24, 0.35);
      for (const bend of [-44, -16, 16, 44])
        line(
          ctx,
          shape(`M${CENTRE + bend * 0.4} 110Q${CENTRE + bend * 2.4} 180 ${CENTRE + bend * 0.6} 248`),
          'rgba(20,90,55,.3)',
          5,
        );
      for (const [x, y] of [
        [180, 150],
        [300, 150],
        [240, 132],
        [176, 196],
        [304, 196],
        [214, 232],
        [266, 232],
      ] as const)
        line(ctx, prickle(x, y), '#e2f5cf', 2.2);
      for (let petal = 0; petal < 7; petal += 1)
        at(ctx, 286, 118, () => puffy(ctx, disc(0, -13, 8, 14), '#ff7fa0', 5, 0.2), -1 + petal * 0.5);
      puffy(ctx, disc(286, 117, 10), '#ffd04a', 5);
    },
    mark: dots('#d9734a'),
    arm(ctx, long, wide) {
      puffy(ctx, box(-wide / 2, -long, wide, long + wide / 2, wide / 2), '#86d49c', wide * 0.46, 0.42);
      for (let y = wide; y < long - 6; y += 21) line(ctx, prickle(0, -y), '#e2f5cf', 2.4);
      for (let petal = 0; petal < 3; petal += 1)
        at(ctx, 0, -long + 3, () => puffy(ctx, disc(0, -7, 5, 9), '#ff7fa0', 3, 0.2), -0.8 + petal * 0.8);
    },
    face({ ctx }, now) {
      eyes(ctx, now, CENTRE, 178, 30, 15);
      fill(ctx, together(disc(188, 208, 12, 8), disc(292, 208, 12, 8)), 'rgba(255,120,150,.55)');
      line(ctx, shape('M226 202C232 213 248 213 254 202'), '#1f5a3a', 5);
    },
  },

  penguin: {
    shoulder: 240,
    size: 0.86,
    scenery(ctx) {
      paper(ctx, shape('M148 470L214 300H266L332 470Z'), '#59616e', 5);
      line(ctx, shape('M240 320V470'), '#ffffff', 6);
      for (const [x, y] of [
        [160, 446],
        [178, 398],
        [320, 446],
        [302, 398],
      ] as const) {
        fill(ctx, disc(x, y, 13), outward(ctx, x, y, 13, 'rgba(90,220,255,.9)', 'rgba(90,220,255,0)'));
        fill(ctx, disc(x, y, 4), '#dffaff');
      }
    },
    body(ctx) {
      puffy(ctx, together(disc(204, 424, 32, 14), disc(276, 424, 32, 14)), '#f2a03c', 7);
      puffy(
        ctx,
        shape(
          'M134 310C130 250 170 196 240 196C310 196 350 250 346 310C344 384 310 424 240 424C170 424 136 384 134 310Z',
        ),
        '#26344f',
        26,
        0.35,
      );
      puffy(
        ctx,
        shape(
          'M174 310C172 240 200 212 240 212C280 212 308 240 306 310C304 372 280 408 240 408C200 408 176 372 174 310Z',
        ),
        '#ffffff',
        15,
        0,
      );
      puffy(
        ctx,
        shape('M174 236L222 250V380C196 376 176 350 174 310ZM306 236L258 250V380C284 376 304 350 306 310Z'),
        '#ff7a2f',
        8,
        0.2,
      );
      line(ctx, shape('M176 300L222 306M304 300L258 306'), '#fff3a0', 8);
    },
    headSize: 0.9,
    head(ctx) {
      puffy(ctx, disc(CENTRE, 160, 84, 78), '#26344f', 22, 0.35);
      line(ctx, shape('M158 150C160 52 320 52 322 150'), '#f2c230', 9);
      puffy(ctx, together(disc(156, 160, 17, 25), disc(324, 160, 17, 25)), '#f2c230', 9);
      fill(ctx, together(disc(212, 158, 26, 29), disc(268, 158, 26, 29)), '#ffffff');
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 6 : 10;
      const colour = hour % 3 ? '#3fb9f2' : '#ff7a2f';
      fill(ctx, disc(0, 0, size * 1.9), outward(ctx, 0, 0, size * 1.9, clear(colour, 0.7), clear(colour, 0)));
      fill(ctx, disc(0, 0, size), colour);
    },
    arm(ctx, long, wide, isHour) {
      const grip = long * 0.52;
      neon(ctx, shape(`M0 ${-grip}V${-long - 6}`), isHour ? '#ff4a2f' : '#ff8a2f', wide * 0.62);
      puffy(
        ctx,
        shape(
          `M${-wide * 0.6} 0C${-wide * 0.8} ${-grip * 0.6} ${-wide * 0.4} ${-grip} 0 ${-grip - wide * 0.3}C${wide * 0.4} ${-grip} ${wide * 0.8} ${-grip * 0.6} ${wide * 0.6} 0Z`,
        ),
        '#2f4162',
        wide * 0.4,
        0.4,
      );
    },
    face({ ctx }, now) {
      eyes(ctx, now, CENTRE, 156, 24, 13);
      puffy(ctx, shape('M220 182C230 174 250 174 260 182L240 202Z'), '#f2a03c', 5);
    },
  },
};

/** Puts the shoulders where the hands of a clock turn. */
function onStage(ctx: Ctx, { shoulder, size }: Performer, paint: () => void, partSize = 1): void {
  at(ctx, CENTRE, CENTRE, () => at(ctx, -CENTRE, -shoulder, paint), 0, size * partSize);
}

export default createClock({
  id: 'armsUp',
  name: 'Arms up',
  kind: 'analog',
  fps: 16,
  defaultParams: { who: 'octopus' },
  paint(stage, now, values) {
    const performer = variantOf(performers, values.who);
    const { headSize } = performer;
    const { ctx } = stage;
    stage.still('body', '', (still) => {
      performer.scenery?.(still);
      for (let hour = 0; hour < 12; hour += 1) {
        const angle = (hour / 12) * Math.PI * 2;
        at(still, CENTRE + Math.sin(angle) * 219, CENTRE - Math.cos(angle) * 219, () => performer.mark(still, hour));
      }
      onStage(still, performer, () => performer.body(still));
    });
    onStage(ctx, performer, () => performer.life?.(ctx, now));
    stage.still('arms', String(Math.floor(now.time / 5)), (still) => {
      at(still, CENTRE, CENTRE, () => performer.arm(still, 184, 23, false), now.minuteHand);
      at(still, CENTRE, CENTRE, () => performer.arm(still, 142, 33, true), now.hourHand);
      onStage(still, performer, () => performer.head(still), headSize);
    });
    onStage(ctx, performer, () => performer.face(stage, now), headSize);
  },
});
