/*
 * Paints a moonlit salt plain once and then moves only a few things on it: the moon's reflection,
 * rings in the water, the light of a tent and a visiting fox. Whatever needs the horizon takes it
 * from one constant, including the place of the reflection. One clock, counted from the start of a
 * visit, decides where the fox is and what it does. Its `drinking` value lowers the head and also
 * stirs the water, so the two cannot drift apart. The moving water is clipped to the same outline
 * that the still picture filled.
 */
import {
  canvasOf,
  canvasPlugin,
  chance,
  disc,
  ease,
  faded,
  glow,
  grain,
  lay,
  mixed,
  type Painter,
  type Paper,
  type Pen,
  shape,
  sheet,
  sprite,
  wash,
} from './canvasPicture';
import { colorsOf, numberOf } from './values';

type Point = readonly [number, number];

/**
 * Heights count from 0 at the top to 1 at the bottom, so the plain takes up the lower 0.47 of the
 * picture.
 */
const HORIZON = 0.53;
const MOON = { x: -0.3, y: 0.27, radius: 0.078 };
/** Still water gives the moon back as far below the horizon as it stands above. */
const MIRRORED = HORIZON * 2 - MOON.y;
/** Where the fox drinks. */
const SHORE = { x: 0.1, y: 0.879 };
const TENT = { x: 0.5, y: HORIZON + 0.018 };
/** How far the light in the tent reaches. */
const LANTERN = 0.07;
/** Seconds from one visit of the fox to the next. */
const VISIT = 280;

