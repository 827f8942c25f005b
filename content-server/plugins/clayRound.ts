import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { lighter } from './kit/colour';
import { fill, inside, line, outward, puffy, speckle } from './kit/materials';
import { at, blob, box, disc, moved, polygon, shape, together } from './kit/shapes';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Plate {
  readonly paint: (ctx: Ctx) => void;
  readonly mark: (ctx: Ctx, hour: number) => void;
  readonly marksAt: number;
  /** What tells the hour: it lies between the middle, at 0, and the rim above it. */
  readonly hour: (ctx: Ctx) => void;
  /** How far out the walker goes round once an hour, and the colour of its tracks. */
  readonly path: number;
  readonly tracks: string;
  /** What stands in the middle, over all that points away from it. */
  readonly hub?: (ctx: Ctx) => void;
  readonly live?: (ctx: Ctx, now: Moment) => void;
}

/** A critter from above, heading right, about 70 long. */
type Walker = (ctx: Ctx, now: Moment) => void;

const CENTRE = 240;

function around(
  count: number,
  radius: number,
  visit: (x: number, y: number, angle: number, index: number) => void,
): void {
  for (let index = 0; index < count; index += 1) {
    const angle = (index / count) * Math.PI * 2;
    visit(CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius, angle, index);
  }
}

/** A waterline that no compass drew. */
const shore = (radius: number): Path2D =>
  blob(CENTRE, CENTRE, 15, (index) => radius + Math.sin(index * 2.1) * 5 + Math.sin(index * 0.84) * 4);

/** A slice that somebody has taken out. */
function slice(ctx: Ctx, radius: number, ground: string, cut: string): void {
  const half = radius * 0.25;
  const gap = shape(`M0 8L${-half} ${-radius}Q0 ${-radius - half * 0.3} ${half} ${-radius}Z`);
  fill(ctx, gap, ground);
  inside(ctx, gap, 'rgba(40,10,10,.6)', 14, 5, 9);
  line(ctx, gap, cut, 5);
}

/** A gap with torn edges. */
const crack = (radius: number, wide: number): Path2D =>
  polygon(
    [0, 14],
    [-wide * 0.5, -radius * 0.16],
    [-wide * 0.34, -radius * 0.34],
    [-wide * 0.86, -radius * 0.6],
    [-wide * 0.66, -radius * 0.78],
    [-wide, -radius],
    [0, -radius * 0.94],
    [wide, -radius],
    [wide * 0.56, -radius * 0.7],
    [wide * 0.78, -radius * 0.5],
    [wide * 0.3, -radius * 0.26],
    [wide * 0.4, -radius * 0.1],
  );

const ball =
  (colour: string, size = 9): Plate['mark'] =>
  (ctx, hour) =>
    puffy(ctx, disc(0, 0, hour % 3 ? size * 0.72 : size), colour, 5, 0.25);

const eyes = (ctx: Ctx, x: number, apart: number, size = 3): void =>
  fill(ctx, together(disc(x, -apart, size), disc(x, apart, size)), '#22151f');

function duck(ctx: Ctx, colour: string, wings: string): void {
  puffy(
    ctx,
    shape('M-44 0C-40 -8 -34 -22 -6 -24C18 -24 26 -10 26 0C26 10 18 24 -6 24C-34 22 -40 8 -44 0Z'),
    colour,
    11,
  );
  puffy(ctx, together(disc(-10, -15, 17, 7, 0.15), disc(-10, 15, 17, 7, -0.15)), wings, 5, 0.2);
  puffy(ctx, shape('M36 -7C50 -7 54 -4 54 0C54 4 50 7 36 7Z'), '#f2803c', 4);
  puffy(ctx, disc(25, 0, 17), lighter(colour, 0.15), 8);
  eyes(ctx, 31, 9);
}

