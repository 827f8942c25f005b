/*
 * Runs the break as a chain of phases: idle, peek, cover, rest, uncover, bye and idle again, with
 * postponed as a loop back to the peek and fastUncover as the way out by skipping. advance cuts
 * the elapsed time into steps; a step ages the phase, plays the concept of every screen, updates
 * the actors and last decides whether to move on. Once the screens are built, phases change
 * through enter, which resets age and progress. render draws the current state and moves no time
 * on.
 */
import type { ScenePhase } from '../../../../renderer/restReminder/scene/RestScene';
import {
  isTimed,
  playInSteps,
  playTimed,
  shareOf,
  type TimedPhase,
} from '../../../../renderer/restReminder/scene/timedPhase';
import {
  MINER_BYE_SECONDS,
  MINER_FAST_SECONDS,
  minerRestoreSeconds,
} from '../../../../shared/restReminder/minerTiming';
import { type RestScreen, RestScreens } from '../ui/screens';
import { RestUI } from '../ui/sync';
import { RestActor } from './actor';
import { RestDrag } from './drag';

export type RestPhase = ScenePhase | 'postponed';

const PEEK_SECONDS = 8;
const POSTPONED_SECONDS = 3;
/** Each screen starts so much later than the one before it. */
const STAGGER = 0.3;
/** After a long sleep of the machine: every run has ended by then. */
const LONGEST_GAP = 600;

/** Plays the page's concept on all of its screens, and keeps the time of the break. */
export class RestDirector {
  /**
   * Lengths are in seconds. A new number of screens counts only after rebuild, while dur is read
   * on each step of the cover.
   */
  readonly opts = { screens: 1, dur: 10, rest: 20 };
  phase: RestPhase = 'idle';
  age = 0;
  /** Seconds left of the peek, of being put off, or of the rest. */
  timer = 0;
  postpones = 2;
  screens: readonly RestScreen[] = [];
  uncoverDuration = 0;

  constructor(private readonly stage: HTMLElement) {
    this.rebuild();
  }

  rebuild(): void {
    this.phase = 'idle';
    this.age = 0;
    this.screens = RestScreens.build(this.stage, this.opts.screens, this);
    RestScreens.resize(this.screens, this.stage);
    this.render();
  }

  start(peek: boolean): void {
    this.postpones = 2;
    for (const screen of this.screens) {
      const { actor, concept, w, h } = screen;
      RestDrag.cancel(screen);
      // The actor is refilled, not replaced, because the drag was wired to this very object.
      Object.assign(actor, RestActor.create(), { x: w + 8, y: h - 1 });
      Object.assign(concept, { home: { x: w / 2 }, workFrame: null, state: {} });
      // Comes after the new empty state, so that it works on this one and not on that of the last
      // run.
      concept.reset();
    }
    if (peek) this.peek();
    else this.cover();
    this.render();
  }

  peek(): void {
    this.enter('peek');
    this.timer = PEEK_SECONDS;
    const [first] = this.screens;
    if (first) Object.assign(first.actor, { visible: true, x: first.w + 10, y: 70, frame: 'front-sign' });
  }

  postpone(): void {
    if (this.phase !== 'peek' || this.postpones === 0) return;
    // Only start refills the count; the peek that follows a postponement does not, so a run allows
    // two.
    this.postpones -= 1;
    this.enter('postponed');
    this.timer = POSTPONED_SECONDS;
  }

  cover(): void {
    this.enter('cover');
    for (const { actor, primary, w, h } of this.screens) {
      Object.assign(actor, { visible: primary, x: w + 8, y: h - 1, vy: 0 });
    }
  }

  skip(): void {
    if (this.phase === 'idle' || this.phase === 'fastUncover' || this.phase === 'bye') return;
    for (const screen of this.screens) {
      // Lets go of him first, or the held check in step would keep the fast uncover from moving.
      RestDrag.cancel(screen);
      screen.actor.recovery = null;
    }
    this.enter('fastUncover');
    this.render();
  }