const paintSaltFlat: Painter = (paper, values) => {
  const { half, top } = paper;
  // The fallback list is empty on purpose: each missing colour gets its own default here, so a
  // list of two still leaves salt, shade and moon as they are.
  const [night = '#0d1730', haze = '#41598a', salt = '#c9d6ea', shade = '#4b5f8c', moon = '#eef4ff'] = colorsOf(
    values,
    'colors',
    [],
  );
  const ripple = numberOf(values, 'ripple', 0.7);

  const still = sheet(paper, (pen) => {
    // The part above 0 is plain night, the colour with which the next wash begins, so no seam
    // shows at 0.
    wash(pen, paper, [night, night], top, 0);
    wash(pen, paper, [night, mixed(night, haze, 0.45), haze], 0, HORIZON);
    stars(pen, paper, moon);
    glow(pen, MOON.x, MOON.y, 0.62, mixed(haze, moon, 0.55), 0.5);
    pen.fillStyle = moon;
    disc(pen, MOON.x, MOON.y, MOON.radius);
    pen.fillStyle = faded(haze, 0.16);
    // Offsets from the middle of the moon. Even the outermost spot ends about 0.059 away from it,
    // within the radius of 0.078.
    for (const [x, y, radius] of [
      [-0.026, -0.016, 0.02],
      [0.012, 0.028, 0.026],
      [0.034, -0.026, 0.012],
      [-0.034, 0.036, 0.009],
    ] as const)
      disc(pen, MOON.x + x, MOON.y + y, radius);
    // The taller and paler range comes first, and the lower, darker one stands before it. The
    // ground painted next covers the feet of both.
    for (const [index, tall] of [0.085, 0.045].entries()) {
      pen.fillStyle = mixed(haze, shade, 0.35 + index * 0.5);
      range(pen, paper, tall, index);
    }
    const ground = pen.createLinearGradient(0, HORIZON, 0, 1);
    ground.addColorStop(0, mixed(salt, haze, 0.42));
    ground.addColorStop(0.25, mixed(salt, shade, 0.42));
    ground.addColorStop(1, mixed(shade, night, 0.25));
    pen.fillStyle = ground;
    pen.fillRect(-half, HORIZON, half * 2, 1);
    // The moon's road, as wide as the ground is rough.
    pen.save();
    // From here the horizon is 0. Squeezing the width turns the round glow into an upright one,
    // and the clip starting at 0 keeps it off the sky.
    pen.translate(MOON.x, HORIZON);
    pen.scale(0.62, 1);
    pen.beginPath();
    pen.rect(-3, 0, 6, 1);
    pen.clip();
    glow(pen, 0, 0.1, 0.62, moon, 0.62);
    pen.restore();
    // Tent and pool follow the crust because they have to cover its lines.
    crust(pen, paper, ripple, mixed(salt, moon, 0.5), mixed(shade, night, 0.55));
    tent(pen, TENT.x, TENT.y, night);
    pool(pen, [mixed(night, haze, 0.55), mixed(night, haze, 0.1)], mixed(salt, moon, 0.6));
    grain(pen, paper, 0.035);
  });
  // The canvas runs from -1 to 1, and the moon fills only half of it. `mirror` draws it four radii
  // wide, so the disc comes out at just the moon's radius, with a clear margin in which slices can
  // shift.
  const reflection = canvasOf(256, 256, (pen) => {
    pen.setTransform(128, 0, 0, 128, 128, 128);
    pen.fillStyle = mixed(moon, haze, 0.08);
    disc(pen, 0, 0, 0.5);
  });
  const lantern = sprite(paper, LANTERN * 2, (pen) => glow(pen, 0, 0, 1, '#ffb45e'));
  const fur = mixed('#d4682f', shade, 0.25);
  const coat = { fur, dark: mixed(night, fur, 0.18), white: mixed(moon, fur, 0.12) };

  return (pen, time) => {
    lay(pen, paper, still);
    // At time 0 the visit is already 2 seconds old.
    const visit = (time + 2) % VISIT;
    // The product of a rising and a falling ease: the head goes down from 30 to 33, stays there,
    // and comes up from 50 to 52.
    const drinking = ease(30, 33, visit) * ease(52, 50, visit);
    pen.save();
    pen.clip(water);
    mirror(pen, reflection, time, drinking);
    // The rings start at 33, when the head has come all the way down.
    rings(pen, visit - 33, moon);
    pen.restore();
    flicker(pen, lantern, time);
    // The water and the lantern are drawn before this, so they go on while the fox is away.
    if (visit > 90) return;
    // Between 26 and 60 both shares are 0 and the fox stands at the shore. It comes from the right
    // and leaves to the right, since both push it the same way.
    const coming = 1 - ease(0, 26, visit);
    const going = ease(60, 90, visit);
    // The legs stop half a second before the glide has quite run out, and start again only after
    // the turn.
    const isUnderWay = visit < 25.5 || visit > 60.6;
    pen.save();
    pen.translate(SHORE.x + (coming + going) * (half + 0.2), SHORE.y + 0.03 * going);
    // The factor runs from -1 to 1, so the fox faces left until 59.7, grows narrow, and faces
    // right from 60.5.
    pen.scale(0.17 * (2 * ease(59.7, 60.5, visit) - 1), 0.17);
    // It looks up from 52 to 60, fully so from 55 to 58. As drinking ends at 52, the head never
    // has to do both.
    fox(
      pen,
      { time, pace: isUnderWay ? 1 : 0, drinking, wonder: ease(52, 55, visit) * ease(60, 58, visit) },
      coat,
      night,
    );
    pen.restore();
  };
};

/** After the rain a little water has stayed on the salt, and the moon lies in it. A fox knows. */
export default canvasPlugin('salt-flat', 'Salt flat', paintSaltFlat, 0.58);

