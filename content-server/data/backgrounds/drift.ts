/*
 * Lets sprites drift over a painted backdrop on a 2D canvas. The costly work, the backdrop and the
 * blurred sprites, is done in resize; a frame only copies those pictures. Motes never change: each
 * frame works out their places anew from the clock, so a skipped frame does no harm and no error
 * adds up. Until the first resize there are no sprites and the backdrop is blank, so the host has
 * to call it before anything shows. The loop runs from mount until dispose.
 */
import { pixelRatio } from './shader';
import { colorsOf, numberOf, rgb, type Values } from './values';

type Shape = 'spark' | 'flake' | 'petal' | 'lantern' | 'square' | 'triangle';

interface Mote {
  /**
   * Where it starts, as a share of the pane from 0 to 1, with y counted downwards.
   */
  readonly x: number;
  readonly y: number;
  /** 0 far away, 1 right in front of the pane. */
  readonly near: number;
  /**
   * Shifts sway, twinkling and turning, so that the motes do not move in step.
   */
  readonly phase: number;
  /**
   * An index into the colours, and so into the sprites, not a colour itself.
   */
  readonly color: number;
}

/** Light things in the air: they fall or rise, sway, and pass out of focus when they come close. */
function mount(root: HTMLElement, values: Values) {
  const canvas = document.createElement('canvas');
  canvas.style.cssText = 'display:block;width:100%;height:100%';
  root.append(canvas);
  const context = canvas.getContext('2d', { alpha: false });
  if (!context) throw new Error('No canvas to draw on.');

  // The cast checks nothing: a text that is no known shape ends up as the plain disc in paintMote.
  const shape = (typeof values.shape === 'string' ? values.shape : 'flake') as Shape;
  const colors = colorsOf(values, 'colors', ['#ffffff']);
  const speed = numberOf(values, 'speed', 1);
  const rise = numberOf(values, 'rise', -1);
  const wind = numberOf(values, 'wind', 0.2);
  const twinkle = values.twinkle === true;
  const motes = scatter(Math.min(400, numberOf(values, 'count', 120)), colors.length);
  let backdrop = document.createElement('canvas');
  let sprites: HTMLCanvasElement[][] = [];

  let frame = requestAnimationFrame(function draw(now) {
    // Asked for first, so frame holds the id of the call still to come, the one dispose has to
    // cancel.
    frame = requestAnimationFrame(draw);
    const { width, height } = canvas;
    // Starts a minute in. A speed of 0 makes time 0 for good, and everything rests.
    const time = (now / 1000 + 60) * speed;
    // The last mote left its own opacity behind; with that, the backdrop would not cover the frame
    // before.
    context.globalAlpha = 1;
    context.drawImage(backdrop, 0, 0);
    for (const mote of motes) {
      // Near motes move faster, which gives depth. With rise at -1 and speed at 1 the nearest
      // cross the height in about 14 seconds, the farthest in 50.
      const pace = 0.02 + mote.near * 0.05;
      const sway = Math.sin(time * (0.35 + mote.near * 0.4) + mote.phase) * 0.03;
      const x = wrap(mote.x + time * wind * pace + sway);
      // A positive rise is subtracted and so moves up; the default of -1 lets things fall.
      const y = wrap(mote.y - time * rise * pace + sway * 0.3);
      // The numbers pick the blur from the list in resize, so both orders must agree.
      const sprite = sprites[mote.color]?.[mote.near > 0.93 ? 2 : mote.near > 0.6 ? 1 : 0];
      if (!sprite) continue;
      const edge = sprite.width * (0.35 + mote.near * 0.75);
      const glow = twinkle ? 0.5 + 0.5 * Math.sin(time * (0.9 + mote.near) + mote.phase * 5) : 1;
      context.globalAlpha = (mote.near > 0.93 ? 0.45 : 0.45 + mote.near * 0.55) * glow;
      // Despite the names, this is the middle of the sprite. It runs from half an edge outside one
      // side to half an edge outside the other, so the jump back in wrap happens out of sight.
      const left = x * (width + edge) - edge / 2;
      const top = y * (height + edge) - edge / 2;
      if (shape === 'petal' || shape === 'square' || shape === 'triangle') {
        const turn = time * (0.4 + mote.near * 0.5) + mote.phase;
        // A turn combined with a height scaled by cos(turn * 1.7): the piece narrows, flips over
        // and widens again, as if tumbling.
        context.setTransform(
          Math.cos(turn),
          Math.sin(turn),
          -Math.sin(turn) * Math.cos(turn * 1.7),
          Math.cos(turn) * Math.cos(turn * 1.7),
          left,
          top,
        );
        context.drawImage(sprite, -edge / 2, -edge / 2, edge, edge);
        // The next mote and the backdrop count in plain pixels again.
        context.setTransform(1, 0, 0, 1, 0, 0);
      } else context.drawImage(sprite, left - edge / 2, top - edge / 2, edge, edge);
    }
  });

  return {
    resize(width: number, height: number) {
      const ratio = pixelRatio(values, width, height, 1_600_000);
      canvas.width = Math.max(1, Math.round(width * ratio));
      canvas.height = Math.max(1, Math.round(height * ratio));
      backdrop = paintBackdrop(canvas.width, canvas.height, values);
      // Sprites depend on the height of the canvas, so each resize has to paint them again.
      const edge = canvas.height * 0.07 * numberOf(values, 'size', 1);
      sprites = colors.map((color) => [0.02, 0.05, 0.3].map((blur) => paintMote(shape, color, edge, blur)));
    },
    dispose() {
      cancelAnimationFrame(frame);
      canvas.remove();
    },
  };
}

