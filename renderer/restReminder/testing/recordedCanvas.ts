import { MinerDirector } from '../scene/MinerDirector';
import type { RestScene } from '../scene/RestScene';

type Call = readonly [name: string, ...args: unknown[]];

/** A drawing context that draws nothing and remembers what it was told, each call with the colour of its time. */
export function recordedContext(): { readonly ctx: CanvasRenderingContext2D; readonly calls: Call[] } {
  const calls: Call[] = [];
  const values: Record<string, unknown> = {
    getImageData: (_x: number, _y: number, width: number, height: number) => ({
      data: new Uint8ClampedArray(width * height * 4).fill(255),
    }),
  };
  const ctx = new Proxy(values, {
    get: (_, name: string) =>
      values[name] ?? ((...args: unknown[]) => void calls.push([name, values.fillStyle, ...args])),
  }) as unknown as CanvasRenderingContext2D;
  return { ctx, calls };
}

/** What scenes draw their still parts on, where there is no browser. */
export class RecordedCanvas {
  private readonly context = recordedContext().ctx;
  getContext = () => this.context;
}

/** A scene with its director, and what it has drawn. */
export function recordScene<State extends object>(
  factory: (ctx: CanvasRenderingContext2D, primary: boolean, index: number) => RestScene<State>,
  index = 0,
) {
  const { ctx, calls } = recordedContext();
  const scene = factory(ctx, index === 0, index);
  return { director: new MinerDirector(scene as RestScene), actor: scene.actor, concept: scene.concept, calls };
}
