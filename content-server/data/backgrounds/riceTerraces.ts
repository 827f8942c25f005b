/*
 * Paints a terraced hillside once onto sheets and sprites, then composes each frame from them and
 * adds what moves. A single edge function gives the height of every terrace, so sheets, dams,
 * tufts of rice and the walking buffalo agree on where the ground lies. The fields are worked out
 * once and shared by the hill and the rice, which keeps the tufts inside their dams. The returned
 * function draws from back to front and gets all motion from the time alone. The egret comes last
 * because its landing place follows from the buffalo's position and lean.
 */
import {
  canvasPlugin,
  chance,
  disc,
  ease,
  glow,
  grain,
  lay,
  mixed,
  type Paper,
  type Pen,
  shape,
  sheet,
  sprite,
} from './canvasPicture';
import { wrap } from './motes';
import { colorsOf, numberOf } from './values';

/**
 * In heights of the picture: x counts from the middle, y from the top down. The water uses x as
 * well, so the sun and its reflection move together.
 */
const SUN = { x: -0.4, y: 0.19, radius: 0.074 };
/**
 * Sets the scale of depth and is not the last index. Loops run a few terraces further, because a
 * spur can lift edge 14 to about 0.95 at the default swell, and the ground must reach 1.
 */
const TERRACES = 14;
/** The terrace along whose edge the buffalo walks. */
const PATH = 7;
/** Seconds from one end of its path to the other. */
const WALK = 260;
/** Seconds from one visit of the egret to the next. */
const VISIT = 240;
/** The rice is drawn in so many strips, each a little later in the wind than the one behind it. */
const STRIPS = 48;

/** How high the edge of a terrace lies at a place; between two terraces lie their rows of rice. */
type Edge = (terrace: number, x: number) => number;

/**
 * Smaller results lie higher. Without swell, terrace 0 lies at 0.430, 1 at 0.463, 7 at 0.727 and 8
 * at 0.779, so the steps grow from 0.033 to 0.052 towards the viewer.
 */
function edgesOf(swell: number): Edge {
  return (terrace, x) => {
    // The spur hardly changes from one terrace to the next, so the whole hill bulges together. The
    // pinch changes a lot and makes single terraces narrow or wide. Between neighbours both add up
    // to at most 1.04 steps, which a swell of 0.8 reduces to 0.83, so edges keep their order.
    const spur = 2.1 * Math.sin(x * 2.5 + 0.7 + terrace * 0.05) + 1 * Math.sin(x * 4.9 - 1.4 + terrace * 0.12);
    const pinch = 0.32 * Math.sin(x * 3.1 + terrace * 1.9) + 0.16 * Math.sin(x * 7.3 - terrace * 2.3);
    const down = (terrace + 2 + swell * (spur + pinch)) / TERRACES;
    // A spur can push the first terraces below 0, where a broken power would give NaN. The
    // straight line takes over there, and both branches meet at 0.385.
    return 0.385 + (down > 0 ? 0.62 * down ** 1.35 : down * 0.2);
  };
}

/** How large things are on a terrace. */
const nearness = (terrace: number) => 0.3 + 0.7 * (terrace / TERRACES);

