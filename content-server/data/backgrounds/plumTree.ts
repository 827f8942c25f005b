/*
 * Paints a flowering tree behind a tiled wall, with drifting petals and a cat in front. The setup
 * callback makes the sprites and four still layers; the wall has to follow the tree, because it
 * takes the tree's shadow from that layer. The function it returns lays these out back to front
 * for one frame and derives every movement from `time`, so nothing is carried over between frames.
 * Lengths are in heights of the picture: y runs from 0 at the top to 1, and x from -half to half.
 */
import {
  canvasPlugin,
  chance,
  disc,
  ease,
  faded,
  glow,
  grain,
  lay,
  mixed,
  type Paper,
  type Pen,
  shape,
  sheet,
  sprite,
  wash,
} from './canvasPicture';
import { scatter, wrap } from './motes';
import { colorsOf, numberOf } from './values';

/**
 * The height of the wall's top, shared by the tiles, the fallen petals, the cat and the limits
 * that keep branches and flowers above it. Move it here and they all follow.
 */
const WALL = 0.775;
/**
 * The point between the cat's haunches: y is 0.771, inside the dark strip along the wall's top
 * (0.767 to 0.779), so no gap shows beneath it.
 */
const CAT = { x: -0.16, y: WALL - 0.004 };
/** Seconds from one gust to the next. */
const GUST = 95;

/**
 * A point on a thin branch where flowers may sit. `thick` is the branch's width there and decides
 * how many tries the point gets.
 */
interface Twig {
  readonly x: number;
  readonly y: number;
  readonly thick: number;
}

