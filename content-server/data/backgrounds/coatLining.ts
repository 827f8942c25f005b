/*
 * Paints an open coat and a moth on two canvases, which the cloth shader lays over its moving
 * silk. `paintCoat` works from back to front: label and pocket, then the wool panels, then buttons
 * and buttonholes, drawn in heights of the picture with 0 in the middle. `leftEdge` and
 * `rightEdge` place both the panels and what is fastened to them, so these shift together. Both
 * canvases take their colours from the palette and stand still; the moth's flight and the beat of
 * its wings are worked out in the GLSL.
 */
import { canvasOf, disc, faded, measure, mixed, type Pen } from './canvasPicture';
import { clothPlugin } from './cloth';
import { linesFor } from './shader';
import { colorsOf, type Values } from './values';

/** A coat that lies open, and the one guest that a coat fears. */
const code = `
// Silk shines, but a letter has to be read on it.
float shade(vec2 at, float height, float t) { return 0.22; }
vec3 upon(vec3 color, vec2 at, float t) {
  color = lay(color, sheetAt(coat, vec2(at.x / 2.4 + 0.5, at.y), 1.0));
  // The moth comes every four minutes, sits for a while, thinks better of it and leaves.
  float visit = mod(t + 172.0, 240.0);
  if (visit > 52.0) return color;
  float away = smoothstep(9.0, 0.0, visit) + smoothstep(43.0, 52.0, visit);
  vec2 spot = vec2(-0.13, 0.47) + away * vec2(visit < 20.0 ? 0.9 : -0.7, 0.75)
    + min(1.0, away * 6.0) * 0.035 * vec2(sin(t * 2.3), cos(t * 3.1));
  float open = away > 0.001 ? 0.62 + 0.38 * sin(t * 21.0) : 0.86 + 0.14 * sin(t * 0.9);
  float lift = 0.012 + 0.05 * min(1.0, away * 3.0);
  for (int pass = 0; pass < 2; pass++) {
    vec2 off = mat2(0.88, 0.47, -0.47, 0.88) * (at - spot - (pass == 0 ? vec2(lift, -lift) * 0.6 : vec2(0)));
    vec2 inside = off / vec2(0.105 * open, 0.105) + 0.5;
    if (min(inside.x, inside.y) < 0.0 || max(inside.x, inside.y) > 1.0) continue;
    vec4 wings = sheetAt(moth, inside, 0.105);
    color = pass == 0 ? color * (1.0 - 0.3 * wings.a) : lay(color, wings);
  }
  return color;
}`;

/**
 * Both edges answer in heights from the middle. The opening widens downwards: it runs from -0.24
 * to 0.25 at the top and from -0.58 to 0.57 at the bottom.
 */
const leftEdge = (y: number) => -0.24 - 0.34 * y;
const rightEdge = (y: number) => 0.25 + 0.32 * y;

/** In thousandths of the picture's height: shadows are measured in pixels, whatever the pen measures in. */
function dropShadow(pen: Pen, blur: number, right: number, down: number) {
  // On a canvas 500 pixels tall a blur of 46 becomes 23 pixels, so a shadow keeps its share of the
  // picture. The settings stay on the pen until it is restored, so callers save it first.
  const pixels = pen.canvas.height / 1000;
  pen.shadowBlur = blur * pixels;
  pen.shadowOffsetX = right * pixels;
  pen.shadowOffsetY = down * pixels;
}

/** Herringbone, as a tile. */
function tweed(wool: string): HTMLCanvasElement {
  return canvasOf(32, 16, (pen) => {
    pen.fillStyle = wool;
    pen.fillRect(0, 0, 32, 16);
    pen.lineWidth = 2.6;
    // Lines start above the tile so that its upper part is filled, too. The two shades alternate
    // every 8 pixels and come round again after 16, the tile's height, so the rows join without a
    // seam.
    for (let line = -16; line < 32; line += 8) {
      pen.strokeStyle = line % 16 === 0 ? mixed(wool, '#ffffff', 0.15) : mixed(wool, '#ffffff', 0.08);
      pen.beginPath();
      pen.moveTo(0, line);
      pen.lineTo(16, line + 16);
      pen.lineTo(32, line);
      pen.stroke();
    }
  });
}

