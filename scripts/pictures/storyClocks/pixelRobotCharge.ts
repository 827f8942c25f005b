/*
 * Draws one moment of a twelve-second pixel scene, a robot and a dog below a clock, onto the
 * caller's canvas. `poseAt` turns the second into a single pose, and wall, dog, robot and lights
 * all read that same pose, so they agree on where the cell is. The module keeps no picture between
 * frames; each draw starts on new `Pixels`. Later figures cover earlier ones, and the outline has
 * to be made before the lights are added.
 */
import { chance } from '../../../content-server/plugins/kit/chance';
import { Pixels } from '../../../content-server/plugins/kit/pixels';
import { drawDog, drawRobot } from './pixelRobotCharge/robot';
import { type Pose, poseAt, SOCKET } from './pixelRobotCharge/score';
import { drawFloor, drawWall } from './pixelRobotCharge/wall';
import type { StoryClock } from './StoryClock';

const EDGE = 120;

/** Sparks from the socket, bolts around a robot that has eaten, and the dog's dreams: lights have no outline. */
function drawLights(p: Pixels, second: number, { sincePop, sinceFull, isDancing, x }: Pose): void {
  const next = chance(8);
  if (sincePop >= 0 && sincePop < 0.5) {
    for (let spark = 0; spark < 16; spark += 1) {
      const angle = next() * 2 * Math.PI;
      const far = (14 + 60 * next()) * sincePop;
      const [left, top] = [
        SOCKET[0] + 3 + Math.cos(angle) * far,
        SOCKET[1] + 9 + Math.sin(angle) * far + 40 * sincePop ** 2,
      ];
      const size = sincePop < 0.25 ? 2 : 1;
      // Both numbers of a spark are drawn before this test, so dropping one at the right edge
      // leaves the other sparks' paths unchanged.
      if (left < 116) p.box(left, top, size, size, spark % 3 ? '#fff6a8' : '#ff9a4a');
    }
  }
  if (sinceFull >= 0 && sinceFull < 0.45) {
    for (let ray = 0; ray < 12; ray += 1) {
      const angle = (ray * Math.PI) / 6;
      const far = 22 + 45 * sinceFull;
      p.box(x + Math.cos(angle) * far, 82 + Math.sin(angle) * far * 0.55, 2, 2, '#ffb52e');
    }
  }
  if (isDancing && second < 8.4) {
    for (let bolt = 0; bolt < 3; bolt += 1) {
      const way = (second * 0.9 + bolt / 3) % 1;
      const left = [40, 89, 94][bolt] ?? 0;
      p.sprite(['..y', '.yy', 'yyy', 'yy.', 'y..'], left + Math.round(Math.sin(way * 7)), 96 - way * 30, {
        y: '#ffa51f',
      });
    }
  }
  // Two seconds go evenly into the loop of 12, and the letter is hidden from 0.85 on, so it
  // doesn't jump at the seam.
  if (second < 3.9 || second > 10) {
    const way = (second % 2) / 2;
    if (way < 0.85) p.sprite(['zzz', '.z.', 'zzz'], 31 + way * 4, 94 - way * 16, { z: '#8b97f7' });
  }
}

const clock: StoryClock = {
  id: 'pixelRobotChargeClock',
  size: 6 * EDGE,
  length: 12,
  draw(context, second) {
    const pixels = new Pixels(EDGE);
    const pose = poseAt(second);
    drawWall(pixels, second, pose);
    drawFloor(pixels);
    drawDog(pixels, second, pose);
    drawRobot(pixels, second, pose);
    pixels.outline();
    drawLights(pixels, second, pose);
    context.imageSmoothingEnabled = false;
    context.drawImage(pixels.canvas, 0, 0, 1000, 1000);
  },
};

export default clock;