/**
 * The power of 1.6 favours the distance: 0.5 becomes 0.33, and only about one in 23 gets past
 * 0.93. Sorting from far to near lets near motes cover far ones.
 */
function scatter(count: number, colors: number): readonly Mote[] {
  // Steps of an irrational length cover the pane evenly without a grid showing.
  return Array.from({ length: count }, (_, index) => ({
    x: (index * 0.7548776662) % 1,
    y: (index * 0.5698402909) % 1,
    near: ((index * 0.6180339887) % 1) ** 1.6,
    phase: (index * 2.399963) % 6.283,
    color: index % colors,
  })).sort((a, b) => a.near - b.near);
}

/**
 * Rounding down also brings negative values into range: -0.25 becomes 0.75, where % would leave
 * -0.25.
 */
const wrap = (value: number) => value - Math.floor(value);

function paintMote(shape: Shape, color: string, edge: number, blur: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  // A strong blur spreads far beyond the shape and would be cut off at the border of a sheet only
  // 1.5 edges wide.
  const size = Math.ceil(edge * (blur > 0.2 ? 3 : 1.5));
  // A canvas without any width or height cannot be copied: drawImage would throw.
  canvas.width = canvas.height = Math.max(2, size);
  const context = canvas.getContext('2d');
  if (!context) return canvas;
  const [red, green, blue] = rgb(color).map((part) => Math.round(part * 255));
  context.translate(size / 2, size / 2);
  // The gradient is soft already, so a spark returns before the blur filter is set.
  if (shape === 'spark') {
    const glow = context.createRadialGradient(0, 0, 0, 0, 0, size / 2);
    glow.addColorStop(0, `rgba(${red}, ${green}, ${blue}, 1)`);
    glow.addColorStop(0.1, `rgba(${red}, ${green}, ${blue}, .85)`);
    glow.addColorStop(0.28, `rgba(${red}, ${green}, ${blue}, .2)`);
    glow.addColorStop(1, `rgba(${red}, ${green}, ${blue}, 0)`);
    context.fillStyle = glow;
    context.fillRect(-size / 2, -size / 2, size, size);
    return canvas;
  }
  context.filter = `blur(${Math.max(0.5, edge * blur)}px)`;
  context.fillStyle = color;
  const unit = edge / 2;
  context.beginPath();
  if (shape === 'petal') {
    context.moveTo(0, -unit);
    context.bezierCurveTo(unit * 0.9, -unit * 0.7, unit * 0.75, unit * 0.5, 0, unit * 0.95);
    context.bezierCurveTo(-unit * 0.75, unit * 0.5, -unit * 0.9, -unit * 0.7, 0, -unit);
  } else if (shape === 'square') context.rect(-unit * 0.6, -unit * 0.6, unit * 1.2, unit * 1.2);
  else if (shape === 'triangle') {
    context.moveTo(0, -unit * 0.8);
    context.lineTo(unit * 0.75, unit * 0.6);
    context.lineTo(-unit * 0.75, unit * 0.6);
  } else if (shape === 'lantern') {
    // Light comes from below: the paper is thin at the top and almost white at the opening.
    const paper = context.createLinearGradient(0, -unit, 0, unit);
    paper.addColorStop(0, `rgba(${red}, ${green}, ${blue}, .55)`);
    paper.addColorStop(0.75, color);
    paper.addColorStop(1, '#fff6d8');
    context.fillStyle = paper;
    context.moveTo(-unit * 0.42, unit * 0.72);
    context.bezierCurveTo(-unit * 0.75, -unit * 0.4, -unit * 0.5, -unit * 0.85, 0, -unit * 0.85);
    context.bezierCurveTo(unit * 0.5, -unit * 0.85, unit * 0.75, -unit * 0.4, unit * 0.42, unit * 0.72);
  } else context.arc(0, 0, unit * 0.55, 0, 7);
  context.fill();
  return canvas;
}