/**
 * `side` is -1 for the left panel and 1 for the right. It turns the outline outwards, away from
 * the opening, and a positive inset moves a seam onto the wool.
 */
function panel(pen: Pen, edge: (y: number) => number, side: number, wool: string, trim: string) {
  const outline = (inset: number) => {
    pen.beginPath();
    // The line runs past the top and the bottom, so its ends stay out of sight. The first `lineTo`
    // on an empty path only sets the starting point.
    for (let y = -0.04; y < 1.05; y += 0.02) pen.lineTo(edge(y) + side * inset, y);
  };
  // Only the wool may cast this shadow; restoring the pen before the trim and the seam are drawn
  // keeps them free of it.
  pen.save();
  pen.shadowColor = 'rgba(20, 0, 8, 0.62)';
  dropShadow(pen, 46, 10, 16);
  outline(0);
  pen.lineTo(side * 1.3, 1.1);
  pen.lineTo(side * 1.3, -0.1);
  pen.closePath();
  const pattern = pen.createPattern(tweed(wool), 'repeat');
  // The pen measures in heights, so an unscaled tile would be 32 pictures wide. Scaled, it covers
  // 0.032 by 0.016; without a pattern the panel is filled with plain wool.
  pattern?.setTransform(new DOMMatrix().scale(1 / 1000));
  pen.fillStyle = pattern ?? wool;
  pen.fill();
  pen.restore();
  pen.lineWidth = 0.011;
  pen.strokeStyle = trim;
  outline(0);
  pen.stroke();
  pen.lineWidth = 0.003;
  pen.strokeStyle = mixed(trim, '#ffffff', 0.25);
  pen.setLineDash([0.011, 0.008]);
  outline(0.026);
  pen.stroke();
  // The dashes would otherwise carry over to the next panel's trim and to the buttonholes.
  pen.setLineDash([]);
}

/**
 * The shadow is a plain disc set a little to the lower right, under a rim that runs from light to
 * dark the same way. The flatter face and the four holes go on top.
 */
function button(pen: Pen, x: number, y: number, horn: string) {
  pen.fillStyle = 'rgba(0, 0, 0, 0.4)';
  disc(pen, x + 0.005, y + 0.008, 0.034);
  const round = pen.createLinearGradient(x - 0.03, y - 0.03, x + 0.03, y + 0.03);
  round.addColorStop(0, mixed(horn, '#ffffff', 0.4));
  round.addColorStop(1, mixed(horn, '#000000', 0.35));
  pen.fillStyle = round;
  disc(pen, x, y, 0.033);
  pen.fillStyle = horn;
  disc(pen, x, y, 0.025);
  pen.fillStyle = mixed(horn, '#000000', 0.7);
  for (const [holeX, holeY] of [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ] as const)
    disc(pen, x + holeX * 0.007, y + holeY * 0.007, 0.0034);
}

