import { between, changeOf, REST, swell } from '../kit/act';
import { under } from '../kit/colour';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, type Digits, swing } from '../kit/time';
import { digitLine, drawBelt, GRIP, numeral } from './digitLine';
import { display, middleOf } from './display';
import { type LostHand, lostHandAt } from './lostHand';
import { type Ctx, type Machine, type Scene, shine } from './scene';

const PANEL = { x: 116, y: 258, width: 248, height: 98, colour: '#ffb347' };
/** How long the hand takes from one numeral to the next. */
const STEP = 0.2;
const IDLE = [430, 340] as const;

/** When it has come from beside the display to the last numeral. */
const FIRST = 0.12;

/** No numeral at all: not one bar is lit. */
const DARK = -1;

/** What changes is dark until his hand comes by: old hours beside new minutes would tell a wrong time. */
function shownAt({ now, beat }: Scene): Digits {
  const digit = (index: 0 | 1 | 2 | 3) =>
    beat >= 0 && beat < FIRST + (3 - index) * STEP && changeOf(now, index) ? DARK : now.digits[index];
  return [digit(0), digit(1), digit(2), digit(3)];
}

function drawBody(ctx: Ctx): void {
  line(ctx, shape('M240 66V30'), '#6b7a86', 7);
  puffy(ctx, disc(240, 24, 13), '#f2543d', 6);
  for (const side of [-1, 1])
    at(
      ctx,
      240,
      0,
      () => {
        puffy(ctx, box(50, 416, 44, 40, 8), '#9fb0ba', 7);
        puffy(ctx, shape('M38 444H108C112 444 114 464 108 464H38C32 464 32 444 38 444Z'), '#5a6a76', 7);
      },
      0,
      side,
      1,
    );
  puffy(ctx, box(84, 216, 312, 210, 34), '#4fa9a6', 20, 0.35);
  puffy(ctx, box(204, 194, 72, 30, 6), '#9fb0ba', 6);
  puffy(ctx, box(130, 58, 220, 144, 40), '#63bcb6', 18, 0.35);
  for (const x of [116, 350]) puffy(ctx, box(x, 104, 18, 52, 6), '#e0a23a', 6);
  puffy(ctx, box(156, 84, 168, 74, 32), '#22383f', 8, 0);
  puffy(ctx, box(100, 242, 280, 130, 16), '#1c2c33', 9, 0.1);
  for (const [x, colour] of [
    [128, '#f2543d'],
    [160, '#f2c23a'],
    [192, '#8fd66a'],
  ] as const)
    puffy(ctx, disc(x, 398, 10), colour, 5);
  for (let x = 268; x < 360; x += 15) line(ctx, shape(`M${x} 388V408`), '#2f7d7a', 6);
  drawBelt(ctx);
}

/** From his wrist to what the claw holds. */
const REACH = 48;

const claw = () => shape('M-14 -4C-20 18 -14 40 -2 44L0 26L10 44C22 34 22 10 14 -4Z');

/** An arm from its shoulder to the wrist; `reach` is 1 when the hand points to the other arm. */
function drawBone(ctx: Ctx, x: number, y: number, reach: number, light: string): void {
  const bone = new Path2D(`M386 264C430 266 ${436 + reach * 12} ${300 + reach * 70} ${x} ${y}`);
  rod(ctx, bone, under(light, '#9fb0ba'), 19, { shine: 0.5, shadow: 0 });
}

/** Arms that hang down: the right one is drawn as the left one in a mirror. */
function drawHanging(ctx: Ctx, sides: readonly number[], light: string): void {
  for (const side of sides)
    at(
      ctx,
      240 - side * 240,
      0,
      () => {
        drawBone(ctx, ...IDLE, 0, light);
        at(ctx, ...IDLE, () => puffy(ctx, claw(), under(light, '#e0a23a'), 6));
      },
      0,
      side,
      1,
    );
}

/** When his hand is down at the belt, and has its numeral. */
const [DOWN, TAKEN] = [-1.35, -1.2] as const;