/** The tree stands behind the neighbours' wall, but it flowers on this side, too. */
export default canvasPlugin('plum-tree', 'Plum tree', (paper, values) => {
  const colors = colorsOf(values, 'colors', ['#ffd3dc', '#ff9db4', '#fff0f0']);
  const sky = colorsOf(values, 'sky', ['#f7e9dd', '#f3d5cf', '#e5b4b8']);
  // The fallback list is empty, so a colour the list lacks gets its own default from the
  // destructuring.
  const [bark = '#5a3a3c', plaster = '#fbf1e6', tiles = '#8d6d72'] = colorsOf(values, 'land', []);
  const size = numberOf(values, 'size', 1);
  const deep = mixed(colors[1] ?? '#ff9db4', bark, 0.3);

  // The three sprite lists keep the order of `colors`, so one colour index picks the matching
  // picture from `petals` or `closePetals`.
  const flowers = colors.map((color) => sprite(paper, 0.05, (pen) => flower(pen, color, deep)));
  const petals = colors.map((color) => sprite(paper, 0.03, (pen) => petal(pen, mixed(color, deep, 0.12))));
  const closePetals = colors.map((color) => sprite(paper, 0.09, (pen) => petal(pen, color, 0.62), 0.007));

  const far = sheet(paper, (pen) => {
    wash(pen, paper, sky);
    glow(pen, -0.42, 0.26, 0.5, '#ffffff', 0.5);
    pen.fillStyle = faded('#ffffff', 0.5);
    disc(pen, -0.42, 0.26, 0.07);
    for (const [index, top] of [0.56, 0.64].entries()) {
      pen.fillStyle = mixed(sky.at(-1) ?? plaster, tiles, 0.08 + index * 0.1);
      hills(pen, paper, top, index);
    }
    roof(pen, -0.52, 0.66, mixed(sky.at(-1) ?? plaster, tiles, 0.42), mixed(plaster, sky.at(-1) ?? plaster, 0.4));
    grain(pen, paper, 0.035);
  });

  const tree = sheet(paper, (pen) => {
    const twigs: Twig[] = [];
    pen.strokeStyle = bark;
    pen.lineCap = 'round';
    // The trunk starts below the wall's top, so that its foot is hidden, and leans slightly left:
    // straight up would be about -1.57. The call fills `twigs`, which the loop below needs.
    grow(pen, twigs, { x: 0.47, y: 0.98, angle: -1.72, length: 0.125, thick: 0.046, seed: 4 });
    const next = chance(21);
    for (const { x, y, thick } of twigs) {
      const many = thick < 0.006 ? 2 : 1;
      for (let index = 0; index < many; index++) {
        // `size` changes only the edge and no draw from `next`, so larger flowers stay in the same
        // places. A size of 2 makes them 1.4 times as wide, not twice.
        const edge = (0.017 + next() * 0.017) * (0.6 + size * 0.4);
        const [left, top] = [x + (next() - 0.5) * 0.034, y + (next() - 0.5) * 0.034];
        const image = flowers[Math.floor(next() * flowers.length)];
        // A draw below 0.3 leaves a gap in the blossom. The last test drops flowers centred below
        // y = 0.705, which would otherwise be cut by the wall.
        if (!image || next() < 0.3 || top > WALL - 0.07) continue;
        pen.save();
        pen.translate(left, top);
        pen.rotate(next() * 6);
        pen.drawImage(image, -edge / 2, -edge / 2, edge, edge * (0.7 + next() * 0.3));
        pen.restore();
      }
    }
  });

  const wall = sheet(paper, (pen) => {
    const { half } = paper;
    const ground = pen.createLinearGradient(0, WALL, 0, 1);
    ground.addColorStop(0, mixed(plaster, tiles, 0.16));
    ground.addColorStop(0.25, plaster);
    ground.addColorStop(1, mixed(plaster, sky.at(-1) ?? plaster, 0.5));
    pen.fillStyle = ground;
    pen.fillRect(-half, WALL + 0.02, half * 2, 1);
    // The tree's shadow lies over the plaster, bent by the low sun.
    pen.save();
    pen.beginPath();
    pen.rect(-half, WALL + 0.045, half * 2, 1);
    pen.clip();
    pen.globalAlpha = 0.16;
    // Maps y to 0.62y + 0.5 and shifts x left by half of y. The clip starts at 0.82, so only what
    // stands below about y = 0.52 in the tree layer falls on the plaster.
    pen.transform(1, 0, -0.5, 0.62, 0.24, 0.5);
    lay(pen, paper, shadowOf(paper, tree, tiles));
    pen.restore();
    coping(pen, paper, tiles, plaster);
    const next = chance(8);
    // The range is fixed and three numbers are drawn before the width is tested, so a petal keeps
    // its place on the wall whatever the width of the paper.
    for (let x = -2.4; x < 2.4; x += 0.012) {
      const [chosen, side, turn] = [next(), next(), next()];
      // Most lie where the tree hangs over.
      if (Math.abs(x) > half || chosen > 0.7 * Math.exp(-((x - 0.25) ** 2) * 2.5) + 0.06) continue;
      const image = petals[Math.floor(turn * petals.length)];
      if (image) pen.drawImage(image, x, WALL - 0.007 + side * 0.024, 0.013, 0.007);
    }
    grain(pen, paper, 0.03);
  });
  const closeBranch = sheet(
    paper,
    (pen) => {
      const left = -paper.half;
      pen.strokeStyle = mixed(bark, sky[0] ?? plaster, 0.18);
      pen.lineCap = 'round';
      const next = chance(5);
      // Three twigs of one branch, thinner towards their ends.
      for (const [fromX, fromY, toX, toY, thick] of [
        [-0.05, 0.03, 0.52, 0.1, 0.016],
        [0.16, 0.055, 0.4, 0.2, 0.01],
        [0.3, 0.07, 0.46, 0.01, 0.008],
      ] as const) {
        // Each piece runs 0.05 on while the steps are 0.04, so neighbours overlap and the thinning
        // line shows no breaks. The first twig shrinks from 0.016 to about 0.005.
        for (let share = 0; share < 1; share += 0.04) {
          const at = (part: number) =>
            [
              left + fromX + (toX - fromX) * part,
              fromY + (toY - fromY) * part + 0.012 * Math.sin(part * 9 + fromX * 20),
            ] as const;
          pen.lineWidth = thick * (1 - share * 0.7);
          pen.beginPath();
          pen.moveTo(...at(share));
          pen.lineTo(...at(share + 0.05));
          pen.stroke();
          const image = flowers[Math.floor(next() * flowers.length)];
          const edge = 0.034 + next() * 0.026;
          const [x, y] = at(share);
          if (image && next() < 0.42 + share * 0.2)
            pen.drawImage(
              image,
              x - edge / 2 + (next() - 0.5) * 0.03,
              y - edge / 2 + (next() - 0.5) * 0.035,
              edge,
              edge,
            );
        }
      }
    },
    0.0035,
  );
  const motes = scatter(numberOf(values, 'count', 110), colors.length);

  return (pen, time) => {
    // Seconds since the last gust began. The 20 added means that time 0 falls after a gust has
    // died down, and the next one starts at 75 seconds.
    const gust = wrap((time + 20) / GUST) * GUST;
    const breeze = ease(0, 4, gust) * (1 - ease(7, 16, gust));
    lay(pen, paper, far);
    pen.save();
    const lean = 0.004 * Math.sin(time * 0.31) + 0.006 * breeze * Math.sin(time * 1.1);
    // Shifts x by lean * (y - 0.98). At y = 0.98, where the trunk starts, nothing moves, so the
    // tree sways from its foot.
    pen.transform(1, 0, lean, 1, -lean * 0.98, 0);
    lay(pen, paper, tree);
    pen.restore();
    lay(pen, paper, wall);
    cat(pen, time, mixed(bark, '#2a1a20', 0.5));
    // All the wind that has blown since the start, so that a gust carries the petals on and never back.
    const blown = time * 0.02 + (Math.floor((time + 20) / GUST) + ease(0, 16, gust)) * 0.34;
    // The extra 0.2 puts the wrapping point 0.1 beyond either side, so that petals change sides
    // out of sight.
    const span = paper.half * 2 + 0.2;
    for (const { x, y, near, phase, color } of motes) {
      const isClose = near > 0.95;
      const image = (isClose ? closePetals : petals)[color];
      if (!image) continue;
      const edge = size * (isClose ? 0.07 : 0.011 + near * 0.014);
      const sway = Math.sin(time * (0.5 + near * 0.3) + phase) * 0.022;
      const left = wrap(x - (blown * (0.6 + near)) / span) * span - span / 2 + sway;
      // Runs from -edge to 1 + edge, so a petal has wholly left at the bottom before it returns at
      // the top.
      const top = wrap(y + time * (0.012 + near * 0.02)) * (1 + edge * 2) - edge;
      const turn = time * (0.25 + near * 0.3) + phase;
      pen.save();
      pen.translate(left, top);
      pen.rotate(turn);
      // Squeezing the petal along its own axis makes it seem to tumble. The floor of 0.35 keeps it
      // from thinning to nothing when the cosine is 0.
      pen.scale(1, 0.35 + 0.65 * Math.abs(Math.cos(turn * 1.7)));
      pen.globalAlpha = isClose ? 0.5 : 1;
      pen.drawImage(image, -edge / 2, -edge / 2, edge, edge);
      pen.restore();
    }
    pen.save();
    pen.translate(0, 0.004 * Math.sin(time * 0.4 + 1) + 0.006 * breeze * Math.sin(time * 1.3));
    lay(pen, paper, closeBranch);
    pen.restore();
  };
});

