import { handAngles } from '../shared/handAngles';
import { LayerCache } from '../shared/layerCache';
import { ARTWORK, EDGE, PIVOT } from './design';
import { drawNumerals } from './drawNumerals';
import { drawOwl } from './drawOwl';
import { drawSpectacles } from './drawSpectacles';
import { applyGrain, createGrainTile } from './grain';
import { HandPictures } from './HandPictures';
import type { Pose } from './motion';
import type { Pictures } from './pictures';
import type { Settings } from './settings';

/** Paints the clock, and keeps what stands still on it as pictures. */
export class Face {
  private readonly layers: LayerCache;
  private readonly grain = createGrainTile();
  private readonly hands = new HandPictures(this.grain);

  constructor(
    private readonly context: CanvasRenderingContext2D,
    private readonly pictures: Pictures,
  ) {
    this.layers = new LayerCache(context);
  }

  draw(time: Date, pose: Pose, settings: Settings): void {
    const { context } = this;
    const { width, height } = context.canvas;
    const scale = Math.min(width, height) / EDGE;
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.clearRect(0, 0, width, height);
    context.setTransform(scale, 0, 0, scale, (width - EDGE * scale) / 2, (height - EDGE * scale) / 2);
    if (!settings.handsAndMarksOnly) this.drawBook(pose);
    context.save();
    context.translate(PIVOT.x, PIVOT.y);
    this.layers.draw('numerals', String(settings.handsAndMarksOnly), (layer) => {
      drawNumerals(layer, settings.handsAndMarksOnly);
      applyGrain(layer, this.grain);
    });
    this.drawHands(time, scale, settings);
    context.restore();
  }

  private drawBook({ swing, sway, isBlinking }: Pose): void {
    const { context, pictures } = this;
    context.save();
    context.scale(ARTWORK, ARTWORK);
    context.imageSmoothingQuality = 'high';
    drawSpectacles(context, pictures.glasses, swing);
    this.layers.draw('body', '', (layer) => {
      layer.imageSmoothingQuality = 'high';
      layer.drawImage(pictures.body, 0, 0);
    });
    drawOwl(context, pictures.owl, { sway, isBlinking });
    context.restore();
  }

  private drawHands(time: Date, scale: number, { movement, showSecondHand }: Settings): void {
    const angles = handAngles(
      {
        hours: time.getHours(),
        minutes: time.getMinutes(),
        seconds: time.getSeconds(),
        milliseconds: time.getMilliseconds(),
      },
      movement,
    );
    const draw = (name: 'hour' | 'minute' | 'second') =>
      this.hands.draw(this.context, name, (angles[name] * Math.PI) / 180, scale);
    draw('hour');
    draw('minute');
    if (showSecondHand) draw('second');
    this.hands.draw(this.context, 'cap', 0, scale);
  }
}