/** His left hand fetches the next numeral, waits beside the last one until the minute is full, and puts up the new. */
function drawArms(scene: Scene, lost: LostHand | null): void {
  const { stage, ctx, beat, now, light, piece } = scene;
  const isResting = !lost && (beat <= -1.9 || beat >= 1.7);
  const sides = isResting ? [-1, 1] : [-1];
  stage.still('arms', `${light}${isResting}`, (still) => drawHanging(still, sides, light));
  if (isResting) return;
  const hand = () => piece('hand', '', 54, (still) => puffy(still, claw(), '#e0a23a', 6));
  if (lost) {
    drawBone(ctx, ...lost.wrist, 0, light);
    at(ctx, ...lost.hand, hand, lost.turn, lost.face || 0.01, 1);
    return;
  }
  const first = [0, 1, 2, 3].find((index) => changeOf(now, index)) ?? 3;
  const out = between(beat, TAKEN, -0.1) - between(beat, 0.85, 1.7);
  const down = between(beat, -1.9, DOWN) - between(beat, TAKEN, -0.6);
  const way = Math.min(3 - first, Math.max(0, (beat - FIRST) / STEP));
  const target = middleOf(PANEL, 3) + 94 - between(beat, 0, FIRST) * 44 - way * (PANEL.width / 4);
  const tap = swell(beat, 0, 0.3) * 10;
  const x = IDLE[0] + (target - tap - IDLE[0]) * out;
  const y = IDLE[1] - 22 * out + swell(out, 0, 1) * 14 + (GRIP[1] - REACH - IDLE[1]) * down;
  drawBone(ctx, x, y, out, light);
  const turn = (out * Math.PI) / 2;
  if (beat > TAKEN && beat < FIRST) {
    const next = (beat < 0 ? now.after : now.digits)[3];
    const place = [x - Math.sin(turn) * REACH, y + Math.cos(turn) * REACH] as const;
    at(ctx, ...place, () => numeral(scene, 'held', next), 0, 1 + out * 0.2);
  }
  at(ctx, x, y, hand, turn);
}

function drawFace({ ctx, now, beat }: Scene, lost: LostHand | null): void {
  const blink = cycle(now, 4);
  const attention = lost?.attention ?? between(beat, -2, -1.4) - between(beat, 0.7, 1);
  const isPleased = lost?.isPleased ?? (beat > 0.8 && beat < REST);
  const look = swing(now, 4) * 9 * (1 - attention) + attention * 9;
  for (const x of [200, 280])
    at(ctx, x + look, 121 + attention * 11, () => {
      shine(ctx, 0, 0, 24, '#a0ffe6');
      if (isPleased) line(ctx, shape('M-14 7C-9 -10 9 -10 14 7'), '#c9fff0', 7);
      else fill(ctx, disc(0, 0, 14, blink > 0.5 && blink < 0.54 ? 1.6 : 14), '#c9fff0');
    });
  if (lost && attention > 0.5) fill(ctx, disc(240, 181, 9, 7), '#2f7d7a');
  else
    line(ctx, shape(isPleased ? 'M206 174C222 194 258 194 274 174' : 'M212 176C226 186 254 186 268 176'), '#2f7d7a', 6);
  // The lamp on his head hurries when the minute is nearly over.
  if (cycle(now, beat < 0 ? 0.5 : 2) < 0.5) shine(ctx, 240, 24, 24, '#ff6e50', 0.7);
}

export const robot: Machine = (scene) => {
  scene.housing('body', drawBody, (still) => {
    shine(still, 240, 300, 230, '#ffd9a0', 0.95);
    shine(still, 240, 122, 140, '#d8fff4', 0.9);
  });
  display(scene, shownAt(scene), PANEL);
  const lost = lostHandAt(scene.now, IDLE);
  drawFace(scene, lost);
  digitLine(scene, scene.beat > TAKEN && scene.beat < 0);
  drawArms(scene, lost);
};