const plates: Readonly<Record<string, Plate>> = {
  cheese: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#d8433b', 16);
      puffy(ctx, disc(CENTRE, CENTRE + 2, 188), '#f7c33c', 13, 0.1);
      const next = chance(19);
      for (let index = 0; index < 26; index += 1) {
        const angle = next() * Math.PI * 2;
        const out = Math.sqrt(next()) * 168;
        const size = 5 + next() * 14;
        const hole = disc(CENTRE + Math.sin(angle) * out, CENTRE - Math.cos(angle) * out, size, size * 0.92);
        fill(ctx, hole, '#d9921d');
        ctx.save();
        ctx.clip(hole);
        ctx.translate(1.5, 4);
        fill(ctx, hole, '#eaab2b');
        ctx.restore();
      }
    },
    mark: ball('#fff6da', 10),
    marksAt: 158,
    path: 198,
    tracks: '#ffe9b0',
    hour: (ctx) => slice(ctx, 172, '#a32c28', '#fff0b8'),
  },
  pond: {
    paint(ctx) {
      puffy(ctx, shore(210), '#7fb65a', 14);
      puffy(ctx, shore(192), '#cdb27a', 8, 0.1);
      const water = shore(182);
      fill(ctx, water, outward(ctx, 200, 180, 240, '#8fe0e8', '#41b0d4', '#2787b8'));
      around(9, 202, (x, y, _, index) => {
        if (index % 3 === 0) return;
        for (const turn of [-0.4, 0, 0.4])
          at(ctx, x, y, () => puffy(ctx, disc(0, -15, 5, 18), '#3f8a44', 4, 0.2), turn);
        puffy(ctx, disc(x, y - 26, 6, 13), '#8a5a33', 4, 0.2);
      });
    },
    live(ctx, now) {
      for (const phase of [0, 0.5]) {
        const spread = cycle(now, 4, phase);
        const angle = now.minuteHand;
        ctx.globalAlpha = (1 - spread) * 0.6;
        line(ctx, disc(CENTRE + Math.sin(angle) * 146, CENTRE - Math.cos(angle) * 146, 24 + spread * 34), '#ffffff', 3);
      }
      ctx.globalAlpha = 1;
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 15 : 20;
      const pad = new Path2D();
      pad.moveTo(0, 0);
      pad.arc(0, 0, size, 0.5, Math.PI * 2 - 0.2);
      pad.closePath();
      puffy(ctx, pad, '#4aa558', 5, 0.25);
      if (hour % 3 === 0) {
        for (let petal = 0; petal < 6; petal += 1)
          at(ctx, 0, 0, () => puffy(ctx, disc(0, -6, 4, 7), '#ff9fc0', 3, 0.1), petal * 1.047);
        fill(ctx, disc(0, 0, 4), '#ffd94d');
      }
    },
    marksAt: 104,
    path: 146,
    tracks: 'rgba(255,255,255,.75)',
    hour(ctx) {
      for (const [index, y] of [-12, -60, -106].entries())
        at(ctx, 0, y, () => duck(ctx, '#fff3a6', '#f7dd6a'), -Math.PI / 2, 0.72 - index * 0.05);
    },
  },
  donut: {
    paint(ctx) {
      const ring = (out: Path2D, inside: number): Path2D => {
        const hole = new Path2D();
        hole.arc(CENTRE, CENTRE, inside, 0, Math.PI * 2, true);
        return together(out, hole);
      };
      puffy(ctx, ring(disc(CENTRE, CENTRE, 214), 54), '#7d4a2c', 20);
      const next = chance(7);
      const waves = Array.from({ length: 22 }, () => 178 + next() * 20);
      const icing = ring(
        blob(CENTRE, CENTRE, 22, (index) => waves[index] ?? 186),
        72,
      );
      puffy(ctx, icing, '#f580a8', 17, 0.2);
      const colours = ['#ffffff', '#ffd94d', '#5cc8e8', '#7bd88f', '#8f6be0'];
      for (let index = 0; index < 74; index += 1) {
        const angle = next() * Math.PI * 2;
        const out = 90 + next() * 88;
        at(
          ctx,
          CENTRE + Math.sin(angle) * out,
          CENTRE - Math.cos(angle) * out,
          () => {
            puffy(ctx, box(-7, -2.6, 14, 5.2, 3), colours[index % 5] ?? '#ffffff', 2, 0.2);
          },
          next() * 3,
        );
      }
    },
    mark: ball('#fff4dc', 12),
    marksAt: 150,
    path: 188,
    tracks: '#fff4dc',
    hour(ctx) {
      // One finger went through the icing.
      const swipe = box(-21, -176, 42, 112, 21);
      fill(ctx, swipe, '#6b3a22');
      inside(ctx, swipe, 'rgba(60,10,30,.6)', 12, 3, 7);
      line(ctx, swipe, '#ffb3cb', 5);
    },
  },
  log: {
    paint(ctx) {
      const next = chance(11);
      const bark = Array.from({ length: 30 }, (_, index) => (index % 2 ? 202 : 214) + next() * 6);
      puffy(
        ctx,
        blob(CENTRE, CENTRE, 30, (index) => bark[index] ?? 210),
        '#6d4630',
        13,
      );
      const wobble = Array.from({ length: 9 }, () => next() * 0.06 + 0.96);
      const ring = (radius: number) =>
        blob(CENTRE + (190 - radius) * 0.06, CENTRE, 9, (index) => radius * (wobble[index] ?? 1));
      puffy(ctx, ring(192), '#e2b57c', 9, 0.1);
      for (let radius = 180; radius > 8; radius -= 7 + next() * 9)
        line(ctx, ring(radius), `rgba(150,92,44,${0.35 + next() * 0.35})`, 1.6 + next() * 2);
      for (const [x, y, size] of [
        [66, 128, 25],
        [48, 172, 17],
        [98, 88, 15],
      ] as const) {
        puffy(ctx, disc(x, y, size), '#d8433b', 8);
        fill(
          ctx,
          together(
            disc(x - size * 0.35, y - 4, size * 0.2),
            disc(x + size * 0.3, y + size * 0.2, size * 0.16),
            disc(x + 2, y - size * 0.5, size * 0.13),
          ),
          '#fff6ea',
        );
      }
      for (const [x, y] of [
        [420, 340],
        [398, 372],
        [434, 300],
      ] as const)
        puffy(ctx, together(disc(x, y, 17), disc(x + 10, y - 13, 13), disc(x - 13, y + 9, 12)), '#6fa84a', 7);
    },
    mark: ball('#f7ead2', 11),
    marksAt: 150,
    path: 160,
    tracks: '#8a5a34',
    hour(ctx) {
      fill(ctx, crack(146, 24), '#2f1a10');
      inside(ctx, crack(146, 24), 'rgba(190,120,70,.8)', 4, -2, 0);
    },
  },
  sunflower: {
    paint(ctx) {
      for (const [count, radius, colour, turn] of [
        [21, 166, '#e89412', 0.15],
        [21, 156, '#ffc21f', 0],
      ] as const) {
        around(count, 0, (x, y, angle) =>
          at(
            ctx,
            x,
            y,
            () =>
              puffy(
                ctx,
                shape(
                  `M0 ${-radius - 52}C30 ${-radius - 12} 26 ${-radius + 30} 0 ${-radius + 60}C-26 ${-radius + 30} -30 ${-radius - 12} 0 ${-radius - 52}Z`,
                ),
                colour,
                7,
                0.22,
              ),
            angle + turn,
          ),
        );
      }
      puffy(ctx, disc(CENTRE, CENTRE, 140), '#6b3d1e', 13);
      for (let seed = 0; seed < 250; seed += 1) {
        const out = Math.sqrt(seed / 250) * 128;
        const angle = seed * 2.39996;
        fill(
          ctx,
          disc(CENTRE + Math.cos(angle) * out, CENTRE + Math.sin(angle) * out, 2.2 + out / 46),
          out < 60 ? '#8d9a3c' : '#8a5427',
        );
      }
    },
    mark: ball('#fff1c4', 10),
    marksAt: 112,
    path: 158,
    tracks: '#7a4310',
    hour(ctx) {
      for (let part = 0; part < 6; part += 1)
        puffy(ctx, disc(part % 2 ? 4 : -4, -part * 18, 15), part % 2 ? '#a6dc5a' : '#c4ee7c', 7, 0.4);
      puffy(ctx, disc(0, -110, 18), '#d8f59a', 8, 0.4);
      fill(ctx, together(disc(-7, -115, 3.6), disc(7, -115, 3.6)), '#22151f');
      line(ctx, shape('M-6 -126L-12 -138M6 -126L12 -138'), '#a6dc5a', 3.5);
    },
  },
  melon: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#2f8a4d', 16);
      around(18, 207, (x, y, angle) => at(ctx, x, y, () => fill(ctx, disc(0, 0, 8, 11), '#1f6a3a'), angle));
      fill(ctx, disc(CENTRE, CENTRE, 192), '#e8f5d0');
      puffy(ctx, disc(CENTRE, CENTRE, 179), '#f2505f', 13, 0);
      fill(
        ctx,
        disc(CENTRE, CENTRE, 160),
        outward(ctx, CENTRE, CENTRE, 160, 'rgba(255,150,150,.7)', 'rgba(255,120,125,0)'),
      );
      speckle(ctx, 900, 0.12, 4);
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 0.85 : 1.25;
      puffy(ctx, moved(shape('M0 -14C9 -2 9 10 0 12C-9 10 -9 -2 0 -14Z'), 0, 0, 0, size), '#2b1a20', 4, 0.15);
    },
    marksAt: 136,
    path: 186,
    tracks: '#2b1a20',
    hour: (ctx) => slice(ctx, 176, '#fdf8ee', '#ff9aa2'),
  },
  island: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#178fae', 16);
      fill(ctx, shore(192), '#35b9c6');
      fill(ctx, shore(141), '#8fe3dc');
      puffy(ctx, shore(117), '#f6dca0', 11, 0.2);
      speckle(ctx, 300, 0.1, 9);
    },
    hub(ctx) {
      for (let leaf = 0; leaf < 7; leaf += 1) {
        const blade = shape('M0 -4C14 -20 42 -18 52 4C40 6 18 10 0 4Z');
        at(ctx, 0, 0, () => puffy(ctx, blade, leaf % 2 ? '#3f9d4f' : '#5cb85c', 5, 0.3), leaf * 0.9);
      }
      for (const [x, y] of [
        [-5, 4],
        [6, -4],
      ] as const)
        puffy(ctx, disc(x, y, 7), '#7a4a2a', 4);
    },
    live(ctx, now) {
      for (const phase of [0, 0.5]) {
        const wash = cycle(now, 4, phase);
        ctx.globalAlpha = Math.sin(wash * Math.PI) * 0.7;
        line(ctx, shore(150 - wash * 26), '#ffffff', 4);
      }
      ctx.globalAlpha = 1;
    },
    mark: ball('#fff3f0', 10),
    marksAt: 98,
    path: 170,
    tracks: '#e8fbf8',
    hour(ctx) {
      puffy(ctx, shape('M0 -120C22 -92 24 -30 14 6H-14C-24 -30 -22 -92 0 -120Z'), '#e2403a', 7, 0.4);
      line(ctx, shape('M0 -104V-10'), '#fff3e0', 6);
    },
  },
  ice: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#2f6fa8', 14);
      fill(ctx, disc(CENTRE, CENTRE, 196), outward(ctx, CENTRE, CENTRE, 196, '#5fb0dc', '#3f8cc4'));
      const jag = [190, 176, 186, 170, 188, 178, 192, 172, 184, 176, 190, 174];
      const floe = (scale: number) =>
        polygon(
          ...jag.map((radius, index) => {
            const angle = (index / jag.length) * Math.PI * 2;
            return [CENTRE + Math.sin(angle) * radius * scale, CENTRE - Math.cos(angle) * radius * scale] as const;
          }),
        );
      puffy(ctx, floe(1), '#a9d8ef', 10);
      puffy(ctx, floe(0.95), '#f1faff', 12, 0);
      line(ctx, shape('M120 120L166 176L152 214L190 236M380 300L330 290L300 316M300 84L286 130'), '#b8dff2', 4);
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 9 : 13;
      fill(ctx, disc(0, 0, size + 3), '#cfeaf7');
      fill(ctx, disc(0, 0, size), '#2f7fb4');
      fill(ctx, disc(0, size * 0.3, size * 0.7, size * 0.5), '#5fb0dc');
    },
    marksAt: 130,
    path: 164,
    tracks: '#9cc9e2',
    hour(ctx) {
      fill(ctx, crack(166, 30), '#1f5f96');
      inside(ctx, crack(166, 30), 'rgba(150,215,245,.9)', 5, 3, 5);
    },
  },
};

