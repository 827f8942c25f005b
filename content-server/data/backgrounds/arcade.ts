/*
 * Supplies the parts of an arcade scene to streetPlugin: a lit hall with cabinets, a wet pavement
 * with a claw machine, a passer-by, and shader code that moves the claw. The canvas paints the
 * machine and its heap of toys, while the shader draws only the claw and the toy it carries. Both
 * work from BOX, whose numbers are written into the shader's source, so moving the box moves the
 * claw with it. Colors come from the inks handed to each painter, and FOOT is the line on which
 * things stand and at which their reflections begin.
 */
import { disc, faded, glow, mixed, type Pen, shape } from './canvasPicture';
import { type Inks, ROAD, streetPlugin, walker } from './rainStreet';

/** Where the pavement ends, and where on it the machine and whoever looks at it stand. */
const KERB = 0.83;
const FOOT = 0.775;
/** The machine's glass box, from its left edge and its top. */
const BOX = { x: 0.06, y: 0.315, wide: 0.28, tall: 0.225 };

/**
 * A GLSL float needs its decimal point, and toFixed always writes one: 0.06 becomes 0.0600, and a
 * whole 1 would become 1.0000.
 */
const inShader = (value: number) => value.toFixed(4);

/**
 * The claw looks for a toy, takes one, and loses it on the way. Only every fifth reaches the chute at the left.
 */
const code = `
vec3 alive(vec3 color, vec2 place, float fog, float t) {
  vec2 at = vec2((place.x - 0.5) * 1.78, 1.0 - place.y) - vec2(${inShader(BOX.x)}, ${inShader(BOX.y)});
  if (at.x < 0.0 || at.y < 0.0 || at.x > ${inShader(BOX.wide)} || at.y > ${inShader(BOX.tall)}) return color;
  float turn = floor(t / 36.0), since = mod(t, 36.0);
  float aim = 0.055 + 0.15 * hash(vec2(turn, 2.0));
  float trip = smoothstep(2.0, 9.0, since) - smoothstep(17.0, 27.0, since);
  float down = smoothstep(10.0, 13.0, since) - smoothstep(14.0, 17.0, since);
  vec2 off = at - vec2(0.045 + aim * trip, 0.052 + 0.082 * down);
  bool isLucky = mod(turn, 5.0) == 1.0;
  float fall = since - (isLucky ? 28.0 : 20.0);
  bool isHeld = since > 13.5 && fall < 0.0;
  vec2 toy = isHeld ? off - vec2(0.0, 0.045) : at - vec2(0.045 + aim * (isLucky ? 0.0 : 0.784), 0.097 + 0.3 * fall * fall);
  if (isHeld || (fall > 0.0 && fall < 0.55)) color = mix(color, lamps[1], fog * smoothstep(0.03, 0.016, length(toy)));
  float grip = isHeld ? 0.0052 : 0.0024;
  float prong = abs(length(vec2(abs(off.x) - grip, off.y - 0.026) / vec2(0.75, 1.0)) - 0.026) - 0.0035;
  float claw = min(max(prong, off.y - 0.036), max(abs(off.x) - 0.003, off.y));
  claw = min(claw, max(abs(off.x) - 0.014, abs(off.y) - 0.006));
  return mix(color, night[0], fog * smoothstep(0.006, -0.005, claw));
}`;