interface Shoot extends Twig {
  readonly angle: number;
  readonly length: number;
  readonly seed: number;
}

/** Plums grow in elbows: each piece turns the other way, and young shoots stand up from the bends. */
function grow(pen: Pen, twigs: Twig[], { x, y, angle, length, thick, seed }: Shoot): void {
  // This ends the recursion: the next pieces have 0.76 or 0.62 of the thickness, so each line gets
  // below the limit. A factor of 1 or more would never stop.
  if (thick < 0.0017) return;
  // Each piece has its own generator, so cutting one branch short does not change the shape of the
  // others.
  const next = chance(seed);
  next();
  const endX = x + Math.cos(angle) * length;
  const endY = y + Math.sin(angle) * length;
  // Nothing grows through the wall.
  if (thick < 0.034 && endY > WALL - 0.06) return;
  const bend = (next() - 0.5) * length * 0.35;
  pen.lineWidth = thick;
  pen.beginPath();
  pen.moveTo(x, y);
  pen.quadraticCurveTo((x + endX) / 2 - Math.sin(angle) * bend, (y + endY) / 2 + Math.cos(angle) * bend, endX, endY);
  pen.stroke();
  // The points lie on the straight line between the ends, not on the curve. The bend is slight,
  // and the scatter of the flowers covers the difference.
  if (thick < 0.014)
    for (const share of [0.25, 0.5, 0.75, 1])
      twigs.push({ x: x + (endX - x) * share, y: y + (endY - y) * share, thick });
  // The seed rises by 1 along the main line, so its parity flips and successive pieces turn
  // opposite ways.
  const side = seed % 2 ? 1 : -1;
  const on = { x: endX, y: endY };
  // Branches that would grow down are drawn up again by the light.
  const up = Math.sin(angle) > -0.15 ? (Math.cos(angle) < 0 ? 0.3 : -0.3) : 0;
  const turn = side * (0.16 + next() * 0.26) + up;
  grow(pen, twigs, { ...on, angle: angle + turn, length: length * 0.9, thick: thick * 0.76, seed: seed + 1 });
  if (thick < 0.04)
    grow(pen, twigs, {
      ...on,
      angle: angle - side * (0.6 + next() * 0.5) + up,
      length: length * (0.7 + next() * 0.25),
      thick: thick * 0.62,
      seed: seed * 2 + 3,
    });
}

