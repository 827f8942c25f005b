/*
 * Runs the phases of a break for one scene: `peek`, `work` and `finish` are called from outside,
 * and `moveOn` makes the changes that come with time. `advance` cuts the passed seconds into
 * steps; each `step` ages the phase, drives the concept, moves the miner and then looks whether
 * the phase is over. Every change goes through `enter`, which resets age and progress here and in
 * the concept. While the miner is busy the phase stands still, but he goes on moving.
 */
import { MINER_BYE_SECONDS, MINER_FAST_SECONDS, minerRestoreSeconds } from '../../../shared/restReminder/minerTiming';
import type { RestScene, ScenePhase } from './RestScene';
import { isTimed, playInSteps, playTimed, shareOf, type TimedPhase } from './timedPhase';

/** Plays one scene on one display, from the peek to the goodbye. It has no clock of its own. */
export class MinerDirector {
  phase: ScenePhase = 'idle';
  /**
   * Seconds in the current phase, without those spent frozen.
   */
  age = 0;
  /** Seconds on the miner's signs. */
  timer = 0;
  duration = 10;
  /** Seconds by which this display starts late, and the last one. */
  delay = 0;
  maxDelay = 0;
  /**
   * Holds the phase still, except in `fastUncover` and `bye`, which run to their end regardless.
   */
  paused = false;
  progress = 0;
  restoreDuration = 5;

  constructor(readonly scene: RestScene) {}

  /** The miner is carried, or on his way back. */
  get busy(): boolean {
    const { drag, recovery } = this.scene.actor;
    return drag || recovery !== null;
  }

  /**
   * A timed phase gets one call with zero seconds and zero progress, so the concept can set itself
   * up before the first real step.
   */
  enter(phase: ScenePhase): void {
    this.phase = phase;
    this.age = 0;
    this.progress = 0;
    const { concept } = this.scene;
    Object.assign(concept, { phase, progress: 0, elapsed: 0 });
    if (isTimed(phase)) concept[phase](0, 0);
  }

  /**
   * Repeated calls during the peek only renew the number on the sign; entering again would send
   * him back beyond the right edge.
   */
  peek(timer: number): void {
    this.timer = timer;
    if (this.phase === 'peek') return;
    this.enter('peek');
    const { actor, primary, w } = this.scene;
    Object.assign(actor, { visible: primary, x: w + 10, y: 70, frame: 'front-sign' });
  }

  work(duration: number): void {
    this.duration = duration;
    this.enter('cover');
    const { actor, concept, primary, w, h } = this.scene;
    Object.assign(actor, { visible: primary, x: concept.id === 'blanket' ? -10 : w + 8, y: h - 1, vy: 0 });
  }

  finish(fast: boolean): void {
    // A break that is already ending quickly, or is over, is left alone. A slow uncover can still
    // be turned into a fast one.
    if (this.phase === 'bye' || this.phase === 'fastUncover' || this.phase === 'idle') return;
    if (this.phase === 'uncover' && !fast) return;
    const { scene } = this;
    // `cancel` comes before the drag is cleared, so that its handler can still see whether he was
    // held.
    scene.cancel();
    Object.assign(scene.actor, { drag: false, recovery: null });
    this.paused = false;
    this.restoreDuration = minerRestoreSeconds(this.duration);
    // Set before `enter`, which already calls the concept's uncover hook.
    scene.concept.uncoverDuration = this.restoreDuration;
    this.enter(fast || this.phase !== 'rest' ? 'fastUncover' : 'uncover');
  }

  step(dt: number): void {
    const { phase, scene } = this;
    // Both last phases ignore pause and drag, so the end of a break cannot be held up.
    const isFrozen = (this.paused || this.busy) && phase !== 'fastUncover' && phase !== 'bye';
    const previousAge = this.age;
    if (!isFrozen) {
      this.age += dt;
      if (isTimed(phase)) this.play(phase, previousAge);
      else if (phase === 'rest') {
        scene.concept.elapsed += dt;
        scene.concept.rest(dt);
      }
    }
    // A busy miner is updated even in a frozen phase; otherwise he could not fall and walk back,
    // and the phase would stay frozen.
    if (!isFrozen || this.busy) scene.update(dt, phase, this.age);
    if (!isFrozen) this.moveOn(phase);
  }

  /** Plays the seconds in full, however many they are. */
  advance(seconds: number): void {
    playInSteps(seconds, (dt) => this.step(dt));
  }

  render(): void {
    const { ctx, concept, w, h } = this.scene;
    // The concept is drawn first, the miner over it. Saving and restoring keeps transforms, clips
    // and styles set by the concept from reaching him.
    ctx.clearRect(0, 0, w, h);
    ctx.save();
    concept.render(ctx);
    ctx.restore();
    this.scene.render(this.phase, this.timer);
  }

  private lengthOf(phase: TimedPhase): number {
    if (phase === 'fastUncover') return MINER_FAST_SECONDS;
    return phase === 'cover' ? this.duration : this.restoreDuration;
  }

  private play(phase: TimedPhase, previousAge: number): void {
    const share = shareOf(previousAge, this.age, phase === 'fastUncover' ? 0 : this.delay);
    this.progress = playTimed(this.scene, phase, this.progress, share, this.lengthOf(phase));
  }

  private moveOn(phase: ScenePhase): void {
    if (phase === 'bye') {
      if (this.age < MINER_BYE_SECONDS) return;
      this.enter('idle');
      this.scene.actor.visible = false;
    } else if (isTimed(phase) && this.progress >= 1) {
      // Displays with the same length and `maxDelay` change phase at the same age, however early
      // their own part was done: with 10 and 0.6 seconds, at 10.6. `rest` has no exit here and
      // lasts until `finish`.
      const stagger = phase === 'fastUncover' ? 0 : this.maxDelay;
      if (this.age >= this.lengthOf(phase) + stagger) this.enter(phase === 'cover' ? 'rest' : 'bye');
    }
  }
}