/** A dark house with one bright front, and neon above it. */
function hall(pen: Pen, { lampAt, dark }: Inks) {
  // The hall is 1 wide and centered on 0, and it ends at ROAD, where the pavement takes over.
  const [left, top, wide] = [-0.5, 0.26, 1];
  pen.fillStyle = mixed(dark, lampAt(3), 0.1);
  pen.fillRect(left - 0.04, 0, wide + 0.08, ROAD);
  const inside = pen.createLinearGradient(0, top, 0, ROAD);
  inside.addColorStop(0, mixed(dark, lampAt(3), 0.62));
  inside.addColorStop(0.7, mixed(dark, lampAt(3), 0.4));
  inside.addColorStop(1, mixed(dark, lampAt(3), 0.24));
  pen.fillStyle = inside;
  pen.fillRect(left, top, wide, ROAD - top);
  for (const x of [-0.36, -0.12, 0.12, 0.36]) {
    pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.4);
    pen.fillRect(x - 0.06, top + 0.025, 0.12, 0.01);
  }
  // Each cabinet's body takes the color of the next one's screen. They come before the posts,
  // which therefore stand in front of them.
  for (const [index, x] of [-0.4, -0.235, -0.07].entries()) cabinet(pen, x, lampAt(index + 1), lampAt(index + 2), dark);
  pen.fillStyle = mixed(dark, lampAt(3), 0.14);
  for (const x of [left - 0.012, -0.005, left + wide - 0.012]) pen.fillRect(x, top, 0.024, ROAD - top);
  pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.25);
  pen.fillRect(left - 0.04, top - 0.012, wide + 0.08, 0.014);
  glow(pen, 0, top, 0.5, lampAt(1), 0.22);
  joystick(pen, -0.22, top - 0.035, lampAt);
}

/** Upright, seen a little from the side: a bright head, a leaning screen and a ledge with buttons. */
function cabinet(pen: Pen, x: number, screen: string, body: string, dark: string) {
  pen.fillStyle = mixed(dark, body, 0.3);
  shape(pen, [
    [x - 0.055, ROAD],
    [x - 0.055, 0.36],
    [x + 0.055, 0.36],
    [x + 0.055, ROAD],
  ]);
  pen.fillStyle = body;
  pen.fillRect(x - 0.05, 0.368, 0.1, 0.03);
  // The glow goes under the screen, so that the screen keeps sharp edges.
  glow(pen, x, 0.455, 0.1, screen, 0.5);
  pen.fillStyle = mixed(screen, '#ffffff', 0.35);
  pen.fillRect(x - 0.042, 0.415, 0.084, 0.072);
  pen.fillStyle = mixed(dark, body, 0.6);
  pen.fillRect(x - 0.064, 0.508, 0.128, 0.022);
}

/** The sign: a ball on a stick, as everybody has held one. */
function joystick(pen: Pen, x: number, y: number, lampAt: Inks['lampAt']) {
  pen.lineCap = pen.lineJoin = 'round';
  // Strokes one path twice: a wide, half-clear halo and then a thin, pale core. The callback only
  // adds to the path; if it began a new one or stroked, the two lines would no longer match.
  const tube = (color: string, draw: () => void) => {
    pen.beginPath();
    draw();
    pen.strokeStyle = faded(color, 0.5);
    pen.lineWidth = 0.026;
    pen.stroke();
    pen.strokeStyle = mixed(color, '#ffffff', 0.55);
    pen.lineWidth = 0.009;
    pen.stroke();
  };
  glow(pen, x, y - 0.08, 0.24, lampAt(0), 0.45);
  tube(lampAt(1), () => pen.roundRect(x - 0.095, y - 0.04, 0.19, 0.04, 0.012));
  tube(lampAt(2), () => {
    pen.moveTo(x, y - 0.05);
    pen.lineTo(x + 0.018, y - 0.105);
  });
  tube(lampAt(0), () => pen.arc(x + 0.028, y - 0.141, 0.031, 0, 7));
}