function flower(pen: Pen, color: string, deep: string) {
  for (let index = 0; index < 5; index++) {
    const angle = (index / 5) * Math.PI * 2;
    const [x, y] = [Math.cos(angle) * 0.46, Math.sin(angle) * 0.46];
    const light = pen.createRadialGradient(0, 0, 0.1, 0, 0, 0.95);
    light.addColorStop(0, mixed(color, deep, 0.45));
    light.addColorStop(0.5, color);
    light.addColorStop(1, mixed(color, '#ffffff', 0.35));
    pen.fillStyle = light;
    disc(pen, x, y, 0.42);
  }
  pen.fillStyle = deep;
  disc(pen, 0, 0, 0.11);
  // Seven steps of 0.9 radians make 6.3, almost exactly one turn, so the dots form an even ring.
  for (let index = 0; index < 7; index++) disc(pen, Math.cos(index * 0.9) * 0.3, Math.sin(index * 0.9) * 0.3, 0.05);
}

function petal(pen: Pen, color: string, size = 0.95) {
  pen.fillStyle = color;
  pen.scale(size, size);
  pen.beginPath();
  pen.moveTo(0, -1);
  pen.bezierCurveTo(0.95, -0.7, 0.8, 0.5, 0.12, 0.92);
  pen.lineTo(0, 0.78);
  pen.lineTo(-0.12, 0.92);
  pen.bezierCurveTo(-0.8, 0.5, -0.95, -0.7, 0, -1);
  pen.fill();
}

function shadowOf(paper: Paper, layer: HTMLCanvasElement, color: string): HTMLCanvasElement {
  return sheet(
    paper,
    (pen) => {
      lay(pen, paper, layer);
      // Keeps the fill only where the layer has paint, which leaves a silhouette in one colour. It
      // needs a sheet of its own, as on the wall it would recolour what is already there.
      pen.globalCompositeOperation = 'source-in';
      pen.fillStyle = color;
      pen.fillRect(-paper.half, 0, paper.half * 2, 1);
    },
    0.004,
  );
}

function hills(pen: Pen, { half }: Paper, top: number, index: number) {
  pen.beginPath();
  pen.moveTo(-half, 1);
  // Goes slightly past the edge so the ridge reaches it even when the width is no multiple of the
  // step. The caller sets the colour beforehand.
  for (let x = -half; x < half + 0.02; x += 0.02)
    pen.lineTo(x, top + 0.05 * Math.sin(x * 2.2 + index * 2.6) + 0.014 * Math.sin(x * 6.1 + index));
  pen.lineTo(half, 1);
  pen.fill();
}