function paintBackdrop(width: number, height: number, values: Values): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const context = canvas.getContext('2d');
  if (!context) return canvas;
  const sky = colorsOf(values, 'sky', ['#101828', '#3b4a6b']);
  const gradient = context.createLinearGradient(0, 0, 0, height);
  // With a single colour the divisor would be 0 and the stop NaN, which addColorStop refuses; the
  // 1 makes it 0 / 1.
  for (const [index, color] of sky.entries()) gradient.addColorStop(index / Math.max(1, sky.length - 1), color);
  context.fillStyle = gradient;
  context.fillRect(0, 0, width, height);
  const moon = values.moon;
  if (typeof moon === 'string') {
    const light = context.createRadialGradient(
      width * 0.74,
      height * 0.27,
      height * 0.05,
      width * 0.74,
      height * 0.27,
      height * 0.5,
    );
    // The appended digits are the opacity, 66 being 0.4, so moon has to be written as # and six
    // digits.
    light.addColorStop(0, `${moon}66`);
    light.addColorStop(1, `${moon}00`);
    context.fillStyle = light;
    context.fillRect(0, 0, width, height);
    context.fillStyle = moon;
    context.beginPath();
    context.arc(width * 0.74, height * 0.27, height * 0.075, 0, 7);
    context.fill();
  }
  const land = colorsOf(values, 'land', []);
  // One layer for each colour, the farthest first, since later ones are painted over it.
  for (const [index, color] of land.entries()) {
    context.fillStyle = color;
    if (values.scene === 'branches') paintBranches(context, width, height, index);
    else if (values.scene === 'roofs') paintRoofs(context, width, height, index, land.length);
    else paintHills(context, width, height, index, land.length, values.scene === 'grass');
  }
  return canvas;
}

