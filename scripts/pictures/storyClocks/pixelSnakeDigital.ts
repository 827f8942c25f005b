/*
 * Plays a ten-second loop in which a snake bites an apple off a tree, swallows it and hiccups back
 * to where he lay, and an intro that brings him out of the hedges. The second alone decides a
 * frame: `poseOf` and `ripenessAt` turn it into a pose and a ripeness, and the drawing functions
 * put these on the one board that loop and intro share. Hence each frame clears the board first
 * and shows it last. The intro ends by playing the loop's last seconds, so the loop can follow
 * from its start.
 */
import { chance } from '../../../content-server/plugins/kit/chance';
import { backOut, easeIn, easeOut, progress, smoothstep } from '../../../renderer/codeClock/plugins/cat/easing';
import { Board } from './pixelBoard/Board';
import { type Key, track } from './pixelBoard/track';
import { drawGround, drawHedge, drawTree, SIZE, TOP } from './pixelSnake/garden';
import { drawSnake, type SnakePose } from './pixelSnake/snake';
import type { StoryClock } from './StoryClock';

const LENGTH = 10;
const BITE = 4;
/** The apple has come to the end of him: a hiccup throws him back to where he lay. */
const HICCUP = 8.5;
/** How long he takes to come, and the loop's second at which he is there: he comes after the full minute, and fed. */
const ARRIVAL = 4.6;
const ARRIVED = 7;

const board = new Board(SIZE);

/**
 * Starts and ends at 0, so the loop closes. He draws back to -0.26, then lunges more than a step
 * in 0.14 seconds.
 */
const ADVANCE: readonly Key<readonly [number]>[] = [
  [0, [0]],
  [2.6, [0]],
  [3, [0.12]],
  [3.55, [-0.22]],
  [3.86, [-0.26]],
  [BITE, [0.85], easeIn],
  [4.25, [0.95], easeOut],
  [4.6, [0.85]],
  [HICCUP, [0.85]],
  [HICCUP + 0.2, [-0.12], easeOut],
  [HICCUP + 0.5, [0]],
];

function poseOf(second: number): SnakePose {
  const [advance] = track(ADVANCE, second);
  const isHungry = second > 2 && second < BITE;
  const isFull = second >= BITE && second < HICCUP;
  // Due every 2.5 seconds, four times a loop, but only the blink at 1.2 is seen: hunger, the happy
  // face and the hiccup override the others.
  const isBlinking = second % 2.5 > 1.2 && second % 2.5 < 1.32;
  const flick = [0.5, 0.75, 2.9, 3.15, 9.4, 9.65].some((from) => second > from && second < from + 0.14);
  const chews = second > BITE + 0.15 && second < BITE + 1.1 ? Math.max(0, Math.sin(second * 20)) * 0.25 : 0;
  // The bulge sets out 0.4 steps behind the head at 4.9 and reaches 6.8, near the tail's end, just
  // as the hiccup comes.
  return {
    advance,
    bulge: isFull && second > BITE + 0.9 ? 0.4 + 6.4 * smoothstep(progress(second, BITE + 0.9, HICCUP)) : null,
    mouth:
      second > 3.5 && second < BITE
        ? smoothstep(progress(second, 3.5, 3.8))
        : chews + (second > HICCUP && second < HICCUP + 0.3 ? 0.5 : 0),
    tongue: flick,
    eyes:
      second > HICCUP && second < HICCUP + 0.6
        ? 'wide'
        : isFull && second > BITE + 0.3 && second < BITE + 3
          ? 'happy'
          : isBlinking && !isHungry
            ? 'shut'
            : 'open',
    look: isHungry ? [0, -1] : [0, 0],
    lift: second > 2 && second < 2.3 ? 2 : (second > 2 && second < BITE) || Math.sin(second * Math.PI) > 0.6 ? 1 : 0,
  };
}

/** How ripe the apple is; none while the twig is bare. */
function ripenessAt(second: number): number | null {
  if (second >= BITE - 0.03 && second < 8.8) return null;
  // Age runs on over the seam: the bud appears at 8.8, and both second 10 and second 0 give 1.2.
  const age = second >= 8.8 ? second - 8.8 : second + LENGTH - 8.8;
  // Slow growth reaches 0.62 at second 1.7, where the quick ripening takes over from the same
  // value. It is done at 2.05, just as the snake begins to look hungry.
  return age < 2.9 ? 0.12 + 0.5 * smoothstep(age / 2.9) : 0.62 + 0.38 * backOut(progress(age, 2.9, 3.25), 3);
}

