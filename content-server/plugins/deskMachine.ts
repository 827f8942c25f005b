import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, lighter } from './kit/colour';
import { loadPosterFace, POSTER_FACE } from './kit/fonts';
import { downward, fill, inside, line, outward, paper, puffy, rod, unit } from './kit/materials';
import { printTime } from './kit/printedTime';
import { segments } from './kit/segments';
import { at, box, disc, polygon, shape, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Machine {
  readonly body: (ctx: Ctx) => void;
  readonly live?: (stage: Stage, now: Moment) => void;
  /** Writes the time; `turn` runs from 0 to 1 while numerals change. */
  readonly time: (ctx: Ctx, now: Moment, turn: number) => void;
  readonly over?: (ctx: Ctx) => void;
  /** What lives is in front of the housing instead of behind its glass. */
  readonly livesOutside?: boolean;
}

/** A dark window with lit bars, as ovens and robots have. */
function display(ctx: Ctx, now: Moment, x: number, y: number, width: number, height: number, colour: string): void {
  const k = unit(ctx);
  const wide = width * 0.205;
  for (const [index, place] of [0, 0.245, 0.55, 0.795].entries()) {
    for (const [bar, lit] of segments(now.digits[index] ?? 0, x + place * width, y, wide, height, height * 0.15)) {
      ctx.save();
      if (lit) {
        ctx.shadowColor = colour;
        ctx.shadowBlur = height * 0.2 * k;
      }
      fill(ctx, bar, lit ? lighter(colour, 0.25) : clear(colour, 0.09));
      ctx.restore();
    }
  }
  for (const share of [0.32, 0.68]) fill(ctx, disc(x + width * 0.5, y + height * share, height * 0.075), colour);
}

const drum = disc(240, 282, 118);

const machines: Readonly<Record<string, Machine>> = {
  robot: {
    body(ctx) {
      line(ctx, shape('M240 66V30'), '#6b7a86', 7);
      puffy(ctx, disc(240, 24, 13), '#f2543d', 6);
      for (const side of [-1, 1])
        at(
          ctx,
          240,
          0,
          () => {
            rod(ctx, shape('M146 264C190 266 196 300 190 340'), '#9fb0ba', 19, { shine: 0.5 });
            puffy(
              ctx,
              shape('M176 338C170 358 176 380 188 384L190 366L200 384C212 374 212 350 204 338Z'),
              '#e0a23a',
              6,
            );
            puffy(ctx, box(50, 416, 44, 40, 8), '#9fb0ba', 7);
            puffy(ctx, shape('M38 448H108C112 448 114 470 108 470H38C32 470 32 448 38 448Z'), '#5a6a76', 7);
          },
          0,
          side,
          1,
        );
      puffy(ctx, box(84, 220, 312, 206, 34), '#4fa9a6', 20, 0.35);
      puffy(ctx, box(204, 196, 72, 30, 6), '#9fb0ba', 6);
      puffy(ctx, box(130, 58, 220, 146, 40), '#63bcb6', 18, 0.35);
      for (const x of [116, 350]) puffy(ctx, box(x, 104, 18, 52, 6), '#e0a23a', 6);
      puffy(ctx, box(156, 84, 168, 74, 32), '#22383f', 8, 0);
      puffy(ctx, box(104, 254, 272, 112, 16), '#1c2c33', 9, 0.1);
      for (const [x, colour] of [
        [128, '#f2543d'],
        [160, '#f2c23a'],
        [192, '#8fd66a'],
      ] as const)
        puffy(ctx, disc(x, 396, 10), colour, 5);
      for (let x = 268; x < 360; x += 15) line(ctx, shape(`M${x} 386V406`), '#2f7d7a', 6);
      for (const [x, y] of [
        [102, 238],
        [378, 238],
        [102, 408],
        [378, 408],
      ] as const)
        fill(ctx, disc(x, y, 4.4), '#2f7d7a');
    },
    time: (ctx, now) => display(ctx, now, 122, 272, 236, 76, '#ffb347'),
    live({ ctx }, now) {
      const blink = cycle(now, 4);
      const open = blink > 0.5 && blink < 0.54 ? 0.1 : 1;
      const look = swing(now, 4) * 9;
      for (const x of [200, 280]) {
        at(
          ctx,
          x + look,
          121,
          () => {
            fill(ctx, disc(0, 0, 22), outward(ctx, 0, 0, 22, 'rgba(160,255,230,.5)', 'rgba(160,255,230,0)'));
            fill(ctx, disc(0, 0, 14), '#c9fff0');
          },
          0,
          1,
          open,
        );
      }
      line(ctx, shape('M212 178C226 188 254 188 268 178'), '#2f7d7a', 6);
      if (now.second % 2)
        fill(ctx, disc(240, 24, 30), outward(ctx, 240, 24, 30, 'rgba(255,110,80,.6)', 'rgba(255,110,80,0)'));
    },
  },
  toaster: {
    body(ctx) {
      fill(ctx, disc(240, 456, 210, 14), 'rgba(40,24,60,.2)');
    },
    time(ctx, now, turn) {
      for (const [slice, x] of [
        [0, 152],
        [1, 328],
      ] as const) {
        const digits = now.digits.slice(slice * 2, slice * 2 + 2);
        const old = now.before.slice(slice * 2, slice * 2 + 2);
        const changed = digits.join('') !== old.join('');
        // The old slice goes down, the new one comes up and overshoots a little.
        const sink =
          changed && turn < 1 ? (turn < 0.45 ? turn / 0.45 : Math.max(-0.1, 1 - (turn - 0.45) / 0.4)) * 190 : 0;
        at(ctx, x, 46 + sink, () => {
          const bread = shape('M-66 70C-92 52 -90 4 -44 2H44C90 4 92 52 66 70V240H-66Z');
          puffy(ctx, bread, '#b56d2c', 12, 0.35);
          const crumb = shape('M-54 66C-76 48 -74 16 -40 14H40C74 16 76 48 54 66V240H-54Z');
          fill(ctx, crumb, outward(ctx, 0, 90, 130, '#f7d693', '#eec078', '#d99a4c'));
          const next = chance(slice + 5);
          for (let hole = 0; hole < 26; hole += 1)
            fill(ctx, disc(next() * 100 - 50, 26 + next() * 160, 1 + next() * 2.6), 'rgba(170,100,40,.4)');
          ctx.font = `108px ${POSTER_FACE}`;
          ctx.textAlign = 'center';
          ctx.fillStyle = '#7a3c14';
          ctx.fillText((changed && turn < 0.45 ? old : digits).join(''), 0, 158);
        });
      }
    },
    over(ctx) {
      puffy(
        ctx,
        shape(
          'M26 262C26 234 44 220 74 220H406C436 220 454 234 454 262V420C454 444 440 456 416 456H64C40 456 26 444 26 420Z',
        ),
        '#e7574a',
        24,
        0.35,
      );
      fill(ctx, box(62, 226, 356, 15, 7), '#7c1f22');
      puffy(ctx, box(446, 286, 26, 40, 8), '#f6efe0', 7);
      fill(ctx, box(440, 268, 7, 130, 3), '#7c1f22');
      for (const [index, x] of [150, 240, 330].entries()) {
        puffy(ctx, disc(x, 396, index === 1 ? 26 : 13), '#f6efe0', 7, 0.3);
      }
      line(ctx, shape('M60 288C56 320 58 360 62 400'), 'rgba(255,255,255,.6)', 11);
      for (const x of [70, 366]) puffy(ctx, box(x, 450, 44, 16, 6), '#5a2a2c', 4);
    },
    livesOutside: true,
    live({ ctx }, now) {
      // The knob runs down to the next slice.
      at(ctx, 240, 396, () => line(ctx, shape('M0 4V-17'), '#e7574a', 5.5), now.secondHand);
      // What has just come up is hot.
      const heat = Math.max(0, 1 - now.second / 20);
      for (const phase of [0, 0.35, 0.7]) {
        const up = cycle(now, 2, phase);
        const steam = shape('M0 0C-9 -9 9 -17 0 -26');
        at(ctx, 292 + phase * 100, 42 - up * 14, () =>
          line(ctx, steam, `rgba(215,222,235,${heat * Math.sin(up * Math.PI)})`, 6),
        );
      }
    },
  },
  radio: {
    body(ctx) {
      line(ctx, shape('M386 128L452 14'), '#9aa3ad', 6);
      puffy(ctx, disc(452, 14, 8), '#d7dde4', 4);
      line(ctx, shape('M92 132C92 62 348 62 348 132'), '#7a4a2f', 17);
      puffy(ctx, box(14, 122, 452, 322, 46), '#d24b3f', 22, 0.35);
      puffy(ctx, box(38, 146, 404, 274, 28), '#f4e3c4', 10, 0.1);
      puffy(ctx, disc(140, 302, 92), '#5a3a30', 12, 0.2);
      ctx.save();
      ctx.clip(disc(140, 302, 84));
      for (let y = 222; y < 386; y += 11)
        for (let x = 58; x < 226; x += 11) fill(ctx, disc(x + ((y / 11) % 2) * 5.5, y, 2.9), '#c99a6a');
      ctx.restore();
      puffy(ctx, box(56, 164, 368, 34, 10), '#5a3a30', 5, 0.1);
      for (let mark = 0; mark < 25; mark += 1)
        line(ctx, shape(`M${74 + mark * 13.8} ${mark % 4 ? 182 : 174}V190`), '#f4d9a0', 2);
      puffy(ctx, box(248, 216, 178, 104, 12), '#2a2024', 8, 0.1);
      for (const x of [284, 338, 392])
        puffy(ctx, disc(x, 368, x === 338 ? 30 : 19), x === 338 ? '#d24b3f' : '#5a3a30', 9, 0.35);
      line(ctx, shape('M338 366L350 346'), '#f4e3c4', 5);
      for (const x of [70, 366]) puffy(ctx, box(x, 440, 48, 20, 7), '#5a3a30', 5);
    },
    time(ctx, now, turn) {
      printTime(ctx, now, { x: 337, y: 296, size: 66, colour: '#ffcf7a' }, turn);
      line(ctx, shape('M250 268H424'), 'rgba(20,12,16,.65)', 2.6);
    },
    live({ ctx }, now) {
      const x = 240 + swing(now, 4) * 62;
      line(ctx, shape(`M${x.toFixed(1)} 168V194`), '#ff5b3f', 4);
      for (let note = 0; note < 3; note += 1) {
        const up = cycle(now, 4, note / 3);
        at(ctx, 120 + note * 34 + Math.sin(up * 7) * 10, 120 - up * 100, () => {
          ctx.globalAlpha = Math.sin(up * Math.PI);
          fill(ctx, disc(0, 0, 9, 7, -0.4), '#d24b3f');
          line(ctx, shape('M8 -2V-28C12 -20 20 -20 20 -12'), '#d24b3f', 4);
        });
        ctx.globalAlpha = 1;
      }
    },
  },
  microwave: {
    body(ctx) {
      fill(ctx, disc(240, 440, 220, 13), 'rgba(40,24,60,.2)');
      for (const x of [54, 382]) puffy(ctx, box(x, 420, 44, 20, 6), '#3f4a3c', 4);
      puffy(ctx, box(8, 38, 464, 390, 34), '#a9bf94', 20, 0.35);
      puffy(ctx, box(32, 60, 268, 88, 14), '#1d2a22', 7, 0.1);
      for (let key = 0; key < 8; key += 1) {
        const colour = key === 3 ? '#f0803c' : '#f1efdf';
        puffy(ctx, box(316 + (key % 4) * 34, 64 + Math.floor(key / 4) * 42, 27, 34, 8), colour, 5, 0.2);
      }
      puffy(ctx, box(30, 162, 420, 246, 24), '#f1efdf', 10, 0.15);
      fill(ctx, box(52, 182, 336, 206, 18), outward(ctx, 220, 250, 210, '#ffe9a8', '#f0ae4a', '#8a5226'));
      puffy(ctx, box(408, 206, 15, 158, 7), '#6f8a5f', 6, 0.35);
    },
    time: (ctx, now) => display(ctx, now, 50, 74, 232, 60, '#7dffb0'),
    live({ ctx }, now) {
      const turn = cycle(now, 4) * Math.PI * 2;
      puffy(ctx, disc(220, 358, 104, 17), '#f7f2e4', 6, 0.3);
      at(ctx, 220 + Math.sin(turn) * 5, 322, () => {
        puffy(ctx, shape('M-66 -36H66C66 8 40 32 0 32C-40 32 -66 8 -66 -36Z'), '#3d86c6', 11, 0.3);
        puffy(ctx, disc(0, -36, 66, 14), '#f2803c', 6, 0.1);
        const x = Math.cos(turn) * 66;
        if (Math.sin(turn) > 0) puffy(ctx, disc(x, -8, 12 * Math.abs(Math.sin(turn)) + 3, 15), '#3d86c6', 5, 0.3);
        for (let pea = 0; pea < 5; pea += 1)
          fill(
            ctx,
            disc(Math.cos(turn + pea * 1.3) * 36, -37 + Math.sin(turn + pea * 1.3) * 7, 5, 3.4),
            pea % 2 ? '#8fc15a' : '#fff0c8',
          );
      });
      for (let steam = 0; steam < 3; steam += 1) {
        const up = cycle(now, 2, steam / 3);
        const x = 188 + steam * 32;
        line(
          ctx,
          shape(`M${x} ${(270 - up * 36).toFixed(1)}c-8 -12 8 -20 0 -34`),
          `rgba(255,255,255,${(Math.sin(up * Math.PI) * 0.75).toFixed(2)})`,
          7,
        );
      }
    },
    over(ctx) {
      const glass = box(52, 182, 336, 206, 18);
      ctx.save();
      ctx.clip(glass);
      for (let y = 190; y < 390; y += 11)
        for (let x = 58; x < 390; x += 11) fill(ctx, disc(x, y, 1.7), 'rgba(60,34,20,.3)');
      fill(ctx, polygon([52, 182], [176, 182], [84, 388], [52, 388]), 'rgba(255,255,255,.15)');
      ctx.restore();
    },
  },
  camera: {
    body() {},
    time(ctx, now, turn) {
      const slide = turn < 1 ? (1 - turn) * -190 : 0;
      ctx.save();
      ctx.clip(box(0, 236, 480, 244));
      at(ctx, 240, 240 + slide, () => {
        paper(ctx, box(-134, 0, 268, 226, 5), '#fbf8f0', 9);
        fill(ctx, box(-116, 20, 232, 152), downward(ctx, 20, 172, '#1f3f77', '#7d4d8c', '#f07a55'));
        fill(ctx, disc(88, 46, 13), '#fff3c8');
        fill(ctx, shape('M-116 140C-70 104 -30 128 0 138C40 150 80 116 116 134V172H-116Z'), '#173f52');
        const k = unit(ctx);
        ctx.shadowColor = 'rgba(20,40,70,.45)';
        ctx.shadowBlur = 7 * k;
        ctx.shadowOffsetY = 2 * k;
        printTime(ctx, now, { x: 0, y: 136, size: 84, colour: '#ffffff' });
        ctx.shadowColor = 'transparent';
        line(ctx, shape('M-60 194C-40 186 -30 204 -10 194C8 186 20 202 40 194'), 'rgba(60,70,110,.5)', 3.4);
      });
      ctx.restore();
    },
    over(ctx) {
      puffy(
        ctx,
        shape(
          'M44 96C46 48 66 26 106 24H374C414 26 434 48 436 96L450 214C452 240 440 254 414 254H66C40 254 28 240 30 214Z',
        ),
        '#f6f2e8',
        20,
        0.4,
      );
      const band = ['#e2493f', '#f2a33c', '#f7d04a', '#4fae6a', '#3d86c6'];
      for (const [index, colour] of band.entries()) fill(ctx, box(222 + index * 7.4, 25, 7.4, 228), colour);
      fill(ctx, box(66, 228, 348, 14, 7), '#3a4452');
      puffy(ctx, disc(240, 132, 77), '#3a4452', 14, 0.4);
      puffy(ctx, disc(240, 132, 55), '#22303f', 10, 0);
      fill(ctx, disc(240, 132, 38), outward(ctx, 226, 118, 52, '#9fd0ff', '#3d6fb8', '#141f3a'));
      fill(ctx, disc(224, 114, 11, 8, -0.6), 'rgba(255,255,255,.85)');
      puffy(ctx, box(324, 48, 76, 48, 11), '#22303f', 6, 0.2);
      fill(ctx, polygon([336, 56], [360, 56], [344, 88], [332, 88]), 'rgba(255,255,255,.4)');
      puffy(ctx, disc(112, 78, 25), '#e2493f', 9, 0.3);
      puffy(ctx, disc(370, 146, 13), '#5a3a1a', 6, 0.2);
    },
    livesOutside: true,
    live({ ctx }, now) {
      // The self-timer blinks, and hurries in the last ten seconds.
      const beat = now.second < 50 ? 2 : 0.5;
      if (cycle(now, beat) < 0.5) {
        fill(ctx, disc(370, 146, 30), outward(ctx, 370, 146, 30, 'rgba(255,170,50,.6)', 'rgba(255,170,50,0)'));
        fill(ctx, disc(370, 146, 10), '#ffc04a');
      }
      const flash = now.turn < 0.2 ? 1 - now.turn / 0.2 : 0;
      if (flash)
        fill(ctx, disc(362, 72, 130), outward(ctx, 362, 72, 130, `rgba(255,255,255,${flash})`, 'rgba(255,255,255,0)'));
    },
  },
  cassette: {
    body(ctx) {
      puffy(ctx, box(10, 86, 460, 308, 28), '#8f63cc', 18, 0.4);
      for (const [x, y] of [
        [34, 110],
        [446, 110],
        [34, 370],
        [446, 370],
      ] as const) {
        fill(ctx, disc(x, y, 7), '#c9b3ea');
        line(ctx, shape(`M${x - 4} ${y - 3}l8 6`), '#5a3a92', 2.4);
      }
      paper(ctx, box(46, 110, 388, 196, 15), '#fff3dc', 4);
      for (const [index, colour] of ['#ff7a59', '#ffb545', '#5cc0b0'].entries())
        fill(ctx, box(46, 248 + index * 13, 388, 13), colour);
      line(ctx, shape('M66 136H96M66 148H88'), '#8f63cc', 4);
      ctx.font = `34px ${POSTER_FACE}`;
      ctx.fillStyle = '#8f63cc';
      ctx.textAlign = 'center';
      ctx.fillText('B', 408, 150);
      puffy(ctx, shape('M96 394L116 330H364L384 394Z'), '#7a4fb8', 8, 0.3);
      fill(
        ctx,
        together(disc(150, 368, 8), disc(330, 368, 8), box(204, 358, 15, 15, 3), box(261, 358, 15, 15, 3)),
        '#3a2460',
      );
      puffy(ctx, box(112, 222, 256, 76, 38), '#2c2140', 9, 0.2);
    },
    time: (ctx, now, turn) => printTime(ctx, now, { x: 240, y: 209, size: 92, colour: '#3a2460' }, turn),
    live({ ctx }, now) {
      const played = (now.minute + now.second / 60) / 60;
      ctx.save();
      ctx.clip(box(186, 232, 108, 56, 7));
      fill(ctx, box(186, 232, 108, 56), '#463560');
      fill(ctx, disc(150, 260, 44 + (1 - played) * 34), '#6b4a3a');
      fill(ctx, disc(330, 260, 44 + played * 34), '#6b4a3a');
      ctx.restore();
      for (const x of [150, 330]) {
        at(
          ctx,
          x,
          260,
          () => {
            puffy(ctx, disc(0, 0, 29), '#ffffff', 6, 0.2);
            fill(ctx, disc(0, 0, 18), '#2c2140');
            for (let tooth = 0; tooth < 6; tooth += 1)
              at(ctx, 0, 0, () => fill(ctx, box(-3, -20, 6, 10, 1), '#ffffff'), (tooth * Math.PI) / 3);
          },
          cycle(now, 4) * Math.PI * 2,
        );
      }
    },
  },
  washer: {
    body(ctx) {
      fill(ctx, disc(240, 460, 196, 11), 'rgba(40,24,60,.22)');
      for (const x of [72, 366]) puffy(ctx, box(x, 446, 42, 18, 5), '#5a6a76', 4);
      puffy(ctx, box(44, 14, 392, 440, 34), '#f3f6f7', 20, 0.35);
      puffy(ctx, box(62, 32, 356, 94, 20), '#bfe0ea', 7, 0.1);
      puffy(ctx, box(76, 42, 256, 74, 13), '#1b2f3f', 6, 0.1);
      puffy(ctx, disc(374, 79, 29), '#ffffff', 9, 0.3);
      line(ctx, shape('M374 78L388 60'), '#f0803c', 6);
      puffy(ctx, disc(240, 282, 146), '#d3dde2', 15, 0.25);
      puffy(ctx, disc(240, 282, 126), '#8fa3ae', 10, 0);
      fill(ctx, drum, '#dff3fa');
      puffy(ctx, box(376, 254, 17, 56, 7), '#ffffff', 5, 0.35);
    },
    time: (ctx, now) => display(ctx, now, 92, 54, 224, 50, '#6fe3ff'),
    live({ ctx }, now) {
      ctx.save();
      ctx.clip(drum);
      const spin = cycle(now, 4) * Math.PI * 2;
      const socks = [
        ['#f0608c', 66, 0],
        ['#ffc23d', 74, 1.7],
        ['#6fae5a', 62, 3.1],
        ['#8f63cc', 76, 4.6],
      ] as const;
      const tilt = swing(now, 2) * 0.12;
      at(
        ctx,
        240,
        290,
        () => fill(ctx, shape('M-160 -10C-110 -40 -60 14 0 -8C60 -32 110 18 160 -8V160H-160Z'), '#8fd3ea'),
        tilt,
      );
      for (const [colour, radius, phase] of socks) {
        at(
          ctx,
          240 + Math.cos(spin + phase) * radius,
          294 + Math.sin(spin + phase) * radius * 0.86,
          () => {
            puffy(ctx, shape('M-15 -34H15V2C20 8 38 8 40 20C40 32 22 34 6 32C-12 30 -15 18 -15 4Z'), colour, 8, 0.3);
            fill(ctx, box(-15, -26, 30, 7), '#ffffff');
          },
          spin + phase,
        );
      }
      at(
        ctx,
        240,
        322,
        () => fill(ctx, shape('M-160 0C-100 -32 -50 18 0 -2C50 -26 100 20 160 -2V160H-160Z'), 'rgba(90,180,216,.82)'),
        -tilt,
      );
      const next = chance(16);
      for (let bubble = 0; bubble < 22; bubble += 1) {
        const x = 130 + next() * 220;
        const y = 300 + next() * 40 - cycle(now, 4, next()) * 110;
        const size = 4 + next() * 11;
        fill(ctx, disc(x, y, size), 'rgba(255,255,255,.6)');
        line(ctx, disc(x, y, size), 'rgba(255,255,255,.95)', 1.5);
      }
      ctx.restore();
    },
    over(ctx) {
      inside(ctx, drum, 'rgba(20,50,80,.55)', 24, -4, -8);
      line(ctx, shape('M154 236C168 206 190 190 216 184'), 'rgba(255,255,255,.85)', 13);
    },
  },
};

export default createClock({
  id: 'deskMachine',
  name: 'Desk machine',
  kind: 'digital',
  fps: 16,
  defaultParams: { machine: 'robot' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const machine = variantOf(machines, values.machine);
    const turn = Math.floor(now.turn * 12) / 12;
    stage.still('body', '', machine.body);
    stage.still('time', `${now.digits.join('')}/${turn}`, (ctx) => machine.time(ctx, now, turn));
    const drawOver = () => machine.over && stage.still('over', '', machine.over);
    if (machine.livesOutside) drawOver();
    machine.live?.(stage, now);
    if (!machine.livesOutside) drawOver();
  },
});
