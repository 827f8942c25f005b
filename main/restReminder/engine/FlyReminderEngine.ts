import type { FlyReminderStatus, FlySettings, ReminderCommand } from '../../../shared/channels';
import { FLY_MAX_POSTPONES, FLY_PREVIEW_SECONDS } from '../../../shared/restReminder/flySettings';

const MINUTE_MS = 60_000;
const POSTPONE_MS = 5 * MINUTE_MS;
/** Longer gaps between two ticks aren't the user's activity. */
const LONGEST_COUNTED_MS = 1000;
/** So much activity in a break makes the fish as restless as they get. */
const FULL_INTENSITY_MS = 2 * MINUTE_MS;

type EngineSnapshot = Omit<FlyReminderStatus, 'preferredSettings' | 'visibilityVersion'>;

/**
 * Work and rest by turns. It has no timer: its owner tells it the time, in milliseconds of a clock that only grows. New
 * lengths count from the next work phase on. So does a miner who is chosen while fish swim; fish replace him at once.
 */
export class FlyReminderEngine {
  #phase: FlyReminderStatus['phase'] = 'stopped';
  #paused = false;
  #awayAt: number | null = null;
  /** Of the phase, as of the last tick. */
  #remaining = 0;
  #phaseDuration = 0;
  #deadline = 0;
  #previousTime: number;
  /** Of the rest that follows the work under way. */
  #restDuration = 0;
  #activeMs = 0;
  #active = false;
  #minerHeld = false;
  /** Stays when a preview runs out by itself; 0 after one that was ended. */
  #previewUntil = 0;
  #previewId = 0;
  #restId = 0;
  #restMode: FlySettings['mode'] = 'fish';
  #previewMode: FlySettings['mode'] = 'fish';
  #postponeCount = 0;
  #exitKind: FlyReminderStatus['exitKind'] = 'complete';

  constructor(
    public settings: FlySettings,
    now: number,
  ) {
    this.#previousTime = now;
  }

  /** The rest's clock stands still: the displays aren't covered yet, or the user plays with the miner. */
  get minerHeld(): boolean {
    return this.#minerHeld;
  }

