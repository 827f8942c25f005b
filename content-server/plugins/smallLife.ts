import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear } from './kit/colour';
import { downward, fill, inside, line, outward, paper, puffy, rod, speckle } from './kit/materials';
import { at, box, disc, polygon, shape, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Life {
  /** Drawn anew with each minute. */
  readonly back: (ctx: Ctx, now: Moment) => void;
  readonly live: (stage: Stage, now: Moment) => void;
  readonly front?: (ctx: Ctx) => void;
}

const lampGlass = shape('M188 92L166 250C156 300 176 338 196 352H284C304 338 324 300 314 250L292 92Z');
const bowl = shape(
  'M124 92H356C420 136 452 200 448 268C442 360 362 420 240 420C118 420 38 360 32 268C28 200 60 136 124 92Z',
);

function flame(
  ctx: Ctx,
  now: Moment,
  x: number,
  y: number,
  wide: number,
  tall: number,
  phase: number,
  colour: string,
): void {
  const lean = swing(now, 1, phase) * wide * 0.3 + swing(now, 0.5, phase * 1.7) * wide * 0.14;
  const high = tall * (1 + swing(now, 0.8, phase) * 0.1);
  at(ctx, x, y, () => {
    fill(
      ctx,
      shape(
        `M0 0C${-wide} ${(-high * 0.14).toFixed(1)} ${(-wide * 0.7).toFixed(1)} ${(-high * 0.56).toFixed(1)} ${lean.toFixed(1)} ${(-high).toFixed(1)}C${(wide * 0.5 + lean * 0.4).toFixed(1)} ${(-high * 0.62).toFixed(1)} ${wide} ${(-high * 0.2).toFixed(1)} 0 0Z`,
      ),
      colour,
    );
  });
}

/** A candle lasts an hour. */
const waxTop = ({ minute }: Moment): number => 196 + minute * 2;

const lives: Readonly<Record<string, Life>> = {
  lavaLamp: {
    back(ctx) {
      fill(
        ctx,
        disc(240, 264, 214),
        outward(ctx, 240, 264, 214, 'rgba(255,120,60,.34)', 'rgba(255,90,90,.12)', 'rgba(255,90,90,0)'),
      );
      puffy(
        ctx,
        shape('M196 352H284L318 458C320 466 314 470 306 470H174C166 470 160 466 162 458Z'),
        '#8d96ae',
        15,
        0.4,
      );
      puffy(ctx, shape('M204 14H276L294 96H186Z'), '#8d96ae', 12, 0.3);
      fill(ctx, lampGlass, downward(ctx, 90, 350, '#5a1f7a', '#a82a7c', '#ff6a4a'));
    },
    live({ ctx }, now) {
      ctx.save();
      ctx.clip(lampGlass);
      const k = ctx.getTransform().a;
      // Blurred and then cut by contrast, blobs that come close run together.
      ctx.shadowColor = 'rgba(255,190,80,.8)';
      ctx.shadowBlur = 14 * k;
      const wax = new Path2D();
      wax.addPath(shape('M150 372C160 320 200 336 240 326C280 316 320 330 330 372Z'));
      wax.addPath(shape('M176 76H304C296 112 270 104 240 112C212 118 186 106 176 76Z'));
      for (const [phase, x, size] of [
        [0, 232, 31],
        [0.35, 256, 24],
        [0.62, 222, 19],
        [0.82, 250, 27],
      ] as const) {
        const rise = cycle(now, 4, phase);
        const y = 360 - (0.5 - 0.5 * Math.cos(rise * Math.PI * 2)) * 264;
        const stretch = 1 + Math.sin(rise * Math.PI * 4) * 0.16;
        wax.addPath(disc(x + swing(now, 4, phase * 2) * 16, y, size / stretch, size * stretch));
      }
      fill(ctx, wax, downward(ctx, 90, 350, '#ff8a5c', '#ffb347', '#ffe27a'));
      ctx.restore();
    },
    front(ctx) {
      inside(ctx, lampGlass, 'rgba(60,10,70,.6)', 22, -4, 0);
      line(ctx, shape('M206 110L186 250C182 274 184 292 188 304'), 'rgba(255,255,255,.75)', 8);
    },
  },
  cat: {
    back(ctx) {
      puffy(ctx, disc(240, 380, 226, 74), '#c9506a', 20, 0.35);
      puffy(ctx, disc(240, 366, 196, 54), '#e27f92', 12, 0);
      for (let tuft = 0; tuft < 12; tuft += 1) {
        const angle = (tuft / 12) * Math.PI * 2;
        puffy(ctx, disc(240 + Math.cos(angle) * 212, 380 + Math.sin(angle) * 66, 9), '#ffd9a0', 4, 0.2);
      }
    },
    live(stage, now) {
      const { ctx } = stage;
      const breath = swing(now, 4);
      at(
        ctx,
        240,
        382,
        () => {
          stage.part('body', '', 215, (still) => {
            puffy(
              still,
              shape('M-172 -8C-184 -110 -90 -184 20 -180C128 -176 190 -104 178 -10C170 34 -158 38 -172 -8Z'),
              '#eda253',
              28,
              0.35,
            );
            for (const [x, y, turn] of [
              [0, -176, 0],
              [46, -168, 0.25],
              [90, -146, 0.5],
            ] as const)
              at(still, x, y, () => line(still, shape('M0 0C6 18 6 34 0 50'), '#c9752b', 13), turn);
          });
        },
        0,
        1,
        1 + breath * 0.022,
      );
      const flick = cycle(now, 4) > 0.8 ? swing(now, 0.4) * 13 : 0;
      rod(
        ctx,
        shape(
          `M398 350C440 400 330 428 220 414C190 410 ${(170 - flick).toFixed(1)} ${(400 - flick).toFixed(1)} ${(166 - flick).toFixed(1)} ${(388 - flick * 1.4).toFixed(1)}`,
        ),
        '#e2953f',
        34,
        { shine: 0.35 },
      );
      at(
        ctx,
        142,
        330 + breath * 1.6,
        () => {
          stage.part('head', '', 125, (still) => {
            puffy(
              still,
              shape(
                'M-84 14C-92 -40 -78 -60 -76 -92L-36 -66C-14 -74 14 -74 36 -66L76 -92C78 -60 92 -40 84 14C74 60 -74 60 -84 14Z',
              ),
              '#f5b469',
              20,
              0.35,
            );
            fill(still, together(shape('M-68 -74L-44 -58L-66 -46Z'), shape('M68 -74L44 -58L66 -46Z')), '#f7a09a');
            line(still, shape('M-52 -4C-44 8 -28 8 -20 -4'), '#5a2f1a', 6);
            fill(still, shape('M-9 12H9L0 22Z'), '#e2577f');
            line(still, shape('M0 22C-3 32 -14 32 -17 26M0 22C3 32 14 32 17 26'), '#5a2f1a', 4);
            line(still, shape('M-58 16L-104 8M-58 24L-102 28M58 16L104 8M58 24L102 28'), 'rgba(255,255,255,.9)', 3);
            line(still, shape('M-16 -66V-46M0 -70V-44M16 -66V-46'), '#c9752b', 7);
          });
          // Once an hour she checks that everything is still there.
          if (now.minute === 0 && now.second < 8) {
            fill(ctx, disc(36, -4, 15, 11), '#c8e07a');
            fill(ctx, disc(36, -4, 4, 10), '#22151f');
          } else line(ctx, shape('M20 -4C28 8 44 8 52 -4'), '#5a2f1a', 6);
        },
        -0.06,
      );
      for (let snore = 0; snore < 3; snore += 1) {
        const up = cycle(now, 4, snore / 3);
        at(
          ctx,
          190 + up * 74 + Math.sin(up * 6) * 8,
          208 - up * 150,
          () => {
            line(ctx, shape('M-8 -9H8L-8 9H8'), clear('#8a76b8', Math.sin(up * Math.PI)), 5);
          },
          0.1,
          0.6 + up * 0.9,
        );
      }
    },
  },
  fishbowl: {
    back(ctx) {
      fill(ctx, disc(240, 432, 170, 14), 'rgba(40,24,60,.2)');
      fill(ctx, bowl, 'rgba(214,240,250,.72)');
      ctx.save();
      ctx.clip(bowl);
      fill(ctx, box(0, 150, 480, 300), downward(ctx, 150, 420, '#a6e3f0', '#4fb3d6', '#2a86b8'));
      fill(ctx, disc(240, 152, 196, 13), '#cff3f8');
      puffy(ctx, shape('M20 390C110 350 190 376 250 366C330 352 400 372 470 390V440H20Z'), '#f3cf8f', 9, 0.1);
      const next = chance(7);
      for (let pebble = 0; pebble < 26; pebble += 1)
        puffy(
          ctx,
          disc(80 + next() * 320, 384 + next() * 30, 5 + next() * 7, 4 + next() * 4),
          ['#ff8a7a', '#ffffff', '#7fc4f7', '#f7c63d'][pebble % 4] ?? '#ffffff',
          3,
          0.2,
        );
      puffy(ctx, shape('M290 372V298H304V310H318V298H332V310H346V298H360V372Z'), '#b59ad6', 7, 0.25);
      puffy(ctx, polygon([352, 304], [368, 266], [384, 304]), '#e2577f', 5, 0.25);
      puffy(ctx, box(354, 302, 28, 72, 3), '#c6aee2', 5, 0.2);
      fill(ctx, box(316, 338, 20, 36, [10, 10, 0, 0]), '#5a4380');
      ctx.restore();
    },
    live(stage, now) {
      const { ctx } = stage;
      ctx.save();
      ctx.clip(bowl);
      for (const [x, phase, tall] of [
        [96, 0, 130],
        [116, 0.3, 168],
        [138, 0.6, 112],
      ] as const) {
        const sway = swing(now, 4, phase) * 12;
        rod(
          ctx,
          shape(
            `M${x} 388C${(x - sway).toFixed(1)} ${388 - tall * 0.4} ${(x + sway).toFixed(1)} ${388 - tall * 0.7} ${(x + sway * 1.3).toFixed(1)} ${388 - tall}`,
          ),
          '#4fa85a',
          11,
        );
      }
      const swim = cycle(now, 4) * Math.PI * 2;
      const facing = Math.cos(swim) >= 0 ? 1 : -1;
      at(
        ctx,
        240 + Math.sin(swim) * 82,
        252 + Math.sin(swim * 2) * 20,
        () => {
          const tail = swing(now, 0.5) * 0.34;
          at(
            ctx,
            -44,
            0,
            () =>
              puffy(
                ctx,
                shape('M8 0C-18 -34 -50 -44 -62 -32C-50 -18 -46 -8 -48 0C-46 8 -50 18 -62 32C-50 44 -18 34 8 0Z'),
                '#ffb25c',
                8,
                0.2,
              ),
            0,
            1 - Math.abs(tail) * 0.4,
            1,
          );
          puffy(ctx, shape('M-14 -34C0 -60 26 -58 34 -36Z'), '#ffb25c', 6, 0.15);
          puffy(ctx, disc(0, 0, 56, 38), '#ff8a3a', 16, 0.25);
          for (const [x, y] of [
            [-18, -8],
            [-18, 10],
            [-2, -16],
            [-2, 2],
            [-2, 18],
          ] as const)
            line(ctx, shape(`M${x} ${y - 6}q8 6 0 12`), 'rgba(255,230,180,.7)', 3);
          fill(ctx, disc(32, -8, 11), '#ffffff');
          fill(ctx, disc(34, -7, 6.4), '#22151f');
          fill(ctx, disc(32, -10, 2.2), '#ffffff');
          line(ctx, shape('M50 10q-7 4 -12 0'), '#a84a1a', 3.4);
          at(ctx, 2, 12, () => puffy(ctx, disc(-12, 6, 17, 9, 0.4), '#ffb25c', 5, 0.2), tail);
        },
        0,
        facing * Math.max(0.24, Math.abs(Math.cos(swim)) ** 0.4),
        1,
      );
      for (let bubble = 0; bubble < 7; bubble += 1) {
        const up = cycle(now, 4, bubble / 7);
        line(
          ctx,
          disc(180 + (bubble % 3) * 60 + Math.sin(up * 12) * 5, 372 - up * 218, 4 + (bubble % 3) * 2),
          'rgba(255,255,255,.85)',
          2,
        );
      }
      ctx.restore();
    },
    front(ctx) {
      inside(ctx, bowl, 'rgba(20,70,120,.45)', 26, -8, -10);
      inside(ctx, bowl, 'rgba(255,255,255,.9)', 14, 5, 5);
      puffy(ctx, box(114, 80, 252, 19, 9), '#e2f5fb', 6, 0.2);
      line(ctx, shape('M62 290C56 240 72 188 108 152M70 322L67 314'), 'rgba(255,255,255,.85)', 12);
    },
  },
  candle: {
    back(ctx, now) {
      puffy(ctx, disc(240, 430, 178, 38), '#3f6f8f', 14, 0.35);
      puffy(ctx, disc(240, 420, 140, 24), '#5a93b8', 8, 0);
      rod(ctx, disc(424, 414, 30, 26), '#3f6f8f', 15);
      const top = waxTop(now);
      at(ctx, 0, top - 214, () => {
        const long = 628 - top;
        puffy(
          ctx,
          shape(`M158 214C170 200 310 200 322 214V${long}C322 ${long + 18} 158 ${long + 18} 158 ${long}Z`),
          '#fff0d2',
          22,
          0.3,
        );
        fill(ctx, disc(240, 214, 80, 17), outward(ctx, 240, 214, 80, '#ffcf70', '#ffe9b8', '#fff6e2'));
        puffy(
          ctx,
          shape(
            'M158 216C158 250 162 286 174 286C188 286 184 244 194 240C206 238 202 268 214 268C224 266 220 236 232 232H158Z',
          ),
          '#fff8e6',
          7,
          0.2,
        );
        puffy(
          ctx,
          shape('M322 216C324 252 316 300 304 300C290 300 296 258 284 252C276 246 276 236 276 232H322Z'),
          '#fff8e6',
          7,
          0.2,
        );
        line(ctx, shape('M240 214C238 200 244 190 242 178'), '#4a3028', 6);
      });
    },
    live({ ctx }, now) {
      at(ctx, 0, waxTop(now) - 214, () => {
        const glow = 1 + swing(now, 1) * 0.04 + swing(now, 0.4) * 0.02;
        fill(
          ctx,
          disc(240, 130, 128 * glow),
          outward(ctx, 240, 130, 128 * glow, 'rgba(255,196,90,.55)', 'rgba(255,170,70,.2)', 'rgba(255,160,60,0)'),
        );
        flame(ctx, now, 241, 196, 42, 156, 0, '#ff9a2e');
        flame(ctx, now, 241, 194, 29, 112, 0, '#ffd04a');
        flame(ctx, now, 241, 192, 16, 66, 0, '#fffbe0');
        fill(ctx, disc(241, 188, 9, 7), 'rgba(90,140,255,.55)');
      });
    },
  },
  cradle: {
    back(ctx) {
      puffy(ctx, box(40, 408, 400, 48, 14), '#7a4a32', 14, 0.35);
      fill(ctx, box(60, 414, 360, 7, 3), 'rgba(255,220,180,.35)');
      for (const x of [84, 396]) rod(ctx, shape(`M${x} 412V70`), '#b3bcc9', 13, { shine: 0.8 });
      rod(ctx, shape('M84 66H396'), '#c9d1dc', 15, { shine: 0.8 });
    },
    live(stage, now) {
      const { ctx } = stage;
      const swingBy = Math.sin(cycle(now, 2, 0.18) * Math.PI * 2) * 0.5;
      for (let ball = 0; ball < 5; ball += 1) {
        const angle = ball === 0 ? Math.min(0, swingBy) : ball === 4 ? Math.max(0, swingBy) : 0;
        const hook = 240 + (ball - 2) * 44;
        const x = hook + Math.sin(angle) * 258;
        const y = 68 + Math.cos(angle) * 258;
        line(ctx, shape(`M${hook - 9} 68L${x.toFixed(1)} ${(y - 19).toFixed(1)}L${hook + 9} 68`), '#8d96a8', 2);
        at(ctx, x, y, () => {
          stage.part('ball', '', 42, (still) => {
            puffy(still, disc(0, 0, 22), '#9aa6b8', 12, 0.35);
            fill(still, disc(0, 0, 22), outward(still, -7, -9, 33, '#ffffff', '#c3ccd9', '#6d788a', '#47505f'));
            fill(still, disc(-7, -10, 6, 4.4, -0.6), '#ffffff');
            line(still, shape('M-14 12C-6 18 6 18 14 12'), 'rgba(255,170,110,.6)', 4);
          });
        });
      }
    },
  },
  campfire: {
    back(ctx) {
      paper(ctx, disc(240, 418, 214, 46), '#4f7a4a', 8);
      fill(ctx, disc(240, 412, 158, 30), '#3a3a34');
      for (let stone = 0; stone < 13; stone += 1) {
        const angle = (stone / 13) * Math.PI * 2;
        if (Math.sin(angle) < 0)
          paper(
            ctx,
            disc(240 + Math.cos(angle) * 150, 410 + Math.sin(angle) * 30, 21, 16),
            stone % 2 ? '#8a8f98' : '#a5aab2',
            4,
          );
      }
      speckle(ctx, 300, 0.06);
    },
    live({ ctx }, now) {
      const glow = 1 + swing(now, 1) * 0.03;
      fill(
        ctx,
        disc(240, 300, 220 * glow),
        outward(ctx, 240, 300, 220 * glow, 'rgba(255,150,50,.5)', 'rgba(255,120,40,.16)', 'rgba(255,120,40,0)'),
      );
      for (const [x, wide, tall, phase, colour] of [
        [176, 44, 160, 0.2, '#d9402b'],
        [304, 44, 178, 0.6, '#d9402b'],
        [240, 76, 300, 0, '#e8532b'],
        [206, 44, 190, 0.4, '#f58a2b'],
        [276, 46, 204, 0.8, '#f58a2b'],
        [240, 50, 214, 0.1, '#ffb52e'],
        [240, 32, 136, 0.5, '#ffe27a'],
        [240, 17, 74, 0.3, '#fffbe0'],
      ] as const) {
        ctx.save();
        ctx.shadowColor = 'rgba(80,10,20,.25)';
        ctx.shadowBlur = 6 * ctx.getTransform().a;
        flame(ctx, now, x, 414, wide, tall, phase, colour);
        ctx.restore();
      }
      const next = chance(19);
      for (let spark = 0; spark < 16; spark += 1) {
        const up = cycle(now, 2, next());
        const x = 180 + next() * 120 + Math.sin(up * 7 + spark) * 18;
        fill(ctx, disc(x, 290 - up * 270, 3.4 * (1 - up) + 0.8), clear('#ffb52e', 1 - up * up));
      }
    },
    front(ctx) {
      for (const [turn, x] of [
        [0.32, 196],
        [-0.32, 284],
        [0.02, 240],
      ] as const) {
        at(
          ctx,
          x,
          410,
          () => {
            paper(ctx, box(-104, -15, 208, 30, 14), '#8a5230', 5);
            line(ctx, shape('M-80 -4H-10M10 5H70'), 'rgba(60,26,14,.45)', 3);
            paper(ctx, disc(100, 0, 11, 15), '#e0b07a', 2);
            line(ctx, disc(100, 0, 5, 7), '#a8703e', 2);
          },
          turn,
        );
      }
      for (const [x, y] of [
        [82, 420],
        [116, 444],
        [168, 456],
        [228, 460],
        [290, 458],
        [346, 448],
        [394, 426],
      ] as const)
        paper(ctx, disc(x, y - 4, 26, 18), x % 4 ? '#a5aab2' : '#8a8f98', 5);
    },
  },
  plant: {
    back(ctx) {
      fill(ctx, disc(240, 460, 120, 10), 'rgba(40,24,60,.2)');
    },
    live(stage, now) {
      const leaves = [
        [-1.2, 186, 0.9, '#2f7d4a'],
        [1.16, 194, 0.92, '#2f7d4a'],
        [-0.78, 244, 1.06, '#3f9a5a'],
        [0.74, 252, 1.08, '#378a50'],
        [-0.38, 292, 1.16, '#4aab68'],
        [0.32, 302, 1.18, '#3f9a5a'],
        [-0.02, 330, 1.08, '#5dbd78'],
      ] as const;
      for (const [index, [turn, long, size, colour]] of leaves.entries()) {
        const sway = swing(now, 4, index * 0.17) * 0.035;
        at(
          stage.ctx,
          240,
          356,
          () => {
            const middle = -long * 0.3 - size * 60;
            stage.ctx.translate(0, middle);
            stage.part(`leaf${index}`, '', 8 - middle, (ctx) => {
              ctx.translate(0, -middle);
              rod(
                ctx,
                shape(`M0 0C${-turn * 26} ${-long * 0.3} ${-turn * 22} ${-long * 0.5} 0 ${-long * 0.62}`),
                '#5fae5a',
                9,
              );
              at(
                ctx,
                0,
                -long * 0.6,
                () => {
                  const leaf = shape(
                    'M0 0C-30 6 -62 -20 -60 -56L-34 -50L-58 -70C-54 -90 -44 -106 -30 -118L-20 -88L-22 -124C-14 -130 -6 -134 0 -136C6 -134 14 -130 22 -124L20 -88L30 -118C44 -106 54 -90 58 -70L34 -50L60 -56C62 -20 30 6 0 0Z',
                  );
                  puffy(ctx, leaf, colour, 11, 0.35);
                  line(
                    ctx,
                    shape('M0 -4V-124M0 -30L-40 -44M0 -30L40 -44M0 -62L-36 -80M0 -62L36 -80'),
                    'rgba(210,245,200,.5)',
                    3,
                  );
                },
                0,
                size * 0.9,
              );
            });
          },
          turn + sway,
        );
      }
      stage.still('pot', '', (ctx) => {
        puffy(
          ctx,
          shape('M140 352H340L318 448C316 458 308 464 298 464H182C172 464 164 458 162 448Z'),
          '#f0b35c',
          18,
          0.3,
        );
        puffy(ctx, box(126, 332, 228, 38, 14), '#f7c67a', 10, 0.3);
        line(ctx, shape('M212 410q8 8 16 0M252 410q8 8 16 0'), '#7a4a22', 5);
        line(ctx, shape('M230 426q10 9 20 0'), '#7a4a22', 5);
        fill(ctx, together(disc(200, 424, 9, 6), disc(280, 424, 9, 6)), 'rgba(240,100,90,.5)');
      });
    },
  },
};

export default createClock({
  id: 'smallLife',
  name: 'Small life',
  kind: 'decor',
  fps: 20,
  defaultParams: { what: 'lavaLamp' },
  paint(stage, now, values) {
    const life = variantOf(lives, values.what);
    stage.still('back', String(now.minute), (ctx) => life.back(ctx, now));
    life.live(stage, now);
    if (life.front) stage.still('front', '', life.front);
  },
});