/** A pocket inside, and a letter that was never posted. */
function pocket(pen: Pen, trim: string, paper: string, stamp: string) {
  pen.save();
  pen.translate(0.17, 0.67);
  pen.rotate(-0.07);
  pen.save();
  pen.beginPath();
  pen.rect(-0.3, -0.4, 0.6, 0.4);
  // The clip ends at the pocket's mouth, y = 0, and hides the lower half of the letter. It is set
  // before the letter's own rotation, so the cut follows the pocket and not the paper.
  pen.clip();
  pen.rotate(0.1);
  pen.shadowColor = 'rgba(40, 0, 10, 0.45)';
  dropShadow(pen, 22, 0, 6);
  pen.fillStyle = paper;
  pen.fillRect(-0.105, -0.1, 0.2, 0.2);
  pen.shadowColor = 'transparent';
  pen.fillStyle = stamp;
  pen.fillRect(0.045, -0.085, 0.036, 0.044);
  pen.fillStyle = mixed(paper, stamp, 0.25);
  disc(pen, 0.063, -0.063, 0.011);
  pen.strokeStyle = faded(trim, 0.55);
  pen.lineWidth = 0.0025;
  pen.beginPath();
  for (const [y, to] of [
    [-0.05, 0.01],
    [-0.034, -0.01],
    [-0.018, 0.005],
  ] as const) {
    pen.moveTo(-0.08, y);
    // A step of 0.004 moves the sine on by 3.6, a little more than half a wave, so the points jump
    // up and down like handwriting. `y * 99` makes the rows differ.
    for (let x = -0.08; x < to; x += 0.004) pen.lineTo(x, y + 0.0025 * Math.sin(x * 900 + y * 99));
  }
  pen.stroke();
  // This ends the clip; the strip along the mouth reaches down to 0.026 and would be cut off by
  // it.
  pen.restore();
  pen.shadowColor = 'rgba(40, 0, 10, 0.5)';
  dropShadow(pen, 14, 0, 7);
  pen.fillStyle = trim;
  pen.beginPath();
  pen.roundRect(-0.15, -0.004, 0.3, 0.03, 0.004);
  pen.fill();
  pen.shadowColor = 'transparent';
  pen.strokeStyle = mixed(trim, '#ffffff', 0.35);
  pen.lineWidth = 0.0025;
  pen.setLineDash([0.009, 0.006]);
  pen.strokeRect(-0.144, 0.002, 0.288, 0.018);
  pen.restore();
}

/** Where the coat hangs from, and the swallow of its tailor. */
function label(pen: Pen, thread: string, cloth: string) {
  pen.save();
  pen.translate(0.01, 0.12);
  pen.shadowColor = 'rgba(40, 0, 10, 0.45)';
  dropShadow(pen, 16, 0, 6);
  pen.strokeStyle = thread;
  pen.lineWidth = 0.011;
  pen.beginPath();
  // With the pen moved down by 0.12 the loop's ends lie at -0.02, just above the picture, so it
  // seems to come from outside.
  pen.moveTo(-0.06, -0.14);
  pen.quadraticCurveTo(0, -0.02, 0.06, -0.14);
  pen.stroke();
  pen.fillStyle = cloth;
  pen.fillRect(-0.085, -0.03, 0.17, 0.085);
  pen.shadowColor = 'transparent';
  pen.strokeStyle = faded(thread, 0.8);
  pen.lineWidth = 0.0022;
  pen.setLineDash([0.006, 0.005]);
  pen.strokeRect(-0.079, -0.024, 0.158, 0.073);
  pen.fillStyle = thread;
  pen.beginPath();
  pen.moveTo(0.048, 0.002);
  pen.quadraticCurveTo(0.02, -0.004, 0.006, 0.006);
  pen.quadraticCurveTo(-0.01, -0.02, -0.052, -0.014);
  pen.quadraticCurveTo(-0.024, -0.004, -0.014, 0.012);
  pen.lineTo(-0.046, 0.03);
  pen.lineTo(-0.02, 0.023);
  pen.lineTo(-0.03, 0.04);
  pen.quadraticCurveTo(0.03, 0.026, 0.048, 0.002);
  pen.fill();
  pen.restore();
}

