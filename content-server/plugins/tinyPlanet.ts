import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, lighter } from './kit/colour';
import { fill, line, puffy } from './kit/materials';
import { at, blob, box, disc, polygon, shape, together } from './kit/shapes';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Planet {
  readonly colour: string;
  readonly land: (ctx: Ctx) => void;
  /** One of the small things at the hours, standing on the ground at 0 with the sky up. */
  readonly thing: (ctx: Ctx, hour: number, next: () => number) => void;
  /** What stands at the current hour, and what moves about it. */
  readonly home: (ctx: Ctx) => void;
  readonly life?: (ctx: Ctx, now: Moment) => void;
  /** What circles once an hour, heading right. */
  readonly flyer: (ctx: Ctx, now: Moment) => void;
  /** How far its middle lies above its own zero. */
  readonly middle: number;
  readonly trail: string;
}

const CENTRE = 240;
const HOME = 1.25;
const FLYER = 1.35;
const GROUND = 108;
/** Land is painted for a radius of 134. */
const LAND_SIZE = GROUND / 134;
const LAND_AT = CENTRE * (1 - LAND_SIZE);
/** With what flies there, it stays within the picture at every quarter. */
const ORBIT = 190;

const tree = (ctx: Ctx, size: number, leaf: string): void => {
  fill(ctx, box(-3 * size, -16 * size, 6 * size, 20 * size, 2), '#8a5a3a');
  puffy(ctx, disc(0, -26 * size, 14 * size, 16 * size), leaf, 6, 0.25);
};

const cone = (ctx: Ctx, size: number, colour: string, cap?: string): void => {
  puffy(
    ctx,
    shape(
      `M0 ${-52 * size}L${13 * size} ${-28 * size}H${7 * size}L${19 * size} 2H${-19 * size}L${-7 * size} ${-28 * size}H${-13 * size}Z`,
    ),
    colour,
    5,
    0.25,
  );
  if (cap)
    fill(ctx, shape(`M0 ${-52 * size}L${9 * size} ${-35 * size}L0 ${-39 * size}L${-9 * size} ${-35 * size}Z`), cap);
};

function house(ctx: Ctx, wide: number, tall: number, wall: string, roof: string): void {
  puffy(ctx, box(-wide / 2, -tall, wide, tall + 5, 3), wall, 6, 0.3);
  puffy(ctx, polygon([-wide / 2 - 7, -tall + 3], [0, -tall - wide * 0.62], [wide / 2 + 7, -tall + 3]), roof, 6, 0.25);
  fill(
    ctx,
    together(
      box(-wide * 0.3, -tall * 0.78, wide * 0.22, wide * 0.24, 2),
      box(wide * 0.08, -tall * 0.78, wide * 0.22, wide * 0.24, 2),
    ),
    '#ffe28a',
  );
  fill(ctx, box(-wide * 0.11, -tall * 0.36, wide * 0.22, tall * 0.4, [5, 5, 0, 0]), '#6b3f2c');
}

const smoke = (ctx: Ctx, now: Moment, x: number, y: number): void => {
  for (const phase of [0, 0.5]) {
    const up = cycle(now, 4, phase);
    fill(ctx, disc(x + up * 12, y - up * 22, 4 + up * 6), `rgba(235,240,248,${0.85 * Math.sin(up * Math.PI)})`);
  }
};

function sheep(ctx: Ctx, size: number): void {
  at(
    ctx,
    0,
    0,
    () => {
      fill(ctx, together(box(-12, -8, 5, 12, 2), box(7, -8, 5, 12, 2)), '#3a2f38');
      puffy(
        ctx,
        blob(0, -18, 14, (index) => (index % 2 ? 15 : 20)),
        '#fffaf0',
        7,
        0.25,
      );
      puffy(ctx, disc(18, -22, 8.5, 10), '#4a3d48', 5, 0.2);
      fill(ctx, together(disc(20, -25, 2), disc(15, -25, 2)), '#ffffff');
    },
    0,
    size,
  );
}