function stars(pen: Pen, { top }: Paper, color: string) {
  const next = chance(41);
  // A sky that reaches higher gets more stars: 260 tries for a top of 0, 390 for -0.5.
  for (let index = 0; index < 260 * (1 - top); index++) {
    // All three numbers are drawn before the test below, so a star left out does not change the
    // others. The exponent gathers them towards the top, and the lowest stay 0.06 above the
    // horizon.
    const [x, y, bright] = [(next() - 0.5) * 4, top + next() ** 1.4 * (HORIZON - 0.06 - top), next()];
    // Around the moon one sees none.
    if (Math.hypot(x - MOON.x, y - MOON.y) < 0.2) continue;
    // The powers keep most stars faint: a brightness of 0.5 gives an opacity of 0.175, and 1 gives
    // 0.7.
    pen.fillStyle = faded(color, 0.1 + 0.6 * bright ** 3);
    disc(pen, x, y, 0.0008 + 0.0013 * bright ** 5);
  }
}

function range(pen: Pen, { half }: Paper, tall: number, index: number) {
  pen.beginPath();
  pen.moveTo(-half, HORIZON + 0.01);
  for (let x = -half; x < half + 0.02; x += 0.01) {
    const rough =
      0.5 +
      0.3 * Math.sin(x * 2.3 + index * 1.7 + 0.8) +
      0.14 * Math.sin(x * 7.1 + index * 3) +
      0.06 * Math.sin(x * 19 + index);
    // The waves add up to between 0 and 1. The floor of 0.04 keeps a thin line of land where they
    // sink to nothing.
    pen.lineTo(x, HORIZON - tall * Math.max(0.04, rough));
  }
  pen.lineTo(half, HORIZON + 0.01);
  pen.fill();
}

/** From a place of the plain, in heights of whoever looks, to one of the picture. */
const seen = (aside: number, away: number): Point => [aside / away, HORIZON + 0.5 / away];

/** The salt dries into plates of five, six and seven sides, and grows up between them. */
function crust(pen: Pen, { half }: Paper, ripple: number, light: string, dark: string) {
  // Up to three lines meet in a corner, and each works it out anew. The seed depends only on
  // column and row, so all of them get the same point; the added 200 and 9 keep it from going
  // negative.
  const corner = (column: number, row: number): Point => {
    const next = chance(((column + 200) * 613 + (row + 9) * 97) % 9973);
    next();
    // Every second corner moves away and the others nearer, which bends the rows so that plates
    // get six corners, three from each row.
    const zigzag = (column + row) % 2 === 0 ? 0.06 : -0.06;
    // Row 0 lies at distance 1, which `seen` puts at 1.03, just below the picture. Row 1 comes to
    // about 0.90 and row 34 to 0.57, close to the horizon.
    return [column * 0.31 + (next() - 0.5) * 0.16, 1 + row * 0.36 + zigzag + (next() - 0.5) * 0.16];
  };
  pen.lineCap = pen.lineJoin = 'round';
  // The far ones first; past the last row the plates are finer than any line.
  for (let row = 34; row >= -1; row--) {
    const away = Math.max(0.8, 1 + row * 0.36);
    const width = (0.011 * (0.4 + 0.6 * ripple)) / away;
    // The farther away, the more columns fit into the width. The added 0.4 covers the next row, to
    // which some lines lead. With a half of 0.9, row 0 needs 6 to either side.
    const reach = Math.ceil(((half + 0.1) * (away + 0.4)) / 0.31) + 1;
    const ridge = new Path2D();
    for (let column = -reach; column <= reach; column++) {
      const from = seen(...corner(column, row));
      ridge.moveTo(...from);
      ridge.lineTo(...seen(...corner(column + 1, row)));
      // Only every second corner has a line to the next row, and the rows take turns, as in a wall
      // of bricks.
      if ((column + row) % 2 !== 0) continue;
      ridge.moveTo(...from);
      ridge.lineTo(...seen(...corner(column, row + 1)));
    }
    // Full up to a distance of 4, then weaker, and 0 at the last row, so the pattern ends without
    // an edge. At a ripple of 0.7 row 17 keeps about 0.35, and at 0 no line is seen.
    const fade = Math.min(1, 4 / away) * (1 - (row / 34) ** 2) * Math.min(1, ripple * 1.2);
    pen.save();
    // The wider dark line lies a little lower than the light one drawn over it, which makes the
    // ridge look raised.
    pen.translate(0, width * 0.9);
    pen.strokeStyle = faded(dark, 0.3 * fade);
    pen.lineWidth = width * 1.7;
    pen.stroke(ridge);
    pen.restore();
    pen.strokeStyle = faded(light, 0.5 * fade);
    pen.lineWidth = width;
    pen.stroke(ridge);
  }
}

