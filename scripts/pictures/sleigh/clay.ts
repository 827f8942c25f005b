// Clay is modelled from lumps: distance fields in the measure of a sprite cell, x to the right, y down, z to the viewer.

/** The GLSL text of a distance to the point that `p` names. */
export type Field = (p: string) => string;
/** A colour, or the GLSL text of one that changes with the point. */
export type Paint = string | Field;

export interface Lump {
  readonly field: Field;
  readonly paint: Paint;
  /** How far it melts into what was there before. */
  readonly melt: number;
  /** 0 dull, 1 wet. */
  readonly gloss: number;
  /** Lumps of one figure can come out as separate pictures. */
  readonly part: number;
}

export type Model = readonly Lump[];
export type Point = readonly [x: number, y: number, z: number];

export const number = (value: number): string => {
  const text = String(Math.round(value * 1e5) / 1e5);
  return /[.e]/.test(text) ? text : `${text}.`;
};
const vector = (point: readonly number[]): string => `vec${point.length}(${point.map(number).join()})`;

export function colour(hex: string): string {
  const channel = (at: number) => (Number.parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2;
  return vector([channel(1), channel(3), channel(5)]);
}
export const paintText = (paint: Paint, p: string): string => (typeof paint === 'string' ? colour(paint) : paint(p));

/** Two colours in turns, as the GLSL text of a phase says. */
export const striped =
  (one: string, other: string, phase: Field): Paint =>
  (p) =>
    `mix(${colour(one)},${colour(other)},smoothstep(-.12,.12,sin(${phase(p)})))`;

/** Colours that follow each other along a row. */
export const inTurns =
  (step: number, ...paints: readonly string[]): Paint =>
  (p) =>
    paints
      .slice(1)
      .reduce(
        (all, paint, index) =>
          `(mod(round(${p}.x/${number(step)}),${number(paints.length)})==${number(index + 1)}?${colour(paint)}:${all})`,
        colour(paints[0] ?? '#ffffff'),
      );

/** Wrapping paper with dots, for boxes. */
export const dotted =
  (paper: string, dot: string, apart: number): Paint =>
  (p) =>
    `mix(${colour(paper)},${colour(dot)},smoothstep(.5,.6,sin((${p}.x+${p}.z)*${number(Math.PI / apart)})*sin(${p}.y*${number(Math.PI / apart)})))`;

interface LumpLook {
  readonly melt?: number;
  readonly gloss?: number;
}
export function lump(paint: Paint, field: Field, { melt = 0, gloss = 0.3 }: LumpLook = {}): Lump {
  return { field, paint, melt, gloss, part: 0 };
}
export const part = (index: number, model: Model): Model => model.map((one) => ({ ...one, part: index }));

export const ball = (at: Point, radii: number | Point): Field =>
  typeof radii === 'number'
    ? (p) => `(length(${p}-${vector(at)})-${number(radii)})`
    : (p) => `ellipsoid(${p}-${vector(at)},${vector(radii)})`;

/** A roll between two points, as thick at each as its radius there says. */
export const roll =
  (from: Point, to: Point, start: number, end = start): Field =>
  (p) =>
    `rollOf(${p},${vector(from)},${vector(to)},${number(start)},${number(end)})`;

/** A roll bent towards a third point. */
export const bent =
  (from: Point, over: Point, to: Point, start: number, end = start): Field =>
  (p) =>
    `bentOf(${p},${vector(from)},${vector(over)},${vector(to)},${number(start)},${number(end)})`;

export const block =
  (at: Point, half: Point, round: number): Field =>
  (p) =>
    `blockOf(${p}-${vector(at)},${vector(half)},${number(round)})`;

/** A round plate that faces the viewer. */
export const coin =
  (at: Point, radius: number, half: number, round: number): Field =>
  (p) =>
    `coinOf(${p}-${vector(at)},${number(radius)},${number(half)},${number(round)})`;

/** A ring that faces the viewer. */
export const ring =
  (at: Point, radius: number, thick: number): Field =>
  (p) =>
    `ringOf(${p}-${vector(at)},${number(radius)},${number(thick)})`;

/** A cone that stands on its round base; both ends are cut flat and rounded. */
export const cone =
  (at: Point, height: number, bottom: number, top: number, round: number): Field =>
  (p) =>
    `coneOf(${p}-${vector(at)},${number(height / 2)},${number(bottom)},${number(top)},${number(round)})`;

/** A flat star with `points` rays. */
export const star =
  (at: Point, points: number, outer: number, inner: number, half: number, round: number): Field =>
  (p) =>
    `starOf(${p}-${vector(at)},${number(points)},${number(outer)},${number(inner)},${number(half)},${number(round)})`;

/** A flat shape cut along a closed line of corners. */
export const slab =
  (corners: readonly (readonly [number, number])[], z: number, half: number, round: number): Field =>
  (p) => {
    const edges = corners.map((corner, index) => {
      const next = corners[(index + 1) % corners.length] ?? corner;
      return `edge(q,${vector(corner)},${vector(next)},d,s);`;
    });
    return `slab${slabName(edges.join(''))}(${p},${number(z)},${number(half)},${number(round)})`;
  };

const slabs = new Map<string, number>();
function slabName(edges: string): number {
  const known = slabs.get(edges);
  if (known !== undefined) return known;
  slabs.set(edges, slabs.size);
  return slabs.size - 1;
}
/** The functions that the slabs made so far call. */
export const slabFunctions = (): string =>
  [...slabs]
    .map(
      ([edges, name]) => `float slab${name}(vec3 p,float z,float h,float r){vec2 q=p.xy;float d=1e9,s=1.;${edges}
        return extrude(s*sqrt(d)+r,abs(p.z-z)-h+r)-r;}`,
    )
    .join('\n');

/** A field with another one cut out of it. */
export const without =
  (field: Field, hole: Field): Field =>
  (p) =>
    `max(${field(p)},-(${hole(p)}))`;
/** Several fields melted into one. */
export const joined =
  (melt: number, ...fields: readonly Field[]): Field =>
  (p) =>
    fields.map((field) => field(p)).reduce((all, one) => `join(${all},${one},${number(melt)})`);
/** What lies in both fields, with a round edge where they meet. */
export const trimmed =
  (field: Field, to: Field, round: number): Field =>
  (p) =>
    `(-join(-(${field(p)}),-(${to(p)}),${number(round)}))`;
/** The middle section of a field, as a plate that faces the viewer. */
export const flat =
  (field: Field, half: number, round: number, z = 0): Field =>
  (p) =>
    `(extrude(${field(`vec3(${p}.xy,0.)`)}+${number(round)},abs(${p}.z-${number(z)})-${number(half - round)})-${number(round)})`;
/** The same again on the other side of a plane. */
export const mirrored =
  (field: Field, x = 0): Field =>
  (p) =>
    field(`vec3(abs(${p}.x-${number(x)})+${number(x)},${p}.yz)`);

/** The same again in every sector around the middle; made for a field whose sector lies upwards. */
export const around =
  (field: Field, count: number): Field =>
  (p) =>
    field(`sector(${p},${number(count)})`);

/** A row of the same, `step` apart, from place `first` to place `last`; place 0 is where the field has it. */
export const repeated =
  (field: Field, step: number, first: number, last: number): Field =>
  (p) =>
    field(`vec3(${p}.x-${number(step)}*clamp(round(${p}.x/${number(step)}),${number(first)},${number(last)}),${p}.yz)`);

export interface Pose {
  readonly at?: Point;
  readonly scale?: number;
  /** Degrees; positive turns clockwise as seen. */
  readonly roll?: number;
  /** Degrees about the upright axis; positive turns the face to the right. */
  readonly yaw?: number;
  /** Degrees; positive bows to the viewer. */
  readonly pitch?: number;
}

type Rows = readonly [Point, Point, Point];
const times = (a: Rows, b: Rows): Rows => {
  const row = ([x, y, z]: Point): Point => {
    const cell = (column: 0 | 1 | 2) => x * b[0][column] + y * b[1][column] + z * b[2][column];
    return [cell(0), cell(1), cell(2)];
  };
  return [row(a[0]), row(a[1]), row(a[2])];
};

function turning({ roll: about = 0, yaw = 0, pitch = 0 }: Pose): Rows {
  const wave = (degrees: number) => [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)] as const;
  const [cr, sr] = wave(about);
  const [cy, sy] = wave(yaw);
  const [cp, sp] = wave(pitch);
  const rolled: Rows = [
    [cr, -sr, 0],
    [sr, cr, 0],
    [0, 0, 1],
  ];
  const yawed: Rows = [
    [cy, 0, sy],
    [0, 1, 0],
    [-sy, 0, cy],
  ];
  const pitched: Rows = [
    [1, 0, 0],
    [0, cp, sp],
    [0, -sp, cp],
  ];
  return times(rolled, times(yawed, pitched));
}

const posedField = (pose: Pose) => {
  const { at = [0, 0, 0], scale = 1 } = pose;
  // GLSL lists a matrix by columns, so the rows of a turn read as the turn back.
  const back = `mat3(${turning(pose).flat().map(number).join()})`;
  const point = (p: string) => `(${back}*(${p}-${vector(at)})/${number(scale)})`;
  return {
    field:
      (field: Field): Field =>
      (p) =>
        `(${field(point(p))}*${number(scale)})`,
    paint: (paint: Paint): Paint => (typeof paint === 'string' ? paint : (p) => paint(point(p))),
    scale,
  };
};

export const turned = (field: Field, pose: Pose): Field => posedField(pose).field(field);

/** A whole model somewhere else, turned or scaled. */
export function posed(model: Model, pose: Pose): Model {
  const { field, paint, scale } = posedField(pose);
  return model.map((one) => ({ ...one, field: field(one.field), paint: paint(one.paint), melt: one.melt * scale }));
}