function paintCoat(values: Values): HTMLCanvasElement {
  const [dark = '#7b2d3b', middle = '#e2725b', warm = '#ffb27a', pale = '#ffe8cf'] = colorsOf(values, 'palette', []);
  const wool = mixed(dark, '#14141c', 0.62);
  const trim = mixed(dark, '#000000', 0.12);
  const lines = linesFor(values, 1000);
  // The width of 2.4 heights belongs to `at.x / 2.4 + 0.5` in the GLSL. If only one of them
  // changes, the coat is stretched.
  return canvasOf(Math.round(lines * 2.4), lines, (pen) => {
    measure(pen);
    label(pen, trim, mixed(pale, warm, 0.25));
    pocket(pen, trim, mixed(pale, '#ffffff', 0.4), middle);
    panel(pen, leftEdge, -1, wool, trim);
    panel(pen, rightEdge, 1, wool, trim);
    for (const y of [0.2, 0.52, 0.84]) {
      // Buttons sit 0.09 into the wool: at y = 0.2 the edge is at -0.308 and the button at -0.398.
      // The buttonholes opposite share the same heights.
      button(pen, leftEdge(y) - 0.09, y, mixed(warm, dark, 0.55));
      const x = rightEdge(y) + 0.09;
      pen.strokeStyle = trim;
      pen.lineWidth = 0.012;
      pen.lineCap = 'round';
      pen.beginPath();
      pen.moveTo(x - 0.03, y);
      pen.lineTo(x + 0.03, y);
      pen.stroke();
      pen.strokeStyle = 'rgba(0, 0, 0, 0.7)';
      pen.lineWidth = 0.004;
      // The path is still there after the first stroke, so the thinner dark one runs down its
      // middle and leaves a border of trim.
      pen.stroke();
    }
  });
}

/**
 * The ground stays transparent because the shader takes the moth's shadow from the alpha. The body
 * has to lie on x = 0: the shader beats the wings by narrowing the picture towards that line.
 */
function paintMoth(values: Values): HTMLCanvasElement {
  const [dark = '#7b2d3b', , , pale = '#ffe8cf'] = colorsOf(values, 'palette', []);
  return canvasOf(256, 256, (pen) => {
    pen.setTransform(128, 0, 0, 128, 128, 128);
    const wing = mixed(pale, '#ffffff', 0.35);
    // Each side paints its lower wing first, so that the upper one overlaps it. Multiplying x by
    // `side` mirrors the curves.
    for (const side of [-1, 1]) {
      pen.fillStyle = mixed(wing, dark, 0.22);
      pen.beginPath();
      pen.moveTo(0, 0);
      pen.bezierCurveTo(side * 0.5, 0.05, side * 0.72, 0.5, side * 0.34, 0.72);
      pen.bezierCurveTo(side * 0.14, 0.7, side * 0.04, 0.4, 0, 0);
      pen.fill();
      pen.fillStyle = wing;
      pen.beginPath();
      pen.moveTo(0, -0.2);
      pen.bezierCurveTo(side * 0.3, -0.6, side * 0.8, -0.66, side * 0.95, -0.5);
      pen.bezierCurveTo(side * 0.92, -0.1, side * 0.6, 0.24, 0, 0.16);
      pen.fill();
      pen.fillStyle = faded(dark, 0.7);
      disc(pen, side * 0.56, -0.26, 0.075);
      disc(pen, side * 0.34, 0.42, 0.05);
    }
    pen.strokeStyle = pen.fillStyle = mixed(dark, '#000000', 0.25);
    pen.beginPath();
    pen.ellipse(0, 0.06, 0.075, 0.38, 0, 0, 7);
    pen.fill();
    pen.lineWidth = 0.025;
    pen.beginPath();
    // Both feelers are one stroke that meets at y = -0.28, just inside the body, whose upper end
    // is at -0.32.
    pen.moveTo(-0.24, -0.66);
    pen.quadraticCurveTo(-0.06, -0.5, 0, -0.28);
    pen.quadraticCurveTo(0.06, -0.5, 0.24, -0.66);
    pen.stroke();
  });
}

export default clothPlugin('coat-lining', 'Coat lining', {
  code,
  folds: 1.9,
  // The keys are the names under which the GLSL reads the canvases. A visit of the moth begins
  // when t + 172 is a multiple of 240, so at t = 68, and is over 52 seconds later.
  textures: (values) => ({ coat: paintCoat(values), moth: paintMoth(values) }),
  maxPixelCount: 1_600_000,
});
