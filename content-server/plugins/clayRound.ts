import { plates } from './clayRound/plates';
import { crumbs } from './clayRound/rims';
import { around, CENTRE } from './clayRound/round';
import { walkers } from './clayRound/walkers';
import { createClock, variantOf } from './kit/clock';
import { mix } from './kit/colour';
import { tinted } from './kit/daylight';
import { beatOf, poseAt, smooth } from './kit/poses';
import { at } from './kit/shapes';
import { lampLight, moonEdge, moonLight, sunlightAt, sunlit, throwShadow } from './kit/sunlight';
import type { Moment } from './kit/time';

const SIZE = 1.12;
/** How far a walker reaches from its middle. */
const REACH = 84;
/** How many minutes of this hour the rim shows, the newest in five steps; at the full hour it's quickly made whole. */
const doneAt = ({ minute, turn }: Moment): number =>
  minute === 0 ? Math.round(60 * (1 - turn)) : minute - 1 + Math.ceil(turn * 5) / 5;

export default createClock({
  id: 'clayRound',
  name: 'Clay round',
  kind: 'analog',
  fps: 16,
  defaultParams: { plate: 'cheese', walker: 'mouse' },
  paint(stage, now, values) {
    const plate = variantOf(plates, values.plate);
    const walker = variantOf(walkers, values.walker);
    const { ctx } = stage;
    const done = doneAt(now);
    const minute = `${now.hour}:${now.minute}`;
    const light = sunlightAt(now.hour + now.minute / 60, plate.isOutdoors ? moonLight : lampLight);
    stage.still('scene', `${minute}:${done}`, (still) => {
      const whole = stage.picture('plate', '', (pen) => {
        plate.paint(pen);
        around(12, plate.marksAt, (x, y, angle, hour) => at(pen, x, y, () => plate.mark(pen, hour), angle));
      });
      still.drawImage(whole, 0, 0, CENTRE * 2, CENTRE * 2);
      plate.rim(still, done, stage);
      at(still, CENTRE, CENTRE, () => plate.hour(still), now.hourHand);
      at(still, CENTRE, CENTRE, () => plate.hub?.(still));
      sunlit(still, light);
      moonEdge(still, light);
      if (light.dark > 0) {
        still.save();
        still.globalAlpha = light.dark ** 2;
        plate.night?.(still, now, done, stage);
        still.restore();
      }
      throwShadow(still, light);
    });

    // The walker takes its steps before the full minute, and does its work on it.
    const place = ((now.minute + smooth(now.notice)) / 30) * Math.PI;
    plate.live?.(ctx, now, place);
    if (plate.crumbs && now.minute > 0 && now.settle < 1)
      crumbs(ctx, place, (now.turn + now.settle * 2) / 3, plate.crumbs);
    const stir = Math.max(now.notice, 1 - now.settle);
    const pose = poseAt(now);
    const isResting = stir === 0;
    const facing = place - (walker.facesOut ? Math.PI / 2 : 0);
    const lunge = Math.sin(Math.min(1, now.turn * 1.5) * Math.PI) * 12 - now.notice * 6;
    at(ctx, CENTRE + Math.sin(place) * plate.path, CENTRE - Math.cos(place) * plate.path, () => {
      ctx.translate(Math.cos(facing) * lunge, Math.sin(facing) * lunge);
      // At rest the same poses come again and again; those of its work are seen once.
      const [name, key] = isResting ? [`pose ${pose}`, minute] : ['work', `${minute}:${pose}`];
      stage.part(name, key, REACH, (pen) => {
        at(pen, 0, 0, () => walker.paint(pen, { beat: beatOf(pose), step: now.notice, stir }), facing, SIZE);
        tinted(pen, mix(light.near, light.far, 0.3));
      });
    });
  },
});
