import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { darker, lighter, mix } from './kit/colour';
import { daylightAt, tinted } from './kit/daylight';
import { fill, inside, lifted, line, puffy } from './kit/materials';
import { at, box, disc, moved, polygon, shape } from './kit/shapes';
import { cycle } from './kit/time';

type Ctx = CanvasRenderingContext2D;
type Piece = readonly [path: Path2D, colour: string];

interface Pane {
  readonly outline: Path2D;
  readonly pieces: () => readonly Piece[];
  readonly lead: string;
  /** Where the chain is hooked in. */
  readonly hook: readonly [left: readonly [number, number], right: readonly [number, number]];
  readonly dial: { readonly x: number; readonly y: number; readonly radius: number };
  readonly jewel: string;
}

const CENTRE = 240;
const LEAD = '#1f2233';

/** A part of a ring between two radii and two shares of the circle. */
function sector(x: number, y: number, inner: number, outer: number, from: number, to: number): Path2D {
  const path = new Path2D();
  const turn = (share: number) => share * Math.PI * 2 - Math.PI / 2;
  path.arc(x, y, outer, turn(from), turn(to));
  path.arc(x, y, inner, turn(to), turn(from), true);
  path.closePath();
  return path;
}

const mirrored = (pieces: readonly Piece[]): readonly Piece[] => [
  ...pieces,
  ...pieces.map(([path, colour]) => [moved(path, CENTRE * 2, 0, 0, -1, 1), colour] as const),
];

function roseWindow(): readonly Piece[] {
  const pieces: Piece[] = [];
  const blues = ['#2b49c9', '#3f74e0', '#6a3fc0', '#2b49c9', '#2f8fd8', '#8a3fb8'];
  for (let part = 0; part < 24; part += 1)
    pieces.push([sector(CENTRE, 250, 168, 208, part / 24, (part + 1) / 24), part % 2 ? '#1f36a0' : '#d8344f']);
  for (let part = 0; part < 12; part += 1) {
    pieces.push([sector(CENTRE, 250, 92, 168, part / 12, (part + 1) / 12), blues[part % 6] ?? '#2b49c9']);
  }
  for (let part = 0; part < 12; part += 1) {
    const angle = ((part + 0.5) / 12) * Math.PI * 2;
    pieces.push([
      disc(CENTRE + Math.sin(angle) * 134, 250 - Math.cos(angle) * 134, 25),
      part % 2 ? '#ffc83d' : '#f2643d',
    ]);
  }
  for (let part = 0; part < 12; part += 1)
    pieces.push([sector(CENTRE, 250, 0, 92, part / 12, (part + 1) / 12), part % 2 ? '#ffe08a' : '#ffd0a0']);
  return pieces;
}

/** A crescent in eleven slices before a night of broken panes. */
function crescent(): readonly Piece[] {
  const night = ['#2f3a9c', '#4a3fae', '#24307f', '#5a4fc4', '#2b4fb0'];
  const pieces: Piece[] = [];
  for (let part = 0; part < 13; part += 1) {
    pieces.push([sector(CENTRE, 248, 0, 200, part / 13, (part + 1) / 13), night[(part * 3) % 5] ?? '#2f3a9c']);
  }
  const outer = 172;
  const bite = { x: 78, y: -26, radius: 136 };
  // How far out the bite reaches in a direction, seen from the middle.
  const reach = (angle: number): number => {
    const along = Math.sin(angle) * bite.x - Math.cos(angle) * bite.y;
    const rest = along ** 2 - (bite.x ** 2 + bite.y ** 2 - bite.radius ** 2);
    return Math.min(outer, Math.max(0, along + Math.sqrt(Math.max(0, rest))));
  };
  const gold = ['#ffe9a8', '#fff6da', '#ffd76a', '#fff0c4'];
  const from = 2.02;
  const to = 5.62;
  for (let slice = 0; slice < 11; slice += 1) {
    const path = new Path2D();
    const edge = (step: number) => from + ((slice + step / 6) / 11) * (to - from);
    for (let step = 0; step <= 6; step += 1) {
      path.lineTo(CENTRE + Math.sin(edge(step)) * outer, 248 - Math.cos(edge(step)) * outer);
    }
    for (let step = 6; step >= 0; step -= 1) {
      const inner = reach(edge(step));
      path.lineTo(CENTRE + Math.sin(edge(step)) * inner, 248 - Math.cos(edge(step)) * inner);
    }
    path.closePath();
    pieces.push([path, gold[slice % 4] ?? '#ffe9a8']);
  }
  const star = shape('M0 -22L6 -6L22 0L6 6L0 22L-6 6L-22 0L-6 -6Z');
  for (const [x, y, size] of [
    [330, 176, 1],
    [366, 262, 0.66],
    [316, 318, 0.8],
  ] as const)
    pieces.push([moved(star, x, y, 0, size), '#fff3c0']);
  return pieces;
}

