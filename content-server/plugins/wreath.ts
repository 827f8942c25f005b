import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { darker, mix } from './kit/colour';
import { daylightAt, tinted } from './kit/daylight';
import { glow } from './kit/fairyLights';
import { fill } from './kit/materials';
import { occasionOf } from './kit/occasion';
import { at, disc } from './kit/shapes';
import { EDGE, type Stage } from './kit/stage';
import { type Moment, swing } from './kit/time';
import { autumn } from './wreath/autumn';
import { blossomRing } from './wreath/blossomRing';
import { harvest } from './wreath/harvest';
import { lavender } from './wreath/lavender';
import { lemon } from './wreath/lemon';
import { changeOf, changing, pop } from './wreath/opening';
import { CENTRE, type Ctx, HAND, type Ring, round } from './wreath/ring';
import { shells } from './wreath/shells';
import type { Scene } from './wreath/surprise';

const rings: Readonly<Record<string, Ring>> = { blossom: blossomRing, harvest, lemon, autumn, lavender, shells };

/** Nothing of a minute's place lies further out. */
const REACH = 56;
/** Nothing of whoever sits in the ring lies further out. */
const CREATURE = 76;
const MINUTE = Math.PI / 30;
/** How far from the middle the marks of the hours lie. */
const MARKS = 122;

/** How each place lies in the ring, so that no two look the same. */
const next = chance(77);
const lies = Array.from({ length: 60 }, (_, place) => ({
  kind: Math.floor(next() * 3),
  aside: place % 2 ? 1 : -1,
  turn: (next() - 0.5) * 0.7,
  size: 0.9 + next() * 0.22,
}));

/** Dusk falls on the ring from outside; inside it the beads have their light. */
function shade(ctx: Ctx, light: CanvasGradient, dark: number): void {
  light.addColorStop(0, mix('#ffffff', '#fff0cf', dark));
  light.addColorStop(1, mix('#ffffff', '#939ee0', dark * 0.65));
  tinted(ctx, light);
}

/** Draws one minute's place, changed as far as `change` says. */
function drawPlace(stage: Stage, ctx: Ctx, ring: Ring, dark: number, place: number, change: number): void {
  const lie = lies[place];
  if (!lie) return;
  const angle = place * MINUTE;
  const radius = ring.places[0] + lie.aside * ring.places[1];
  const draw = (look: 'before' | 'after', size: number) => {
    if (size < 0.05) return;
    const picture = stage.drawn(`${look}${lie.kind}`, String(dark), REACH * 2, (still) => {
      still.translate(REACH, REACH);
      ring[look](still, lie.kind);
      const { height } = still.canvas;
      if (dark > 0) shade(still, still.createLinearGradient(0, height * 0.9, 0, height * 0.1), dark);
    });
    const paint = () => ctx.drawImage(picture, -REACH, -REACH, REACH * 2, REACH * 2);
    const [x, y] = [CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius];
    at(ctx, x, y, paint, angle + lie.turn, lie.size * size);
  };
  draw('before', 1 - change);
  draw('after', change);
}

/** The latest minute stands out of its ring, `size` times as large as it is at rest. */
function drawLast(stage: Stage, ctx: Ctx, ring: Ring, place: number, size = 1): void {
  if (size < 0.05) return;
  const angle = place * MINUTE;
  const [x, y] = [CENTRE + Math.sin(angle) * ring.places[0], CENTRE - Math.cos(angle) * ring.places[0]];
  at(ctx, x, y, () => stage.part('last', '', REACH, ring.last, ctx), angle, size);
}

/** Twelve marks for the hour, golden after dusk. None of them tells it: only the hand does, or it would read twice. */
function drawMarks(ctx: Ctx, colour: string, dark: number): void {
  round(ctx, 12, MARKS, (mark) => {
    const size = mark % 3 ? 5 : 8;
    fill(ctx, disc(0, 0, size + 1.8), mix('#fffaf0', darker(colour, 0.3), dark));
    fill(ctx, disc(0, 0, size), mix(colour, '#ffc042', dark));
  });
}

/** What the new place throws off when it opens. */
function drawBurst(ctx: Ctx, ring: Ring, { minute, turn, settle }: Moment): void {
  if (settle === 1) return;
  const share = (turn + settle) / 2;
  const [x, y] = [Math.sin(minute * MINUTE) * ring.places[0], -Math.cos(minute * MINUTE) * ring.places[0]];
  const away = 16 + 26 * (1 - (1 - share) ** 3);
  for (let fleck = 0; fleck < 9; fleck += 1) {
    const way = (fleck / 9) * Math.PI * 2 + minute;
    const dot = disc(CENTRE + x + Math.sin(way) * away, CENTRE + y - Math.cos(way) * away, 4.4 * (1 - share ** 2));
    fill(ctx, dot, fleck % 3 ? ring.bead : '#ffd85c');
  }
}

