import { createClock, variantOf } from './kit/clock';
import { clear, darker, lighter } from './kit/colour';
import { loadPosterFace, POSTER_FACE, write } from './kit/fonts';
import { fill, lifted, line, speckle } from './kit/materials';
import { printTime } from './kit/printedTime';
import { at, box, disc, polygon, shape, together } from './kit/shapes';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Issue {
  /** Corners of the sheet; the perforation follows its edges. */
  readonly corners: readonly (readonly [number, number])[] | 'round';
  readonly tilt: number;
  readonly ground: string;
  readonly picture: Path2D;
  readonly paint: (ctx: Ctx) => void;
  readonly live: (ctx: Ctx, now: Moment) => void;
  readonly price: { readonly x: number; readonly y: number; readonly size: number; readonly colour: string };
  readonly words: readonly (readonly [text: string, x: number, y: number, size: number, turn?: number])[];
  readonly postmark: readonly [x: number, y: number];
}

const TOOTH = 17;

/** The sheet's outline with half a hole bitten out at every step. */
function perforated(corners: Issue['corners']): Path2D {
  const outline = new Path2D();
  const bite = (x: number, y: number, along: number) => outline.arc(x, y, 5.4, along + Math.PI, along, true);
  if (corners === 'round') {
    for (let index = 0; index < 80; index += 1) {
      const angle = (index / 80) * Math.PI * 2;
      bite(240 + Math.cos(angle) * 226, 240 + Math.sin(angle) * 226, angle + Math.PI / 2);
    }
  } else {
    for (const [index, [x, y]] of corners.entries()) {
      const [toX, toY] = corners[(index + 1) % corners.length] ?? [x, y];
      const along = Math.atan2(toY - y, toX - x);
      const count = Math.round(Math.hypot(toX - x, toY - y) / TOOTH);
      outline.lineTo(x, y);
      for (let step = 1; step < count; step += 1) {
        bite(x + ((toX - x) * step) / count, y + ((toY - y) * step) / count, along);
      }
    }
  }
  outline.closePath();
  return outline;
}

const rectangle = (x: number, y: number, width: number, height: number) =>
  [
    [x, y],
    [x + width, y],
    [x + width, y + height],
    [x, y + height],
  ] as const;

