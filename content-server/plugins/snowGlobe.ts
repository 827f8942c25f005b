import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, darker } from './kit/colour';
import { loadPosterFace } from './kit/fonts';
import { downward, fill, inside, lifted, line, outward, paper, puffy, unit } from './kit/materials';
import { printTime } from './kit/printedTime';
import { at, blob, box, disc, moved, polygon, shape, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Vessel {
  readonly glass: Path2D;
  readonly back?: (ctx: Ctx) => void;
  readonly scene: (ctx: Ctx) => void;
  readonly live: (stage: Stage, now: Moment) => void;
  readonly front: (ctx: Ctx) => void;
  /** Streaks of light on the glass. */
  readonly shine: string;
  readonly time: {
    readonly y: number;
    readonly size: number;
    readonly colour: string;
    readonly carved?: boolean;
    readonly turn?: number;
  };
}

const fir = (x: number, y: number, size: number): Path2D =>
  moved(shape('M0 -104L24 -68H13L36 -36H20L46 2H-46L-20 -36H-36L-13 -68H-24Z'), x, y, 0, size);

function snow(
  ctx: Ctx,
  now: Moment,
  count: number,
  area: readonly [number, number, number, number],
  colour = '#ffffff',
  size = 2,
): void {
  const next = chance(count);
  const [x, y, width, height] = area;
  for (let index = 0; index < count; index += 1) {
    const left = x + next() * width + swing(now, 4, next()) * 12;
    fill(ctx, disc(left, y + cycle(now, 4, next()) * height, size * (0.6 + next())), colour);
  }
}

function plinth(ctx: Ctx, colour: string, top = 350, wide = 150): void {
  const path = shape(
    `M${240 - wide} ${top}H${240 + wide}L${240 + wide + 34} 452C${240 + wide + 36} 462 ${240 + wide + 26} 468 ${240 + wide + 16} 468H${240 - wide - 16}C${240 - wide - 26} 468 ${240 - wide - 36} 462 ${240 - wide - 34} 452Z`,
  );
  puffy(ctx, path, colour, 14, 0.35);
}

const globe = disc(240, 190, 176);
const bell = shape('M92 352V196C92 92 150 40 240 40C330 40 388 92 388 196V352Z');
const bottle = shape(
  'M62 186C62 138 122 130 168 108C184 100 190 90 190 72V46H290V72C290 90 296 100 312 108C358 130 418 138 418 186V424C418 446 404 460 382 460H98C76 460 62 446 62 424Z',
);
const jar = shape(
  'M98 92C98 76 106 66 120 66H360C374 66 382 76 382 92C406 108 418 126 418 152V412C418 446 396 464 366 464H114C84 464 62 446 62 412V152C62 126 74 108 98 92Z',
);
const lantern = polygon([114, 136], [366, 136], [388, 358], [92, 358]);
const bowl = shape(
  'M112 84H368C420 128 452 186 448 246C442 330 366 376 240 376C114 376 38 330 32 246C28 186 60 128 112 84Z',
);
const dome = shape('M28 346C28 196 120 84 240 84C360 84 452 196 452 346Z');
const flask = shape(
  'M188 30H292V58L282 66V168L440 410C456 438 440 464 408 464H72C40 464 24 438 40 410L198 168V66L188 58Z',
);

const vessels: Readonly<Record<string, Vessel>> = {
  cabin: {
    glass: globe,
    time: { y: 446, size: 84, colour: '#ffe9b8' },
    shine: 'M104 150C114 100 146 66 186 50M98 190V178',
    scene(ctx) {
      fill(ctx, globe, downward(ctx, 10, 360, '#1e3b73', '#5f93cf', '#d8ecf8'));
      for (const [x, y, size, colour] of [
        [110, 300, 1.1, '#3f7a74'],
        [380, 300, 1.2, '#35706c'],
        [158, 292, 0.8, '#579488'],
      ] as const) {
        paper(ctx, fir(x, y, size), colour, 4);
        fill(ctx, moved(shape('M0 -104L14 -83L4 -88L-6 -82L-14 -83Z'), x, y, 0, size), '#ffffff');
      }
      puffy(ctx, box(196, 214, 108, 80, 4), '#a55a32', 7);
      for (let y = 228; y < 290; y += 14) line(ctx, shape(`M198 ${y}H302`), 'rgba(70,30,16,.3)', 2);
      puffy(ctx, box(274, 150, 22, 48, 3), '#b8523f', 4);
      puffy(ctx, shape('M174 222L250 156L326 222L312 236L250 182L188 236Z'), '#ffffff', 8);
      fill(ctx, box(214, 238, 30, 28, 3), '#ffdf74');
      line(ctx, shape('M229 238V266M214 252H244'), '#7a3d22', 3);
      fill(ctx, box(262, 244, 26, 50, [13, 13, 0, 0]), '#6b3320');
      puffy(ctx, shape('M40 300C110 268 200 300 262 288C330 276 390 292 440 306V390H40Z'), '#ffffff', 12);
    },
    live({ ctx }, now) {
      for (const phase of [0, 0.33, 0.67]) {
        const up = cycle(now, 4, phase);
        fill(
          ctx,
          disc(285 + up * 26, 146 - up * 66, 6 + up * 12),
          `rgba(255,255,255,${0.55 * Math.sin(up * Math.PI)})`,
        );
      }
      snow(ctx, now, 60, [70, 10, 340, 330], '#ffffff', 2.6);
    },
    front: (ctx) => plinth(ctx, '#c23a35', 346, 132),
  },
  blossom: {
    glass: bell,
    time: { y: 440, size: 74, colour: '#7a3b2a', carved: true },
    shine: 'M116 300V200C116 150 132 112 158 90M116 330V322',
    back: (ctx) => puffy(ctx, disc(240, 26, 17), '#b5824f', 7),
    scene(ctx) {
      fill(ctx, bell, downward(ctx, 40, 350, '#bfe6f5', '#fbe4ec', '#fff3e6'));
      puffy(ctx, shape('M80 318C150 296 320 296 400 318V380H80Z'), '#9fc96b', 9);
      line(
        ctx,
        shape(
          'M236 318C232 270 246 244 232 204C226 180 200 168 184 150M236 238C262 216 284 202 300 166M234 214C240 180 244 160 248 132',
        ),
        '#7a4a3a',
        13,
      );
      const next = chance(17);
      for (const [x, y, size] of [
        [180, 150, 46],
        [306, 156, 48],
        [246, 112, 52],
        [220, 176, 36],
        [282, 200, 30],
        [150, 186, 26],
      ] as const) {
        puffy(
          ctx,
          blob(x, y, 12, (index) => size * (index % 2 ? 0.9 : 1.06)),
          '#f7a8c4',
          12,
          0.2,
        );
        for (let flower = 0; flower < 9; flower += 1) {
          const fx = x + (next() - 0.5) * size * 1.6;
          const fy = y + (next() - 0.5) * size * 1.5;
          for (let petal = 0; petal < 5; petal += 1)
            fill(
              ctx,
              disc(fx + Math.cos(petal * 1.257) * 4.6, fy + Math.sin(petal * 1.257) * 4.6, 3.7),
              next() > 0.4 ? '#ffe3ec' : '#ffffff',
            );
          fill(ctx, disc(fx, fy, 2.2), '#e2577f');
        }
      }
    },
    live({ ctx }, now) {
      const next = chance(23);
      for (let index = 0; index < 18; index += 1) {
        const fall = cycle(now, 4, next());
        at(
          ctx,
          110 + next() * 250 + swing(now, 2, next()) * 14,
          140 + fall * 190,
          () => fill(ctx, disc(0, 0, 6, 3.4), '#f58fb2'),
          fall * 8 + next() * 3,
        );
      }
    },
    front: (ctx) => {
      puffy(ctx, box(64, 344, 352, 24, 12), '#d9a86c', 7);
      puffy(ctx, shape('M84 366H396L410 448C412 460 404 466 394 466H86C76 466 68 460 70 448Z'), '#e3b679', 12);
    },
  },
  storm: {
    glass: bottle,
    time: { y: 436, size: 80, colour: '#23405a' },
    shine: 'M84 330V206C84 178 108 166 140 154M84 366V352M204 96V62',
    back: (ctx) => puffy(ctx, shape('M198 10H282L278 60H202Z'), '#c99a63', 8),
    scene(ctx) {
      fill(ctx, bottle, downward(ctx, 60, 440, '#1c3348', '#3f6d86', '#9bc2c4'));
      for (const [x, y, size] of [
        [140, 190, 1],
        [330, 186, 1.15],
        [236, 164, 1],
      ] as const) {
        puffy(
          ctx,
          moved(
            shape('M-50 14C-68 14 -68 -10 -48 -10C-46 -32 -14 -38 -4 -20C10 -36 42 -26 38 -6C58 -8 62 14 44 14Z'),
            x,
            y,
            0,
            size,
          ),
          '#5a7488',
          9,
        );
      }
      puffy(ctx, shape('M186 372C196 336 214 326 246 326C284 326 300 344 312 372Z'), '#4a4f5a', 9);
      puffy(ctx, polygon([226, 220], [268, 220], [278, 336], [216, 336]), '#fff4e0', 8);
      fill(ctx, polygon([224, 246], [270, 246], [273, 272], [221, 272]), '#d8433b');
      fill(ctx, polygon([219, 300], [275, 300], [277, 326], [217, 326]), '#d8433b');
      fill(ctx, box(231, 192, 32, 28, 3), '#ffe28a');
      puffy(ctx, shape('M224 194C230 170 264 170 270 194Z'), '#d8433b', 5);
    },
    live({ ctx }, now) {
      const wide = Math.cos(cycle(now, 4) * Math.PI * 2);
      at(ctx, 247, 206, () =>
        fill(ctx, polygon([0, -5], [190 * wide, -40], [190 * wide, 26], [0, 5]), 'rgba(255,236,150,.6)'),
      );
      const next = chance(9);
      const drops = new Path2D();
      for (let index = 0; index < 40; index += 1) {
        const x = 60 + next() * 380;
        const y = 140 + cycle(now, 1, next()) * 250;
        drops.moveTo(x, y);
        drops.lineTo(x - 7, y + 18);
      }
      line(ctx, drops, 'rgba(220,240,255,.6)', 2);
      const flash = cycle(now, 4) * 4;
      if (flash > 2 && flash < 2.2) line(ctx, shape('M340 196L318 236H338L316 280'), '#fff3a0', 6);
      for (const [index, colour] of ['#3c8296', '#256377'].entries()) {
        const wave = new Path2D();
        const shift = swing(now, 2, index / 2) * 12;
        wave.moveTo(40, 480);
        for (let x = 20; x <= 440; x += 70)
          wave.quadraticCurveTo(x + 34 + shift, 312 + index * 26, x + 70, 350 + index * 20);
        wave.lineTo(440, 480);
        fill(ctx, wave, colour);
      }
    },
    front(ctx) {
      paper(ctx, shape('M74 352C180 364 300 364 406 352V444C300 456 180 456 74 444Z'), '#f6ead0', 5);
      line(ctx, shape('M84 364C180 375 300 375 396 364M84 434C180 445 300 445 396 434'), '#c9433a', 3);
    },
  },
  fireflies: {
    glass: jar,
    time: { y: 258, size: 78, colour: '#4a3a22', turn: -0.04 },
    shine: 'M84 380V164C84 144 92 132 104 122M84 416V402',
    scene(ctx) {
      fill(ctx, jar, downward(ctx, 70, 460, '#1c3a34', '#2f5a3d', '#5f7f3a'));
      puffy(ctx, shape('M50 410C120 380 200 402 262 392C330 382 390 396 430 408V480H50Z'), '#4f7a35', 10);
      for (const [x, y, turn, size] of [
        [130, 410, -0.3, 1],
        [150, 414, 0.15, 1.2],
        [338, 412, 0.25, 1.1],
        [316, 414, -0.2, 0.9],
      ] as const) {
        at(
          ctx,
          x,
          y,
          () => {
            line(ctx, shape('M0 0C-4 -40 0 -70 8 -104'), '#8fc15a', 4);
            for (let leaf = 0; leaf < 7; leaf += 1) {
              const up = -14 - leaf * 13;
              const long = 30 - leaf * 3.4;
              line(ctx, shape(`M${leaf * 0.7} ${up}l${-long} -10M${leaf * 0.7} ${up}l${long} -10`), '#8fc15a', 6);
            }
          },
          turn,
          size,
        );
      }
      puffy(ctx, shape('M228 412C228 390 232 376 230 366H250C248 376 252 390 252 412Z'), '#fff0dc', 5);
      puffy(ctx, shape('M198 372C200 340 280 340 282 372C260 380 220 380 198 372Z'), '#e2574c', 8);
      fill(ctx, together(disc(222, 360, 5), disc(244, 354, 6), disc(262, 364, 4)), '#fff6ea');
    },
    live({ ctx }, now) {
      const next = chance(41);
      for (let index = 0; index < 22; index += 1) {
        const x = 90 + next() * 300 + swing(now, 4, next()) * 22;
        const y = (index < 5 ? 24 : 110) + next() * (index < 5 ? 60 : 280) + swing(now, 2, next()) * 12;
        const glow = 0.35 + 0.65 * Math.max(0, swing(now, 2, next()));
        fill(ctx, disc(x, y, 15), outward(ctx, x, y, 15, `rgba(230,255,120,${glow})`, 'rgba(220,255,100,0)'));
        fill(ctx, disc(x, y, 3), `rgba(255,255,210,${glow})`);
      }
    },
    front(ctx) {
      line(ctx, shape('M104 84H376M96 100H384'), 'rgba(255,255,255,.5)', 4);
      line(ctx, shape('M70 150C180 166 300 166 410 150'), '#c99a63', 5);
      at(
        ctx,
        240,
        226,
        () => {
          paper(ctx, shape('M-128 -48H114L134 -2L114 46H-128Z'), '#f3dfb4', 6);
          fill(ctx, disc(112, -1, 6), '#8a6a3a');
        },
        -0.04,
      );
    },
  },
  reindeer: {
    glass: lantern,
    time: { y: 444, size: 76, colour: '#ffe7a6' },
    shine: 'M128 330L144 170M134 348L133 354',
    back(ctx) {
      line(ctx, disc(240, 30, 22), '#8a2a30', 9);
      puffy(ctx, shape('M216 50H264L276 78H204Z'), '#a8343a', 6);
      puffy(ctx, shape('M204 76H276C330 84 372 104 396 138H84C108 104 150 84 204 76Z'), '#c23b3b', 12);
    },
    scene(ctx) {
      fill(ctx, lantern, downward(ctx, 130, 360, '#1b2c5c', '#4f5f9c', '#f0b98a'));
      fill(ctx, disc(312, 178, 21), '#fff3cf');
      paper(ctx, fir(154, 326, 1.45), '#2f7a55', 5);
      for (const [x, y, colour] of [
        [154, 186, '#ffd94d'],
        [142, 232, '#ff6f6f'],
        [168, 246, '#7fd6ff'],
        [130, 282, '#ffd94d'],
        [156, 296, '#ff6f6f'],
        [184, 300, '#b8ff9a'],
        [160, 262, '#ffffff'],
      ] as const) {
        fill(ctx, disc(x, y, 11), outward(ctx, x, y, 11, clear(colour, 0.7), clear(colour, 0)));
        fill(ctx, disc(x, y, 4.6), colour);
      }
      at(ctx, 288, 286, () => {
        for (const x of [-30, -20, 20, 30]) fill(ctx, box(x - 4, 0, 8, 46, 3), '#8a5230');
        line(
          ctx,
          shape('M40 -62C34 -84 44 -98 38 -112M38 -88L24 -100M44 -74L58 -92L60 -108M58 -92L70 -98'),
          '#d9b07a',
          5,
        );
        puffy(
          ctx,
          shape(
            'M-42 6C-48 -22 -30 -28 -6 -26C14 -26 20 -36 26 -52C30 -68 46 -70 54 -60L74 -46C76 -36 66 -32 52 -36C48 -14 44 6 30 12C4 18 -30 18 -42 6Z',
          ),
          '#b06f42',
          9,
        );
        fill(ctx, disc(50, -54, 3), '#2b1a20');
        fill(ctx, disc(74, -42, 6.5), '#f0453f');
        line(ctx, shape('M22 -30C30 -24 40 -22 48 -26'), '#d8433b', 8);
      });
      puffy(ctx, shape('M80 330C150 312 250 334 400 318V380H80Z'), '#ffffff', 9);
    },
    live: ({ ctx }, now) => snow(ctx, now, 44, [100, 130, 280, 230], '#ffffff', 2.3),
    front(ctx) {
      line(ctx, lantern, '#a8343a', 11);
      line(ctx, shape('M240 136V150M118 140L96 356M362 140L384 356'), '#c23b3b', 8);
      puffy(ctx, shape('M78 354H402L424 448C426 460 418 468 406 468H74C62 468 54 460 56 448Z'), '#c23b3b', 13);
    },
  },
  jellyfish: {
    glass: bowl,
    time: { y: 446, size: 72, colour: '#dfe4ff' },
    shine: 'M62 270C54 216 76 158 118 120M70 300L67 292',
    back: (ctx) =>
      puffy(ctx, shape('M132 350H348L384 452C388 464 380 470 368 470H112C100 470 92 464 96 452Z'), '#3b3aa8', 12),
    scene(ctx) {
      fill(ctx, bowl, downward(ctx, 84, 376, '#5a7cf0', '#3a3cb8', '#1c1a5e'));
      for (const [x, turn, colour] of [
        [90, -0.1, '#f0568c'],
        [120, 0.2, '#ff8a6b'],
        [370, -0.2, '#f0568c'],
        [396, 0.12, '#ffb05c'],
      ] as const) {
        at(ctx, x, 352, () => line(ctx, shape('M0 0V-50M0 -18L-15 -40V-52M0 -26L16 -46V-60'), colour, 10), turn);
      }
    },
    live(stage, now) {
      const { ctx } = stage;
      for (const [index, [x, y, size, colour]] of (
        [
          [154, 176, 0.8, '#ff9fd6'],
          [316, 170, 1.15, '#a9b8ff'],
          [236, 262, 0.72, '#9ff0f0'],
        ] as const
      ).entries()) {
        const pulse = swing(now, 2, index / 3);
        at(
          ctx,
          x,
          y - pulse * 7,
          () => {
            for (let arm = 0; arm < 6; arm += 1) {
              const left = -25 + arm * 10;
              const curl = swing(now, 2, index / 3 - 0.15 + arm * 0.07) * 9;
              line(
                ctx,
                shape(`M${left} 6C${left + curl} 28 ${left - curl} 48 ${left + curl * 0.7} ${66 + (arm % 2) * 16}`),
                clear(colour, 0.75),
                4,
              );
            }
            const wide = 44 + pulse * 5;
            const tall = 46 - pulse * 6;
            const cap = shape(
              `M${-wide.toFixed(1)} 8C${-wide.toFixed(1)} ${-tall.toFixed(1)} ${wide.toFixed(1)} ${-tall.toFixed(1)} ${wide.toFixed(1)} 8C24 0 18 14 8 6C2 14 -6 14 -10 6C-20 14 -26 0 ${-wide.toFixed(1)} 8Z`,
            );
            fill(ctx, cap, downward(ctx, -40, 12, '#ffffff', colour, clear(colour, 0.75)));
          },
          0,
          size,
        );
      }
      const next = chance(3);
      for (let bubble = 0; bubble < 12; bubble += 1)
        line(
          ctx,
          disc(70 + next() * 340, 360 - cycle(now, 4, next()) * 260, 2 + next() * 4),
          'rgba(220,235,255,.7)',
          1.6,
        );
    },
    front: (ctx) => puffy(ctx, box(104, 74, 272, 16, 8), '#cfd8ff', 5, 0.15),
  },
  desert: {
    glass: dome,
    time: { y: 444, size: 78, colour: '#ffe0b0' },
    shine: 'M54 310C62 236 98 170 150 132M50 330V326',
    scene(ctx) {
      fill(ctx, dome, downward(ctx, 84, 340, '#433a86', '#c9537a', '#ffb35c', '#ffe3a0'));
      fill(ctx, disc(318, 282, 46), '#fff1c0');
      puffy(ctx, shape('M10 318C90 260 190 286 250 304C330 326 400 280 470 310V380H10Z'), '#d9763f', 8);
      puffy(ctx, shape('M10 336C110 300 180 330 270 326C350 322 410 330 470 326V390H10Z'), '#f0a35c', 8);
      puffy(
        ctx,
        shape(
          'M172 334V184C172 152 216 152 216 184V334ZM178 270H148C122 270 112 254 112 234V216C112 198 136 198 136 216V232C136 242 140 246 150 246H178ZM210 246H236C246 246 250 242 250 230V202C250 184 274 184 274 202V232C274 256 262 270 238 270H210Z',
        ),
        '#3f9a63',
        11,
      );
      for (let y = 180; y < 326; y += 17) line(ctx, shape(`M186 ${y}l4 -5M202 ${y + 7}l4 -5`), '#d8f0c0', 2.5);
      for (let petal = 0; petal < 5; petal += 1)
        at(ctx, 194, 158, () => puffy(ctx, disc(0, -9, 6, 10), '#ff6f91', 3, 0.15), -1.2 + petal * 0.6);
      puffy(ctx, disc(360, 338, 16, 20), '#57ab6c', 7);
      puffy(ctx, disc(386, 342, 11, 13), '#57ab6c', 5);
    },
    live({ ctx }, now) {
      const next = chance(14);
      for (let star = 0; star < 26; star += 1) {
        const shine = 0.5 + 0.5 * swing(now, 2, next());
        fill(ctx, disc(90 + next() * 300, 100 + next() * 90, 1 + next() * 1.4), `rgba(255,240,210,${shine})`);
      }
      for (let grain = 0; grain < 16; grain += 1) {
        const across = cycle(now, 4, next());
        fill(
          ctx,
          disc(20 + across * 440, 300 + next() * 30 - Math.sin(across * 6) * 8, 1.6),
          `rgba(255,225,170,${Math.sin(across * Math.PI)})`,
        );
      }
      // Every twelve seconds a tumbleweed comes by.
      const way = cycle(now, 12, 0.3);
      at(
        ctx,
        -40 + way * 560,
        318 - Math.abs(Math.sin(way * 22)) * 26,
        () => {
          for (const turn of [0, 0.8, 1.6, 2.4]) line(ctx, disc(0, 0, 17, 9, turn), '#8a5a34', 2.6);
        },
        way * 26,
      );
    },
    front: (ctx) => puffy(ctx, box(12, 342, 456, 124, [20, 20, 56, 56]), '#a8452f', 15),
  },
  umbrella: {
    glass: flask,
    time: { y: 440, size: 84, colour: '#ffffff' },
    shine: 'M66 416L196 214M212 150V78',
    scene(ctx) {
      fill(ctx, flask, downward(ctx, 30, 460, '#dfeef2', '#b3ced8', '#7fa3b5'));
      at(
        ctx,
        240,
        330,
        () => {
          fill(ctx, together(box(-10, 8, 8, 34, 3), box(3, 8, 8, 34, 3)), '#2f4358');
          puffy(ctx, shape('M-20 14C-20 -24 20 -24 20 14Z'), '#f2b53c', 6);
          puffy(ctx, disc(0, -28, 12), '#f3cda6', 5);
          fill(ctx, shape('M-12 -30C-12 -46 12 -46 12 -30Z'), '#5a3a2c');
          line(ctx, shape('M14 2L26 -10V-60'), '#5a3a2c', 3.5);
          puffy(
            ctx,
            shape(
              'M-42 -52C-34 -96 84 -96 92 -52C80 -60 68 -60 58 -52C48 -60 36 -60 25 -52C14 -60 4 -60 -8 -52C-18 -60 -32 -60 -42 -52Z',
            ),
            '#e2493f',
            9,
          );
        },
        0,
        0.92,
      );
    },
    live({ ctx }, now) {
      const next = chance(27);
      const drops = new Path2D();
      for (let index = 0; index < 22; index += 1) {
        const x = 196 + next() * 96;
        const fall = cycle(now, 1, next());
        const y = 206 + fall * 70;
        if (y > 262) continue;
        drops.moveTo(x, y);
        drops.lineTo(x, y + 10);
      }
      line(ctx, drops, '#4f86a8', 2.6);
      at(
        ctx,
        240 + swing(now, 4) * 4,
        190,
        () => {
          puffy(
            ctx,
            shape('M-52 18C-74 18 -74 -12 -50 -12C-48 -38 -14 -44 -4 -24C12 -42 46 -30 42 -8C64 -10 68 18 48 18Z'),
            '#ffffff',
            10,
            0.25,
          );
        },
        0,
        0.94,
      );
      fill(ctx, disc(240, 370, 190, 9), 'rgba(79,134,168,.0)');
    },
    front(ctx) {
      ctx.save();
      ctx.clip(flask);
      fill(ctx, shape('M0 366C80 356 160 376 240 366C320 356 400 376 480 366V480H0Z'), 'rgba(47,122,160,.92)');
      ctx.restore();
      puffy(ctx, box(178, 18, 124, 20, 10), '#cfe2ea', 6, 0.15);
      line(ctx, shape('M330 300h22M344 322h30M366 344h22'), 'rgba(255,255,255,.8)', 3);
    },
  },
};

export default createClock({
  id: 'snowGlobe',
  name: 'Under glass',
  kind: 'digital',
  fps: 16,
  defaultParams: { inside: 'cabin' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const vessel = variantOf(vessels, values.inside);
    const { ctx } = stage;
    stage.still('scene', '', (still) => {
      vessel.back?.(still);
      lifted(still, vessel.glass, '#ffffff', 9, 0.3);
      still.save();
      still.clip(vessel.glass);
      vessel.scene(still);
      still.restore();
    });
    ctx.save();
    ctx.clip(vessel.glass);
    vessel.live(stage, now);
    ctx.restore();
    stage.still('glass', '', (still) => {
      inside(still, vessel.glass, 'rgba(20,30,80,.5)', 30, -8, -12);
      inside(still, vessel.glass, 'rgba(255,255,255,.85)', 16, 5, 6);
      line(still, vessel.glass, 'rgba(255,255,255,.55)', 3);
      line(still, shape(vessel.shine), 'rgba(255,255,255,.82)', 11);
      vessel.front(still);
    });
    const half = now.turn < 1 ? Math.floor(now.turn * 8) / 8 : 1;
    stage.still('time', `${now.digits.join('')}/${half}`, (still) => drawTime(still, vessel, now, half));
  },
});

/** Numbers on the base, raised or carved into it. */
function drawTime(ctx: Ctx, vessel: Vessel, now: Moment, turn: number): void {
  const { y, size, colour, carved, turn: tilt = 0 } = vessel.time;
  const k = unit(ctx);
  ctx.shadowColor = carved ? 'rgba(255,255,255,.6)' : clear(darker(colour, 0.9), 0.5);
  ctx.shadowBlur = (carved ? 0 : 5) * k;
  ctx.shadowOffsetY = (carved ? 2 : 3) * k;
  at(ctx, 240, y, () => printTime(ctx, now, { x: 0, y: 0, size, colour }, turn), tilt);
}