const fishBody = shape(
  'M30 262C66 96 224 40 318 170C340 200 352 232 358 258L454 124C440 220 440 304 456 400L358 266C352 292 340 324 318 354C224 484 66 428 30 262Z',
);
const arch = shape('M74 464V222C74 120 160 82 240 44C320 82 406 120 406 222V464Z');

const panes: Readonly<Record<string, Pane>> = {
  rose: {
    outline: disc(CENTRE, 250, 208),
    pieces: roseWindow,
    lead: '#3a3f52',
    hook: [
      [150, 66],
      [330, 66],
    ],
    dial: { x: CENTRE, y: 250, radius: 188 },
    jewel: '#fff3c0',
  },
  moth: {
    outline: shape(
      'M240 150C200 70 60 60 22 110C16 180 60 268 128 282C90 320 110 420 170 428C206 428 230 380 240 330C250 380 274 428 310 428C370 420 390 320 352 282C420 268 464 180 458 110C420 60 280 70 240 150Z',
    ),
    pieces: () => [
      ...mirrored([
        [shape('M240 150C220 108 176 84 128 76L150 170L232 232Z'), '#f2a33c'],
        [shape('M128 76C82 72 40 84 22 110C20 140 28 172 42 200L150 170Z'), '#e2722b'],
        [shape('M42 200C60 244 92 274 128 282L232 232L150 170Z'), '#ffc85c'],
        [shape('M128 282C104 306 104 350 116 384L232 262V232Z'), '#d9582b'],
        [shape('M116 384C126 410 148 426 170 428C206 428 230 380 240 330V262H232Z'), '#f7b24a'],
        [disc(122, 148, 30), '#5a2f7a'],
        [disc(122, 148, 15), '#ffe9a8'],
        [disc(172, 352, 21), '#5a2f7a'],
        [disc(172, 352, 10), '#ffe9a8'],
      ]),
      [
        shape(
          'M240 132C258 140 262 180 258 240C256 300 250 330 240 346C230 330 224 300 222 240C218 180 222 140 240 132Z',
        ),
        '#8a4a2b',
      ],
    ],
    lead: '#4a2f2a',
    hook: [
      [110, 76],
      [370, 76],
    ],
    dial: { x: CENTRE, y: 226, radius: 92 },
    jewel: '#ffffff',
  },
  fish: {
    outline: fishBody,
    pieces() {
      const pieces: Piece[] = [[fishBody, '#1fa0a8']];
      const greens = ['#22a0a8', '#4fc9b8', '#1f7fae', '#7fe0c0', '#2f9fd0'];
      for (let row = 0; row < 10; row += 1) {
        for (let column = 0; column < 7; column += 1) {
          const x = 330 - column * 35;
          const y = 66 + row * 41 + (column % 2) * 20;
          pieces.push([disc(x, y, 29), greens[(row * 2 + column * 3) % 5] ?? '#22a0a8']);
        }
      }
      pieces.push([shape('M0 60H136C168 170 168 350 136 470H0Z'), '#ffb54a']);
      pieces.push([shape('M0 262L86 300C110 340 104 440 60 470H0Z'), '#ff8a4a']);
      pieces.push([shape('M346 262L470 90V256Z'), '#f2643d']);
      pieces.push([shape('M346 262L470 256V430Z'), '#ff9a4a']);
      pieces.push([disc(92, 222, 24), '#ffffff'], [disc(88, 222, 13), '#22304a']);
      return pieces;
    },
    lead: '#26384a',
    hook: [
      [150, 92],
      [312, 162],
    ],
    dial: { x: 234, y: 262, radius: 112 },
    jewel: '#fff3c0',
  },
  tulip: {
    outline: arch,
    pieces: () => [
      [polygon([60, 40], [240, 30], [240, 200], [60, 250]), '#8fd0ea'],
      [polygon([420, 40], [240, 30], [240, 200], [420, 250]), '#b9e3f0'],
      [polygon([60, 250], [240, 200], [240, 480], [60, 480]), '#ffe2a0'],
      [polygon([420, 250], [240, 200], [240, 480], [420, 480]), '#ffd07f'],
      [box(231, 300, 18, 180), '#3f9a55'],
      [shape('M231 470C200 420 110 400 96 300C170 320 224 370 231 470Z'), '#4fb062'],
      [shape('M249 470C280 420 370 400 384 300C310 320 256 370 249 470Z'), '#2f8a4d'],
      [shape('M240 330C150 330 130 250 142 130C180 150 200 180 206 210Z'), '#e2364f'],
      [shape('M240 330C330 330 350 250 338 130C300 150 280 180 274 210Z'), '#c8264a'],
      [shape('M240 330C170 290 190 160 240 100C290 160 310 290 240 330Z'), '#ff7a6a'],
    ],
    lead: '#33404a',
    hook: [
      [168, 84],
      [312, 84],
    ],
    dial: { x: CENTRE, y: 226, radius: 124 },
    jewel: '#ffffff',
  },
  moon: {
    outline: disc(242, 248, 192),
    pieces: crescent,
    lead: '#b98a2e',
    hook: [
      [160, 78],
      [324, 78],
    ],
    dial: { x: CENTRE, y: 248, radius: 178 },
    jewel: '#ffd86a',
  },
  sail: {
    outline: box(34, 66, 412, 396, 60),
    pieces: () => [
      [polygon([0, 40], [240, 40], [240, 170], [0, 260]), '#ffd98a'],
      [polygon([480, 40], [240, 40], [240, 170], [480, 260]), '#ffc46a'],
      [polygon([0, 260], [240, 170], [480, 260], [480, 380], [0, 380]), '#ff9f6a'],
      [disc(366, 172, 46), '#f2543d'],
      [shape('M0 360C60 336 110 380 170 360C230 340 260 380 320 360C380 340 420 376 480 356V420H0Z'), '#3f9fd0'],
      [shape('M0 404C70 386 120 424 190 404C260 386 300 424 370 404C420 392 450 410 480 402V480H0Z'), '#1f6ab0'],
      [shape('M232 96C180 150 130 230 104 318H232Z'), '#ffffff'],
      [shape('M232 200L232 318H104C114 282 126 248 142 216Z'), '#cfe6f5'],
      [shape('M248 120C300 170 340 240 356 318H248Z'), '#e2435a'],
      [shape('M248 224H322C338 254 350 286 356 318H248Z'), '#b82a4a'],
      [shape('M84 330H388C378 366 356 384 326 384H140C110 384 92 362 84 330Z'), '#7a4a2f'],
    ],
    lead: '#2f3a4f',
    hook: [
      [120, 68],
      [360, 68],
    ],
    dial: { x: CENTRE, y: 262, radius: 172 },
    jewel: '#fff6dc',
  },
};

