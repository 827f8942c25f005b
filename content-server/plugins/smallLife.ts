/*
 * Offers a decor clock that shows one of several small scenes, picked by the `what` parameter.
 * Each frame goes from the back through the moving part to the front, if the scene has one, so
 * later layers cover earlier ones.
 */
import { beatOf } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { campfire } from './smallLife/campfire';
import { candle } from './smallLife/candle';
import { cat } from './smallLife/cat';
import { cradle } from './smallLife/cradle';
import { fishbowl } from './smallLife/fishbowl';
import { lavaLamp } from './smallLife/lavaLamp';
import { type Life, lightAt } from './smallLife/life';
import { plant } from './smallLife/plant';

const lives: Readonly<Record<string, Life>> = { lavaLamp, cat, fishbowl, candle, cradle, campfire, plant };

export default createClock({
  id: 'smallLife',
  name: 'Small life',
  kind: 'decor',
  fps: 20,
  defaultParams: { what: 'lavaLamp' },
  paint(stage, now, values) {
    const life = variantOf(lives, values.what);
    const light = lightAt(now);
    // The back gets the light but not `now` or the beat, so whatever moves belongs in `live`.
    stage.still('back', light.key, (ctx) => life.back(ctx, light));
    life.live(stage, now, beatOf(now), light);
    if (life.front) stage.still('front', light.key, (ctx) => life.front?.(ctx, light));
  },
});
