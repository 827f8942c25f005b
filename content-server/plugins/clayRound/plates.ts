/*
 * Holds the faces the clock can wear, each a record of paint functions and distances that the
 * clock picks by name. For a still scene, paintScene lays paint, marks, rim, hour and hub over one
 * another in that order, then the light, and last night, faded in with the dark. On top of that,
 * live draws anew in each frame. Functions for the whole plate go by CENTRE, while mark, hour and
 * hub draw around 0, 0, and the caller moves them into place.
 */
import { chance } from '../kit/chance';
import { glow } from '../kit/fairyLights';
import { downward, fill, inside, line, outward, puffy, speckle } from '../kit/materials';
import { at, blob, box, disc, moved, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle } from '../kit/time';
import { drawFile } from './ducklings';
import { bitten, broken, corals, floe, flowers, glowing, mushrooms, petals, type Rim } from './rims';
import { around, CENTRE, onRound } from './round';
import { snore } from './snore';
import { drawSprinkle, linedUp, sprinkles } from './sprinkles';
import type { Life, Surprise } from './surprise';
import { counts } from './surprises/counting';
import { looksLate } from './surprises/crab';
import { holdsStill } from './surprises/crack';
import { slipsPast } from './surprises/frog';
import { naps } from './surprises/nap';
import { nibbles } from './surprises/nibble';
import { delivers } from './surprises/parcel';
import { playsSeed } from './surprises/seed';
import { drawDuckling } from './walkers';

type Ctx = CanvasRenderingContext2D;

/**
 * Without a gap all twelve marks stay, since paintScene falls back to 0 and no cosine is greater
 * than 1. With 0.33, the hand at half past is 0.262 from both neighbours and both are gone; on the
 * hour only the mark it points at is.
 */
export interface Plate {
  readonly paint: (ctx: Ctx) => void;
  /**
   * Drawn around its own middle and turned so that up points outward. Multiples of three are the
   * quarters, which the plates here make larger.
   */
  readonly mark: (ctx: Ctx, hour: number) => void;
  readonly marksAt: number;
  /** The half angle of a gap that tells the hour: a mark that it would cut in two is gone with the slice. */
  readonly gap?: number;
  /** What tells the hour: it lies between the middle, at 0, and the rim above it. */
  readonly hour: (ctx: Ctx) => void;
  /** What stands in the middle, over all that points away from it. */
  readonly hub?: (ctx: Ctx) => void;
  /**
   * Gets the minute within the hour, 0 to 59, so it never sees a full sixty, and at 0 has to show
   * the rim as yet untouched.
   */
  readonly rim: Rim;
  /** Colours of the crumbs, where the rim is eaten or breaks. */
  readonly crumbs?: readonly string[];
  /** How far out the middle of its walker is. */
  readonly path: number;
  /** Where the night has a moon instead of a lamp. */
  readonly isOutdoors?: boolean;
  /** What shines once it's dark. */
  readonly night?: (ctx: Ctx, hourHand: number, done: number, stage: Stage) => void;
  /** What happens now and then. */
  readonly surprise: Surprise;
  /** What moves all the time. */
  readonly live?: (life: Life) => void;
}

/** A waterline that no compass drew. */
const shore = (radius: number): Path2D =>
  blob(CENTRE, CENTRE, 15, (index) => radius + Math.sin(index * 2.1) * 5 + Math.sin(index * 0.84) * 4);

/** A slice that somebody has taken out. */
function slice(ctx: Ctx, radius: number, ground: string, cut: string): void {
  // The width grows with the length, so the half angle seen from the middle is the same for any
  // radius: 43 to 172 gives about 0.245. The tip lies 8 below the middle, so the slice covers it.
  const half = radius * 0.25;
  const gap = shape(`M0 8L${-half} ${-radius}Q0 ${-radius - half * 0.3} ${half} ${-radius}Z`);
  fill(ctx, gap, ground);
  inside(ctx, gap, 'rgba(40,10,10,.6)', 14, 5, 9);
  line(ctx, gap, cut, 5);
}