const planets: Readonly<Record<string, Planet>> = {
  meadow: {
    colour: '#86c05c',
    trail: '#e2574c',
    middle: 3,
    land(ctx) {
      for (const [x, y, size] of [
        [190, 200, 40],
        [290, 280, 46],
        [270, 180, 26],
      ] as const)
        fill(ctx, together(disc(x, y, size, size * 0.7), disc(x + size * 0.5, y + size * 0.4, size * 0.7)), '#a4d476');
      line(ctx, shape('M160 280C200 250 250 260 320 214'), '#f0dca8', 9);
    },
    thing: (ctx, hour, next) =>
      hour % 3
        ? tree(ctx, 0.62 + next() * 0.3, next() > 0.5 ? '#4f9d4a' : '#6fb555')
        : puffy(ctx, disc(0, -6, 15, 13), '#f2c94c', 6),
    home(ctx) {
      puffy(ctx, polygon([-20, 6], [-13, -58], [13, -58], [20, 6]), '#fff4e2', 8, 0.3);
      puffy(ctx, shape('M-17 -56C-12 -78 12 -78 17 -56Z'), '#e2574c', 6, 0.25);
      fill(ctx, box(-6, -15, 12, 20, [6, 6, 0, 0]), '#8a5a3a');
    },
    life(ctx, now) {
      at(
        ctx,
        0,
        -56,
        () => {
          for (let sail = 0; sail < 4; sail += 1)
            at(ctx, 0, 0, () => puffy(ctx, box(-2, -44, 12, 36, 2), '#f3e3c3', 3, 0.3), (sail * Math.PI) / 2);
          puffy(ctx, disc(0, 0, 5), '#8a5a3a', 3);
        },
        cycle(now, 4) * Math.PI * 2,
      );
    },
    flyer(ctx, now) {
      puffy(
        ctx,
        shape('M-34 -4L-42 -18H-32L-22 -6C0 -14 22 -12 30 -2C32 4 26 9 14 10H-20C-30 10 -36 4 -34 -4Z'),
        '#e2574c',
        7,
      );
      puffy(ctx, box(-10, -2, 26, 8, 4), '#ffe9c8', 3, 0.3);
      fill(ctx, disc(8, -9, 6, 5), '#bfe6f5');
      line(
        ctx,
        shape(`M32 ${-13 * Math.abs(swing(now, 0.25)) - 3}V${13 * Math.abs(swing(now, 0.25)) + 3}`),
        '#5a4a4a',
        4,
      );
    },
  },
  ocean: {
    colour: '#2f8fd6',
    trail: '#8fd3f5',
    middle: 6,
    land(ctx) {
      for (const y of [176, 206, 240, 274, 304])
        line(ctx, shape(`M130 ${y}q14 -12 28 0t28 0t28 0t28 0t28 0t28 0t28 0`), 'rgba(190,230,255,.5)', 4);
    },
    thing(ctx, hour) {
      if (hour % 3) puffy(ctx, shape('M-19 4C-16 -12 -4 -16 2 -6C6 -14 16 -10 19 4Z'), '#8fd3f5', 5, 0.2);
      else {
        puffy(ctx, disc(0, 0, 17, 9), '#f4dca0', 5, 0.2);
        tree(ctx, 0.6, '#4f9d4a');
      }
    },
    home(ctx) {
      puffy(ctx, disc(0, 2, 26, 11), '#7a6a66', 6);
      puffy(ctx, polygon([-14, 0], [-9, -62], [9, -62], [14, 0]), '#ffffff', 7, 0.3);
      fill(
        ctx,
        together(
          polygon([-13, -12], [-11.5, -28], [11.5, -28], [13, -12]),
          polygon([-10.5, -42], [-9.5, -56], [9.5, -56], [10.5, -42]),
        ),
        '#e2493f',
      );
      puffy(ctx, box(-8, -75, 16, 14, 3), '#ffe28a', 3, 0.1);
      puffy(ctx, shape('M-11 -74C-8 -88 8 -88 11 -74Z'), '#e2493f', 4, 0.2);
    },
    flyer(ctx, now) {
      const tail = swing(now, 2) * 5;
      puffy(
        ctx,
        shape(
          `M-26 2C-36 ${-2 + tail} -40 ${-14 + tail} -50 ${-16 + tail}C-48 ${-6 + tail} -46 ${4 + tail} -34 ${10 + tail * 0.5}Z`,
        ),
        '#3b5fb0',
        5,
      );
      puffy(ctx, shape('M-32 4C-20 -20 20 -24 34 -6C40 4 32 16 10 18C-10 20 -26 16 -32 4Z'), '#3b5fb0', 9);
      fill(ctx, shape('M34 4C28 16 4 20 -14 15C4 14 20 10 34 4Z'), '#e6f0ff');
      fill(ctx, disc(20, -3, 3), '#14204a');
      line(ctx, shape('M8 -20C6 -32 -4 -32 -4 -26M8 -20C10 -32 20 -32 20 -26'), '#8fd3f5', 3.6);
    },
  },
  mushroom: {
    colour: '#cfc6dd',
    trail: '#e2574c',
    middle: 6,
    land(ctx) {
      for (const [x, y, size] of [
        [196, 204, 26],
        [288, 226, 20],
        [232, 296, 30],
        [274, 172, 12],
        [176, 262, 13],
        [310, 282, 14],
      ] as const) {
        fill(ctx, disc(x, y, size), '#b3a8c8');
        fill(ctx, disc(x + 2, y + 3, size * 0.82), '#c2b8d4');
      }
    },
    thing(ctx, _, next) {
      const size = 0.6 + next() * 0.5;
      const cap = next() > 0.5 ? '#f0a552' : '#8f6be0';
      at(
        ctx,
        0,
        0,
        () => {
          puffy(ctx, box(-5, -22, 10, 26, 4), '#fff0dc', 4, 0.2);
          puffy(ctx, shape('M-18 -18C-16 -42 16 -42 18 -18Z'), cap, 6, 0.2);
        },
        0,
        size,
      );
    },
    home(ctx) {
      puffy(ctx, shape('M-17 5C-14 -20 -14 -34 -12 -44H12C14 -34 14 -20 17 5Z'), '#fff0dc', 7, 0.3);
      puffy(ctx, shape('M-46 -38C-42 -92 42 -92 46 -38C24 -30 -24 -30 -46 -38Z'), '#e2433f', 12, 0.3);
      fill(ctx, together(disc(-22, -56, 7), disc(4, -68, 8), disc(26, -52, 6), disc(-2, -46, 4)), '#fff6ea');
      fill(ctx, box(-6, -18, 12, 22, [6, 6, 0, 0]), '#8a5a3a');
      fill(ctx, disc(0, -28, 4), '#ffe28a');
    },
    flyer(ctx, now) {
      const flap = 0.5 + 0.5 * Math.abs(swing(now, 0.5));
      for (const side of [-1, 1]) {
        at(
          ctx,
          -2,
          -2,
          () => {
            puffy(
              ctx,
              shape('M0 0C-26 -36 -44 -20 -34 -4C-30 4 -14 6 0 0ZM0 2C-20 6 -28 20 -18 24C-8 26 -2 14 0 2Z'),
              '#f7d98a',
              6,
            );
            fill(ctx, disc(-24, -12, 4.5), '#e2574c');
          },
          0,
          side * flap,
          1,
        );
      }
      puffy(ctx, disc(-2, 2, 6, 18), '#6b4a5a', 5);
      line(ctx, shape('M-4 -14L-12 -28M0 -14L8 -28'), '#6b4a5a', 3);
    },
  },
  sheep: {
    colour: '#a5d07a',
    trail: '#7fb35a',
    middle: 10,
    land(ctx) {
      const next = chance(5);
      for (let tuft = 0; tuft < 34; tuft += 1) {
        const angle = next() * 7;
        const out = Math.sqrt(next()) * 100;
        const x = CENTRE + Math.cos(angle) * out;
        const y = CENTRE + Math.sin(angle) * out;
        line(ctx, shape(`M${x.toFixed(0)} ${y.toFixed(0)}l-4 -8m4 8l1 -10m-1 10l6 -7`), '#7fb35a', 3);
      }
    },
    thing: (ctx, hour, next) => (hour % 3 ? sheep(ctx, 0.86 + next() * 0.2) : tree(ctx, 0.9, '#5fa552')),
    home: (ctx) => house(ctx, 52, 38, '#c2452f', '#f4ead8'),
    flyer(ctx, now) {
      at(ctx, 0, 12, () => sheep(ctx, 1.25), swing(now, 4) * 0.3);
    },
  },
  winter: {
    colour: '#eef6fc',
    trail: '#8ab8dc',
    middle: 3,
    land(ctx) {
      fill(ctx, disc(208, 272, 50, 36), '#a9d4ee');
      line(ctx, shape('M180 262C200 246 220 280 244 262'), '#ffffff', 4);
      fill(ctx, disc(286, 200, 26, 18), '#d8e8f5');
    },
    thing: (ctx, _, next) => cone(ctx, 0.62 + next() * 0.34, next() > 0.5 ? '#3f8a78' : '#2f7468', '#ffffff'),
    life: (ctx, now) => smoke(ctx, now, 17, -70),
    home(ctx) {
      puffy(ctx, box(12, -66, 11, 24, 2), '#9a5a44', 3);
      house(ctx, 54, 36, '#a8653c', '#ffffff');
      line(ctx, shape('M33 4L39 -40M39 4L43 -38'), '#e2493f', 4);
    },
    flyer(ctx) {
      line(ctx, shape('M-34 17H28C36 17 38 10 36 6'), '#c9963f', 4.5);
      puffy(
        ctx,
        shape('M-32 -12C-20 -4 4 -4 12 -8C18 -10 26 -2 22 8C18 14 -24 14 -30 8C-34 4 -36 -8 -32 -12Z'),
        '#d8333a',
        7,
      );
      puffy(
        ctx,
        blob(-14, -14, 10, (index) => (index % 2 ? 12 : 15)),
        '#8a6a4a',
        5,
      );
      puffy(ctx, box(-2, -20, 16, 14, 3), '#3fb26f', 4);
      line(ctx, shape('M6 -20V-6'), '#ffe28a', 3);
    },
  },
  desert: {
    colour: '#eba45c',
    trail: '#7fd6c0',
    middle: 5,
    land(ctx) {
      for (const y of [190, 224, 258, 292])
        line(
          ctx,
          shape(`M128 ${y}C180 ${y - 22} 220 ${y + 18} 270 ${y}C300 ${y - 10} 330 ${y - 4} 356 ${y}`),
          'rgba(200,110,50,.5)',
          5,
        );
    },
    thing(ctx, hour, next) {
      if (hour % 3 === 0) {
        puffy(ctx, shape('M-18 4L-10 -18H10L18 4Z'), '#c9653a', 5, 0.2);
        return;
      }
      at(
        ctx,
        0,
        0,
        () => {
          puffy(
            ctx,
            shape(
              'M-6 4V-34C-6 -42 6 -42 6 -34V4ZM-6 -8H-14C-18 -8 -19 -12 -19 -22C-19 -27 -13 -27 -13 -22V-16H-6ZM6 -14H14C18 -14 19 -18 19 -26C19 -31 13 -31 13 -26V-21H6Z',
            ),
            '#4a9d66',
            5,
            0.25,
          );
        },
        0,
        0.7 + next() * 0.4,
      );
    },
    home(ctx) {
      puffy(
        ctx,
        shape(
          'M-11 6V-68C-11 -84 11 -84 11 -68V6ZM-11 -20H-24C-34 -20 -35 -28 -35 -46C-35 -56 -23 -56 -23 -46V-34H-11ZM11 -32H24C34 -32 35 -40 35 -58C35 -68 23 -68 23 -58V-46H11Z',
        ),
        '#2f8f58',
        9,
        0.3,
      );
      for (const y of [-62, -46, -30, -14]) line(ctx, shape(`M-3 ${y}v6M4 ${y + 6}v6`), '#bfe6b0', 2.4);
      for (let petal = 0; petal < 5; petal += 1)
        at(ctx, 0, -78, () => puffy(ctx, disc(0, -6, 4, 7), '#ff6f91', 3, 0.1), -1.2 + petal * 0.6);
    },
    flyer(ctx, now) {
      fill(ctx, polygon([-10, 8], [10, 8], [24, 44], [-24, 44]), `rgba(190,255,225,${0.35 + 0.25 * swing(now, 1)})`);
      puffy(ctx, disc(0, -8, 17, 15), '#bff0e6', 7);
      puffy(ctx, disc(0, -9, 7, 8), '#5fae5a', 4, 0.1);
      fill(ctx, together(disc(-2.6, -11, 2), disc(2.6, -11, 2)), '#14301f');
      puffy(ctx, disc(0, 3, 36, 10), '#8f86c9', 7);
      for (const x of [-23, -8, 8, 23]) fill(ctx, disc(x, 4, 3), '#ffe28a');
    },
  },
  town: {
    colour: '#e8c79a',
    trail: '#d9704a',
    middle: 10,
    land(ctx) {
      const next = chance(8);
      for (let stone = 0; stone < 60; stone += 1) {
        const angle = next() * 7;
        const out = Math.sqrt(next()) * 104;
        fill(
          ctx,
          disc(CENTRE + Math.cos(angle) * out, CENTRE + Math.sin(angle) * out, 8, 5.5),
          next() > 0.5 ? '#d6ae7c' : '#f2d9b2',
        );
      }
    },
    thing(ctx, hour, next) {
      const roofs = ['#c9503a', '#3f7f8f', '#8a5fa0', '#d98a2e'];
      const walls = ['#fff4e2', '#ffd9b0', '#f7b9a0', '#cfe6d8'];
      house(
        ctx,
        27 + next() * 8,
        24 + next() * 20,
        walls[hour % 4] ?? '#ffffff',
        roofs[(hour + Math.floor(next() * 2)) % 4] ?? '#c9503a',
      );
    },
    life: (ctx, now) => smoke(ctx, now, 20, -78),
    home(ctx) {
      puffy(ctx, box(14, -74, 12, 28, 2), '#9a5a44', 3);
      puffy(ctx, box(-34, -54, 68, 60, 4), '#fff0d2', 8, 0.35);
      for (let stripe = 0; stripe < 6; stripe += 1)
        puffy(
          ctx,
          shape(`M${-39 + stripe * 13} -56h13v16a6.5 6.5 0 0 1 -13 0z`),
          stripe % 2 ? '#ffffff' : '#d9503f',
          3,
          0.15,
        );
      fill(ctx, box(-27, -30, 30, 20, 2), '#ffd97a');
      fill(ctx, box(10, -32, 17, 37, 2), '#8a5030');
      puffy(ctx, shape('M-26 -58C-26 -80 26 -80 26 -58C16 -66 -16 -66 -26 -58Z'), '#d98a3c', 8, 0.3);
      line(ctx, shape('M-12 -72L-9 -64M0 -75V-66M12 -72L9 -64'), '#a85f22', 3);
    },
    flyer(ctx, now) {
      const spin = cycle(now, 1) * Math.PI * 2;
      for (const x of [-19, 19]) {
        line(ctx, disc(x, 10, 11), '#3a3f4a', 4);
        at(ctx, x, 10, () => line(ctx, shape('M-9 0H9M0 -9V9'), '#9aa3ad', 1.6), spin);
      }
      line(ctx, shape('M-19 10L-6 -6H12L19 10M-6 -6L2 10L12 -6M12 -6L10 -15H17'), '#d9503f', 4);
      puffy(ctx, shape('M-13 -6C-14 -24 -6 -28 2 -24L10 -13L5 -9L0 -12L-2 -6Z'), '#3f7f8f', 5);
      puffy(ctx, disc(1, -32, 8), '#f3cda6', 4);
      puffy(ctx, box(-34, -14, 20, 13, 3), '#c99a63', 3);
      line(ctx, shape('M-30 -14L-34 -28M-24 -14V-30'), '#e8b15c', 5);
    },
  },
};

