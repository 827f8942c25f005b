import { createGrab, type Grab } from '../scene/grab';
import { MinerDirector } from '../scene/MinerDirector';
import type { RestScene } from '../scene/RestScene';
import { project, type SceneSample } from '../scene/sceneSample';
import type { SceneInit, SceneSnapshot } from './sceneDriver';

/** A scene at rest looks after an hour as it does after this many seconds. */
const REST_WORTH_PLAYING = 60;

/** Plays one of the application's own scenes on its canvas. */
export class LocalDriver {
  readonly pointer: Grab['pointer'];
  readonly release: Grab['release'];
  private readonly director: MinerDirector;
  /** A machine may sleep through its break: all that it missed would hold the page up for minutes. */
  private readonly longestGap: number;
  /** The last stage that played, and how. */
  private playing = '';
  /** Seconds of this stage that are played. */
  private advanced = 0;
  private last: number | null = null;

  constructor(scene: RestScene, { duration, delay, maxDelay }: SceneInit, onOut: () => void) {
    this.director = new MinerDirector(scene);
    Object.assign(this.director, { duration, delay, maxDelay });
    this.longestGap = duration + maxDelay + REST_WORTH_PLAYING;
    const grab = createGrab(this.director, onOut);
    this.pointer = grab.pointer;
    this.release = grab.release;
  }

  get snapshot(): SceneSnapshot {
    const { phase, age, timer, busy, scene } = this.director;
    const { x, y, visible, drag, recovery } = scene.actor;
    return { phase, age, timer, busy, primary: scene.primary, actor: { x, y, visible, drag, recovery } };
  }

  /** Takes over in the middle of a stage; a peek is played from its start. */
  restore(sample: SceneSample, now: number): void {
    const { stage, elapsed } = project(sample, now);
    this.last = stage === 'peek' ? now - elapsed : now;
    this.sync(sample, now);
  }

  sync(sample: SceneSample, now: number): void {
    const { director } = this;
    const state = project(sample, now);
    if (state.stage === 'hidden') {
      this.last = null;
      return;
    }
    const passed = Math.max(0, now - (this.last ?? sample.at));
    this.last = now;
    if (state.stage === 'peek') {
      director.peek(state.timer);
      this.advance(passed);
    } else if (state.started) {
      this.follow(state.stage, state.fast);
      // Every display follows the one clock of the main process, so that all stay in step.
      director.paused = false;
      this.advance(state.elapsed - this.advanced);
      this.advanced = Math.max(this.advanced, state.elapsed);
      director.paused = state.paused;
      // Who is carried or on his way back still moves.
      if (state.paused) this.advance(passed);
      if (director.phase !== 'peek') director.timer = state.timer;
    }
    director.render();
  }

  dispose(): void {
    this.release();
  }

  private follow(stage: 'active' | 'exit', fast: boolean): void {
    const { director } = this;
    const next = `${stage} ${fast}`;
    if (next === this.playing) return;
    this.playing = next;
    this.advanced = 0;
    if (stage === 'active') {
      director.work(director.duration);
      return;
    }
    // Also who saw nothing of the break leaves as he should.
    if (director.phase === 'idle') director.peek(0);
    director.finish(fast);
  }

  private advance(seconds: number): void {
    this.director.advance(Math.min(seconds, this.longestGap));
  }
}
