/*
 * Builds a scene whose whole state is fill, the share of its height painted in one colour from the
 * top. The phases set fill, render paints it, and RestActor handles the miner on a fixed floor at
 * 119.
 */
import { instantiate } from '../scene/instantiate';
import { RestActor } from '../scene/RestActor';
import type { RestScene, SceneConcept } from '../scene/RestScene';

/** A cover that comes down from the top. */
export function createPlainScene(
  id: string,
  color: string,
  ctx: CanvasRenderingContext2D,
  primary: boolean,
  index: number,
): RestScene<{ fill: number }> {
  const concept: SceneConcept<{ fill: number }> = {
    id,
    reset() {
      this.state = { fill: 0 };
    },
    cover(_dt, progress) {
      this.state.fill = progress;
    },
    rest() {
      this.state.fill = 1;
    },
    uncover(_dt, progress) {
      this.state.fill = 1 - progress;
    },
    fastUncover(_dt, progress) {
      // The smaller value prevents a jump: skipped at fill 0.4, the cover holds still until
      // progress 0.6 and then shrinks.
      this.state.fill = Math.min(this.state.fill, 1 - progress);
    },
    support: () => 119,
    render(context) {
      context.fillStyle = color;
      context.fillRect(0, 0, this.w, Math.round(this.h * this.state.fill));
    },
  };
  return instantiate(concept, ctx, primary, index, RestActor.update, RestActor.render);
}