function paintHills(
  context: CanvasRenderingContext2D,
  width: number,
  height: number,
  layer: number,
  layers: number,
  grass: boolean,
) {
  // Three layers begin at 0.74, 0.81 and 0.87 of the height. Waves are measured in heights, so a
  // wider pane shows more hills, not flatter ones.
  const base = height * (0.74 + (layer / layers) * 0.2);
  const top = (x: number) =>
    base + height * (0.045 * Math.sin((x / height) * 1.7 + layer * 2.2) + 0.02 * Math.sin((x / height) * 4.1 + layer));
  context.beginPath();
  context.moveTo(0, height);
  // Goes up to 8 pixels past the edge, so the last step still reaches the right side.
  for (let x = 0; x <= width + 8; x += 8) context.lineTo(x, top(x));
  context.lineTo(width, height);
  context.fill();
  // Only the nearest layer bears grass.
  if (!grass || layer < layers - 1) return;
  const blades = Math.round((width / height) * 260);
  for (let index = 0; index < blades; index++) {
    // Sines of the index stand in for chance, so the same blades come back after each resize.
    const x = ((index + Math.sin(index * 12.9) * 0.8) / blades) * width;
    const tall = height * (0.05 + 0.1 * Math.abs(Math.sin(index * 78.2)));
    const lean = height * 0.045 * Math.sin(index * 3.7);
    const root = top(x) + height * 0.02;
    context.beginPath();
    context.moveTo(x - height * 0.003, root);
    context.quadraticCurveTo(x, root - tall * 0.6, x + lean, root - tall);
    context.quadraticCurveTo(x + height * 0.003, root - tall * 0.5, x + height * 0.004, root);
    context.fill();
  }
}

function paintRoofs(context: CanvasRenderingContext2D, width: number, height: number, layer: number, layers: number) {
  let x = -height * 0.05 * (layer + 1);
  for (let index = 0; x < width; index++) {
    const wide = height * (0.14 + 0.1 * Math.abs(Math.sin(index * 5.1 + layer * 3)));
    const eaves = height * (0.8 + (layer / layers) * 0.13 - 0.05 * Math.abs(Math.sin(index * 2.3 + layer)));
    context.beginPath();
    context.moveTo(x, height);
    context.lineTo(x, eaves);
    context.lineTo(x + wide / 2, eaves - wide * 0.42);
    context.lineTo(x + wide, eaves);
    context.lineTo(x + wide, height);
    context.fill();
    // The foot of the chimney lies inside the roof and its top stands 0.11 * wide above the slope.
    context.fillRect(x + wide * 0.68, eaves - wide * 0.38, wide * 0.09, wide * 0.3);
    // Houses overlap by a fiftieth of their width, so no slit opens between them.
    x += wide * 0.98;
  }
}

function paintBranches(context: CanvasRenderingContext2D, width: number, height: number, layer: number) {
  context.strokeStyle = context.fillStyle;
  context.lineCap = 'round';
  const grow = (x: number, y: number, angle: number, length: number, thick: number, seed: number) => {
    // This ends the recursion: each call is thinner, by 0.78 or 0.5. From 0.026 the main branch
    // gets 13 pieces.
    if (thick < height * 0.0012) return;
    const endX = x + Math.cos(angle) * length;
    const endY = y + Math.sin(angle) * length;
    context.lineWidth = thick;
    context.beginPath();
    context.moveTo(x, y);
    context.quadraticCurveTo(
      x + Math.cos(angle + 0.3) * length * 0.5,
      y + Math.sin(angle + 0.3) * length * 0.5,
      endX,
      endY,
    );
    context.stroke();
    grow(endX, endY, angle + 0.22 * Math.sin(seed * 3.1), length * 0.84, thick * 0.78, seed + 1);
    // Only odd seeds fork. Going on adds 1, so every second piece of a branch sends out a twig;
    // the sine picks its side.
    if (seed % 2)
      grow(endX, endY, angle + (Math.sin(seed * 7.7) > 0 ? 0.75 : -0.7), length * 0.62, thick * 0.5, seed + 2);
  };
  // Both branches start outside the pane, so their cut ends stay hidden; 2.75 points left and
  // slightly down.
  grow(-height * 0.05, height * (0.08 + layer * 0.16), 0.28 - layer * 0.2, height * 0.2, height * 0.026, 1 + layer);
  grow(width + height * 0.05, height * (0.02 + layer * 0.1), 2.75, height * 0.17, height * 0.018, 3 + layer);
}

export default { apiVersion: 1, animation: { id: 'drift', name: 'Drift', mount } };