/** A hill in steps, each a sheet of paper: some under rice, some still under water. The hill stays; the rice moves. */
export default canvasPlugin('rice-terraces', 'Rice terraces', (paper, values) => {
  const { half } = paper;
  const palette = colorsOf(values, 'palette', [
    '#eaf2d8',
    '#cfe3a4',
    '#a7cc7a',
    '#77b05f',
    '#468c52',
    '#246647',
    '#12423a',
    '#ffe08a',
  ]);
  // A shorter palette repeats its last colour: with three colours, pick(7) gives the third. The
  // fixed green only serves an empty list.
  const pick = (index: number) => palette[Math.min(index, palette.length - 1)] ?? '#77b05f';
  const [sky, deep, sun] = [pick(0), pick(6), pick(7)];
  const white = mixed(sky, '#ffffff', 0.6);
  const edge = edgesOf(numberOf(values, 'swell', 0.8));
  const tooth = 0.045 * numberOf(values, 'grain', 1);
  /** From the pale first terrace to the dark last one. */
  const greenOf = (terrace: number) => {
    // Terrace 7 gets 1 + 0.5 * 4.4 = 3.2, which is colour 3 with a fifth of colour 4.
    const share = 1 + (terrace / TERRACES) * 4.4;
    return mixed(pick(Math.floor(share)), pick(Math.floor(share) + 1), share % 1);
  };
  const fields = fieldsOf(half);

  // Painted from back to front. Each sheet covers the lower part of the one before, and its shadow
  // falls on what already stands there.
  const hill = sheet(paper, (pen) => {
    pen.fillStyle = sky;
    pen.fillRect(-half, 0, half * 2, 1);
    glow(pen, SUN.x, SUN.y, 0.4, sun, 0.5);
    pen.fillStyle = sun;
    disc(pen, SUN.x, SUN.y, SUN.radius);
    for (const [index, top] of [0.3, 0.36].entries()) {
      dropShadow(pen, paper, 0.1);
      pen.fillStyle = mixed(sky, pick(2 + index), 0.3 + index * 0.16);
      mountain(pen, paper, top, index);
    }
    for (let terrace = 0; terrace < TERRACES + 5; terrace++) {
      dropShadow(pen, paper, 0.2 + 0.16 * nearness(terrace));
      pen.fillStyle = greenOf(terrace);
      // Reaching nine terraces down leaves no gap below, as the following sheets cover the
      // surplus. The extra 0.1 keeps the ends of the sheet out of the picture.
      band(pen, edge, terrace, terrace + 9, -half - 0.1, half + 0.1);
      // The fields and dams belong to this sheet and must not throw shadows of their own.
      pen.shadowColor = 'transparent';
      for (const field of fields[terrace] ?? []) {
        pen.fillStyle = field.isFlooded
          ? water(pen, sky, sun, greenOf(terrace))
          : mixed(greenOf(terrace), field.isRipe ? sun : deep, field.isRipe ? 0.2 : 0.07);
        // The extra 0.05 slips under the next sheet, so no seam shows between them.
        band(pen, edge, terrace, terrace + 1.05, field.from, field.to);
      }
      // Each terrace ends in a small dam of clay, and the fields on it, too.
      pen.strokeStyle = mixed(greenOf(terrace), white, 0.62);
      pen.lineWidth = 0.0016 + 0.0024 * nearness(terrace);
      pen.beginPath();
      // The first lineTo after beginPath only sets the starting point, so no moveTo is needed.
      for (let x = -half - 0.02; x < half + 0.03; x += 0.01) pen.lineTo(x, edge(terrace, x));
      for (const { from } of fields[terrace] ?? []) {
        pen.moveTo(from, edge(terrace, from));
        pen.lineTo(aslant(from), edge(terrace + 1, aslant(from)));
      }
      pen.stroke();
    }
    grain(pen, paper, tooth);
  });

  // The rice has a sheet of its own so that it can bend while the hill beneath it stays put.
  const rice = sheet(paper, (pen) => {
    const next = chance(12);
    pen.lineCap = 'round';
    for (let terrace = 0; terrace < TERRACES + 4; terrace++) {
      const size = nearness(terrace);
      for (const { from, to, isFlooded, isRipe } of fields[terrace] ?? []) {
        // The greens darken down the hill, so the tufts are darker than their ground up to terrace
        // 5 and lighter from 6 on.
        pen.strokeStyle = mixed(greenOf(terrace), isRipe ? sun : terrace < 6 ? deep : white, isFlooded ? 0.1 : 0.18);
        pen.lineWidth = 0.0011 + 0.0012 * size;
        pen.beginPath();
        // A row is a share of the way to the next edge. The 0.06 terms are the slant of the dams
        // scaled by that share: a field starting at 0.6 begins its row at 0.94 about 0.028 further
        // right, next to its dam.
        for (const row of isFlooded ? [0.55] : [0.3, 0.62, 0.94])
          for (
            let x = from + 0.012 * size + 0.06 * row * (from - 0.1);
            x < to - 0.008 * size + 0.06 * row * (to - 0.1);
            x += (isFlooded ? 0.026 : 0.0125) * size
          ) {
            const [left, root] = [x + next() * 0.005 * size, edge(terrace + row, x) - 0.001];
            const room = edge(terrace + 1, x) - edge(terrace, x);
            // The limit of 0.32 of the gap keeps rice short where a terrace is pinched. The random
            // factor of 0.7 to 1.2 raises that to 0.384 at most.
            const tall = Math.min(room * 0.32, size * (isFlooded ? 0.009 : 0.016)) * (0.7 + 0.5 * next());
            for (const lean of [-0.35, 0.1, 0.5]) {
              pen.moveTo(left, root);
              pen.lineTo(left + lean * tall, root - tall * (1 - Math.abs(lean) * 0.4));
            }
          }
        pen.stroke();
      }
    }
  });

  // All three bars go into one path and one fill, so the cloud has a single outline and no shadow
  // falls between them. The -1 turns the shadow downwards.
  const cloud = sprite(paper, 0.44, (pen) => {
    dropShadow(pen, paper, 0.16, -1);
    pen.fillStyle = white;
    pen.beginPath();
    pen.roundRect(-0.66, 0.02, 1.3, 0.17, 0.085);
    pen.roundRect(-0.4, -0.12, 0.66, 0.24, 0.12);
    pen.roundRect(-0.1, 0.12, 0.9, 0.14, 0.07);
    pen.fill();
  });
  const shade = sprite(paper, 0.6, (pen) => glow(pen, 0, 0, 1, deep, 0.3));
  // The colours are mixed here once, so that a frame only has to use them.
  const hide = mixed(deep, '#2a2a30', 0.45);
  const coat = {
    hide,
    far: mixed(hide, '#000000', 0.3),
    white,
    cloth: mixed(sun, '#e0603a', 0.55),
    skin: mixed('#8a4a2a', sun, 0.3),
  };

  return (pen, time) => {
    lay(pen, paper, hill);
    // The surplus of 0.7 puts the jump back to the start 0.35 outside the picture, while the
    // widest cloud reaches only 0.22 from its middle.
    const span = half * 2 + 0.7;
    for (const [start, y, edgeLength] of [
      [0.36, 0.12, 0.44],
      [0.78, 0.21, 0.34],
      [0.08, 0.26, 0.24],
    ] as const) {
      // Lower clouds are slower: one at 0.12 takes 1140 seconds for a round, one at 0.26 takes
      // 1420.
      const x = wrap(time / (900 + y * 2000) + start) * span - span / 2;
      pen.drawImage(cloud, x - edgeLength / 2, y - edgeLength / 2, edgeLength, edgeLength);
      // What the cloud takes from the sun is missing on the hill.
      pen.drawImage(shade, x + 0.1, 0.5 + y, edgeLength * 2, edgeLength * 0.7);
    }
    sway(pen, paper, rice, time);
    // Runs from 0 to 2: up to 1 it walks right, after that back again. At time 0 it is 0.46, a
    // little left of the middle; at 260 it is 1.46, so `along` is 0.54 and the way leads left.
    const trip = (time / WALK + 0.46) % 2;
    const way = trip < 1 ? 1 : -1;
    const along = trip < 1 ? trip : 2 - trip;
    // The path ends 0.2 outside on both sides, more than the buffalo's length of about 0.15, so it
    // turns round unseen.
    const x = (along - 0.5) * (half * 2 + 0.4);
    const y = edge(PATH, x) + 0.004;
    // The slope is taken over 0.1 of the path and softened. Since the rotation comes before the
    // mirroring scale, it fits the ground in both directions.
    const lean = 0.8 * Math.atan2(edge(PATH, x + 0.05) - edge(PATH, x - 0.05), 0.1);
    const size = 0.115;
    pen.save();
    pen.translate(x, y);
    pen.rotate(lean);
    pen.scale(size * way, size);
    buffalo(pen, time, coat);
    pen.restore();
    // At time 0 this is 175, so the egret first sets out after 65 seconds.
    const visit = (time + 175) % VISIT;
    // A point on the buffalo's back in its own units, scaled and mirrored as the buffalo is. The
    // rotation follows by hand, because the egret is drawn after the buffalo's transform is gone.
    const [behind, above] = [-0.32 * way * size, -0.58 * size];
    const back = [
      x + behind * Math.cos(lean) - above * Math.sin(lean),
      y + behind * Math.sin(lean) + above * Math.cos(lean),
    ] as const;
    if (visit < 100) egret(pen, time, visit, back, way, white, deep);
  };
});