const walkers: Readonly<Record<string, Walker>> = {
  mouse(ctx, now) {
    line(
      ctx,
      shape(`M-28 0C-50 ${swing(now, 1) * 12} -56 ${-swing(now, 1) * 12} -72 ${swing(now, 1) * 7}`),
      '#e79aa6',
      5,
    );
    puffy(ctx, together(disc(12, -17, 11), disc(12, 17, 11)), '#8f93a8', 5);
    fill(ctx, together(disc(13, -18, 6), disc(13, 18, 6)), '#f0b3bd');
    puffy(ctx, shape('M-32 0C-32 -24 4 -24 24 -12C36 -6 42 -2 42 0C42 2 36 6 24 12C4 24 -32 24 -32 0Z'), '#a5a9bd', 10);
    eyes(ctx, 26, 7);
    fill(ctx, disc(42, 0, 4.5), '#e2748a');
  },
  duck: (ctx, now) => at(ctx, 0, 0, () => duck(ctx, '#ffd53d', '#f5bf22'), swing(now, 1) * 0.08),
  ladybird(ctx, now) {
    for (const side of [-1, 1]) {
      for (const [index, x] of [-14, 2, 17].entries())
        line(
          ctx,
          shape(`M${x} ${side * 16}L${x + swing(now, 0.5, index / 3 + side / 4) * 6} ${side * 33}`),
          '#2b1a20',
          5,
        );
    }
    puffy(ctx, disc(26, 0, 14, 15), '#2b1a20', 6);
    puffy(ctx, disc(-2, 0, 29, 26), '#e5322f', 12);
    line(ctx, shape('M-31 0H26'), '#2b1a20', 3.5);
    fill(
      ctx,
      together(disc(-15, -13, 6), disc(-15, 13, 6), disc(7, -14, 6), disc(7, 14, 6), disc(-4, -4, 0)),
      '#2b1a20',
    );
    fill(ctx, together(disc(33, -7, 4), disc(33, 7, 4)), '#ffffff');
  },
  hedgehog(ctx, now) {
    for (const side of [-1, 1])
      for (const x of [-18, 12]) {
        const step = swing(now, 1, side / 4 + x / 60) * 6;
        fill(ctx, disc(x + step, side * 30, 8, 6), '#f0d2a8');
      }
    const sniff = Math.max(0, swing(now, 2)) * 4;
    puffy(ctx, disc(26 + sniff, 0, 22, 16), '#f0d2a8', 8);
    puffy(
      ctx,
      blob(-6, 0, 30, (index) => (index % 2 ? 27 : 37)),
      '#7a5238',
      9,
    );
    const spikes = new Path2D();
    for (const [x, y] of [
      [-20, -10],
      [-20, 10],
      [-4, -16],
      [-4, 0],
      [-4, 16],
      [12, -9],
      [12, 9],
      [-28, 0],
    ] as const)
      spikes.addPath(shape(`M${x} ${y}l-9 0`));
    line(ctx, spikes, '#c79a6a', 3.5);
    eyes(ctx, 34 + sniff, 8);
    fill(ctx, disc(49 + sniff, 0, 5.5), '#2b1a20');
  },
  bee(ctx, now) {
    const flap = 0.6 + Math.abs(swing(now, 0.25)) * 0.5;
    puffy(ctx, disc(0, 0, 31, 20), '#ffca2b', 10);
    ctx.save();
    ctx.clip(disc(0, 0, 31, 20));
    line(ctx, shape('M-18 -24V24M-2 -24V24M13 -24V24'), '#3a2214', 8, 'butt');
    ctx.restore();
    puffy(ctx, disc(31, 0, 13), '#3a2214', 6);
    line(ctx, shape('M40 -5L52 -13M40 5L52 13'), '#3a2214', 3);
    for (const side of [-1, 1])
      at(
        ctx,
        3,
        side * 12,
        () => fill(ctx, disc(-7, side * 15, 12, 20, side * 0.4), 'rgba(236,246,255,.88)'),
        0,
        1,
        flap,
      );
  },
  ant(ctx, now) {
    for (const side of [-1, 1]) {
      for (const [index, x] of [-8, 2, 12].entries()) {
        const step = swing(now, 0.5, index / 3 + side / 4) * 7;
        line(
          ctx,
          shape(`M${x} 0L${x - 4 + index * 4 + step * 0.4} ${side * 17}L${x - 12 + index * 12 + step} ${side * 32}`),
          '#3a1d1a',
          4,
        );
      }
    }
    line(ctx, shape('M36 -6L50 -18L60 -14M36 6L50 18L60 14'), '#3a1d1a', 3);
    puffy(ctx, disc(-25, 0, 21, 16), '#5a2a22', 8);
    puffy(ctx, disc(3, 0, 12, 10), '#5a2a22', 6);
    puffy(ctx, disc(28, 0, 15, 14), '#6b342a', 7);
    fill(ctx, together(disc(34, -7, 4), disc(34, 7, 4)), '#fff6ea');
  },
  turtle(ctx, now) {
    const stroke = swing(now, 2) * 0.45;
    for (const side of [-1, 1]) {
      at(ctx, 17, side * 19, () => puffy(ctx, disc(-5, side * 14, 9, 21, side * 0.5), '#7cc47f', 6), stroke * side);
      at(ctx, -23, side * 15, () => puffy(ctx, disc(-5, side * 8, 7, 13, side * 0.7), '#7cc47f', 5), -stroke * side);
    }
    puffy(ctx, disc(41, 0, 15, 12), '#8fd48f', 7);
    eyes(ctx, 46, 7);
    puffy(ctx, disc(0, 0, 35, 29), '#2f8a5f', 12);
    puffy(ctx, polygon([10, 0], [4, 11], [-10, 11], [-16, 0], [-10, -11], [4, -11]), '#c6b45a', 5, 0.1);
    line(ctx, shape('M10 0H32M4 11L14 25M4 -11L14 -25M-10 11L-18 23M-10 -11L-18 -23M-16 0H-33'), '#1f6a48', 3);
  },
  penguin(ctx, now) {
    const paddle = swing(now, 2) * 0.4;
    for (const side of [-1, 1])
      at(ctx, 7, side * 18, () => puffy(ctx, disc(-10, side * 9, 20, 7, side * 0.6), '#22304a', 5), paddle * side);
    puffy(ctx, together(disc(-37, -9, 11, 6), disc(-37, 9, 11, 6)), '#f2a03c', 4);
    puffy(ctx, disc(-4, 0, 35, 23), '#2b3c5c', 11);
    puffy(ctx, disc(31, 0, 19, 17), '#2b3c5c', 8);
    puffy(ctx, shape('M47 -5L60 0L47 5Z'), '#f2a03c', 3);
    fill(ctx, together(disc(37, -9, 6), disc(37, 9, 6)), '#ffffff');
    eyes(ctx, 39, 9, 3);
    line(ctx, shape('M14 -16C9 -6 9 6 14 16'), '#e5533d', 8);
  },
};

