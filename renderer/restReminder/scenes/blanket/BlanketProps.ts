/*
 * Draws what goes with the quilt: the folded bundle, the alarm clock and the bedding he sleeps
 * under. One half is drawn with the scene, before the miner, and the other after him, so that it
 * covers him. The two share the bundle, which passes from one to the other when he picks it up.
 * Progress places most moves, while the state's time drives the breathing, the ringing and the
 * dozing.
 */
import { pixelText } from '../../art/pixelText';
import { isInPlace } from '../../scene/isInPlace';
import { alarmSunk } from '../alarmSunk';
import { pixelRect as rect } from '../pixelRect';
import type { BlanketConcept } from './blanket';

type Context = CanvasRenderingContext2D;

/** The quilt folded up, its lower side in the middle at (`x`, `y`). */
function bundle(ctx: Context, x: number, y: number, hasCorner: boolean): void {
  const [left, top] = [Math.round(x) - 10, Math.round(y) - 10];
  rect(ctx, '#111a59', left + 1, top, 18, 10);
  rect(ctx, '#111a59', left, top + 1, 20, 8);
  rect(ctx, '#24369f', left + 1, top + 1, 18, 8);
  rect(ctx, '#3b4eae', left + 2, top + 1, 16, 2);
  rect(ctx, '#1c2984', left + 1, top + 6, 18, 1);
  for (const star of [4, 15]) rect(ctx, '#ffcf3a', left + star, top + 4, 1, 1);
  rect(ctx, '#b9a76b', left + 9, top, 2, 10);
  rect(ctx, '#7d6f45', left + 9, top + 9, 2, 1);
  if (!hasCorner) return;
  // Its lining shows where it comes undone.
  for (let row = 0; row < 5; row++) rect(ctx, '#6b79b6', left - 1, top + 3 + row, 5 - row, 1);
}

function alarm(ctx: Context, { state: { time }, progress }: BlanketConcept): void {
  const isRinging = progress < 0.18;
  // Three hops of up to five rows, highest at 0.03, 0.09 and 0.15.
  const hop = isRinging ? 5 * Math.abs(Math.sin((progress / 0.18) * 3 * Math.PI)) : 0;
  const y = 118 - hop + alarmSunk(progress);
  for (const x of [117, 124]) rect(ctx, '#141d4f', x, y - 1, 2, 1);
  rect(ctx, '#141d4f', 117, y - 11, 9, 10);
  rect(ctx, '#141d4f', 116, y - 10, 11, 8);
  rect(ctx, '#f1ede6', 118, y - 10, 7, 8);
  rect(ctx, '#f1ede6', 117, y - 9, 9, 6);
  rect(ctx, '#141d4f', 121, y - 9, 1, 4);
  rect(ctx, '#141d4f', 121, y - 6, 3, 1);
  for (const x of [116, 123]) {
    rect(ctx, '#ff5b1f', x, y - 13, 4, 2);
    rect(ctx, '#ff5b1f', x + 1, y - 14, 2, 1);
  }
  // The marks beside the bells flash six times a second.
  if (isRinging && Math.floor(12 * time) % 2) for (const x of [111, 131]) rect(ctx, '#ffcf3a', x, y - 12, 1, 4);
}

/** What lies behind the miner. */
function behind(ctx: Context, concept: BlanketConcept): void {
  const { actor, home, phase, progress } = concept;
  const { x } = actor;
  if (phase === 'cover' && progress < 0.1) {
    // Without him it stays where it lies.
    bundle(ctx, Math.min(5, home.x - 13), 119, true);
    if (progress < 0.075 && isInPlace(actor)) rect(ctx, '#b9a76b', x - 13, 113, 13, 1);
  } else if (phase === 'rest' && isInPlace(actor)) {
    rect(ctx, '#a7a4b2', x - 13, 109, 26, 8);
    rect(ctx, '#d1cccb', x - 11, 109, 22, 5);
  } else if (phase === 'uncover') {
    alarm(ctx, concept);
    // The quilt's edge has just reached 0 at 0.86.
    if (progress >= 0.86 && progress < 0.94) {
      // From 0.9 to 0.94 it is lifted from (22, 119) to (16, 109). That is where `foreground`
      // draws it for a miner at (22, 119) once `carry` is set, so the change of hands doesn't
      // show.
      const raised = Math.max(0, (progress - 0.9) / 0.04);
      bundle(ctx, 22 - 6 * raised, 119 - 10 * raised, false);
    }
  }
}

/** Half of its width, row by row from its top. */
const MOUND = [6, 8, 9, 10, 11, 12, 13, 13, 14];

/** On the main display his head looks out; elsewhere he has crept right under. */
function ownBlanket(ctx: Context, { actor: { x }, primary, state: { time } }: BlanketConcept): void {
  const bob = Math.round(Math.sin((time * Math.PI) / 2));
  const top = (primary ? 112 : 105) + bob;
  rect(ctx, '#121a58', x - 13, top + 2, 27, 12);
  rect(ctx, '#34459e', x - 10, top, 21, 3);
  // The height makes up for `top`, so the lower side stays at row 123 while the upper side
  // breathes.
  rect(ctx, '#26378c', x - 12, top + 3, 25, 120 - top);
  rect(ctx, primary ? '#d1cccb' : '#6b79b6', x - 9, top + 1, 19, 1);
  if (primary) {
    for (const [left, row] of [
      [-8, 5],
      [0, 6],
      [7, 5],
    ] as const)
      rect(ctx, '#c9a04c', x + left, top + row, 1, 1);
    // The letter climbs from row 101 to 95 in the first two of every five seconds, the same spell
    // in which `updateBlanket` lets him nod off.
    const doze = time % 5;
    if (doze < 2) pixelText(ctx, 'Z', x - 21, Math.round(101 - 3 * doze), '#9c9db5');
    return;
  }
  for (const [rim, color] of [
    [1, '#111a59'],
    [0, '#202d91'],
  ] as const) {
    // Each row reaches far down, so the wider ones below fill out the mound. The first pass is one
    // pixel larger all round and leaves the rim.
    for (const [row, half] of MOUND.entries()) {
      rect(ctx, color, x - half - rim, 103 + bob + row - rim, 2 * (half + rim) + 1, 120);
    }
  }
  for (const [row, width] of [
    [104, 12],
    [107, 20],
    [110, 26],
  ] as const)
    rect(ctx, '#5468c4', x - width / 2, row + bob, width, 1);
}

/** What lies before him. */
function foreground(ctx: Context, concept: BlanketConcept): void {
  const { actor, phase, progress, state } = concept;
  const { x, y } = actor;
  // A miner who is held or on his way back has none of this about him.
  if (!actor.visible || actor.drag || actor.recovery) return;
  if (phase === 'rest' && isInPlace(actor)) ownBlanket(ctx, concept);
  else if (phase === 'cover' && progress >= 0.09 && progress < 0.8) rect(ctx, '#6b79b6', x - 3, y - 6, 4, 2);
  else if (state.carry && (phase === 'uncover' || phase === 'bye')) bundle(ctx, x - 6, y - 10, false);
}

export const BlanketProps = { behind, foreground };