/**
 * A stretch of one terrace, measured along its upper edge; the next one starts where it ends.
 */
interface Field {
  readonly from: number;
  readonly to: number;
  /**
   * Both flags come from one random number, below 0.34 or above 0.86, so a field is never flooded
   * and ripe at once. In between it is plain green.
   */
  readonly isFlooded: boolean;
  readonly isRipe: boolean;
}

/** Every terrace belongs to several families. */
function fieldsOf(half: number): readonly (readonly Field[])[] {
  const next = chance(31);
  return Array.from({ length: TERRACES + 5 }, (_, terrace) => {
    const fields: Field[] = [];
    // The row is laid from -1.5 to 1.5 whatever the width is, so the random numbers are used up
    // alike and a wider picture shows more of the same fields.
    for (let from = -1.5 - next() * 0.4; from < 1.5; ) {
      // Fields grow towards the viewer: 0.2 to 0.65 wide on terrace 0, 0.35 to 1.15 on terrace 14.
      const to = from + (0.22 + next() * 0.5) * (0.6 + nearness(terrace));
      const kind = next();
      if (to > -half && from < half) fields.push({ from, to, isFlooded: kind < 0.34, isRipe: kind > 0.86 });
      from = to;
    }
    return fields;
  });
}

/** Shadows are measured in pixels, whatever the pen measures in. Light falls from above, so they lie past the upper edge. */
function dropShadow(pen: Pen, { height }: Paper, strength: number, way = 1) {
  // These settings stay on the pen until somebody changes them. At a height of 1000 the blur is 16
  // and the shadow lies 4 pixels higher.
  pen.shadowColor = `rgba(10, 40, 30, ${strength})`;
  pen.shadowBlur = 0.016 * height;
  pen.shadowOffsetY = -0.004 * height * way;
}

