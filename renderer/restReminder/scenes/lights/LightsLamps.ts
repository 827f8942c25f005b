/*
 * Draws the shelves and ladders, the lamps that hang there and the snuffer that puts them out.
 * LightsRoute gives the places and the timing; the concept's state gives the clocks and the
 * miner's pose. In a cover the lamps light up in turn and go out along the route, and in a fast
 * uncover they vanish in a scattered order. The snuffer's stroke and the moment a flame dies share
 * one figure, so they have to be changed together.
 */
import { isInPlace } from '../../scene/isInPlace';
import { SCENE_HEIGHT, SCENE_WIDTH } from '../../scene/RestScene';
import { drawOutlined, type Piece } from '../drawOutlined';
import { clamp } from '../easing';
import { pixelRect as rect } from '../pixelRect';
import { LAMP_COUNT, LAST_LAMP, LightsRoute } from './LightsRoute';
import type { LightsConcept } from './lights';

const WOOD = { dark: '#4b3527', plain: '#71543d', light: '#a77d57' };
const LADDERS = [8, 174];
/** From his hand to the lamp. */
const POLE = Math.sqrt(149);
/** The bell that goes over the flame, from its top. */
const CAP = [
  ['#8a6a3c', 3],
  ['#b98b3f', 7],
  ['#7a5830', 9],
] as const;

type Context = CanvasRenderingContext2D;

function shelf(ctx: Context, y: number): void {
  rect(ctx, WOOD.plain, 0, y, SCENE_WIDTH, 3);
  rect(ctx, WOOD.light, 0, y, SCENE_WIDTH, 1);
  for (let x = 2; x < SCENE_WIDTH; x += 24) rect(ctx, WOOD.dark, x, y + 1, 2, 1);
}

function ladder(ctx: Context, x: number, top: number, height: number): void {
  for (let y = 4; y < SCENE_HEIGHT; y += 6) rect(ctx, WOOD.plain, x, y, 11, 1);
  for (const rail of [x, x + 10]) rect(ctx, WOOD.dark, rail, top, 1, height);
}

function structure(ctx: Context, { state: { pose } }: LightsConcept): void {
  for (const y of LightsRoute.shelves) shelf(ctx, y);
  for (const x of LADDERS) ladder(ctx, x, 1, 118);
  // The rung or board under his feet is painted lighter; a pose at row 110 or lower gets none.
  if (pose?.ladder) rect(ctx, WOOD.light, pose.x - 5, pose.y, 11, 1);
  else if (pose && pose.y < 110) rect(ctx, WOOD.light, pose.x - 10, pose.y, 21, 2);
}

function climbedLadder(ctx: Context, { x, y }: { readonly x: number; readonly y: number }): void {
  ladder(ctx, x - 5, 0, SCENE_HEIGHT);
  rect(ctx, WOOD.light, x - 5, y, 11, 1);
}

/** What carries the miner stays in sight when it is dark. */
function foothold(ctx: Context, { actor, progress, state: { pose } }: LightsConcept): void {
  if (pose && progress < 0.96) {
    if (pose.ladder) climbedLadder(ctx, pose);
    else if (pose.y < 110) shelf(ctx, pose.y);
  }
  // Whoever was dropped has a way back of his own.
  if (actor.recovery === 'climb') climbedLadder(ctx, actor);
  else if (actor.recovery === 'walk' && LightsRoute.shelves.includes(actor.y)) shelf(ctx, actor.y);
}

function lamp(ctx: Context, x: number, y: number, isLit: boolean): void {
  // The two glows are translucent and overlap, which makes the middle brighter. They come first,
  // to lie behind the lamp.
  if (isLit) {
    rect(ctx, '#ffcf3a12', x - 9, y - 7, 19, 17);
    rect(ctx, '#ffcf3a20', x - 6, y - 4, 13, 11);
  }
  rect(ctx, WOOD.dark, x - 1, y - 7, 3, 2);
  rect(ctx, '#3a3a46', x - 2, y - 4, 5, 1);
  rect(ctx, '#3a3a46', x - 4, y - 3, 9, 2);
  for (const post of [x - 3, x + 3]) rect(ctx, '#3a3a46', post, y - 1, 1, 5);
  rect(ctx, isLit ? '#ffcf3a' : '#25212b', x - 2, y - 1, 5, 5);
  if (isLit) rect(ctx, '#fff4ce', x, y, 1, 3);
  rect(ctx, '#3a3a46', x - 4, y + 4, 9, 2);
}