/** The same, where something comes out from below: honey, water. */
function wedge(ctx: Ctx, outline: Path2D, ground: string, edge: string, paint?: () => void): void {
  fill(ctx, outline, ground);
  if (paint) {
    // The clip ends before the edge is drawn; otherwise the outer half of that line would be cut
    // off.
    ctx.save();
    ctx.clip(outline);
    paint();
    ctx.restore();
  }
  // Comes after the filling, so that its shade falls on that too.
  inside(ctx, outline, 'rgba(20,14,40,.5)', 10, 3, 6);
  line(ctx, outline, edge, 6);
}

/**
 * For a size of 10, the quarters get 10 and the other eight marks 7.2.
 */
const ball =
  (colour: string, size = 9): Plate['mark'] =>
  (ctx, hour) =>
    puffy(ctx, disc(0, 0, hour % 3 ? size * 0.72 : size), colour, 5, 0.25);

/**
 * Its middle is at 0, 0, so that moved can set it down by its middle. It is 18 wide, which the
 * spacing in honeycomb counts on.
 */
const HEXAGON = polygon([0, -10.4], [9, -5.2], [9, 5.2], [0, 10.4], [-9, 5.2], [-9, -5.2]);

/** Mirrored in the ice. */
function northernLights(ctx: Ctx): void {
  // Just inside the plate's own edge at 214. It isn't undone here, so it holds for whatever is
  // drawn into this context afterwards.
  ctx.clip(disc(CENTRE, CENTRE, 213));
  const colours = ['rgba(120,80,230,0)', 'rgba(90,150,230,.2)', 'rgba(70,255,170,.42)', 'rgba(70,255,170,0)'];
  for (let ray = 0; ray < 46; ray += 1) {
    // Two waves of different length, about 30 and 13 rays, keep the curtain from repeating evenly.
    const y = 196 + Math.sin(ray * 0.21) * 44 + Math.sin(ray * 0.47) * 14;
    const tall = 96 + Math.sin(ray * 1.9) * 26;
    // Each ray is 10.4 wide at steps of 10, so neighbours overlap a little and leave no dark
    // seams. Its colours fade to nothing at both ends.
    fill(ctx, box(18 + ray * 10, y - tall, 10.4, tall + 24), downward(ctx, y - tall, y + 24, ...colours));
  }
}

/** As wood tears when it dries: from the bark to the heart, along the fibres. */
function dryCrack(ctx: Ctx): void {
  // The side tears begin inside the big crack and are drawn first, so that it hides where they
  // start.
  line(ctx, shape('M-25 -118L-36 -134L-38 -156M20 -96L30 -116L31 -134M-8 -52L-17 -66'), '#7a4726', 3);
  const crack = polygon(
    [0, 14],
    [-13, -20],
    [-11, -38],
    [-21, -70],
    [-19, -86],
    [-29, -122],
    [-26, -138],
    [-34, -176],
    [-30, -190],
    [0, -194],
    [32, -189],
    [28, -164],
    [31, -150],
    [24, -108],
    [26, -92],
    [14, -46],
    [15, -28],
  );
  wedge(ctx, crack, '#2b140c', '#f8dca8');
}

/** Filled by a bee, cell by cell. */
function honeycomb(ctx: Ctx): void {
  // Steps of 21 across leave walls of 3 between cells 18 wide, and odd rows shift by half a step
  // to fit between the even ones. Cells that stick out are cut off by the clip in wedge.
  wedge(ctx, shape('M0 10L-36 -128Q0 -144 36 -128Z'), '#ffb81f', '#fff3b8', () => {
    const cells: Path2D[] = [];
    for (let row = 0; row < 9; row += 1)
      for (let column = -2; column <= 2; column += 1)
        cells.push(moved(HEXAGON, (column + (row % 2) / 2) * 21, -136 + row * 18));
    fill(ctx, together(...cells), '#ffd95c');
  });
}

