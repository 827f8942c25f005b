/*
 * Places a DJ's two hands and his flying record for a given second, and draws the record.
 * Positions follow from the second alone: nothing is remembered between frames. The right hand
 * lifts the record, throws it just before DROP and later lays it back, and recordAt follows that
 * hand except while the record is in the air. TAKES, LETS_GO, CATCHES and PUTS_BACK tie the two
 * together, so shift them along with the bare times in rightHand.
 */
import { backOut, easeIn, mix, progress, smoothstep } from '../../../../renderer/codeClock/plugins/cat/easing';
import type { Board, Point } from '../pixelBoard/Board';
import { BEAT, DROP, isRewinding, kick, party } from './score';
import { MIDDLE } from './stage';

const DECK: Point = [MIDDLE + 27, 140];
const OTHER_DECK: Point = [MIDDLE - 27, 140];
const CUP: Point = [MIDDLE - 22, 99];
const HIGH: Point = [MIDDLE + 36, 82];
const DRAWN_BACK: Point = [MIDDLE + 22, 104];
const THROWN: Point = [MIDDLE + 45, 106];
/** The lower left bar of the 8. */
const TARGET: Point = [193, 114];

const TAKES = 2.35;
const LETS_GO = 3.88;
const CATCHES = 4.75;
const PUTS_BACK = 7.4;

const between = (from: Point, to: Point, share: number): Point => [
  mix(from[0], to[0], share),
  mix(from[1], to[1], share),
];

/**
 * Lowest on the beat and highest halfway to the next: y is 89 at second 5 and 82 at 5.25.
 */
const pumping = (second: number): Point => [
  HIGH[0] + Math.sin(second * Math.PI) * 3,
  HIGH[1] + 7 * (1 - Math.abs(Math.sin((second / BEAT) * Math.PI))),
];

export function rightHand(second: number): Point {
  if (second < TAKES || second >= PUTS_BACK) return [DECK[0], DECK[1] - kick(second) * 2];
  if (second < 3.55) return between(DECK, HIGH, backOut(progress(second, TAKES, 2.95), 1.2));
  if (second < 3.82) return between(HIGH, DRAWN_BACK, smoothstep(progress(second, 3.55, 3.8)));
  if (second < DROP) return between(DRAWN_BACK, THROWN, easeIn(progress(second, 3.82, 3.92)));
  // Eases from the throw into the pumping by second 4.5, so the hand already pumps when the record
  // comes back at CATCHES.
  if (second < 7.1) return between(THROWN, pumping(second), smoothstep(progress(second, DROP + 0.15, DROP + 0.5)));
  return between(pumping(second), DECK, smoothstep(progress(second, 7.1, PUTS_BACK)));
}

export function leftHand(second: number): Point {
  if (isRewinding(second)) return [OTHER_DECK[0] + Math.sin(second * 22) * 8, OTHER_DECK[1]];
  // He listens into his headphones for the moment to come.
  const listens = smoothstep(progress(second, 1.9, 2.2)) * (1 - smoothstep(progress(second, 3.6, 3.9)));
  const scratching: Point = [
    OTHER_DECK[0] + Math.sin((second / BEAT) * Math.PI * 2) * 3 * (1 - party(second) / 2),
    OTHER_DECK[1],
  ];
  return between(scratching, CUP, listens);
}

/** Where the record is while it isn't on its deck. */
export function recordAt(second: number): Point | null {
  if (second < TAKES || second >= PUTS_BACK) return null;
  if (second >= LETS_GO && second < DROP) return between(THROWN, TARGET, progress(second, LETS_GO, DROP));
  if (second >= DROP && second < CATCHES) {
    const share = progress(second, DROP, CATCHES);
    // Aims at where the hand will be at CATCHES, not where it is now; halfway the path bows out 14
    // to the right and 18 up.
    const [x, y] = between(TARGET, pumping(CATCHES), share);
    return [x + Math.sin(share * Math.PI) * 14, y - Math.sin(share * Math.PI) * 18];
  }
  const [x, y] = rightHand(second);
  return [x + 3, y - 6 * progress(second, TAKES, TAKES + 0.2)];
}

/**
 * `turn` is an angle in radians here, while drawBooth counts whole turns.
 */
export function drawRecord(board: Board, [x, y]: Point, turn: number): void {
  board.ball(x, y, 10, 10, ['#0d0a22']);
  board.ball(x, y, 9, 9, ['#2a2148', '#3a2f62', '#5a4f8c'], 0.3);
  const [across, down] = [Math.cos(turn), Math.sin(turn)];
  for (const side of [-1, 1]) {
    const rim: Point = [x + across * 7 * side, y + down * 7 * side];
    board.limb([[x + across * 4 * side, y + down * 4 * side], rim], 1, '#b8aef0');
  }
  board.ball(x, y, 3, 3, ['#ff5b1f']);
  board.box(x, y, 1, 1, '#fff6e6');
}