/** Dams between two fields lead down the hill, and so a little outwards. */
const aslant = (x: number) => x + 0.06 * (x - 0.1);

/**
 * Goes right along the upper edge and back along the lower one, whose points are moved outwards by
 * `aslant`: a corner at 0.5 ends at 0.524. Neighbouring fields share that line. The end points are
 * added by hand because steps of 0.01 need not hit them. Colour and shadow are the caller's.
 */
function band(pen: Pen, edge: Edge, upper: number, lower: number, from: number, to: number) {
  pen.beginPath();
  for (let x = from; x < to; x += 0.01) pen.lineTo(x, edge(upper, x));
  pen.lineTo(to, edge(upper, to));
  for (let x = to; x > from; x -= 0.01) pen.lineTo(aslant(x), edge(lower, aslant(x)));
  pen.lineTo(aslant(from), edge(lower, aslant(from)));
  pen.fill();
}

/** The sky lies in the fields, and below the sun the sun. */
function water(pen: Pen, sky: string, sun: string, green: string): CanvasGradient {
  // The gradient is laid in the picture's own measure, from -1.3 to 0.5, and not per field. Its
  // middle is thus below the sun in every flooded field, and the bright part runs from -0.58 to
  // -0.22.
  const mirror = pen.createLinearGradient(SUN.x - 0.9, 0, SUN.x + 0.9, 0);
  const still = mixed(mixed(sky, '#a9cfd8', 0.5), green, 0.22);
  mirror.addColorStop(0, still);
  mirror.addColorStop(0.4, mixed(still, sun, 0.25));
  mirror.addColorStop(0.5, mixed(sun, '#ffffff', 0.25));
  mirror.addColorStop(0.6, mixed(still, sun, 0.25));
  mirror.addColorStop(1, still);
  return mirror;
}

function mountain(pen: Pen, { half }: Paper, top: number, index: number) {
  pen.beginPath();
  pen.moveTo(-half - 0.1, 1);
  for (let x = -half - 0.1; x < half + 0.12; x += 0.02)
    pen.lineTo(x, top - 0.05 * Math.sin(x * 3.1 + index * 2.4) - 0.025 * Math.sin(x * 7.3 + index));
  pen.lineTo(half + 0.1, 1);
  pen.fill();
}