/** The neighbours' house, its eaves drawn up at the ends. */
function roof(pen: Pen, x: number, y: number, color: string, wall: string) {
  pen.fillStyle = wall;
  pen.fillRect(x - 0.15, y, 0.3, 0.2);
  pen.fillStyle = color;
  pen.beginPath();
  pen.moveTo(x - 0.215, y - 0.004);
  pen.quadraticCurveTo(x - 0.12, y - 0.012, x - 0.1, y - 0.088);
  pen.lineTo(x + 0.1, y - 0.088);
  pen.quadraticCurveTo(x + 0.12, y - 0.012, x + 0.215, y - 0.004);
  pen.quadraticCurveTo(x + 0.17, y + 0.022, x, y + 0.022);
  pen.quadraticCurveTo(x - 0.17, y + 0.022, x - 0.215, y - 0.004);
  pen.fill();
  pen.fillRect(x - 0.11, y - 0.097, 0.22, 0.013);
  disc(pen, x + 0.075, y + 0.066, 0.02);
}

function coping(pen: Pen, { half }: Paper, tiles: string, plaster: string) {
  const shade = pen.createLinearGradient(0, WALL + 0.035, 0, WALL + 0.075);
  shade.addColorStop(0, faded(tiles, 0.42));
  shade.addColorStop(1, faded(tiles, 0));
  pen.fillStyle = shade;
  pen.fillRect(-half, WALL + 0.035, half * 2, 0.04);
  pen.fillStyle = tiles;
  pen.fillRect(-half, WALL, half * 2, 0.03);
  // Counting from a fixed start, not from -half, keeps the tiles in place when the width changes.
  // The margin of 0.04 retains those cut by the edge.
  for (let x = -2.4; x < 2.4; x += 0.032) {
    if (Math.abs(x) > half + 0.04) continue;
    pen.fillStyle = mixed(tiles, plaster, 0.14);
    pen.fillRect(x - 0.008, WALL, 0.016, 0.032);
    pen.fillStyle = mixed(tiles, '#3a2228', 0.24);
    disc(pen, x, WALL + 0.033, 0.0105);
    pen.fillStyle = mixed(tiles, plaster, 0.1);
    disc(pen, x, WALL + 0.033, 0.006);
  }
  pen.fillStyle = mixed(tiles, '#3a2228', 0.12);
  pen.fillRect(-half, WALL - 0.008, half * 2, 0.012);
}

/** Seen from behind: it watches the petals, and only its tail and one ear ever move. */
function cat(pen: Pen, time: number, color: string) {
  const { x, y } = CAT;
  pen.fillStyle = pen.strokeStyle = color;
  pen.beginPath();
  pen.moveTo(x - 0.031, y);
  pen.bezierCurveTo(x - 0.04, y - 0.035, x - 0.018, y - 0.05, x - 0.014, y - 0.07);
  pen.lineTo(x + 0.014, y - 0.07);
  pen.bezierCurveTo(x + 0.018, y - 0.05, x + 0.04, y - 0.035, x + 0.031, y);
  pen.fill();
  // The head drifts by up to 0.004 either way in about 70 seconds. The ears are placed from it and
  // go along.
  const head = x + 0.004 * Math.sin(time * 0.09);
  pen.beginPath();
  pen.ellipse(head, y - 0.08, 0.0205, 0.0175, 0, 0, 7);
  pen.fill();
  // Zero for most of a 23-second round: the right ear moves out at about 22.7 seconds and is back
  // by the end, so the wrap shows no jump.
  const twitch = 0.004 * ease(0.985, 0.99, wrap(time / 23)) * (1 - ease(0.993, 1, wrap(time / 23)));
  for (const side of [-1, 1])
    shape(pen, [
      [head + side * 0.019, y - 0.083],
      [head + side * 0.018 + (side > 0 ? twitch : 0), y - 0.109],
      [head + side * 0.003, y - 0.094],
    ]);
  const swing = Math.sin(time * 0.55) * 0.016 + Math.sin(time * 0.23) * 0.008;
  pen.lineWidth = 0.0085;
  pen.lineCap = 'round';
  pen.beginPath();
  pen.moveTo(x + 0.022, y - 0.006);
  // The swing counts 0.6, 1 and 1.4 times towards the tip, while the root stays fixed, so the tail
  // curls instead of sliding.
  pen.bezierCurveTo(x + 0.05, y + 0.004, x + 0.04, y + 0.05, x + 0.04 + swing * 0.6, y + 0.07);
  pen.quadraticCurveTo(x + 0.042 + swing, y + 0.088, x + 0.054 + swing * 1.4, y + 0.086);
  pen.stroke();
}