function around(ctx: Ctx, angle: number, radius: number, paint: () => void, size = 1): void {
  at(ctx, CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius, paint, angle, size);
}

export default createClock({
  id: 'tinyPlanet',
  name: 'Tiny planet',
  kind: 'analog',
  fps: 16,
  defaultParams: { planet: 'meadow' },
  paint(stage, now, values) {
    const planet = variantOf(planets, values.planet);
    const { ctx } = stage;
    // The home moves on once a minute, so it needs no drawing in between.
    const homeAngle = ((now.hour + now.minute / 60) / 6) * Math.PI;
    stage.still('planet', String(now.hour % 12), (still) => {
      const next = chance(7);
      for (let hour = 0; hour < 12; hour += 1) {
        const angle = (hour / 12) * Math.PI * 2;
        // Nothing grows where the home stands or is about to stand.
        const apart = Math.abs(((hour - (now.hour % 12) + 18) % 12) - 6);
        const draw = () => planet.thing(still, hour, next);
        if (apart > 0 && !(apart === 1 && hour === (now.hour + 1) % 12)) around(still, angle, GROUND - 3, draw, 1.05);
        around(still, angle, ORBIT, () => fill(still, disc(0, 0, hour % 3 === 0 ? 6 : 3.4), planet.trail));
      }
      puffy(still, disc(CENTRE, CENTRE, GROUND), planet.colour, 22, 0.35);
      still.save();
      still.clip(disc(CENTRE, CENTRE, GROUND - 2));
      at(still, LAND_AT, LAND_AT, () => planet.land(still), 0, LAND_SIZE);
      still.restore();
      fill(still, disc(211, 200, 27, 16, -0.7), clear(lighter(planet.colour, 0.9), 0.28));
    });
    stage.still('home', `${now.hour}:${now.minute}`, (still) =>
      around(still, homeAngle, GROUND - 4, () => planet.home(still), HOME),
    );
    const orbit = new Path2D();
    orbit.arc(CENTRE, CENTRE, ORBIT, now.minuteHand - Math.PI / 2 - 1.15, now.minuteHand - Math.PI / 2 - 0.24);
    ctx.save();
    ctx.setLineDash([1, 11]);
    line(ctx, orbit, planet.trail, 5);
    ctx.restore();
    around(ctx, homeAngle, GROUND - 4, () => planet.life?.(ctx, now), HOME);
    const height = ORBIT - planet.middle * FLYER + swing(now, 4) * 3;
    around(ctx, now.minuteHand, height, () => planet.flyer(ctx, now), FLYER);
  },
});
