import { clear } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { CLIMB, drawClimber } from './climber';
import { type Issue, rectangle } from './issue';

const picture = box(36, 100, 408, 280);
const ROAD = 220;
const road = box(36, ROAD - 16, 408, 20);

const car = together(box(0, -9, 19, 8, 2), box(4, -14, 10, 7, 2));
const beam = polygon([19, -6], [54, -14], [54, 1], [19, -3]);
const hull = shape('M-30 0H34L24 13H-22Z');
const cabins = together(box(-18, -10, 32, 10, 1), box(-4, -20, 9, 11, 1));
const portholes = together(box(-13, -7, 5, 4), box(-4, -7, 5, 4), box(5, -7, 5, 4));

const tower = (x: number) =>
  together(
    box(x - 11, 112, 6, 140),
    box(x + 5, 112, 6, 140),
    box(x - 11, 120, 22, 7),
    box(x - 11, 152, 22, 6),
    box(x - 11, 184, 22, 6),
  );

/** Where the cable hangs above the road. */
function cableAt(x: number): number {
  const apart = x < 150 ? (150 - x) / 114 : x > 330 ? (x - 330) / 114 : 0;
  return apart ? 114 + apart * 68 : 114 + 84 * (1 - ((x - 240) / 90) ** 2);
}

export const bridge: Issue = {
  corners: rectangle(14, 78, 452, 324),
  tilt: -0.02,
  ground: '#f7eede',
  picture,
  price: { x: 240, y: 368, size: 110, colour: '#fff3dc' },
  postmark: [64, 140],
  paint(ctx, { sky, lit, dark }) {
    fill(ctx, picture, sky('#a8d4de', '#f7a878', '#222a66'));
    fill(ctx, disc(240, 160, 36), sky('#fff6d8', '#ffe9a8', '#f4efd8'));
    fill(
      ctx,
      shape('M36 234C90 198 140 220 190 210C260 192 330 222 444 196V300H36Z'),
      sky('#7fb0a8', '#c9747c', '#353a80'),
    );
    fill(ctx, box(36, 238, 408, 142), sky('#1f5f78', '#28506b', '#151c48'));
    // The town on the far bank goes to bed late.
    if (dark > 0.4)
      for (let lamp = 0; lamp < 26; lamp += 1)
        fill(ctx, box(44 + lamp * 15.4, 226 + ((lamp * 7) % 5) * 2, 4, 4), lamp % 3 ? '#ffd27a' : '#fff3c8');
    const red = lit('#d23a2f');
    fill(ctx, together(tower(150), tower(330), box(36, ROAD, 408, 9)), red);
    const cable = new Path2D();
    for (let x = 36; x <= 444; x += 6) cable.lineTo(x, cableAt(x));
    line(ctx, cable, red, 5);
    for (let x = 46; x < 444; x += 13) line(ctx, shape(`M${x} ${cableAt(x).toFixed(0)}V${ROAD}`), red, 1.8);
    if (dark > 0.4)
      for (let x = 46; x < 444; x += 26) {
        fill(ctx, disc(x, cableAt(x), 7), 'rgba(255,214,130,.35)');
        fill(ctx, disc(x, cableAt(x), 3), '#fff0c0');
      }
  },
  live({ ctx }, now, { dark, lit }) {
    const climb = occasionOf(now, 151, CLIMB);
    if (climb) drawClimber(ctx, climb.since, climb.side, cableAt, ROAD);
    ctx.save();
    ctx.clip(road);
    for (const [index, colour] of ['#ffd04a', '#ffffff', '#5cc0b0', '#e98ab0'].entries()) {
      const x = 10 + cycle(now, 16, index / 4) * 448;
      if (dark > 0.4) at(ctx, x, ROAD, () => fill(ctx, beam, 'rgba(255,236,170,.55)'));
      at(ctx, x, ROAD, () => fill(ctx, car, lit(colour)));
    }
    ctx.restore();
    // The ferry takes a minute from bank to bank, and sounds its horn when it lands.
    const toRight = now.minute % 2 === 0;
    const share = (now.time % 60) / 60;
    const horn = now.notice || 1 - now.settle;
    at(
      ctx,
      toRight ? 76 + share * 328 : 404 - share * 328,
      252 + swing(now, 2) * 1.2,
      () => {
        for (let puff = 0; puff < 3; puff += 1) {
          const rise = cycle(now, 2, puff / 3);
          const cloud = disc(-rise * 20, -24 - rise * 18, (3 + rise * 5) * (1 + horn * 0.8));
          fill(ctx, cloud, clear('#ffffff', 0.65 * (1 - rise)));
        }
        fill(ctx, hull, lit('#fff3dc'));
        fill(ctx, cabins, lit('#e2493f'));
        fill(ctx, portholes, dark > 0.4 ? '#ffe08a' : '#28506b');
      },
      0,
      toRight ? 0.9 : -0.9,
      0.9,
    );
  },
};