  get #isCounting(): boolean {
    return this.#phase !== 'stopped' && !this.#paused && this.#awayAt === null;
  }

  get isResting(): boolean {
    return this.#phase === 'rest' && this.#isCounting;
  }

  /** `active`: the user has gone on working since the last tick. Only fish mind that. */
  tick(now: number, active: boolean): void {
    const gap = Math.max(0, now - this.#previousTime);
    this.#previousTime = now;
    if (!this.#isCounting) return;
    const isMiner = this.#modeOf(this.#restMode) === 'miner';
    if (this.#minerHeld && isMiner && this.#phase === 'rest') this.#deadline += gap;
    this.#remaining = Math.max(0, this.#deadline - now);
    if (this.#remaining > 0) {
      this.#active = active && !isMiner && this.#phase === 'rest';
      if (this.#active) this.#activeMs += Math.min(LONGEST_COUNTED_MS, gap);
    } else if (this.#phase === 'work') {
      this.#beginRest(now);
    } else {
      this.#exitKind = 'complete';
      this.#beginWork(now);
    }
  }

  holdMinerRest(held: boolean, now: number): void {
    if (held === this.#minerHeld) return;
    // The time until now passed under the old rule.
    this.tick(now, false);
    this.#minerHeld = held;
  }

  command(name: ReminderCommand, now: number): void {
    // Before the tick: whoever presses in the last second of work is still in time.
    if (name === 'postpone') this.#postpone();
    const phase = this.#phase;
    this.tick(now, false);
    if (name === 'postpone') return;
    if (name === 'preview') {
      this.#preview(now);
      return;
    }
    this.#previewUntil = 0;
    this.#exitKind = 'skip';
    if (name === 'end-preview') return;
    // A phase that ran out since the last tick is over already: the user meant that one, not its successor.
    if (name === 'skip' && phase === this.#phase) this.#skip(now);
    else if (name === 'start' && phase === 'stopped') this.#beginWork(now);
    else if (name === 'stop') this.#stop();
    else if (name === 'pause') this.#paused = phase !== 'stopped';
    else if (name === 'resume') this.#resume(now);
    this.#active = false;
  }

  leave(now: number): void {
    if (this.#awayAt !== null) return;
    this.tick(now, false);
    this.#awayAt = now;
    this.#previewUntil = 0;
    this.#active = false;
  }

  /** An absence as long as the rest was one. */
  returnFromAway(now: number, absence?: number): void {
    if (this.#awayAt === null) return;
    const away = absence ?? now - this.#awayAt;
    this.#awayAt = null;
    if (this.#isCounting && away >= this.#restDuration) this.#beginWork(now);
    else this.#deadline = now + this.#remaining;
    this.#previousTime = now;
  }

  snapshot(now: number): EngineSnapshot {
    const preview = this.#previewUntil > now && this.#awayAt === null;
    const restMode = this.#phase === 'rest' ? this.#restMode : this.settings.mode;
    return {
      settings: { ...this.settings, mode: this.#modeOf(preview ? this.#previewMode : restMode) },
      postponeCount: this.#postponeCount,
      previewId: this.#previewId,
      restId: this.#restId,
      exitKind: this.#previewUntil > 0 ? 'complete' : this.#exitKind,
      phase: this.#phase,
      paused: this.#paused,
      away: this.#awayAt !== null,
      remainingMs: this.#remaining,
      phaseDurationMs: this.#phaseDuration,
      activeMs: this.#activeMs,
      intensity: this.isResting && this.#active ? Math.min(1, this.#activeMs / FULL_INTENSITY_MS) : 0,
      preview,
      previewRemainingMs: preview ? this.#previewUntil - now : 0,
      visible: preview || this.isResting,
      error: null,
    };
  }

  /** What a break that began so has come to. */
  #modeOf(begun: FlySettings['mode']): FlySettings['mode'] {
    return this.settings.mode === 'fish' ? 'fish' : begun;
  }

  #begin(phase: 'work' | 'rest', duration: number, now: number): void {
    this.#phase = phase;
    this.#remaining = duration;
    this.#phaseDuration = duration;
    this.#deadline = now + duration;
    this.#activeMs = 0;
    this.#active = false;
    this.#previousTime = now;
  }

  #beginWork(now: number): void {
    this.#begin('work', MINUTE_MS * this.settings.workMinutes, now);
    this.#restDuration = MINUTE_MS * this.settings.restMinutes;
    this.#minerHeld = false;
    this.#postponeCount = 0;
  }

  #beginRest(now: number): void {
    this.#begin('rest', this.#restDuration, now);
    this.#restId += 1;
    this.#restMode = this.settings.mode;
  }

  #preview(now: number): void {
    this.#previewId += 1;
    this.#previewMode = this.settings.mode;
    if (this.#awayAt === null) this.#previewUntil = now + 1000 * FLY_PREVIEW_SECONDS;
  }

  #postpone(): void {
    const isPossible = this.#phase === 'work' && this.#isCounting && this.settings.mode === 'miner';
    if (!isPossible || this.#postponeCount === FLY_MAX_POSTPONES) return;
    this.#postponeCount += 1;
    this.#deadline += POSTPONE_MS;
    this.#phaseDuration += POSTPONE_MS;
  }

  #skip(now: number): void {
    if (this.#phase === 'work') this.#beginRest(now);
    else if (this.#phase === 'rest') this.#beginWork(now);
  }

  #stop(): void {
    this.#phase = 'stopped';
    this.#paused = false;
    this.#remaining = 0;
    this.#phaseDuration = 0;
    this.#activeMs = 0;
  }

  #resume(now: number): void {
    if (!this.#paused) return;
    this.#paused = false;
    this.#deadline = now + this.#remaining;
  }
}
