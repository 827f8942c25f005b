/*
 * Prints a beach in two inks, whose amounts the shader reads from the red and green channels of
 * textures. Canvas functions paint what stands still on two plates, and the boat and a newspaper
 * page on two stamps. For each point the shader computes the water over the beach, then lays boat,
 * reader and turning page on top in that order, so the boat passes behind the reader. Horizon, sun
 * and newspaper are placed in both shader and canvas, and their numbers have to agree.
 */
import { disc, type Pen, shape } from './canvasPicture';
import { halftonePlugin, inks, plate, stamp } from './halftone';

/**
 * Nine rows of swell lie wider apart towards the viewer: row 0 at 0.612, row 8 at about 0.80. The
 * boat runs from x 1.35 to -1.35 and stands near -0.51 at t = 0. A page turns in 1.8 seconds,
 * first at t = 80: cos(turn) narrows it and then opens it to the left, with 0.02 put in near the
 * middle so that nothing is divided by zero. The matrix undoes the tilt of 0.1 set in newspaper.
 */
const code = `
const float HORIZON = 0.6;
vec2 sea(vec2 below, vec2 at, float t) {
  float shore = 0.8 + 0.012 * sin(at.x * 5.0 + t * 0.12) + 0.012 * sin(t * 0.5 + at.x);
  if (at.y < HORIZON || at.y > shore + 0.009) return below;
  vec2 water = vec2(0.0, mix(0.92, 0.42, (at.y - HORIZON) / 0.2));
  // Swells, and under each a piece of the sun's road.
  for (float row = 0.0; row < 9.0; row++) {
    float off = at.y - HORIZON - 0.012 - row * row * 0.0022 - row * 0.006;
    float dash = 0.1 + row * 0.03, gap = 0.14 + row * 0.05;
    float along = mod(at.x + row * 0.37 + 0.05 * sin(t * 0.22 + row * 1.9), dash + gap);
    float swell = smoothstep(0.0, 0.004, along) * smoothstep(dash, dash - 0.004, along);
    water = mix(water, vec2(0.0, 0.18), swell * smoothstep(0.0025 + row * 0.0006, 0.001 + row * 0.0006, abs(off)));
    float wide = 0.25 * (0.8 - row * 0.05) * (0.8 + 0.2 * sin(t * 0.6 + row * 2.3));
    float aside = abs(at.x + 0.14 - 0.02 * sin(t * 0.35 + row * 1.3));
    float tall = 0.0025 + row * 0.00055;
    water = mix(water, vec2(0.95, 0.06), smoothstep(wide, wide - 0.004, aside) * smoothstep(tall + 0.001, tall - 0.001, abs(off - 0.006 - tall)));
  }
  return mix(water, vec2(0), smoothstep(shore - 0.011, shore - 0.008, at.y));
}
vec2 inks(vec2 at, float t) {
  vec2 amount = sea(texture(beach, onPlate(at)).rg, at, t);
  // The boat is back every seven minutes.
  float boat = 1.35 - mod(t + 290.0, 420.0) / 420.0 * 2.7;
  amount = over(amount, cut(sails, (at - vec2(boat, HORIZON - 0.045)) / 0.13 + 0.5, 0.13));
  amount = over(amount, texture(reader, onPlate(at)));
  // A page is turned every hundred seconds.
  float turn = smoothstep(0.0, 1.8, mod(t + 20.0, 100.0)) * 3.14159;
  if (turn > 3.1415) return amount;
  vec2 off = mat2(0.995, -0.0998, 0.0998, 0.995) * (at - vec2(0.385, 0.685));
  float across = off.x / (0.125 * (abs(cos(turn)) < 0.02 ? 0.02 : cos(turn)));
  return over(amount, cut(page, vec2(across, (off.y + 0.04 * sin(turn) * across + 0.095) / 0.19), 0.19));
}`;

const HORIZON = 0.6;
const SHORE = 0.8;
/**
 * Centre x, centre y and radius. The shader centres the sun's road on the same x through its own
 * 0.14. The lower rim, at 0.61, dips just under the horizon, where the water covers it.
 */
const SUN = [-0.14, 0.36, 0.25] as const;

function between(pen: Pen, top: number, bottom: number, from: string, to: string) {
  const fill = pen.createLinearGradient(0, top, 0, bottom);
  fill.addColorStop(0, from);
  fill.addColorStop(1, to);
  pen.fillStyle = fill;
}

/**
 * The band from the horizon down to 0.75 needs no paint of its own, since the shader fills it with
 * water. The sand begins 0.05 above SHORE, because the moving waterline can draw back to about
 * 0.776.
 */
function still(pen: Pen) {
  between(pen, 0, HORIZON, inks(0, 0.42), inks(0.14, 0.03));
  pen.fillRect(-1.2, 0, 2.4, HORIZON);
  between(pen, SUN[1] - SUN[2], HORIZON, inks(1, 0), inks(0.62, 0));
  disc(pen, ...SUN);
  between(pen, SHORE, 1, inks(0.08, 0.01), inks(0.26, 0.04));
  pen.fillRect(-1.2, SHORE - 0.05, 2.4, 0.3);
}

function sailingBoat(pen: Pen) {
  pen.fillStyle = inks(0, 0);
  shape(pen, [
    [0.06, -0.85],
    [0.77, 0.48],
    [0.06, 0.48],
  ]);
  pen.fillStyle = inks(0, 0.6);
  shape(pen, [
    [-0.06, -0.62],
    [-0.06, 0.48],
    [-0.55, 0.48],
  ]);
  pen.fillStyle = inks(0.4, 1);
  shape(pen, [
    [-0.7, 0.54],
    [0.86, 0.54],
    [0.55, 0.82],
    [-0.52, 0.82],
  ]);
}