function smoke(ctx: Context, x: number, y: number, since: number): void {
  for (let puff = 0; puff < 3; puff++) {
    // The puffs start three rows apart and rise twelve rows per unit of `since`, swaying as they
    // go.
    rect(ctx, '#817c86', x + 2 * Math.sin(7 * since + puff), y - 5 - 12 * since - 3 * puff, 1, 1);
  }
}

/** After a skip the lamps go one by one, all over the place. */
const isGone = (index: number, quick: number): boolean => (5 * index) % 16 < ((quick - 0.35) / 0.51) * 16;

function render(ctx: Context, { phase, state: { cover, quick, time } }: LightsConcept): void {
  const isQuick = phase === 'fastUncover';
  // A cover needs no lamps after the last one, and in a fast uncover `isGone` holds for every lamp
  // from 0.86 on.
  if (isQuick ? quick >= 0.86 : phase !== 'cover' || cover >= LAST_LAMP) return;
  for (let index = 0; index < LAMP_COUNT; index++) {
    // Multiplying by 5 modulo 16 scatters the order without a repeat among 16 neighbours: lamp 1
    // has rank 5, lamp 2 rank 10, lamp 10 rank 2. At a `quick` of 0.45 the limit is about 3.1, so
    // ranks 0 to 3 are gone.
    if (isQuick && isGone(index, quick)) continue;
    const { x, y, row, column } = LightsRoute.lamp(index);
    // Negative until the flame is out. 0.64 is also the stroke at which `tool` has the snuffer all
    // the way down.
    const since = LightsRoute.passed(cover, index) - 0.64;
    // They light up one by one, 0.05 apart: row 0, column 0 at 0.05, and row 1, column 2 at 0.35.
    const isLit = isQuick ? quick < 0.45 : time >= 0.05 * (4 * row + column + 1) && since < 0;
    // The cord ends at y - 7, where the lamp's hook begins.
    rect(ctx, '#544335', x, 32 * row, 1, y - 7 - 32 * row);
    lamp(ctx, x, y, isLit);
    if (!isQuick && since >= 0 && since < 1.01) smoke(ctx, x, y, since);
  }
}

/** The snuffer: upright on the way, lowered onto the lamp. */
function tool(ctx: Context, { phase, actor, state: { pose } }: LightsConcept): void {
  // Compared with undefined, so that a lamp of 0 counts as one.
  if (phase !== 'cover' || pose?.lamp === undefined || !isInPlace(actor)) return;
  const { dir, stroke = 0 } = pose;
  // From -1.4, almost upright, at a stroke of 0.48 to the angle of (7, -10) at 0.64. The pole's
  // tip is then 11 pixels ahead of the miner's x and 15 rows above his y.
  const angle = (1.4 - Math.atan2(10, 7)) * clamp((stroke - 0.48) / 0.16) - 1.4;
  const [handX, handY] = [actor.x + 4 * dir, actor.y - 5];
  const [dx, dy] = [Math.cos(angle) * POLE * dir, Math.sin(angle) * POLE];
  // One point for each pixel along the longer axis leaves no gaps. Upright, the pole is about
  // 12.03 rows high and gets 14 points.
  const points = Math.ceil(Math.max(Math.abs(dx), Math.abs(dy))) + 1;
  const pieces: Piece[] = [];
  for (let point = 0; point < points; point++) {
    const share = point / (points - 1);
    pieces.push(['#b98c69', Math.round(handX + dx * share), Math.round(handY + dy * share), 1, 1]);
  }
  for (const [row, [color, width]] of CAP.entries()) {
    // The widths are odd, so half of what remains is a whole number and the bell sits centred on
    // the tip. It comes after the pole and covers its end.
    pieces.push([color, Math.round(handX + dx) - (width - 1) / 2, Math.round(handY + dy) + row, width, 1]);
  }
  // Like the miner himself it shows by day and by night.
  drawOutlined(ctx, pieces);
}

export const LightsLamps = { rect, lamp, structure, foothold, render, tool };