/** The water has filled some plates and not others. */
const water = new Path2D(
  'M -0.71 0.79 C -0.69 0.764 -0.6 0.772 -0.56 0.748 C -0.53 0.728 -0.56 0.706 -0.48 0.697 C -0.4 0.69 -0.37 0.706 -0.3 0.694 C -0.22 0.682 -0.15 0.69 -0.12 0.71 C -0.1 0.728 -0.14 0.742 -0.07 0.756 C -0.01 0.768 0.06 0.776 0.07 0.8 C 0.08 0.826 -0.0 0.83 -0.01 0.85 C -0.02 0.872 0.03 0.882 -0.02 0.896 C -0.08 0.912 -0.16 0.892 -0.24 0.9 C -0.33 0.91 -0.42 0.918 -0.48 0.9 C -0.53 0.884 -0.49 0.862 -0.56 0.848 C -0.63 0.836 -0.73 0.82 -0.71 0.79 Z',
);

/**
 * The rim is stroked before the water is filled, so only its outer half of 0.006 remains visible.
 */
function pool(pen: Pen, sky: readonly [string, string], rim: string) {
  pen.strokeStyle = faded(rim, 0.75);
  pen.lineWidth = 0.012;
  pen.stroke(water);
  const mirrored = pen.createLinearGradient(0, 0.69, 0, 0.91);
  mirrored.addColorStop(0, sky[0]);
  mirrored.addColorStop(1, sky[1]);
  pen.fillStyle = mirrored;
  pen.fill(water);
  pen.save();
  pen.clip(water);
  glow(pen, MOON.x, MIRRORED, 0.3, rim, 0.3);
  pen.restore();
}

/** The moon in the water: whole while nobody drinks. */
function mirror(pen: Pen, reflection: HTMLCanvasElement, time: number, drinking: number) {
  const edge = MOON.radius * 4;
  // One slice for about each line of pixels: at 1080 lines, 0.312 * 1080 makes 337.
  const slices = Math.ceil(edge * pen.canvas.height);
  const part = reflection.height / slices;
  for (let slice = 0; slice < slices; slice++) {
    const share = slice / slices;
    // Waves are shorter and flatter where the water is farther away.
    const wave = Math.sin(time * 1.7 - 44 * share ** 0.7) + 0.5 * Math.sin(time * 2.6 - 71 * share ** 0.7);
    // Drinking makes the waves eleven times as strong, 0.0077 against 0.0007. Even then a slice
    // moves by 0.015 at most, well within the clear margin of the reflection.
    const bend = (0.0007 + 0.007 * drinking) * (0.3 + share) * wave;
    const top = MIRRORED - edge / 2 + share * edge;
    // Each slice is drawn 1.4 times as tall as its step, so it overlaps the next and no gaps show.
    pen.drawImage(
      reflection,
      0,
      slice * part,
      reflection.width,
      part,
      MOON.x - edge / 2 + bend,
      top,
      edge,
      (edge / slices) * 1.4,
    );
  }
}

function rings(pen: Pen, since: number, color: string) {
  // The ninth ring starts after 16 seconds and lives for 8, so by 26 there is nothing left to
  // draw.
  if (since < 0 || since > 26) return;
  for (let ring = 0; ring < 9; ring++) {
    const age = since - ring * 2;
    if (age < 0 || age > 8) continue;
    pen.strokeStyle = faded(color, 0.4 * (1 - age / 8));
    pen.lineWidth = 0.0022;
    pen.beginPath();
    // This is where the nose touches the water. With the head down it lies 0.677 ahead of the fox
    // and 0.044 below its feet; at a scale of 0.17 that makes 0.115 and 0.007. Changes to the head
    // or the scale must be repeated here.
    pen.ellipse(SHORE.x - 0.115, SHORE.y + 0.007, 0.012 + age * 0.045, 0.003 + age * 0.011, 0, 0, 7);
    pen.stroke();
  }
}

