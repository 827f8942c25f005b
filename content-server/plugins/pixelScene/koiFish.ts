import { Pixels } from '../kit/pixels';

/** A koi from above, swimming right and down to the right, with its tail straight and to one side. */
const ACROSS = [
  [
    '.........ff.......',
    '........ffff......',
    'f.....aaaaaaaaa...',
    'ff..aaabbbaabbbeb.',
    '.faaaaabbbbabbbbbb',
    'ff..aaabbbaabbbeb.',
    'f.....aaaaaaaaa...',
    '........ffff......',
    '.........ff.......',
  ],
  [
    '.........ff.......',
    'f.......ffff......',
    'fff...aaaaaaaaa...',
    '.ffaaaabbbaabbbeb.',
    '...aaaabbbbabbbbbb',
    'ff..aaabbbaabbbeb.',
    '......aaaaaaaaa...',
    '........ffff......',
    '.........ff.......',
  ],
] as const;
const ASLANT = [
  [
    '..ff.........',
    '..fff........',
    'fffaa........',
    'ffaaaaa.ff...',
    '.faaaabaaff..',
    '...aabbbaaff.',
    '...abbbbbaa..',
    '....abbbaaaa.',
    '...faabaaaba.',
    '...ffaaaabbbe',
    '....ffaabbbbb',
    '.....f.aabbbb',
    '.........ebb.',
  ],
  [
    '...ff........',
    '...fff.......',
    '.ffaaa.......',
    '.ffaaaa.ff...',
    '..aaaabaaff..',
    '...aabbbaaff.',
    '...abbbbbaa..',
    '....abbbaaaa.',
    '...faabaaaba.',
    '...ffaaaabbbe',
    '....ffaabbbbb',
    '.....f.aabbbb',
    '.........ebb.',
  ],
] as const;

const upsideDown = (rows: readonly string[]): readonly string[] => rows.toReversed();
const mirrored = (rows: readonly string[]): readonly string[] =>
  Array.from(rows[0] ?? '', (_, column) => rows.map((row) => row[column] ?? '.').join(''));
/** A quarter to the right. */
const turned = (rows: readonly string[]): readonly string[] => mirrored(upsideDown(rows));

/** Each of the eight ways it can go, and the three ways its tail can stand there. */
const POSES = Array.from({ length: 8 }, (_, way) => {
  const [straight, bent] = way % 2 ? ASLANT : ACROSS;
  const poses = [straight, bent, way % 2 ? mirrored(bent) : upsideDown(bent)];
  return poses.map((rows) => {
    let pose = rows;
    for (let quarter = 0; quarter < way >> 1; quarter += 1) pose = turned(pose);
    return pose;
  });
});

export interface Coat {
  readonly name: string;
  /** Body, patches and fins. */
  readonly colours: readonly [string, string, string];
}

const SHADE = '#136467';

const drawn = new Map<string, HTMLCanvasElement>();

function pictureOf(name: string, rows: readonly string[], colours: Readonly<Record<string, string>>) {
  let picture = drawn.get(name);
  if (!picture) {
    const pixels = new Pixels(18);
    pixels.sprite(rows, 0, 0, colours);
    picture = pixels.canvas;
    drawn.set(name, picture);
  }
  return picture;
}

/** Draws a koi with its middle at a place; `angle` 0 goes right. `tail` is 0, 1 or 2. */
export function drawKoi(p: Pixels, { name, colours }: Coat, x: number, y: number, angle: number, tail: number): void {
  const way = ((Math.round((angle / Math.PI) * 4) % 8) + 8) % 8;
  const rows = POSES[way]?.[tail] ?? [];
  const [left, top] = [x - (rows[0]?.length ?? 0) / 2, y - rows.length / 2];
  const [a, b, f] = colours;
  p.stamp(pictureOf(`shade ${way} ${tail}`, rows, { a: SHADE, b: SHADE, f: SHADE, e: SHADE }), left + 1, top + 2);
  p.stamp(pictureOf(`${name} ${way} ${tail}`, rows, { a, b, f, e: '#1e1532' }), left, top);
}
