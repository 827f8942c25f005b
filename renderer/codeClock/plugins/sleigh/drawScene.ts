/*
 * Draws everything that moves in front of the board, afresh in each frame. Later calls cover
 * earlier ones, so the order of the calls is part of the picture. Steady motion follows the played
 * time, while chance hops come from tracks with a name of their own for each figure. At the full
 * hour the delays grow by 150 ms from figure to figure, from 300 for the upper deer to 900 for the
 * gingerbread, which makes the wave.
 */
import { drawDeer, drawGingerbread, drawPenguin, drawSnowman, drawTree } from './actors';
import { BACK_TREE } from './drawBackdrop';
import { arc, swing } from './easing';
import type { Stage } from './Stage';
import { drawSleighRide } from './sleighRide';

/** Everybody but those behind the board, from the back to the front. */
export function drawScene(stage: Stage): void {
  // The tree itself is part of the board's cached layer; only its sparkle changes and is drawn
  // here, at 770 - 0.925 * 175, about 608.
  stage.sparkle('treeBack', BACK_TREE.x, BACK_TREE.y - 0.925 * BACK_TREE.size);
  drawBoardTop(stage);
  stage.draw('props c', { x: 40, y: 915, size: 54, hop: stage.hopNowAndThen('giftLeft', 14) });
  drawSleighRide(stage);
  drawGifts(stage);
  drawSky(stage);
}

function drawBoardTop(stage: Stage): void {
  const { time } = stage;
  stage.draw('props e', { x: 222, y: 374, size: 50, turn: swing(time, 4, 2600) });
  stage.draw('props b', { x: 290, y: 374, size: 58, hop: stage.hopNowAndThen('giftTopYellow', 10) });
  stage.draw('props f', { x: 255, y: 376, size: 36, turn: swing(time, 4, 3100, 0.8) });
  stage.draw('props d', { x: 345, y: 374, size: 42, hop: stage.hopNowAndThen('giftTopGreen', 10) });
  const sway = { period: 3600, reach: 1.2 };
  drawDeer(stage, { name: 'topDeer', x: 448, y: 375, size: 84, hop: stage.celebrationHop(300), sway });
  // Before the first event the elapsed time counts as 0. The turn below goes from 8 degrees at a
  // lift of 0 to -12 at a lift of 1.
  const lift = arc((stage.since('candyLift', 7000, 13000)?.elapsed ?? 0) / 900);
  stage.draw('cast h', { x: 648, y: 372, size: 92, turn: 8 - 20 * lift });
  const hop = stage.celebrationHop(450);
  drawPenguin(stage, 'topPenguin', { x: 590, y: 376, size: 122, turn: swing(time, 4, 2600), hop });
  drawTree(stage, 'cast f', 'treeTop', { x: 758, y: 370, size: 118 });
}

function drawGifts(stage: Stage): void {
  const { time } = stage;
  // Has to come first: its top is at 900 - 158 = 742, and the tree and the deer have their feet
  // lower, at 768 and 770.
  stage.draw('props a', { x: 805, y: 900, size: 158 });
  drawTree(stage, 'cast f', 'treeRight', { x: 885, y: 768, size: 128 });
  const sway = { period: 4100, reach: 1.2 };
  drawDeer(stage, { name: 'giftDeer', x: 772, y: 770, size: 96, hop: stage.celebrationHop(750), sway });
  drawSnowman(stage);
  stage.draw('props d', { x: 962, y: 912, size: 54, hop: stage.hopNowAndThen('giftRight', 14) });
  drawGingerbread(stage);
  stage.draw('props g', { x: 918, y: 935, size: 46, turn: swing(time, 4, 3500, 1.4) });
}

/** Milliseconds for a turn, counter-clockwise when negative, and for a bob up and down. */
const SNOWFLAKES = [
  { x: 90, y: 270, size: 44, turn: 20000, bob: 3100 },
  { x: 350, y: 110, size: 30, turn: -26000, bob: 3700 },
  { x: 915, y: 290, size: 46, turn: 32000, bob: 4300 },
  { x: 680, y: 110, size: 32, turn: -24000, bob: 3900 },
] as const;

function drawSky(stage: Stage): void {
  const { time } = stage;
  // Size means width here, and the figure is placed and turned by its middle.
  const hanging = { axis: 'w', isCentred: true } as const;
  stage.draw('props h', { ...hanging, x: 200, y: 190, size: 185, turn: -12 + swing(time, 3, 4200) });
  stage.draw('props i', { ...hanging, x: 278, y: 246, size: 96, turn: 10 - swing(time, 4, 4200, 0.9) });
  for (const { x, y, size, turn, bob } of SNOWFLAKES) {
    // The remainder keeps its sign in JavaScript, so a negative `turn` runs backwards: 5000 ms of
    // 20000 give 90 degrees, 6500 ms of -26000 give -90.
    stage.draw('props j', { ...hanging, x, y: y + swing(time, 4, bob), size, turn: ((time / turn) % 1) * 360 });
  }
  // Without `axis` the size is the height, unlike for the hanging figures.
  const floating = { x: 805, y: 180 + swing(time, 6, 3600), size: 118, isCentred: true };
  stage.draw('cast e', { ...floating, turn: 12 + swing(time, 4, 5000) });
  stage.draw('props k', { ...hanging, x: 915, y: 120, size: 40 });
  // Same point as the figure before, which is placed by its middle, so no offset is needed as with
  // the trees.
  stage.sparkle('starCorner', 915, 120);
}