/** Somebody else is awake, too. */
function tent(pen: Pen, x: number, y: number, dark: string) {
  glow(pen, x, y - 0.015, 0.1, '#ffb45e', 0.55);
  pen.fillStyle = '#ffc878';
  shape(pen, [
    [x - 0.034, y],
    [x - 0.004, y - 0.04],
    [x + 0.026, y],
  ]);
  pen.fillStyle = mixed(dark, '#ffb45e', 0.22);
  shape(pen, [
    [x + 0.026, y],
    [x - 0.004, y - 0.04],
    [x + 0.014, y - 0.039],
    [x + 0.046, y - 0.003],
  ]);
  shape(pen, [
    [x - 0.009, y],
    [x - 0.004, y - 0.024],
    [x + 0.003, y],
  ]);
}

function flicker(pen: Pen, lantern: HTMLCanvasElement, time: number) {
  // Two waves of different speed keep the opacity between 0.05 and 0.23. It must go back to 1, as
  // the fox is drawn next with the same pen.
  pen.globalAlpha = 0.14 + 0.05 * Math.sin(time * 2.3) + 0.04 * Math.sin(time * 3.7);
  pen.drawImage(lantern, TENT.x - LANTERN, TENT.y - LANTERN, LANTERN * 2, LANTERN * 2);
  pen.globalAlpha = 1;
}

interface Pose {
  readonly time: number;
  /** 1 on its way, 0 when it stands. */
  readonly pace: number;
  /** How far its head is down at the water, and how far up at the moon, from 0 to 1. */
  readonly drinking: number;
  readonly wonder: number;
}

