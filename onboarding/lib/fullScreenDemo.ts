import { U } from '../js/core';

/** Seconds at which the story presses the full-screen button, and changes clocks by itself. */
export const ENTER = 1.7;
export const AUTO = [ENTER + 4.6, ENTER + 6.2, ENTER + 7.8] as const;

const CLOCKS = 4;
/** Before the page was entered: whatever began then has long been over. */
const LONG_AGO = -9;
const WHEEL = { threshold: 40, lock: 0.25 };
/** How long the bar stays after it was called, and how long it takes to come and go. */
const BAR = { stay: 3, turn: 0.2 };

/** Seconds of the native slide with its pauses before and after, of the layers' fade, and of a change of clocks. */
const MOVING = { lead: 0.1, SLIDE: 0.7, rest: 0.05, FADE: 0.45, XF: 0.32 };
/** For people who want less motion, everything is where it goes. */
const STILL: typeof MOVING = { lead: 0, SLIDE: 0, rest: 0, FADE: 0, XF: 0 };

type Toggle = readonly [time: number, isEntry: 0 | 1];
type Change = readonly [time: number, target: number, direction: 1 | -1];

export interface DemoLook {
  /** How far the full screen has come: 0 shows the desktop, 1 the full screen. */
  readonly kk: number;
  readonly fade: number;
  /** How far below its place each clock stands, in heights of the screen; null for one that isn't there. */
  readonly y: readonly (number | null)[];
  readonly cur: number;
  readonly dotOp: number;
  readonly barK: number;
}

/** How far `time` has come on a way that begins at `start`. */
const progress = (time: number, start: number, length: number): number =>
  length > 0 ? U.seg(time, start, start + length) : Number(time >= start);

/**
 * What happens on the mock screen: the story's own moves until somebody takes over, then theirs. It keeps what was done
 * and when; each picture follows from that.
 */
export class FullScreenDemo {
  manual = false;
  private now = 0;
  private readonly tog: Toggle[] = [[ENTER, 1]];
  private sw: readonly Change[] = AUTO.map((time, index) => [time, index + 1, 1]);
  /** The bar was called by moves of the mouse: since when it has been rising, and the latest of them. */
  private mm = { since: LONG_AGO, last: LONG_AGO };
  private acc = 0;
  private lockUntil = 0;
  private readonly pace: typeof MOVING;

  constructor(isStill = false) {
    this.pace = isStill ? STILL : MOVING;
  }

  get isFull(): boolean {
    return this.toggle()?.[1] === 1;
  }

  enter(): void {
    this.takeOver();
    if (!this.isFull) this.tog.push([this.now, 1]);
  }

  leave(): void {
    this.takeOver();
    if (this.isFull) this.tog.push([this.now, 0]);
  }

  /** Shows the next clock, or the one before; not while one is still on its way. */
  step(direction: 1 | -1): void {
    this.takeOver();
    const last = this.changes().at(-1);
    if (last && this.now - last[0] < this.pace.XF) return;
    this.sw = [...this.sw, [this.now, ((last?.[1] ?? 0) + direction + CLOCKS) % CLOCKS, direction]];
  }

  /** One flick of the wheel makes one change, however long it rolls on. */
  wheel(delta: number): void {
    this.takeOver();
    if (this.now >= this.lockUntil) {
      this.acc += delta;
      if (Math.abs(this.acc) < WHEEL.threshold) return;
      this.step(this.acc > 0 ? 1 : -1);
      this.acc = 0;
    }
    this.lockUntil = this.now + WHEEL.lock;
  }

  /** Calls the bar. One that is there, or half there, goes on from where it is. */
  moveMouse(): void {
    this.takeOver();
    this.mm = { since: this.now - BAR.turn * this.barProgress(), last: this.now };
  }

  look(time: number): DemoLook {
    this.now = time;
    const { lead, SLIDE, FADE, XF } = this.pace;
    const { seg, E } = U;
    const toggle = this.toggle();
    const [at, isEntry] = toggle ?? [0, 0];
    const ks = E.inOut(progress(time, at + lead, SLIDE));
    const kk = isEntry ? ks : 1 - ks;
    const completed = this.completion();
    // The page arrives with a black screen that gives way to the desktop.
    const fade = isEntry ? E.outCubic(progress(time, completed, FADE)) : Number(kk > 0 && toggle !== undefined);

    const changes = this.changes();
    const [changedAt, cur, direction] = changes.at(-1) ?? [LONG_AGO, 0, 1];
    const from = changes.at(-2)?.[1] ?? 0;
    const kx = E.outQuint(progress(time, changedAt, XF));
    const y = Array.from({ length: CLOCKS }, (_, clock) => {
      if (clock === cur) return -direction * (1 - kx) || 0;
      return clock === from && kx < 1 ? direction * kx : null;
    });

    const toldAt = Math.max(changedAt, completed <= time ? completed : LONG_AGO);
    const dotOp = (1 - seg(time, toldAt + 2, toldAt + 2.5)) * fade;
    return { kk, fade, y, cur, dotOp, barK: E.inOut(this.barProgress()) * fade };
  }

  /** From the first touch on the story does nothing more by itself. */
  private takeOver(): void {
    if (this.manual) return;
    this.manual = true;
    this.sw = this.sw.filter(([time]) => time <= this.now);
  }

  /** None as long as nobody has left the desktop. */
  private toggle(): Toggle | undefined {
    return this.tog[this.latest()];
  }

  /** The last one that was recorded counts: somebody may have been quicker than the story. */
  private latest(): number {
    return this.tog.findLastIndex(([time]) => time <= this.now);
  }

  /** When the full screen that is there, or is being left, was complete; never if it was left before. */
  private completion(): number {
    const { lead, SLIDE, rest } = this.pace;
    const index = this.latest();
    const [at, isEntry] = this.tog[index] ?? [0, 0];
    const entry = isEntry ? at : this.tog[index - 1]?.[0];
    if (entry === undefined) return Number.POSITIVE_INFINITY;
    const completed = entry + lead + SLIDE + rest;
    return isEntry || completed <= at ? completed : Number.POSITIVE_INFINITY;
  }

  /** Those since the full screen was complete: it always begins with the clock of the world's page. */
  private changes(): readonly Change[] {
    const completed = this.completion();
    return this.sw.filter(([time]) => time <= this.now && time >= completed);
  }

  private barProgress(): number {
    const { now, mm } = this;
    const completed = this.completion();
    const { since, last } = completed <= now && completed > mm.last ? { since: completed, last: completed } : mm;
    return U.seg(now, since, since + BAR.turn) * (1 - U.seg(now, last + BAR.stay, last + BAR.stay + BAR.turn));
  }
}
