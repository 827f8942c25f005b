import { drawFrame } from '../../../renderer/codeClock/plugins/cat/drawFrame';
import { easeIn, easeOut, mix, progress, smoothstep } from '../../../renderer/codeClock/plugins/cat/easing';
import { paintBlind } from '../../../renderer/codeClock/plugins/cat/intro/drawIntro';
import { artPixels } from '../../../renderer/codeClock/plugins/cat/pixels/artPixels';
import { RectBatchPainter } from '../../../renderer/codeClock/plugins/cat/pixels/RectBatchPainter';
import { SCENE } from '../../../renderer/codeClock/plugins/cat/scene';
import { readSettings } from '../../../renderer/codeClock/plugins/cat/settings';
import { LayerCache } from '../../../renderer/codeClock/plugins/shared/layerCache';
import type { StoryClock } from './StoryClock';

const START = new Date(2027, 0, 1, 10, 8, 56).getTime();
const LENGTH = 12;
/** Four pixels of the film for each of the art's, and some air around them. */
const SIZE = 720;
const INNER = (4 * SCENE.width) / SIZE;

/** While the blind hides the digits, the cat gets the mug to the end of the sill in one go. */
const DASH = { from: 9.4, to: 11 } as const;
/** The blind's hem below the digits, above the cat's ears. */
const LOW = 69;

const settings = readSettings({});

function timeAt(second: number): Date {
  if (second < DASH.from) return new Date(START + 1000 * second);
  if (second >= DASH.to) return new Date(START + 1000 * (second - LENGTH));
  const share = smoothstep(progress(second, DASH.from, DASH.to));
  // Pushing with a stretched paw, with a step every tenth of a second.
  const step = Math.floor(second * 10) % 2 === 0 ? 700 : 780;
  return new Date(START - 56_000 + 1000 * Math.round(mix(5, 54, share)) + step);
}

function hemAt(second: number): number {
  if (second < 10) return Math.round(mix(-1, LOW, easeIn(progress(second, 9, 9.35))));
  return Math.round(mix(LOW, -1, easeOut(progress(second, 11.1, 11.4))));
}

const clock: StoryClock = {
  id: 'pixelCupNudgeCatClock',
  size: SIZE,
  length: LENGTH,
  draw(context, second) {
    const { width } = context.canvas;
    const edge = Math.round(width * INNER);
    const picture = Object.assign(document.createElement('canvas'), { width: edge, height: edge });
    const pen = picture.getContext('2d');
    if (!pen) return;
    drawFrame(
      { context: pen, layers: new LayerCache(pen) },
      { width: edge, height: edge, time: timeAt(second), settings },
    );
    const hem = hemAt(second);
    if (hem > 0) {
      const scale = edge / SCENE.width;
      const painter = new RectBatchPainter(pen);
      paintBlind(artPixels(0, (edge - SCENE.height * scale) / 2, scale, painter), hem, true);
      painter.flush();
    }
    const margin = Math.round((width - edge) / 2);
    context.save();
    context.setTransform(1, 0, 0, 1, margin, margin);
    context.drawImage(picture, 0, 0);
    context.restore();
  },
};

export default clock;
