import { beatOf } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { downward, fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, type Moment, swing } from '../kit/time';
import { CLIMB, drawClimber } from './climber';
import { HIT } from './handStamp';
import { type Issue, rectangle } from './issue';
import type { PrintLight } from './printLight';

type Ctx = CanvasRenderingContext2D;

const picture = box(36, 100, 408, 280);
const ROAD = 220;
const TOWERS = [150, 330] as const;
const road = box(36, ROAD - 16, 408, 20);
const overRoad = box(36, 100, 408, 160);

const car = together(box(0, -9, 19, 8, 2), box(4, -14, 10, 7, 2));
const wheels = together(disc(5, -0.6, 2.6), disc(14.5, -0.6, 2.6));
const panes = together(box(5.2, -12.6, 3.4, 3.8, 1), box(9.6, -12.6, 3.2, 3.8, 1));
const beam = polygon([19, -6], [54, -14], [54, 1], [19, -3]);
const hull = shape('M-30 0H34L24 13H-22Z');
const cabins = together(box(-18, -10, 32, 10, 1), box(-4, -20, 9, 11, 1));
const portholes = together(box(-13, -7, 5, 4), box(-4, -7, 5, 4), box(5, -7, 5, 4));

const tower = (x: number) =>
  together(
    polygon([x - 17, 254], [x - 12, 110], [x - 5, 110], [x - 8, 254]),
    polygon([x + 8, 254], [x + 5, 110], [x + 12, 110], [x + 17, 254]),
    box(x - 12, 114, 24, 9),
    box(x - 13, 146, 26, 7),
    box(x - 14, 180, 28, 7),
  );
const towers = together(...TOWERS.map(tower));

/** Where the cable hangs above the road. */
function cableAt(x: number): number {
  const apart = x < 150 ? (150 - x) / 114 : x > 330 ? (x - 330) / 114 : 0;
  return apart ? 114 + apart * 68 : 114 + 84 * (1 - ((x - 240) / 90) ** 2);
}

/** How the road swings between the banks and the towers, -1 to 1: when its middle is down, its ends are up. */
const bendAt = (x: number): number =>
  x < 150
    ? -0.5 * Math.sin(((x - 36) / 114) * Math.PI)
    : x > 330
      ? -0.5 * Math.sin(((444 - x) / 114) * Math.PI)
      : Math.sin(((x - 150) / 180) * Math.PI);

/** How fast the road swings, and when it throws off what drives there and gets it back: each time it's level then. */
const SWING = 10.5;
const [THROWN, BACK] = [Math.PI / SWING, (4 * Math.PI) / SWING] as const;

/** From shortly before the hand stamp comes, so that the bare sheet is there in time, until the road lies still. */
const [READY, CALM] = [-0.6, 2.4] as const;
const isAstir = (now: Moment): boolean => beatOf(now) > READY && beatOf(now) < CALM;

/** Seconds since the hand stamp has hit the sheet. */
const sinceHit = (now: Moment): number => beatOf(now) - HIT;

/** How far the middle of the road hangs down from that blow. */
function swayOf(now: Moment): number {
  const since = sinceHit(now);
  const left = 1 - since / (CALM - HIT);
  return since > 0 && left > 0 ? Math.sin(since * SWING) * 20 * left ** 1.4 : 0;
}

/** The road and all that hangs over it. */
function drawSpan(ctx: Ctx, { lit, dark }: PrintLight, sway: number): void {
  const red = mix(lit('#d23a2f'), '#b8383c', dark);
  const [cable, ropes, deck] = [new Path2D(), new Path2D(), new Path2D()];
  const lamps: [number, number][] = [];
  for (let x = 36; x <= 444; x += 6) {
    cable.lineTo(x, cableAt(x) + bendAt(x) * sway * 0.5);
    deck.lineTo(x, ROAD + 4.5 + bendAt(x) * sway);
  }
  for (let x = 46; x < 444; x += 13) {
    const top = cableAt(x) + bendAt(x) * sway * 0.5;
    ropes.moveTo(x, top);
    ropes.lineTo(x, ROAD + bendAt(x) * sway);
    if (x % 26 === 20) lamps.push([x, top]);
  }
  line(ctx, deck, red, 9, 'butt');
  line(ctx, ropes, red, 1.8);
  line(ctx, cable, red, 5);
  if (dark < 0.4) return;
  fill(ctx, together(...lamps.map(([x, y]) => disc(x, y, 7))), 'rgba(255,214,130,.35)');
  fill(ctx, together(...lamps.map(([x, y]) => disc(x, y, 3))), '#fff0c0');
}