/** Two of the little ones go by boat. */
function boat(ctx: Ctx): void {
  const hull = shape('M-24 36C-38 2 -36 -64 0 -146C36 -64 38 2 24 36Q0 46 -24 36Z');
  puffy(ctx, hull, '#e8432f', 11, 0.4);
  // The same outline at 0.68, moved toward the bow, leaves a rim of hull all round.
  const deck = moved(hull, 0, -7, 0, 0.68);
  fill(ctx, deck, '#8f4a2e');
  line(ctx, deck, '#fff0d6', 4);
  inside(ctx, deck, 'rgba(90,30,20,.5)', 8, 2, 5);
  // Unturned, a duckling swims along its x axis, as in drawFile; a quarter turn back makes it look
  // toward the bow.
  for (const y of [-3, -43]) at(ctx, 0, y, () => drawDuckling(ctx), -Math.PI / 2, 0.5);
}

/** Long enough to point out of the shade of the palm. */
function surfboard(ctx: Ctx): void {
  const board = shape('M0 -140C21 -112 27 -50 19 22Q0 34 -19 22C-27 -50 -21 -112 0 -140Z');
  // Drawn before the board, which covers the inner half of the line and leaves a border of 4.5.
  line(ctx, board, '#fffaf0', 9);
  puffy(ctx, board, '#ee3f35', 8, 0.2);
  line(ctx, shape('M0 -120V16'), '#fff6e6', 7);
}

function palm(ctx: Ctx): void {
  // Seven steps of 0.9 make 6.3, just about one full turn.
  for (let leaf = 0; leaf < 7; leaf += 1) {
    const blade = shape('M0 -3C9 -14 28 -12 35 3C27 4 12 7 0 3Z');
    at(ctx, 0, 0, () => puffy(ctx, blade, leaf % 2 ? '#3f9d4f' : '#5cb85c', 4, 0.3), leaf * 0.9);
  }
  for (const [x, y] of [
    [-4, 3],
    [4, -3],
  ] as const)
    puffy(ctx, disc(x, y, 5), '#7a4a2a', 3);
}

/**
 * The keys are the values of the clock's plate setting, and its default is cheese, so a key can't
 * be renamed here alone.
 */