/** The one machine that everybody knows, full of toys that nobody gets. */
function clawMachine(pen: Pen, { lampAt, dark }: Inks) {
  // Runs twice for each pavement, once upside down for the reflection, so everything here is
  // placed by fixed coordinates and leaves the transform alone.
  const { x, y, wide, tall } = BOX;
  const body = lampAt(0);
  const ledge = y + tall;
  pen.fillStyle = mixed(body, dark, 0.25);
  pen.beginPath();
  // The height makes up for the 0.075 that the head rises above the glass, so the body ends
  // exactly at FOOT.
  pen.roundRect(x - 0.016, y - 0.075, wide + 0.032, FOOT - y + 0.075, [0.03, 0.03, 0.006, 0.006]);
  pen.fill();
  pen.fillStyle = mixed(lampAt(2), '#ffffff', 0.5);
  pen.beginPath();
  pen.roundRect(x, y - 0.062, wide, 0.048, 0.014);
  pen.fill();
  pen.fillStyle = body;
  for (let star = 0; star < 5; star++) {
    // Ten corners alternate between radius 0.018 and 0.008, which gives five points. The quarter
    // turn taken off makes the first one point up.
    const points = Array.from({ length: 10 }, (_, corner) => {
      const radius = corner % 2 ? 0.008 : 0.018;
      const angle = (corner / 10) * Math.PI * 2 - Math.PI / 2;
      return [x + 0.03 + star * 0.055 + Math.cos(angle) * radius, y - 0.037 + Math.sin(angle) * radius] as const;
    });
    shape(pen, points);
  }
  const light = pen.createLinearGradient(0, y, 0, ledge);
  light.addColorStop(0, '#ffffff');
  light.addColorStop(1, mixed('#ffffff', lampAt(1), 0.4));
  pen.fillStyle = light;
  pen.fillRect(x, y, wide, tall);
  pen.fillStyle = mixed(dark, '#ffffff', 0.35);
  pen.fillRect(x, y + 0.012, wide, 0.007);
  // The chute, and beside it the heap.
  pen.fillStyle = mixed(lampAt(1), dark, 0.3);
  // The divider ends 0.085 from the box's left edge. The shader's claw rests at 0.045, over the
  // chute, and even its shortest trip of 0.055 loses the toy at 0.045 + 0.055 × 0.784 = 0.088,
  // just on the heap's side.
  pen.fillRect(x + 0.078, ledge - 0.085, 0.007, 0.085);
  // Each row starts 0.012 further right, about half a toy's spacing, and lies 0.026 higher. The
  // last toy of the bottom row reaches 0.106 + 6 × 0.026 + 0.017 = 0.279, just within the box's
  // width of 0.28.
  for (const [row, count] of [7, 6, 4].entries())
    for (let index = 0; index < count; index++)
      toy(pen, x + 0.106 + row * 0.012 + index * 0.026, ledge - 0.018 - row * 0.026, lampAt(index * 3 + row * 2), dark);
  pen.fillStyle = mixed(body, '#ffffff', 0.25);
  pen.fillRect(x - 0.028, ledge, wide + 0.056, 0.024);
  pen.fillStyle = dark;
  pen.fillRect(x + 0.17, ledge - 0.02, 0.005, 0.022);
  pen.fillStyle = lampAt(2);
  disc(pen, x + 0.1725, ledge - 0.026, 0.012);
  disc(pen, x + 0.225, ledge + 0.002, 0.012);
  pen.fillStyle = mixed(dark, '#000000', 0.3);
  pen.beginPath();
  pen.roundRect(x + 0.014, ledge + 0.07, 0.09, 0.085, 0.01);
  pen.fill();
  pen.strokeStyle = mixed(lampAt(2), '#ffffff', 0.3);
  pen.lineWidth = 0.005;
  pen.stroke();
}

function toy(pen: Pen, x: number, y: number, color: string, dark: string) {
  pen.fillStyle = color;
  for (const side of [-1, 1]) disc(pen, x + side * 0.011, y - 0.013, 0.007);
  disc(pen, x, y, 0.017);
  pen.fillStyle = dark;
  for (const side of [-1, 1]) disc(pen, x + side * 0.006, y - 0.003, 0.0022);
}