const issues: Readonly<Record<string, Issue>> = {
  sunrise: {
    corners: rectangle(62, 18, 356, 444),
    tilt: -0.03,
    ground: '#fdf4e0',
    picture: box(84, 40, 312, 400),
    price: { x: 240, y: 416, size: 104, colour: '#fdf4e0' },
    words: [],
    postmark: [396, 74],
    paint(ctx) {
      fill(ctx, box(84, 40, 312, 400), '#ffb44a');
      for (const [radius, colour] of [
        [230, '#ffa040'],
        [188, '#ff8a3d'],
        [146, '#fb7240'],
      ] as const)
        fill(ctx, disc(240, 268, radius), colour);
      fill(ctx, box(84, 268, 312, 172), '#22376e');
    },
    live(ctx, now) {
      for (let ray = 0; ray < 18; ray += 1) {
        at(
          ctx,
          240,
          268,
          () => fill(ctx, polygon([-7, -128], [7, -128], [16, -260], [-16, -260]), 'rgba(255,240,190,.35)'),
          (ray / 18) * Math.PI * 2 + cycle(now, 4) * (Math.PI / 9),
        );
      }
      fill(ctx, disc(240, 268 - swing(now, 4) * 3, 106), '#fff1c4');
      fill(ctx, box(84, 268, 312, 172), '#22376e');
      for (let wave = 0; wave < 3; wave += 1) {
        const wide = 150 - wave * 34 + swing(now, 2, wave / 3) * 13;
        fill(ctx, box(240 - wide / 2, 278 + wave * 14, wide, 6, 3), '#ffc56a');
      }
    },
  },
  goose: {
    corners: rectangle(16, 76, 448, 328),
    tilt: 0.03,
    ground: '#f3f6f2',
    picture: box(38, 98, 404, 284),
    price: { x: 240, y: 366, size: 92, colour: '#ffffff' },
    words: [['PAR AVION', 116, 132, 22]],
    postmark: [404, 132],
    paint(ctx) {
      fill(ctx, box(38, 98, 404, 284), '#5f9fd6');
      fill(ctx, disc(350, 170, 44), '#fff3d6');
      fill(ctx, shape('M38 290C110 250 170 282 240 268C320 250 380 284 442 262V382H38Z'), '#2f6fb0');
    },
    live(ctx, now) {
      const birds = [
        [240, 158, 1.5],
        [176, 188, 1.05],
        [312, 196, 1.05],
        [120, 222, 0.8],
        [378, 236, 0.8],
      ] as const;
      for (const [index, [x, y, size]] of birds.entries()) {
        const flap = swing(now, 1, index * 0.13);
        at(
          ctx,
          x,
          y + flap * 4,
          () => {
            const wings = shape(
              `M0 0C-14 -8 -28 ${(-20 * flap - 8).toFixed(1)} -54 ${(-26 * flap).toFixed(1)}C-36 ${(-6 * flap + 6).toFixed(1)} -18 10 0 9C18 10 36 ${(-6 * flap + 6).toFixed(1)} 54 ${(-26 * flap).toFixed(1)}C28 ${(-20 * flap - 8).toFixed(1)} 14 -8 0 0Z`,
            );
            fill(ctx, wings, '#ffffff');
            fill(
              ctx,
              shape('M-7 14C-6 0 -4 -10 -1 -26C0 -32 6 -32 6 -27L10 -24L5 -23C5 -10 7 0 7 14C4 22 -4 22 -7 14Z'),
              '#22365a',
            );
            fill(ctx, polygon([5, -28], [13, -24], [5, -23]), '#ff9a3d');
          },
          0,
          size,
        );
      }
    },
  },
  bridge: {
    corners: rectangle(14, 78, 452, 324),
    tilt: -0.02,
    ground: '#f7eede',
    picture: box(36, 100, 408, 280),
    price: { x: 240, y: 366, size: 98, colour: '#fff3dc' },
    words: [],
    postmark: [70, 96],
    paint(ctx) {
      fill(ctx, box(36, 100, 408, 280), '#f2b48a');
      fill(ctx, disc(240, 206, 44), '#ffe9c8');
      fill(ctx, shape('M36 262C90 232 140 250 190 240C260 222 330 252 444 226V300H36Z'), '#c98a86');
      fill(ctx, box(36, 262, 408, 120), '#28506b');
      const tower = (x: number) =>
        together(
          box(x - 11, 140, 6, 140),
          box(x + 5, 140, 6, 140),
          box(x - 11, 148, 22, 7),
          box(x - 11, 180, 22, 6),
          box(x - 11, 212, 22, 6),
        );
      fill(ctx, together(tower(150), tower(330), box(36, 243, 408, 9)), '#c4332c');
      line(ctx, shape('M36 206C80 190 120 166 150 142C190 250 290 250 330 142C360 166 400 190 444 206'), '#c4332c', 5);
      for (let x = 46; x < 444; x += 13) {
        const apart = x < 150 ? (150 - x) / 114 : x > 330 ? (x - 330) / 114 : 0;
        const sag = apart ? 142 + apart * 64 : 142 + 82 * (1 - ((x - 240) / 90) ** 2);
        line(ctx, shape(`M${x} ${sag.toFixed(0)}V244`), '#c4332c', 1.8);
      }
    },
    live(ctx, now) {
      for (const [index, colour] of ['#ffd04a', '#ffffff', '#5cc0b0'].entries()) {
        const x = 30 + cycle(now, 4, index / 3) * 420;
        fill(ctx, together(box(x, 233, 19, 8, 2), box(x + 4, 228, 10, 7, 2)), colour);
      }
    },
  },
  lemon: {
    corners: [
      [240, 6],
      [474, 240],
      [240, 474],
      [6, 240],
    ],
    tilt: 0,
    ground: '#fffdf0',
    picture: polygon([240, 38], [442, 240], [240, 442], [38, 240]),
    price: { x: 240, y: 352, size: 100, colour: '#1f5a3f' },
    words: [],
    postmark: [110, 138],
    paint(ctx) {
      fill(ctx, polygon([240, 38], [442, 240], [240, 442], [38, 240]), '#7fd0b0');
      fill(ctx, polygon([38, 240], [442, 240], [240, 442]), '#ffe27a');
    },
    live(ctx, now) {
      at(
        ctx,
        240,
        170,
        () => {
          fill(ctx, shape('M0 -64C20 -96 64 -98 84 -80C66 -56 30 -48 0 -64Z'), '#2f8a4d');
          line(ctx, shape('M8 -66C30 -74 52 -78 74 -78'), '#7fd08f', 3);
          fill(
            ctx,
            shape('M-112 0C-98 -18 -82 -62 0 -66C82 -62 98 -18 114 0C98 18 82 62 0 66C-82 62 -98 18 -112 0Z'),
            '#f8c81c',
          );
          fill(ctx, shape('M-80 -8C-66 -40 -40 -52 0 -54C-30 -40 -56 -24 -66 10C-74 8 -80 0 -80 -8Z'), '#ffe680');
          for (const [x, y] of [
            [20, -20],
            [50, 4],
            [4, 24],
            [-24, 0],
            [64, -18],
            [34, 36],
          ] as const)
            fill(ctx, disc(x, y, 3), '#dba50c');
        },
        -0.24 + swing(now, 4) * 0.07,
      );
    },
  },
  mountain: {
    corners: [
      [240, 14],
      [472, 440],
      [8, 440],
    ],
    tilt: 0,
    ground: '#f6f3e8',
    picture: polygon([240, 62], [434, 418], [46, 418]),
    price: { x: 240, y: 404, size: 98, colour: '#f6f3e8' },
    words: [],
    postmark: [372, 150],
    paint(ctx) {
      ctx.save();
      ctx.clip(polygon([240, 62], [434, 418], [46, 418]));
      fill(ctx, box(0, 0, 480, 480), '#a9dcd0');
      fill(ctx, disc(286, 176, 26), '#fff0c0');
      fill(ctx, polygon([90, 420], [232, 150], [400, 420]), '#4f9c86');
      fill(ctx, polygon([232, 150], [400, 420], [260, 420], [246, 260], [226, 220]), '#34786a');
      fill(ctx, polygon([232, 150], [192, 226], [212, 214], [226, 236], [244, 212], [262, 232], [284, 234]), '#ffffff');
      fill(ctx, shape('M0 330C80 296 160 318 240 308C330 296 400 322 480 308V480H0Z'), '#1f5a4c');
      fill(ctx, box(286, 268, 34, 40), '#e2493f');
      fill(ctx, polygon([278, 270], [303, 248], [328, 270]), '#fff4e0');
      fill(ctx, box(298, 284, 11, 24), '#6b2a22');
      ctx.restore();
    },
    live(ctx, now) {
      const along = cycle(now, 4);
      for (const phase of [0, 0.5]) {
        const down = (along + phase) % 1;
        at(
          ctx,
          280 - down * 130,
          250 + down * 56 - Math.sin(down * Math.PI) * 44,
          () => {
            ctx.globalAlpha = Math.min(1, Math.sin(down * Math.PI) * 2);
            fill(ctx, box(-11, -7, 22, 14, 1), '#ffffff');
            line(ctx, shape('M-10 -6L0 2L10 -6'), '#e2493f', 2);
            ctx.globalAlpha = 1;
          },
          Math.sin(down * 9) * 0.4,
        );
      }
    },
  },
  moon: {
    corners: 'round',
    tilt: 0.04,
    ground: '#f1edf8',
    picture: disc(240, 240, 200),
    price: { x: 240, y: 398, size: 96, colour: '#ffe9a8' },
    words: [],
    postmark: [92, 122],
    paint(ctx) {
      ctx.save();
      ctx.clip(disc(240, 240, 200));
      fill(ctx, box(0, 0, 480, 480), '#2b3080');
      fill(ctx, disc(240, 470, 210), '#1c1f5c');
      for (const [x, y, size] of [
        [100, 200, 3],
        [150, 110, 2],
        [360, 120, 3],
        [392, 220, 2],
        [330, 70, 2],
        [70, 270, 2],
        [200, 64, 3],
        [410, 290, 3],
      ] as const)
        fill(ctx, disc(x, y, size), '#fff3d0');
      ctx.restore();
    },
    live(ctx, now) {
      at(
        ctx,
        240,
        184 + swing(now, 4) * 5,
        () => {
          fill(ctx, disc(0, 0, 96), '#ffe08a');
          fill(ctx, together(disc(-34, -28, 17), disc(30, 34, 21), disc(40, -34, 10), disc(-24, 42, 9)), '#f2c55f');
          at(
            ctx,
            0,
            0,
            () => {
              line(ctx, shape('M-94 20L94 -20M-20 -94L20 94'), '#e2493f', 6);
              fill(ctx, box(-30, -20, 60, 40, 3), '#ffffff');
              line(ctx, shape('M16 0H-14M-4 -10L-15 0L-4 10'), '#e2493f', 6);
            },
            0,
          );
        },
        -0.14 + swing(now, 4, 0.25) * 0.03,
      );
    },
  },
  swimmer: {
    corners: rectangle(18, 58, 444, 364),
    tilt: 0.02,
    ground: '#f2faf8',
    picture: box(40, 80, 400, 320),
    price: { x: 240, y: 380, size: 98, colour: '#ffffff' },
    words: [],
    postmark: [408, 88],
    paint(ctx) {
      fill(ctx, box(40, 80, 400, 320), '#23a6bd');
    },
    live(ctx, now) {
      for (let lane = 0; lane < 3; lane += 1) {
        const y = 112 + lane * 92;
        for (let buoy = 0; buoy < 17; buoy += 1) {
          const x = 40 + buoy * 25;
          fill(ctx, box(x, y + swing(now, 2, buoy / 6) * 3, 21, 10, 5), buoy % 2 ? '#ffffff' : '#f2543d');
        }
      }
      for (let ripple = 0; ripple < 5; ripple += 1) {
        const x = 60 + ripple * 78 + swing(now, 4, ripple / 5) * 12;
        line(ctx, shape(`M${x.toFixed(1)} ${146 + (ripple % 2) * 100}q15 -9 30 0t30 0`), 'rgba(255,255,255,.6)', 4);
      }
      const stroke = cycle(now, 2) * Math.PI * 2;
      at(ctx, 246, 176 + swing(now, 2) * 3, () => {
        const reach = Math.cos(stroke);
        line(
          ctx,
          shape(
            `M30 -4Q${(60 + reach * 16).toFixed(1)} ${(-44 * Math.max(0, Math.sin(stroke))).toFixed(1)} ${(74 + reach * 44).toFixed(1)} ${(8 - Math.sin(stroke) * 24).toFixed(1)}`,
          ),
          '#f2b48a',
          15,
        );
        fill(ctx, shape('M-116 8C-70 -12 -10 -20 44 -12C54 -4 52 10 40 14C-10 24 -70 20 -116 8Z'), '#f7c29a');
        fill(ctx, shape('M-70 -5C-40 -14 -10 -17 10 -16L8 18C-20 21 -50 19 -74 14Z'), '#22376e');
        fill(ctx, disc(66, -2, 23), '#f7c29a');
        fill(ctx, shape('M48 -16C52 -30 84 -30 90 -6C76 -10 60 -8 44 2Z'), '#e2333f');
        line(ctx, shape('M70 -4H90'), '#22376e', 7);
        for (const kick of [0, 1])
          fill(ctx, disc(-126 - kick * 13, 2 + swing(now, 0.5, kick / 2) * 7, 8 - kick * 2), '#ffffff');
      });
      fill(ctx, shape('M40 268C100 256 160 280 240 268C320 256 380 280 440 268V400H40Z'), '#137a96');
    },
  },
};