function drawGlass(ctx: Ctx, pane: Pane): void {
  const [[leftX, leftY], [rightX, rightY]] = pane.hook;
  line(ctx, shape(`M${leftX} ${leftY}L240 14L${rightX} ${rightY}`), '#8d96a8', 3.4);
  puffy(ctx, disc(CENTRE, 14, 12), '#dfe6f0', 5, 0.3);
  lifted(ctx, pane.outline, pane.lead, 10, 0.35);
  ctx.save();
  ctx.clip(pane.outline);
  const next = chance(6);
  for (const [path, colour] of pane.pieces()) {
    const shade = ctx.createLinearGradient(80, 40, 400, 460);
    const tone = mix(colour, '#ffffff', next() * 0.12);
    shade.addColorStop(0, lighter(tone, 0.34));
    shade.addColorStop(0.55, tone);
    shade.addColorStop(1, darker(tone, 0.22));
    fill(ctx, path, shade);
    ctx.save();
    ctx.clip(path);
    for (let streak = 0; streak < 3; streak += 1) {
      const x = next() * 480;
      line(
        ctx,
        shape(`M${x.toFixed(0)} 0C${(x + 40).toFixed(0)} 160 ${(x - 40).toFixed(0)} 320 ${(x + 20).toFixed(0)} 480`),
        'rgba(255,255,255,.13)',
        6 + next() * 14,
      );
    }
    ctx.restore();
    line(ctx, path, pane.lead, 7);
    line(ctx, path, lighter(pane.lead, 0.3), 2);
  }
  ctx.restore();
  line(ctx, pane.outline, pane.lead, 12);
  line(ctx, pane.outline, lighter(pane.lead, 0.35), 3);
}