/** Stones that shine, the edge of the pavement, and the machine's light on both. */
function pavement(pen: Pen, inks: Inks) {
  const { lampAt, dark } = inks;
  const stones = pen.createLinearGradient(0, ROAD, 0, KERB);
  stones.addColorStop(0, faded(mixed(dark, lampAt(3), 0.5), 0.75));
  stones.addColorStop(1, faded(mixed(dark, lampAt(3), 0.3), 0.6));
  pen.fillStyle = stones;
  pen.fillRect(-0.95, ROAD, 1.9, KERB - ROAD);
  pen.strokeStyle = faded(dark, 0.5);
  pen.lineWidth = 0.003;
  pen.beginPath();
  for (let x = -1.4; x < 1.4; x += 0.1) {
    pen.moveTo(x, ROAD);
    // The joints spread by 1.35 on their way to the kerb, which makes the pavement seem to come
    // closer.
    pen.lineTo(x * 1.35, KERB);
  }
  pen.moveTo(-0.95, 0.735);
  pen.lineTo(0.95, 0.735);
  pen.stroke();
  pen.fillStyle = mixed(dark, lampAt(1), 0.55);
  pen.fillRect(-0.95, KERB, 1.9, 0.007);
  pen.fillStyle = mixed(dark, '#000000', 0.35);
  pen.fillRect(-0.95, KERB + 0.007, 1.9, 0.016);
  // First the reflection, then the glow over it, then the machine itself, which covers the glow
  // where it stands.
  mirrored(pen, 0.34, () => clawMachine(pen, inks));
  glow(pen, BOX.x + BOX.wide / 2, FOOT - 0.24, 0.36, lampAt(0), 0.3);
  clawMachine(pen, inks);
}

/** Wet stones give back whatever stands at `FOOT`. */
function mirrored(pen: Pen, alpha: number, paint: () => void) {
  pen.save();
  pen.beginPath();
  pen.rect(-0.95, FOOT, 1.9, 1);
  // The clip is set before the flip, so its rectangle still means the ground below FOOT, and
  // nothing reflected can show above that line.
  pen.clip();
  // Together with the scale this sends y to 2 × FOOT - y: 0.775 stays where it is, and 0.6 lands
  // at 0.95.
  pen.translate(0, FOOT * 2);
  pen.scale(1, -1);
  // Makes the whole reflection faint, as long as paint doesn't set globalAlpha itself.
  pen.globalAlpha = alpha;
  paint();
  pen.restore();
}

/** Somebody under an umbrella, who would have liked the bear. */
function passer(pen: Pen, { lampAt, dark }: Inks) {
  const color = mixed(dark, '#000000', 0.4);
  const x = -0.1;
  // Kept as a function because the same figure is painted twice, first as a reflection and then
  // upright.
  const paint = () => {
    walker(pen, x, FOOT + 0.006, 0.33, color);
    pen.fillStyle = color;
    pen.fillRect(x + 0.026, FOOT - 0.37, 0.005, 0.19);
    pen.fillStyle = mixed(lampAt(1), dark, 0.2);
    pen.beginPath();
    pen.moveTo(x - 0.105, FOOT - 0.32);
    pen.bezierCurveTo(x - 0.08, FOOT - 0.43, x + 0.13, FOOT - 0.43, x + 0.155, FOOT - 0.32);
    // Four scallops of 0.065 lead the umbrella's lower edge from x + 0.155 back to x - 0.105,
    // where the path began.
    for (let rib = 0; rib < 4; rib++)
      pen.quadraticCurveTo(x + 0.1225 - rib * 0.065, FOOT - 0.338, x + 0.09 - rib * 0.065, FOOT - 0.32);
    pen.fill();
  };
  mirrored(pen, 0.35, paint);
  paint();
}

/**
 * A turn of the claw in code takes 36 seconds: it travels out until 9 s, grips at 13.5 s and
 * starts home at 17 s. An unlucky toy drops at 20 s, when 0.784 of the way out is still left, and
 * a lucky one at 28 s, when the claw is back over the chute. The 0.784 follows from those times,
 * so changing them means working it out again.
 */
export default streetPlugin('arcade', 'Arcade', { code, build: hall, furnish: pavement, guest: passer });
