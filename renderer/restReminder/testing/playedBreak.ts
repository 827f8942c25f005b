import { createScene } from '../scene/createScene';
import { MinerDirector } from '../scene/MinerDirector';
import type { ScenePhase } from '../scene/RestScene';
import { createRestScene } from '../scenes/createRestScene';

export interface BreakPlan {
  readonly scene: string;
  /** Seconds of each part. */
  readonly peek?: number;
  readonly cover?: number;
  readonly rest?: number;
  /** Second at which the user skips. */
  readonly skipAt?: number;
  /** The display's number, and how many there are. */
  readonly index?: number;
  readonly displays?: number;
}

export interface PlayedBreak {
  /** Draws the break as it is at this second, also an earlier one. */
  show(second: number): void;
  readonly director: MinerDirector;
  readonly phase: ScenePhase;
  /** How long the whole of it takes. */
  readonly length: number;
}

const STAGGER = 0.3;

/** A whole break on one canvas, as the miner's window plays it, at any moment of it. */
export function playBreak(canvas: HTMLCanvasElement, plan: BreakPlan): PlayedBreak {
  const { scene, peek = 3, cover = 10, rest = 8, skipAt = Number.POSITIVE_INFINITY, index = 0, displays = 1 } = plan;
  const maxDelay = STAGGER * (displays - 1);
  const restStart = peek + cover + maxDelay;
  const restEnd = restStart + rest;
  let director = begin();
  let shown = 0;

  function begin(): MinerDirector {
    const created = new MinerDirector(
      createScene(canvas, { primary: index === 0, index }, (...setting) => createRestScene(scene, ...setting)),
    );
    Object.assign(created, { duration: cover, delay: STAGGER * index, maxDelay });
    return created;
  }

  /** The commands of the main process, each at its second. */
  const commands = [
    [peek, () => director.work(cover)],
    [restEnd, () => director.finish(false)],
    [skipAt, () => director.finish(true)],
  ] as const;

  function advanceTo(second: number): void {
    if (shown === 0) director.peek(peek);
    for (const [at, command] of [...commands].sort(([a], [b]) => a - b)) {
      if (at > second) break;
      if (at <= shown && shown > 0) continue;
      if (at > skipAt) break;
      director.advance(at - shown);
      shown = at;
      command();
    }
    director.advance(second - shown);
    shown = second;
    director.timer = second < peek ? peek - second : Math.max(0, restEnd - Math.max(restStart, second));
  }

  return {
    show(second) {
      if (second < shown) {
        director = begin();
        shown = 0;
      }
      advanceTo(second);
      director.render();
    },
    get director() {
      return director;
    },
    get phase() {
      return director.phase;
    },
    length: Math.min(restEnd + Math.min(6, cover / 2) + maxDelay, skipAt + 0.7) + 3.2,
  };
}