/** Looks to the right and stands at 0, one unit long without its tail. */
function fox(
  pen: Pen,
  { time, pace, drinking, wonder }: Pose,
  { fur, dark, white }: Readonly<Record<'fur' | 'dark' | 'white', string>>,
  night: string,
) {
  pen.lineCap = pen.lineJoin = 'round';
  // The moon stands behind it, so its shadow comes this way.
  pen.fillStyle = faded(night, 0.34);
  pen.beginPath();
  pen.ellipse(-0.08, 0.05, 0.6, 0.06, 0, 0, 7);
  pen.fill();
  const step = time * 6.5;
  const leg = (hip: number, phase: number, color: string) => {
    // A pace of 0 takes away swing and lift together, so all four feet stand on the ground at
    // once.
    const swing = pace * Math.sin(step + phase);
    const lift = pace * Math.max(0, Math.cos(step + phase)) * 0.06;
    // Both parts of the leg meet here. The stocking comes first, and the thicker thigh covers its
    // upper end.
    const knee = [hip + swing * 0.06 - 0.015, -0.19 - lift * 0.5] as const;
    // Its stockings are dark.
    pen.strokeStyle = color;
    pen.lineWidth = 0.055;
    pen.beginPath();
    pen.moveTo(...knee);
    pen.lineTo(hip + swing * 0.13, -0.02 - lift);
    pen.stroke();
    pen.strokeStyle = mixed(fur, color, 0.12);
    pen.lineWidth = 0.085;
    pen.beginPath();
    pen.moveTo(hip, -0.36);
    pen.lineTo(...knee);
    pen.stroke();
  };
  const far = mixed(dark, night, 0.4);
  leg(-0.2, 0, far);
  leg(0.16, 3.14, far);
  // Breathes slowly at rest and adds the rhythm of the legs on the way. The root of the tail
  // ignores it and the tip takes it twice; the white tip repeats that factor and so stays on the
  // tail.
  const wag = 0.03 * Math.sin(time * 0.9) + 0.02 * pace * Math.sin(step);
  pen.fillStyle = fur;
  pen.beginPath();
  pen.moveTo(-0.27, -0.47);
  pen.bezierCurveTo(-0.45, -0.56 + wag, -0.72, -0.5 + wag, -0.93, -0.27 + wag * 2);
  pen.bezierCurveTo(-0.78, -0.2 + wag, -0.5, -0.2 + wag, -0.27, -0.36);
  pen.fill();
  pen.fillStyle = white;
  pen.beginPath();
  pen.moveTo(-0.93, -0.27 + wag * 2);
  pen.quadraticCurveTo(-0.86, -0.35 + wag * 1.8, -0.77, -0.4 + wag * 1.4);
  pen.quadraticCurveTo(-0.8, -0.3 + wag * 1.5, -0.74, -0.215 + wag * 1.4);
  pen.quadraticCurveTo(-0.86, -0.22 + wag * 1.8, -0.93, -0.27 + wag * 2);
  pen.fill();
  pen.fillStyle = fur;
  pen.beginPath();
  pen.moveTo(-0.33, -0.46);
  pen.bezierCurveTo(-0.28, -0.58, -0.08, -0.56, 0.06, -0.55);
  pen.bezierCurveTo(0.24, -0.56, 0.36, -0.5, 0.32, -0.36);
  pen.bezierCurveTo(0.28, -0.24, 0.12, -0.24, -0.02, -0.29);
  pen.bezierCurveTo(-0.12, -0.31, -0.18, -0.2, -0.28, -0.22);
  pen.bezierCurveTo(-0.38, -0.26, -0.38, -0.38, -0.33, -0.46);
  pen.fill();
  leg(-0.28, 3.4, dark);
  leg(0.24, 0.3, dark);

  // Drinking brings the head from -0.66 down to -0.16, wondering lifts it by 0.05. The neck is a
  // thick line from the shoulder to this point, so it follows every pose.
  const headX = 0.44 + 0.06 * drinking - 0.03 * wonder;
  const headY = -0.66 + 0.5 * drinking - 0.05 * wonder;
  pen.strokeStyle = fur;
  pen.lineWidth = 0.19;
  pen.beginPath();
  pen.moveTo(0.2, -0.43);
  pen.quadraticCurveTo(0.32, -0.48 + 0.1 * drinking, headX - 0.04, headY + 0.03);
  pen.stroke();
  pen.save();
  pen.translate(headX, headY);
  // Drinking turns the nose down to 0.67, wondering up to -0.48.
  pen.rotate(0.12 + 0.55 * drinking - 0.6 * wonder);
  pen.fillStyle = dark;
  shape(pen, [
    [-0.1, -0.06],
    [-0.085, -0.25],
    [0.0, -0.1],
  ]);
  pen.fillStyle = fur;
  shape(pen, [
    [-0.04, -0.07],
    [0.0, -0.26],
    [0.065, -0.07],
  ]);
  pen.beginPath();
  pen.moveTo(-0.12, -0.04);
  pen.bezierCurveTo(-0.08, -0.14, 0.06, -0.13, 0.12, -0.04);
  pen.lineTo(0.27, 0.045);
  pen.lineTo(0.25, 0.075);
  pen.bezierCurveTo(0.1, 0.12, -0.08, 0.13, -0.12, -0.04);
  pen.fill();
  pen.fillStyle = white;
  pen.beginPath();
  pen.moveTo(0.25, 0.07);
  pen.bezierCurveTo(0.12, 0.03, 0.04, 0.02, -0.08, 0.06);
  pen.bezierCurveTo(0.0, 0.13, 0.12, 0.11, 0.25, 0.07);
  pen.fill();
  pen.fillStyle = night;
  disc(pen, 0.265, 0.05, 0.02);
  disc(pen, 0.09, -0.025, 0.014);
  pen.restore();
}