export default createClock({
  id: 'clayRound',
  name: 'Clay round',
  kind: 'analog',
  fps: 16,
  defaultParams: { plate: 'cheese', walker: 'mouse' },
  paint(stage, now, values) {
    const plate = variantOf(plates, values.plate);
    const walker = variantOf(walkers, values.walker);
    const { ctx } = stage;
    stage.still('plate', '', (still) => {
      plate.paint(still);
      around(12, plate.marksAt, (x, y, angle, hour) => at(still, x, y, () => plate.mark(still, hour), angle));
    });
    plate.live?.(ctx, now);
    stage.still('hour', `${now.hour % 12}:${now.minute}`, (still) => {
      at(still, CENTRE, CENTRE, () => plate.hour(still), now.hourHand);
      at(still, CENTRE, CENTRE, () => plate.hub?.(still));
    });
    const tracks = new Path2D();
    tracks.arc(CENTRE, CENTRE, plate.path, now.minuteHand - Math.PI / 2 - 1.3, now.minuteHand - Math.PI / 2 - 0.2);
    ctx.save();
    ctx.setLineDash([1, 13]);
    line(ctx, tracks, plate.tracks, 6);
    ctx.restore();
    const x = CENTRE + Math.sin(now.minuteHand) * plate.path;
    const y = CENTRE - Math.cos(now.minuteHand) * plate.path;
    at(ctx, x, y, () => walker(ctx, now), now.minuteHand, 1.2);
  },
});