/** A breeze runs up the hill. */
function sway(pen: Pen, { half }: Paper, rice: HTMLCanvasElement, time: number) {
  const { width, height } = rice;
  const gust = 0.6 + 0.4 * Math.sin(time * 0.11);
  for (let strip = 0; strip < STRIPS; strip++) {
    // A strip ends on the very pixel where the next begins, so none is lost or drawn twice: at
    // 1000 lines the first goes from 360 to 373 and the second from 373 to 387.
    const [top, bottom] = [strip, strip + 1].map((place) => Math.round((0.36 + (0.64 * place) / STRIPS) * height));
    if (top === undefined || bottom === undefined || bottom <= top) continue;
    // The wave reaches each strip 0.42 / 0.9 = 0.47 seconds after the one above it. Near strips
    // bend more, up to 0.003 of the height. The gust stays between 0.2 and 1, so the rice never
    // stops altogether.
    const bend = 0.0022 * (0.4 + strip / STRIPS) * gust * Math.sin(time * 0.9 - strip * 0.42);
    pen.drawImage(rice, 0, top, width, bottom - top, bend - half, top / height, half * 2, (bottom - top) / height);
  }
}

interface Coat {
  readonly hide: string;
  /** The legs on its other side. */
  readonly far: string;
  readonly white: string;
  readonly cloth: string;
  readonly skin: string;
}

/** Looks to the right and stands at 0; its back is 0.62 high. The child on it should have gone to school. */
function buffalo(pen: Pen, time: number, { hide, far, white, cloth, skin }: Coat) {
  const step = time * 1.5;
  pen.lineCap = pen.lineJoin = 'round';
  const leg = (hip: number, phase: number, color: string) => {
    const swing = Math.sin(step + phase);
    // The cosine is positive just while the sine grows, so the hoof is lifted on its way forward
    // and stays down on its way back.
    const lift = Math.max(0, Math.cos(step + phase)) * 0.03;
    pen.strokeStyle = color;
    pen.lineWidth = 0.1;
    pen.beginPath();
    pen.moveTo(hip, -0.32);
    pen.lineTo(hip + 0.03 + swing * 0.03, -0.16);
    pen.lineTo(hip + swing * 0.075, -0.03 - lift);
    pen.stroke();
  };
  // The far legs go under the body, the near ones over it. Diagonal legs move almost together:
  // phase 0 with 0.5, and 3.1 with 3.6.
  leg(-0.3, 0, far);
  leg(0.26, 3.1, far);
  pen.strokeStyle = hide;
  pen.lineWidth = 0.03;
  pen.beginPath();
  pen.moveTo(-0.45, -0.5);
  pen.quadraticCurveTo(-0.56, -0.4, -0.53 + 0.03 * Math.sin(time * 1.1), -0.2);
  pen.stroke();
  pen.fillStyle = hide;
  pen.beginPath();
  pen.moveTo(-0.46, -0.5);
  pen.bezierCurveTo(-0.4, -0.62, -0.2, -0.58, -0.05, -0.57);
  pen.bezierCurveTo(0.1, -0.58, 0.2, -0.68, 0.34, -0.6);
  pen.bezierCurveTo(0.46, -0.56, 0.46, -0.4, 0.36, -0.27);
  pen.bezierCurveTo(0.2, -0.2, -0.2, -0.18, -0.36, -0.24);
  pen.bezierCurveTo(-0.48, -0.3, -0.5, -0.42, -0.46, -0.5);
  pen.fill();
  leg(-0.36, 3.6, hide);
  leg(0.3, 0.5, hide);
  const nod = 0.012 * Math.sin(step * 2);
  pen.save();
  // Head, horns and eye are drawn from the neck so that they nod as one. The fill is still the
  // hide set for the body, as legs only change the stroke.
  pen.translate(0.42, -0.5 + nod);
  pen.beginPath();
  pen.moveTo(-0.1, -0.08);
  pen.bezierCurveTo(0.02, -0.12, 0.14, -0.08, 0.2, 0.02);
  pen.lineTo(0.31, 0.13);
  pen.bezierCurveTo(0.33, 0.2, 0.24, 0.22, 0.19, 0.19);
  pen.bezierCurveTo(0.1, 0.17, -0.02, 0.18, -0.1, 0.16);
  pen.fill();
  // Its horns lie back like a new moon.
  pen.strokeStyle = mixed(white, hide, 0.35);
  pen.lineWidth = 0.042;
  pen.beginPath();
  pen.moveTo(0.1, -0.06);
  pen.bezierCurveTo(0.1, -0.2, -0.02, -0.26, -0.17, -0.25);
  pen.stroke();
  pen.fillStyle = white;
  disc(pen, 0.15, 0.02, 0.013);
  pen.restore();

  // A hat, a shirt, one leg on this side, and a flute.
  pen.strokeStyle = skin;
  pen.lineWidth = 0.05;
  pen.beginPath();
  pen.moveTo(0, -0.62);
  pen.lineTo(0.07, -0.45);
  pen.stroke();
  pen.fillStyle = cloth;
  pen.beginPath();
  pen.roundRect(-0.09, -0.83, 0.16, 0.25, 0.06);
  pen.fill();
  pen.fillStyle = skin;
  disc(pen, 0, -0.885, 0.062);
  pen.strokeStyle = cloth;
  pen.lineWidth = 0.045;
  pen.beginPath();
  pen.moveTo(-0.01, -0.78);
  pen.lineTo(0.09, -0.76);
  pen.lineTo(0.13, -0.84);
  pen.stroke();
  pen.strokeStyle = mixed(white, skin, 0.4);
  pen.lineWidth = 0.02;
  pen.beginPath();
  pen.moveTo(0.045, -0.865);
  pen.lineTo(0.24, -0.835);
  pen.stroke();
  pen.fillStyle = mixed(white, '#c8862f', 0.75);
  shape(pen, [
    [-0.16, -0.9],
    [0, -1.04],
    [0.15, -0.9],
  ]);
}