export const plates: Readonly<Record<string, Plate>> = {
  cheese: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#d8433b', 16, 0);
      puffy(ctx, disc(CENTRE, CENTRE + 2, 188), '#f7c33c', 13, 0.1);
      // Each hole takes three numbers in a fixed order: angle, distance, size. One call more or
      // less shifts all the holes after it.
      const next = chance(19);
      for (let index = 0; index < 26; index += 1) {
        const angle = next() * Math.PI * 2;
        // The root spreads the holes evenly over the area; without it they would crowd in the
        // middle. A draw of 0.25 gives 84, half way out. The furthest, 168, plus the largest size,
        // 19, still stays within the cheese.
        const out = Math.sqrt(next()) * 168;
        const size = 5 + next() * 14;
        const hole = disc(CENTRE + Math.sin(angle) * out, CENTRE - Math.cos(angle) * out, size, size * 0.92);
        fill(ctx, hole, '#d9921d');
        ctx.save();
        // The clip is set before the shift and stays where it is. The lighter floor slides down
        // inside it and leaves a dark crescent at the top, as the wall of the hole.
        ctx.clip(hole);
        ctx.translate(1.5, 4);
        fill(ctx, hole, '#eaab2b');
        ctx.restore();
      }
    },
    mark: ball('#fff6da', 10),
    marksAt: 158,
    gap: 0.33,
    path: 158,
    rim: bitten('#ffe28c'),
    crumbs: ['#d8433b', '#f7c33c', '#ffe28c'],
    // The slice takes up 0.245 to each side and a mark of 10 at 158 another 0.063, which the gap
    // of 0.33 covers.
    hour: (ctx) => slice(ctx, 172, '#a32c28', '#fff0b8'),
    surprise: nibbles,
  },
  pond: {
    paint(ctx) {
      // The waves in shore don't depend on the radius, so grass, sand and water keep parallel
      // edges.
      puffy(ctx, shore(210), '#7fb65a', 14, 0);
      puffy(ctx, shore(192), '#cdb27a', 8, 0.1);
      const water = shore(182);
      fill(ctx, water, outward(ctx, 200, 180, 240, '#8fe0e8', '#41b0d4', '#2787b8'));
      around(9, 202, (x, y, _, index) => {
        // Leaves every third of the nine places free, so six clumps of reeds remain.
        if (index % 3 === 0) return;
        for (const turn of [-0.4, 0, 0.4])
          at(ctx, x, y, () => puffy(ctx, disc(0, -15, 5, 18), '#3f8a44', 4, 0.2), turn);
        puffy(ctx, disc(x, y - 26, 6, 13), '#8a5a33', 4, 0.2);
      });
    },
    live(life) {
      const { ctx, now, place } = life;
      // Two rings, half a cycle apart, around the walker, whose path is also 146. Each grows from
      // 24 to 58 while it fades from 0.6 to 0, so its jump back isn't seen.
      for (const phase of [0, 0.5]) {
        const spread = cycle(now, 4, phase);
        ctx.globalAlpha = (1 - spread) * 0.6;
        line(ctx, disc(...onRound(place, 146), 24 + spread * 34), '#ffffff', 3);
      }
      // Without this the ducklings would come out as faint as the last ring.
      ctx.globalAlpha = 1;
      drawFile(life);
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 11 : 17;
      const pad = new Path2D();
      pad.moveTo(0, 0);
      // Leaves a notch of 0.7 radians, open to the middle because the path starts there.
      pad.arc(0, 0, size, 0.5, Math.PI * 2 - 0.2);
      pad.closePath();
      puffy(ctx, pad, '#3f9f7c', 5, 0.2);
      if (hour % 3 === 0) {
        for (let petal = 0; petal < 6; petal += 1)
          at(ctx, 0, 0, () => puffy(ctx, disc(0, -6, 4, 7), '#ff9fc0', 3, 0.1), petal * 1.047);
        fill(ctx, disc(0, 0, 4), '#ffd94d');
      }
    },
    marksAt: 104,
    path: 146,
    isOutdoors: true,
    rim: flowers,
    night(ctx, hourHand) {
      // The moon looks into the water, where the boat isn't.
      at(ctx, CENTRE - Math.sin(hourHand) * 84, CENTRE + Math.cos(hourHand) * 84, () => {
        glow(ctx, 0, 0, 60, '#dfe8ff', 0.5);
        fill(ctx, disc(0, 0, 18), '#f6f4e4');
        fill(ctx, together(disc(-6, -6, 4), disc(6, 4, 3.4), disc(3, -8, 2.4)), '#dcdccb');
        for (const y of [5, 12]) line(ctx, shape(`M-21 ${y}h42`), '#3d6fb4', 2.4);
      });
      // Multiplied, not set, to keep the fade that paintScene has put on for the dusk. The boat is
      // drawn once more over its darkened self, so it stays readable at night.
      ctx.globalAlpha *= 0.5;
      at(ctx, CENTRE, CENTRE, () => boat(ctx), hourHand);
    },
    hour: boat,
    surprise: slipsPast,
  },
  donut: {
    paint(ctx) {
      const ring = (out: Path2D, inside: number): Path2D => {
        const hole = new Path2D();
        // Runs against the outer outline, so that the windings cancel and the middle stays open;
        // the same way round, it would be filled.
        hole.arc(CENTRE, CENTRE, inside, 0, Math.PI * 2, true);
        return together(out, hole);
      };
      puffy(ctx, ring(disc(CENTRE, CENTRE, 214), 54), '#7d4a2c', 20, 0);
      // It ran over the edge in drops, no two of them as far.
      const next = chance(7);
      // One radius for each drop. Of every three points on the icing, two share it and make the
      // drop broad, while the third falls back to between 170 and 178.
      const drops = Array.from({ length: 14 }, () => 190 + next() * 28);
      const icing = ring(
        blob(CENTRE, CENTRE, 42, (index) =>
          index % 3 ? (drops[Math.floor(index / 3)] ?? 200) : 170 + (index % 5) * 2,
        ),
        72,
      );
      puffy(ctx, icing, '#f580a8', 17, 0.2);
      for (const { x, y, turn, colour } of sprinkles) at(ctx, x, y, () => drawSprinkle(ctx, colour), turn);
    },
    mark: ball('#fff4dc', 12),
    marksAt: 150,
    gap: 0.24,
    path: 160,
    rim: bitten('#f0c084'),
    crumbs: ['#7d4a2c', '#f0c084', '#f580a8'],
    hour(ctx) {
      // Starts beyond 54, the radius of the hole, so the hand lies on the donut alone.
      const hand = shape('M-20 -62L-27 -136Q-27 -144 -44 -142L0 -194L44 -142Q27 -144 27 -136L20 -62Q0 -54 -20 -62Z');
      line(ctx, hand, '#ffe3ea', 6);
      puffy(ctx, hand, '#5a2a1c', 9, 0.35);
      for (const { x, y, turn, colour } of linedUp) at(ctx, x, y, () => drawSprinkle(ctx, colour), turn, 1.3);
    },
    surprise: counts,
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
        0,
      );
      // One set of factors serves all the rings, so they keep the same shape. They are drawn
      // before the ring widths, from the same chance, so their number also decides how the grain
      // looks.
      const wobble = Array.from({ length: 9 }, () => next() * 0.06 + 0.96);
      const ring = (radius: number) =>
        blob(CENTRE + (190 - radius) * 0.06, CENTRE, 9, (index) => radius * (wobble[index] ?? 1));
      puffy(ctx, ring(192), '#e2b57c', 9, 0.1);
      for (let radius = 180; radius > 8; radius -= 7 + next() * 9)
        line(ctx, ring(radius), `rgba(150,92,44,${0.35 + next() * 0.35})`, 1.6 + next() * 2);
    },
    mark: ball('#f7ead2', 11),
    marksAt: 150,
    gap: 0.25,
    path: 160,
    isOutdoors: true,
    rim: mushrooms,
    // 201 is also where the mushrooms grow in rims, and the two have to agree. Only those already
    // grown shine, as many as done says.
    night: (ctx, _, done) => glowing(ctx, done, 201, '#7dffd0', '#8ff0ff'),
    hour: dryCrack,
    live: snore,
    surprise: naps,
  },
  sunflower: {
    paint(ctx) {
      // Ends at 140 because the petals are painted behind what is already there: a larger disc
      // would hide more of them.
      puffy(ctx, disc(CENTRE, CENTRE, 140), '#7a4522', 13, 0.4);
      for (let seed = 0; seed < 250; seed += 1) {
        const out = Math.sqrt(seed / 250) * 128;
        // The golden angle in radians: no seeds line up in spokes, and with the root above they
        // lie equally dense everywhere.
        const angle = seed * 2.39996;
        fill(
          ctx,
          disc(CENTRE + Math.cos(angle) * out, CENTRE + Math.sin(angle) * out, 2.2 + out / 46),
          out < 60 ? '#a5a044' : '#9c6230',
        );
      }
    },
    mark: (ctx, hour) => ball(hour % 3 ? '#d3a860' : '#fff1c4', 11)(ctx, hour),
    marksAt: 118,
    gap: 0.36,
    path: 160,
    isOutdoors: true,
    rim: petals,
    // The honey keeps a little of the day.
    night: (ctx, hourHand) => at(ctx, CENTRE, CENTRE, () => honeycomb(ctx), hourHand),
    hour: honeycomb,
    surprise: delivers,
  },
  melon: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#2f8a4d', 16, 0);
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
    gap: 0.34,
    path: 152,
    rim: bitten('#f4f7dc'),
    crumbs: ['#2f8a4d', '#f4f7dc', '#f2505f'],
    hour: (ctx) => slice(ctx, 176, '#fdf8ee', '#ff9aa2'),
    surprise: playsSeed,
  },
  island: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#178fae', 16, 0);
      fill(ctx, shore(192), '#35b9c6');
      fill(ctx, shore(141), '#8fe3dc');
      puffy(ctx, shore(117), '#f6dca0', 11, 0.2);
      speckle(ctx, 300, 0.1, 9);
    },
    hub: palm,
    live({ ctx, now }) {
      for (const phase of [0, 0.5]) {
        // The wave runs in from 150 to 124, short of the sand at about 117, and is clear at both
        // ends, strongest half way.
        const wash = cycle(now, 4, phase);
        ctx.globalAlpha = Math.sin(wash * Math.PI) * 0.7;
        line(ctx, shore(150 - wash * 26), '#ffffff', 4);
      }
      ctx.globalAlpha = 1;
    },
    mark: ball('#fff3f0', 10),
    marksAt: 98,
    path: 164,
    isOutdoors: true,
    rim: corals,
    night(ctx, hourHand, done) {
      // The moon lies on the board.
      ctx.save();
      ctx.globalAlpha *= 0.7;
      at(ctx, CENTRE, CENTRE, () => surfboard(ctx), hourHand);
      // The palm again, as the board just drawn would otherwise lie over it.
      at(ctx, CENTRE, CENTRE, () => palm(ctx));
      ctx.restore();
      // After the restore, so that the corals glow without the 0.7 meant for the board. 203 is
      // their radius in rims.
      glowing(ctx, done, 203, '#7df5ff', '#ff9fd8', '#ffe08a');
    },
    hour: surfboard,
    surprise: looksLate,
  },
  ice: {
    paint(ctx) {
      puffy(ctx, disc(CENTRE, CENTRE, 214), '#2f6fa8', 14, 0);
      puffy(ctx, floe(), '#a9d8ef', 10);
      // The same edge, 8 further in than the whole floe, which leaves a bluish border.
      puffy(ctx, floe(20), '#f1faff', 12, 0);
      line(ctx, shape('M120 120L166 176L152 214L190 236M380 300L330 290L300 316M300 84L286 130'), '#b8dff2', 4);
    },
    mark(ctx, hour) {
      const size = hour % 3 ? 9 : 13;
      fill(ctx, disc(0, 0, size + 3), '#cfeaf7');
      fill(ctx, disc(0, 0, size), '#2f7fb4');
      fill(ctx, disc(0, size * 0.3, size * 0.7, size * 0.5), '#5fb0dc');
    },
    marksAt: 130,
    gap: 0.4,
    path: 134,
    isOutdoors: true,
    rim: broken,
    crumbs: ['#ffffff', '#a9d8ef'],
    night(ctx, _now, _done, stage) {
      // Screen can only lighten, so the ice shows through the lights. paintScene restores the mode
      // afterwards.
      ctx.globalCompositeOperation = 'screen';
      ctx.drawImage(stage.picture('northern lights', '', northernLights), 0, 0, CENTRE * 2, CENTRE * 2);
    },
    hour(ctx) {
      // Its far end, at 148, lies about where the ice breaks at its deepest, 146, so the water of
      // the hand can meet that of the rim.
      const gap = polygon(
        [0, 12],
        [-23, -36],
        [-21, -56],
        [-36, -92],
        [-34, -108],
        [-44, -140],
        [0, -148],
        [43, -138],
        [33, -104],
        [36, -90],
        [22, -54],
        [23, -38],
      );
      wedge(ctx, gap, '#2787d2', '#c4e6f6');
    },
    surprise: holdsStill,
  },
};