function drawPostmark(ctx: Ctx, [x, y]: readonly [number, number], colour: string): void {
  at(
    ctx,
    x,
    y,
    () => {
      const ink = clear(darker(colour, 0.7), 0.62);
      line(ctx, disc(0, 0, 45), ink, 3);
      line(ctx, disc(0, 0, 31), ink, 2);
      for (let wave = -2; wave <= 2; wave += 1) line(ctx, shape(`M46 ${wave * 13}q11 -8 22 0t22 0t22 0`), ink, 2.6);
      for (let star = 0; star < 8; star += 1)
        at(ctx, 0, 0, () => fill(ctx, disc(0, -38, 2.4), ink), (star * Math.PI) / 4);
      line(ctx, shape('M-16 0H16M-10 -10H10M-10 10H10'), ink, 3);
    },
    -0.3,
    0.92,
  );
}

export default createClock({
  id: 'stamp',
  name: 'Postage',
  kind: 'digital',
  fps: 16,
  defaultParams: { issue: 'sunrise' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const issue = variantOf(issues, values.issue);
    const { ctx } = stage;
    const turn = Math.floor(now.turn * 10) / 10;
    at(
      ctx,
      240,
      240,
      () => {
        ctx.translate(-240, -240);
        stage.still('sheet', '', (still) => {
          lifted(still, perforated(issue.corners), issue.ground, 8, 0.38);
          speckle(still, 500, 0.05);
          still.clip(issue.picture);
          issue.paint(still);
        });
        ctx.save();
        ctx.clip(issue.picture);
        issue.live(ctx, now);
        ctx.restore();
        stage.still('print', `${now.digits.join('')}/${turn}`, (still) => {
          printTime(still, now, issue.price, turn, 'press');
          for (const [text, x, y, size, tilt = 0] of issue.words)
            at(
              still,
              x,
              y,
              () => write(still, text, 0, 0, `${size}px ${POSTER_FACE}`, lighter(issue.ground, 0.4), { spacing: 2 }),
              tilt,
            );
          still.globalCompositeOperation = 'source-over';
          still.save();
          still.clip(issue.corners === 'round' ? disc(240, 240, 220) : polygon(...issue.corners));
          drawPostmark(still, issue.postmark, issue.ground);
          still.restore();
        });
      },
      issue.tilt,
    );
  },
});
