/*
 * Draws single figures of the scene, each with its own small motions. Steady swaying comes from
 * the played time and chance motions from named event tracks of the stage, so no function here
 * keeps anything between frames. Figures made of parts are drawn around a common origin, which
 * lets the parts follow the motion of the whole.
 */
import { arc, swing } from './easing';
import type { Hop } from './hop';
import { type Geometry, moved, type Place } from './Sprites';
import type { Stage } from './Stage';
import type { CellName } from './sheets';

/** The point of a deer's frame that its head turns about. */
const NECK = { x: 172, y: 168 };

interface DeerPlace extends Pick<Place, 'x' | 'y' | 'size'> {
  /**
   * Prefix of the tilt and blink tracks: two deer with the same name would nod and blink together.
   */
  readonly name: string;
  readonly hop: Hop;
  readonly sway: { readonly period: number; readonly reach: number };
}

export function drawDeer(stage: Stage, { name, sway, ...place }: DeerPlace): void {
  const { context, sprites, time } = stage;
  const tilt = stage.since(`${name}Tilt`, 6000, 14000);
  // The value stays with its event, so the side of a nod cannot change halfway.
  const nod = tilt ? (tilt.value < 0.5 ? -8 : 8) * arc(tilt.elapsed / 1100) : 0;
  const head = stage.isBlinking(`${name}Blink`, 2500, 6000) ? 'parts d' : 'parts c';
  // Body and head use the frame of one cell, which keeps them fitted together at every size.
  const geometry = sprites.geometryOf('cast b', place);
  moved(context, place, () => {
    sprites.drawIn(context, 'parts b', geometry);
    const x = geometry.left + NECK.x * geometry.scale;
    const y = geometry.top + NECK.y * geometry.scale;
    // The origin moves to the neck, and the head's frame moves back by as much: with no turn the
    // head stays exactly in the body's frame.
    moved(context, { x, y, turn: nod + swing(time, sway.reach, sway.period) }, () =>
      sprites.drawIn(context, head, shifted(geometry, -x, -y)),
    );
  });
}

const shifted = (geometry: Geometry, x: number, y: number): Geometry => ({
  ...geometry,
  left: geometry.left + x,
  top: geometry.top + y,
});

export function drawPenguin(stage: Stage, name: string, place: Place): void {
  stage.draw('cast a', place, stage.isBlinking(name, 3000, 7000) ? 'parts a' : undefined);
}

/** A tree whose star catches the light. */
export function drawTree(stage: Stage, cell: CellName, track: string, place: Place): void {
  stage.draw(cell, place);
  stage.sparkle(track, place.x, place.y - 0.925 * place.size);
}

/** Lifts its hat to the viewer now and then. */
export function drawSnowman(stage: Stage): void {
  const greeting = arc((stage.since('snowHat', 10000, 18000)?.elapsed ?? 0) / 600);
  const turn = swing(stage.time, 4, 2800);
  // Inside, 0, 0 is the foot of the snowman, so the hat sways and hops along.
  moved(stage.context, { x: 640, y: 915, turn, hop: stage.celebrationHop(600) }, () => {
    stage.draw('cast c', { x: 0, y: 0, size: 168 });
    stage.draw('cast d', { x: 15, y: -149 - 14 * greeting, size: 64, turn: -8 + 6 * greeting });
  });
}

export function drawGingerbread(stage: Stage): void {
  const { celebration } = stage;
  // For these 600 ms the jump of the full hour replaces the random one, as a figure takes only one
  // hop. The random track catches up when it is next asked.
  const isCelebrating = celebration !== null && celebration >= 900 && celebration < 1500;
  const hop = isCelebrating ? stage.celebrationHop(900) : stage.hopNowAndThen('gingerHop', 12, 6000, 12000);
  stage.draw('cast e', { x: 728, y: 935, size: 86, hop });
}