/** Whoever sits in the ring gives a start at each full minute, and on the hour a jump. */
function drawHour(stage: Stage, ctx: Ctx, ring: Ring, now: Moment): void {
  const { minute, turn, hourHand } = now;
  const hop = turn < 1 ? Math.sin(turn * Math.PI) * (minute === 0 ? 16 : 5) : 0;
  const [out, down, size, right = 0] = ring.seat;
  const [x, y] = [right + Math.sin(hourHand) * out, down - Math.cos(hourHand) * out];
  // It looks at the middle, and is drawn looking to the right.
  const faces = x > 0 ? -1 : 1;
  const creature: Scene['creature'] = (left = 0, top = 0, lean = 0, wide = 1, tall = 1) =>
    at(ctx, left, top, () => stage.part('hour', '', CREATURE, ring.hour, ctx), lean, wide * 1.05, tall * 1.05);
  const { surprise, hand } = ring;
  const occasion = occasionOf(now, surprise.seed, surprise.seconds);
  const drawHand = () => {
    if (hand) at(ctx, CENTRE, CENTRE, () => stage.part('hand', '', HAND, hand), hourHand);
  };
  if (!ring.handsOver) drawHand();
  const paint = () => {
    if (occasion)
      surprise.paint({
        ctx,
        time: occasion.since,
        luck: occasion.luck,
        middle: [(-x * faces) / size, -y / size],
        hand: hourHand * faces,
        creature,
        part: (name, reach, paint) => stage.part(name, '', reach, paint),
      });
    else creature(0, -hop, hop * 0.01);
  };
  at(ctx, CENTRE + x, CENTRE + y, paint, 0, size * faces, size);
  if (ring.handsOver) drawHand();
}

/** It comes out of the ring, hops to the next minute, and the place there changes under it. */
function drawGuide(stage: Stage, ring: Ring, now: Moment): void {
  const { minute, notice, turn, settle } = now;
  const size = notice > 0 ? Math.min(1, notice * 2) : Math.min(1, (1 - settle) * 2);
  if (size === 0) return;
  const way = Math.min(1, turn * 1.7);
  const angle = (minute - 1 + way * way * (3 - 2 * way)) * MINUTE;
  const up = Math.sin(way * Math.PI) * 18 + notice * 5 * Math.abs(Math.sin(notice * 16));
  const radius = ring.places[0] + up;
  const beat = Math.round(Math.abs(swing(now, 0.5)) * 4) / 4;
  const [x, y] = [CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius];
  const paint = () => stage.part(`guide${beat}`, '', 36, (still) => ring.guide(still, beat));
  at(stage.ctx, x, y, paint, ring.hangs ? 0 : angle, size);
}

export default createClock({
  id: 'wreath',
  name: 'Wreath',
  kind: 'analog',
  fps: 16,
  defaultParams: { ring: 'blossom' },
  paint(stage, now, values) {
    const ring = variantOf(rings, values.ring);
    const { ctx } = stage;
    const dark = Math.round(daylightAt(now.time / 3600).dark * 5) / 5;
    const moving = changing(now);
    stage.still('ring', `${now.hour}:${now.minute}/${moving.length}/${dark}`, (still) => {
      const ground = stage.picture('ground', String(dark), (bare) => {
        if (ring.shines) glow(bare, CENTRE, CENTRE, 236, '#ffd25e', dark);
        ring.paint(bare);
        const { width } = bare.canvas;
        const middle = width / 2;
        const light = bare.createRadialGradient(middle, middle, width * 0.25, middle, middle, middle);
        if (dark > 0 && !ring.shines) shade(bare, light, dark);
      });
      still.drawImage(ground, 0, 0, EDGE, EDGE);
      // Changed places lie on top, the latest above all.
      for (const wanted of [0, 1])
        for (let place = 0; place < 60; place += 1) {
          if (moving.includes(place)) continue;
          const change = changeOf(place, now);
          if (change === wanted) drawPlace(stage, still, ring, dark, place, change);
        }
      const marks = stage.picture('marks', String(dark), (bare) => drawMarks(bare, ring.bead, ring.shines ? 0 : dark));
      still.drawImage(marks, 0, 0, EDGE, EDGE);
      ring.front?.(still);
      if (moving.length === 0) drawLast(stage, still, ring, now.minute);
    });
    for (const place of moving) drawPlace(stage, ctx, ring, dark, place, changeOf(place, now));
    if (moving.length > 0) {
      ring.front?.(ctx);
      drawLast(stage, ctx, ring, now.minute - 1, 1 - now.turn * 2);
      drawLast(stage, ctx, ring, now.minute, pop(now.turn));
    }
    drawBurst(ctx, ring, now);
    ring.live?.(ctx, now);
    drawHour(stage, ctx, ring, now);
    drawGuide(stage, ring, now);
  },
});