function parasol(pen: Pen) {
  pen.save();
  pen.translate(0.52, 0.93);
  pen.rotate(-0.16);
  pen.fillStyle = inks(0.3, 1);
  pen.fillRect(-0.007, -0.63, 0.014, 0.63);
  disc(pen, 0, -0.645, 0.013);
  // Seven seams bound the six panels. The first four lie at -0.28, -0.242, -0.14 and 0, which
  // gives widths of 0.038, 0.102 and 0.14, and the other half mirrors them.
  for (let panel = 0; panel < 6; panel++) {
    // Narrow at the sides, as on a round cloth.
    const [left, right] = [panel, panel + 1].map((seam) => -Math.cos((seam * Math.PI) / 6) * 0.28);
    pen.fillStyle = panel % 2 === 0 ? inks(1, 0) : inks(0, 0);
    pen.beginPath();
    pen.moveTo(0, -0.635);
    pen.quadraticCurveTo((left ?? 0) * 0.95, -0.6, left ?? 0, -0.47);
    pen.quadraticCurveTo(((left ?? 0) + (right ?? 0)) / 2, -0.495, right ?? 0, -0.47);
    pen.quadraticCurveTo((right ?? 0) * 0.95, -0.6, 0, -0.635);
    pen.fill();
  }
  pen.restore();
}

/** Of the reader one sees a hat, ten fingers and two feet. */
function reader(pen: Pen) {
  pen.fillStyle = inks(0.45, 0.4);
  pen.beginPath();
  pen.ellipse(0.37, 0.945, 0.27, 0.022, 0, 0, 7);
  pen.fill();
  pen.lineCap = 'round';
  // On an empty path lineTo only sets the starting point, so the first point needs no moveTo.
  const line = (ink: string, width: number, ...points: readonly (readonly [number, number])[]) => {
    pen.strokeStyle = ink;
    pen.lineWidth = width;
    pen.beginPath();
    for (const [x, y] of points) pen.lineTo(x, y);
    pen.stroke();
  };
  line(inks(0.3, 1), 0.013, [0.57, 0.6], [0.3, 0.94]);
  line(inks(0.3, 1), 0.013, [0.2, 0.78], [0.5, 0.94]);
  // Cloth, then whoever lies in it.
  line(inks(0, 0.85), 0.05, [0.545, 0.64], [0.46, 0.82], [0.25, 0.815]);
  line(inks(0.5, 0.05), 0.045, [0.42, 0.785], [0.26, 0.74], [0.17, 0.86]);
  line(inks(0.62, 0.1), 0.04, [0.42, 0.79], [0.24, 0.775], [0.115, 0.8]);
  line(inks(0.62, 0.1), 0.032, [0.115, 0.8], [0.1, 0.765]);
  pen.fillStyle = inks(0.5, 0.05);
  disc(pen, 0.5, 0.615, 0.045);
  pen.fillStyle = inks(0.25, 0);
  pen.beginPath();
  pen.ellipse(0.5, 0.592, 0.09, 0.02, 0.25, 0, 7);
  pen.fill();
  pen.beginPath();
  pen.ellipse(0.508, 0.575, 0.046, 0.038, 0.25, Math.PI, 0);
  pen.fill();
  line(inks(0, 1), 0.011, [0.465, 0.578], [0.552, 0.6]);
  newspaper(pen);
}

/** One page, from the fold at the left of the stamp to its edge at the right. */
function page(pen: Pen) {
  pen.fillStyle = inks(0, 0.02);
  pen.fillRect(-1, -0.96, 2, 1.92);
  pen.strokeStyle = inks(0, 1);
  pen.lineWidth = 0.05;
  pen.strokeRect(-0.975, -0.935, 1.95, 1.87);
  pen.fillStyle = inks(0, 0.95);
  pen.fillRect(-0.76, -0.76, 1.52, 0.21);
  pen.fillStyle = inks(0.9, 0);
  pen.fillRect(-0.76, -0.42, 0.68, 0.53);
  pen.fillStyle = inks(0, 0.5);
  // Rows 0 to 2 stand to the right of the picture; rows 3 to 5 start at 0.2, below its lower edge
  // at 0.11, and take the full width.
  for (let row = 0; row < 6; row++)
    pen.fillRect(row < 3 ? 0.08 : -0.76, -0.4 + row * 0.2, row < 3 ? 0.68 : 1.52, 0.075);
}

/**
 * The shader repeats the fold at (0.385, 0.685), the tilt of 0.1 and the page size of 0.125 by
 * 0.19. Only while they match does a turning page start exactly on the right half.
 */
function newspaper(pen: Pen) {
  const picture = stamp(page);
  pen.save();
  pen.translate(0.385, 0.685);
  pen.rotate(0.1);
  pen.drawImage(picture, 0, -0.095, 0.125, 0.19);
  pen.drawImage(picture, -0.125, -0.095, 0.125, 0.19);
  pen.fillStyle = inks(0.5, 0.05);
  disc(pen, -0.125, 0.02, 0.014);
  disc(pen, 0.125, 0.02, 0.014);
  pen.restore();
}

/** A Sunday: the sea, the sun, and somebody who gets as far as page four. */
export default halftonePlugin('sunday-beach', 'Sunday at the beach', {
  code,
  subject: [-0.42, 0.83],
  textures: (values) => ({
    beach: plate(values, still),
    reader: plate(values, (pen) => {
      parasol(pen);
      reader(pen);
    }),
    sails: stamp(sailingBoat),
    page: stamp(page),
  }),
});