/** Crumbs of the apple, and the bubbles of a hiccup. */
function drawBits(second: number): void {
  const next = chance(5);
  const age = second - BITE;
  if (age >= 0 && age < 0.6) {
    for (let bit = 0; bit < 9; bit += 1) {
      const [across, down] = [(next() - 0.35) * 26, -10 - next() * 24];
      // The squared term is the fall: 25 pixels after 0.6 seconds, against the throw upwards.
      board.box(109 + across * age, TOP + 15 + down * age + 70 * age ** 2, 2, 2, bit % 3 ? '#ff5a5a' : '#fff0d2');
    }
  }
  const since = second - HICCUP;
  if (since < 0 || since > 0.9) return;
  for (let bubble = 0; bubble < 3; bubble += 1) {
    // Later bubbles are smaller and rise faster, and all lose a pixel of radius a second.
    const [x, y, radius] = [
      102 + bubble * 4 + since * 5,
      TOP + 8 - since * (10 + bubble * 6),
      3 - bubble * 0.8 - since,
    ];
    if (radius < 0.5) continue;
    board.ball(x, y, radius + 1, radius + 1, ['#1e1532']);
    board.ball(x, y, radius, radius, ['#4fb0e8'], 0);
    board.box(x - 1, y - 1, 1, 1, '#ffffff');
  }
}

const WINGS = {
  flat: ['.kk...kk.', 'kppk.kppk', 'kplpkplpk', '.kplklpk.', '.klkkklk.', '..k...k..'],
  up: ['...k.k...', '..kpkpk..', '..kpkpk..', '..klklk..', '...kkk...'],
} as const;

/** Somebody to keep the hedges company; one round takes a loop. */
function drawButterfly(second: number): void {
  const turn = (second / LENGTH) * Math.PI * 2;
  // Whole multiples of the turn bring the butterfly back to the same spot when the loop restarts.
  const [x, y] = [
    Math.round(40 + 28 * Math.sin(turn)),
    Math.round(TOP - 7 + 4 * Math.sin(turn * 3) + Math.sin(turn * 10)),
  ];
  board.sprite(Math.floor(second * 9) % 2 ? WINGS.up : WINGS.flat, x - 4, y - 2, {
    k: '#1e1532',
    p: '#ff4f93',
    l: '#ff9cc4',
  });
}

function draw(context: CanvasRenderingContext2D, second: number): void {
  board.clear();
  drawTree(board, ripenessAt(second));
  drawBits(second);
  // Goes before the hedges, so that they hide whatever part of him is still among them.
  drawSnake(board, poseOf(second));
  for (let hedge = 0; hedge < 4; hedge += 1) drawHedge(board, hedge, 1);
  drawGround(board);
  drawButterfly(second);
  board.show(context);
}

const clock: StoryClock = {
  id: 'pixelSnakeDigitalClock',
  size: 500,
  length: LENGTH,
  draw,
  intro: {
    length: ARRIVAL + LENGTH - ARRIVED,
    draw(context, second) {
      if (second >= ARRIVAL) {
        // This calls the module's `draw`, not the method around it, whose name isn't in scope in
        // its own body. At 4.6 the loop is entered at 7; the intro's end at 7.6 is the loop's
        // second 10.
        draw(context, second - ARRIVAL + ARRIVED);
        return;
      }
      // The pose in which the loop takes over: the apple is already inside him and the twig is
      // bare.
      const pose = poseOf(ARRIVED);
      board.clear();
      drawTree(board, ripenessAt(ARRIVED));
      // He slips out of the last hedge, whose leaves tremble for as long as he is in there.
      const way = smoothstep(progress(second, 1.3, 4));
      // Together with his length of 7.6 this puts the head at step -0.8, short of the -0.6 where
      // he becomes visible.
      const hidden = -8.4;
      // At 0.85 of the way the tail is at about step -0.54, just out of the leaves, so the
      // trembling stops.
      const shake = second > 0.95 && way < 0.85 ? Math.round(Math.sin(second * 40) * 0.8) : 0;
      if (way > 0)
        drawSnake(board, {
          ...pose,
          advance: hidden + (pose.advance - hidden) * way,
          eyes: second > 4 && second < 4.15 ? 'shut' : 'open',
          tongue: second > 4.2 && second < 4.34,
        });
      // The hedges shoot up one after another, 0.16 seconds apart; the last is up at 1.03, before
      // he sets out at 1.3.
      for (let hedge = 0; hedge < 4; hedge += 1)
        drawHedge(
          board,
          hedge,
          backOut(progress(second, 0.1 + hedge * 0.16, 0.55 + hedge * 0.16), 1.6),
          hedge === 3 ? shake : 0,
        );
      drawGround(board);
      // Runs on the loop's time from the beginning, so the butterfly doesn't jump at the handover.
      drawButterfly(second - ARRIVAL + ARRIVED);
      board.show(context);
    },
  },
};

export default clock;