/** What drives there, and the road itself while it swings. */
function drawRoad(ctx: Ctx, now: Moment, light: PrintLight): void {
  const { dark, lit } = light;
  const sway = swayOf(now);
  ctx.save();
  ctx.clip(isAstir(now) ? overRoad : road);
  if (isAstir(now)) drawSpan(ctx, light, sway);
  // With the full minute the road throws off what drives on it, and whoever is in the middle goes right over.
  const flight = Math.min(1, Math.max(0, (sinceHit(now) - THROWN) / (BACK - THROWN)));
  const flies = flight > 0 && flight < 1;
  for (const [index, colour] of ['#ffd04a', '#ffffff', '#5cc0b0', '#e98ab0'].entries()) {
    const x = 10 + cycle(now, 16, index / 4) * 448;
    const bend = bendAt(x);
    const high = Math.sin(flight * Math.PI) * (bend > 0 ? bend : -bend * 0.7);
    const over = bend > 0.6 ? flight : 0;
    at(
      ctx,
      x + 9,
      ROAD - 7 + bend * sway * (flies ? 0 : 1) - high * 56,
      () => {
        ctx.translate(-9, 7);
        if (dark > 0.4) fill(ctx, beam, 'rgba(255,236,170,.55)');
        fill(ctx, car, lit(colour));
        fill(ctx, wheels, '#22305a');
        fill(ctx, panes, dark > 0.4 ? '#ffe08a' : '#28506b');
      },
      -over * Math.PI * 2,
      1 + high * 0.8,
    );
  }
  ctx.restore();
}

/** Lamps at their feet light the towers up. */
function paintTowers(ctx: Ctx, { lit, dark }: PrintLight): void {
  const red = lit('#d23a2f');
  if (dark > 0) for (const x of TOWERS) glow(ctx, x, 190, 86, '#ff8a4a', 0.6 * dark);
  const light = downward(
    ctx,
    110,
    254,
    mix(red, '#f0523c', dark),
    mix(red, '#ff8a3c', dark),
    mix(red, '#ffd27a', dark),
  );
  fill(ctx, towers, light);
  if (dark > 0.4)
    for (const x of TOWERS) {
      glow(ctx, x, 107, 12, '#ff5a4a', 1);
      fill(ctx, disc(x, 107, 3), '#ffd0c0');
    }
}

export const bridge: Issue = {
  corners: rectangle(14, 78, 452, 324),
  tilt: -0.02,
  ground: '#f7eede',
  picture,
  price: { x: 240, y: 368, size: 110, colour: '#fff3dc' },
  postmark: [46, 114],
  isAstir,
  paint(ctx, light, isBare) {
    const { sky, dark } = light;
    fill(ctx, picture, sky('#a8d4de', '#f99a86', '#222a66'));
    fill(ctx, disc(240, 160, 36), sky('#fff6d8', '#ffe08a', '#f4efd8'));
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
    paintTowers(ctx, light);
    if (!isBare) drawSpan(ctx, light, 0);
  },
  live({ ctx }, now, light) {
    const { dark, lit, sky } = light;
    // What stands over the water lies in it too, and never quite still.
    const glitter = new Path2D();
    for (const x of TOWERS)
      for (let wave = 0; wave < 4; wave += 1) {
        const wide = 34 - wave * 6 + swing(now, 2, wave / 4 + x / 400) * 5;
        glitter.rect(x - wide / 2 + swing(now, 4, wave / 3) * 2, 250 + wave * 7, wide, 3.4);
      }
    fill(ctx, glitter, clear(mix(sky('#e2604a', '#ff8a5c', '#ffb45a'), '#ffb45a', dark), 0.5 + dark * 0.35));
    const climb = occasionOf(now, 151, CLIMB);
    if (climb) drawClimber(ctx, climb.since, climb.side, cableAt, ROAD);
    drawRoad(ctx, now, light);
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
