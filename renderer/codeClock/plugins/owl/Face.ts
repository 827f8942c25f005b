/*
 * Paints one frame of the owl clock from a time, a pose and the settings. The order is the depth:
 * spectacles, dial, owl, then hands. The dial goes through a layer cache and the hands are kept as
 * pictures, while the spectacles and the owl are drawn anew in each frame because they follow the
 * pose.
 */
import { handAngles } from '../shared/handAngles';
import { LayerCache } from '../shared/layerCache';
import { ARTWORK, EDGE, PIVOT } from './design';
import { drawNumerals } from './drawNumerals';
import { drawOwl } from './drawOwl';
import { drawSpectacles } from './drawSpectacles';
import { Grain } from './grain';
import { HandPictures } from './HandPictures';
import type { Pose } from './motion';
import type { Pictures } from './pictures';
import type { Settings } from './settings';

/** Paints the clock, and keeps what stands still on it as pictures. */
export class Face {
  private readonly layers: LayerCache;
  private readonly grain = new Grain();
  /**
   * Shares its grain with the numerals: at the same scale both use canvases of the same edge, so
   * one sheet of specks serves both.
   */
  private readonly hands = new HandPictures(this.grain);

  constructor(
    private readonly context: CanvasRenderingContext2D,
    private readonly pictures: Pictures,
  ) {
    this.layers = new LayerCache(context);
  }

  /** `isResizing`: the pictures that stand still may be those of another size. */
  draw(time: Date, pose: Pose, settings: Settings, isResizing: boolean): void {
    const { context, pictures, layers, hands } = this;
    const { width, height } = context.canvas;
    const scale = Math.min(width, height) / EDGE;
    layers.isResizing = isResizing;
    // During a resize the hands keep their old pictures, since a new scale discards them all. The
    // first draw has to set it regardless, as it starts at 0.
    if (!isResizing || !hands.scale) hands.scale = scale;
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.clearRect(0, 0, width, height);
    // Fits the square and centres it: a canvas of 1200 by 800 gives a scale of 0.8 and an offset
    // of 200, 0.
    context.setTransform(scale, 0, 0, scale, (width - EDGE * scale) / 2, (height - EDGE * scale) / 2);
    const inArtwork = (draw: () => void) => {
      if (settings.handsAndMarksOnly) return;
      context.save();
      context.scale(ARTWORK, ARTWORK);
      context.imageSmoothingQuality = 'high';
      draw();
      context.restore();
    };
    inArtwork(() => drawSpectacles(context, pictures.glasses, pose.swing));
    this.drawDial(settings.handsAndMarksOnly);
    inArtwork(() => drawOwl(context, pictures.owl, pose));
    context.save();
    context.translate(PIVOT.x, PIVOT.y);
    this.drawHands(time, settings);
    context.restore();
  }

  /** The book with its numerals, or these alone. */
  private drawDial(marksOnly: boolean): void {
    // The key must name whatever changes the layer's content; here that is marksOnly, which drops
    // the book and outlines the numerals.
    this.layers.draw('dial', String(marksOnly), (layer) => {
      layer.imageSmoothingQuality = 'high';
      if (!marksOnly) layer.drawImage(this.pictures.body, 0, 0, EDGE, EDGE);
      layer.translate(PIVOT.x, PIVOT.y);
      drawNumerals(layer, marksOnly, this.grain);
    });
  }

  private drawHands(time: Date, { movement, showSecondHand }: Settings): void {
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
      this.hands.draw(this.context, name, (angles[name] * Math.PI) / 180);
    draw('hour');
    draw('minute');
    if (showSecondHand) draw('second');
    // Last, so that it covers the hands where they meet; being round, it needs no angle.
    this.hands.draw(this.context, 'cap', 0);
  }
}
