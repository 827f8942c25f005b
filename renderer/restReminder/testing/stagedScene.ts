import { MinerDirector } from '../scene/MinerDirector';
import type { RestScene } from '../scene/RestScene';
import { PixelCanvas } from './pixelCanvas';

type Factory<State extends object> = (
  ctx: CanvasRenderingContext2D,
  primary: boolean,
  index: number,
) => RestScene<State>;

/** A scene with its director on a canvas whose pixels can be asked for. */
export function stageScene<State extends object>(factory: Factory<State>, primary = true) {
  const canvas = new PixelCanvas();
  const scene = factory(canvas.context, primary, primary ? 0 : 1);
  const director = new MinerDirector(scene);
  return {
    canvas,
    scene,
    director,
    /** Covers the screen within ten seconds. */
    cover() {
      director.work(10);
      director.advance(10.05);
    },
  };
}