/** It comes from the sky, rides for a minute, and remembers something. */
function egret(
  pen: Pen,
  time: number,
  visit: number,
  back: readonly [number, number],
  way: number,
  white: string,
  deep: string,
) {
  // Falls from 1 to 0 in the first 12 seconds, stays 0 while the egret rides, and rises to 1
  // between 80 and 100, when the caller stops drawing it.
  const away = ease(12, 0, visit) + ease(80, 100, visit);
  // The side changes at 50, while `away` is 0, so nothing jumps. The egret comes from behind the
  // buffalo and leaves ahead of it.
  const leaving = visit > 50;
  const x = back[0] + (leaving ? 1 : -1) * away * 1.5 * way;
  const y = back[1] - 0.42 * away ** 0.8;
  pen.save();
  pen.translate(x, y);
  pen.scale(0.036 * way, 0.036);
  pen.fillStyle = pen.strokeStyle = white;
  pen.lineCap = 'round';
  // Below this it is within 0.003 of its place, and the flying pose gives way to the standing one.
  // Neck and beak further down ask the same question and must change along with it.
  if (away > 0.002) {
    const beat = Math.sin(time * 7);
    pen.beginPath();
    // An end angle of 7 is more than a full turn, which the canvas draws as a closed ellipse.
    pen.ellipse(0, -0.4, 0.55, 0.17, 0.1, 0, 7);
    pen.fill();
    for (const side of [1, 0.75])
      shape(pen, [
        [-0.25, -0.45],
        [-0.2 - 0.3 * side, -0.45 - beat * 1.1 * side],
        [0.3, -0.45],
      ]);
  } else {
    pen.strokeStyle = mixed(deep, white, 0.3);
    pen.lineWidth = 0.07;
    pen.beginPath();
    pen.moveTo(0, -0.4);
    pen.lineTo(0, 0);
    pen.stroke();
    pen.beginPath();
    pen.ellipse(-0.05, -0.62, 0.42, 0.22, -0.5, 0, 7);
    pen.fill();
  }
  pen.strokeStyle = white;
  pen.lineWidth = 0.13;
  pen.beginPath();
  pen.moveTo(0.22, -0.7 + (away > 0.002 ? 0.25 : 0));
  pen.bezierCurveTo(0.5, -0.9, 0.1, -1.1, 0.34, away > 0.002 ? -0.6 : -1.25);
  pen.stroke();
  pen.strokeStyle = '#e9a23b';
  pen.lineWidth = 0.08;
  pen.beginPath();
  pen.moveTo(0.42, away > 0.002 ? -0.58 : -1.25);
  pen.lineTo(0.72, away > 0.002 ? -0.54 : -1.18);
  pen.stroke();
  pen.restore();
}