/** A blade of bright glass in dark lead: no pane has both, so it stands out on each of them. */
function hand(ctx: Ctx, { dial, jewel }: Pane, angle: number, long: number, wide: number): void {
  at(
    ctx,
    dial.x,
    dial.y,
    () => {
      const blade = shape(
        `M${-wide * 0.22} 20L${-wide * 0.5} ${-long * 0.72}L0 ${-long}L${wide * 0.5} ${-long * 0.72}L${wide * 0.22} 20Z`,
      );
      lifted(ctx, blade, LEAD, 9, 0.55);
      line(ctx, blade, LEAD, 13);
      fill(ctx, blade, mix(jewel, '#ffffff', 0.5));
      line(ctx, shape(`M0 ${-long * 0.98}V20`), LEAD, 2.4);
    },
    angle,
  );
}

export default createClock({
  id: 'suncatcher',
  name: 'Suncatcher',
  kind: 'analog',
  fps: 16,
  defaultParams: { pane: 'rose' },
  paint(stage, now, values) {
    const pane = variantOf(panes, values.pane);
    const { ctx } = stage;
    const { x, y, radius } = pane.dial;
    const { tint, dark } = daylightAt(now.time / 3600);
    stage.still('glass', String(Math.floor(now.time / 900)), (still) => {
      drawGlass(still, pane);
      for (let hour = 0; hour < 12; hour += 1) {
        const angle = (hour / 12) * Math.PI * 2;
        const jewel = disc(
          x + Math.sin(angle) * radius,
          y - Math.cos(angle) * radius,
          (hour % 3 ? 5 : 9) * (radius > 100 ? 1.15 : 0.9),
        );
        line(still, jewel, pane.lead, 5);
        puffy(still, jewel, pane.jewel, 5, 0.2);
      }
      inside(still, pane.outline, 'rgba(255,255,255,.35)', 18, 6, 8);
      tinted(still, mix(tint, '#ffffff', 0.6));
    });
    // The sun wanders over the glass, by night only the moon.
    ctx.save();
    ctx.clip(pane.outline);
    const from = cycle(now, 4) * 900 - 260;
    const beam = ctx.createLinearGradient(from, 0, from + 170, 90);
    beam.addColorStop(0, 'rgba(255,255,255,0)');
    beam.addColorStop(0.5, `rgba(255,255,255,${0.34 - dark * 0.2})`);
    beam.addColorStop(1, 'rgba(255,255,255,0)');
    fill(ctx, box(0, 0, 480, 480), beam);
    ctx.restore();
    stage.still('hands', String(Math.floor(now.time / 5)), (still) => {
      hand(still, pane, now.minuteHand, Math.max(132, radius * 0.88), 22);
      hand(still, pane, now.hourHand, Math.max(88, radius * 0.56), 32);
      line(still, disc(x, y, 12), LEAD, 7);
      puffy(still, disc(x, y, 12), pane.jewel, 6, 0.4);
    });
  },
});