  advance(seconds: number): void {
    if (!Number.isFinite(seconds) || seconds < 0) throw new Error('advance expects non-negative seconds.');
    playInSteps(Math.min(seconds, LONGEST_GAP), (dt) => this.step(dt));
  }

  render(): void {
    for (const screen of this.screens) {
      const { ctx, concept, w, h } = screen;
      ctx.clearRect(0, 0, w, h);
      // Whatever transform or clip the concept sets is undone before the miner is drawn.
      ctx.save();
      concept.render(ctx);
      ctx.restore();
      RestActor.render(screen, this);
      RestUI.sync(screen, this);
    }
    RestUI.status(this);
  }

  private enter(phase: RestPhase): void {
    this.phase = phase;
    this.age = 0;
    for (const screen of this.screens) {
      // A finished cover leaves progress at 1; kept, it could make the next timed phase count as
      // finished too.
      screen.progress = 0;
      Object.assign(screen.concept, { phase, elapsed: 0, progress: 0 });
      if (isTimed(phase)) screen.concept[phase](0, 0);
    }
  }

  /** While the miner is held or on his way back, the time of all screens stands. */
  private step(dt: number): void {
    // Taken before anything changes, so all screens play the same phase, and play gets the age
    // from before the step.
    const { phase, screens, age } = this;
    const isHeld = screens.some(({ actor }) => actor.drag || actor.recovery !== null);
    if (!isHeld) {
      this.age += dt;
      if (phase === 'peek' || phase === 'postponed' || phase === 'rest') this.timer = Math.max(0, this.timer - dt);
    }
    for (const screen of screens) {
      if (!isHeld) this.play(screen, phase, age);
      // Runs while he is held too, or his way back would not go on and the time would stand for
      // good.
      RestActor.update(screen, dt, phase, this.age);
    }
    if (!isHeld) this.moveOn(phase);
  }

  private play(screen: RestScreen, phase: RestPhase, previousAge: number): void {
    const { concept, index, progress } = screen;
    if (isTimed(phase)) {
      // The second screen starts at 0.3 s and the third at 0.6 s, but skipping opens all of them
      // at once.
      const share = shareOf(previousAge, this.age, phase === 'fastUncover' ? 0 : STAGGER * index);
      screen.progress = playTimed(screen, phase, progress, share, this.lengthOf(phase));
    } else if (phase === 'rest') {
      concept.elapsed += this.age - previousAge;
      concept.rest(this.age - previousAge);
    }
  }

  private lengthOf(phase: TimedPhase): number {
    if (phase === 'fastUncover') return MINER_FAST_SECONDS;
    return phase === 'cover' ? this.opts.dur : this.uncoverDuration;
  }

  private moveOn(phase: RestPhase): void {
    if (isTimed(phase)) {
      // The slowest screen decides: a 10 s cover on two screens ends after 10.3 s.
      if (this.screens.some(({ progress }) => progress < 1)) return;
      this.enter(phase === 'cover' ? 'rest' : 'bye');
      if (phase === 'cover') this.timer = this.opts.rest;
    } else if (phase === 'bye') {
      if (this.age < MINER_BYE_SECONDS) return;
      this.enter('idle');
      for (const { actor } of this.screens) actor.visible = false;
    } else if (phase !== 'idle' && this.timer === 0) {
      // step clamps the timer at exactly 0, so the equality above is sure to be met.
      if (phase === 'peek') this.cover();
      else if (phase === 'postponed') this.peek();
      else {
        // Fixed as the rest ends, so moving the duration slider later does not change an uncover
        // that is under way.
        this.uncoverDuration = minerRestoreSeconds(this.opts.dur);
        this.enter('uncover');
      }
    }
  }
}

export const createRestDirector = (stage: HTMLElement): RestDirector => new RestDirector(stage);
