/*
 * Holds the desktop's power state, appearance and clock, which a caller sets by hand. Power and
 * appearance tell their listeners through an `EventHub`, while the clock has no events and calls
 * `onChange` only when its wall time is set. Wall time is the machine's time plus an offset.
 * Monotonic time is counted separately, so moving one leaves the other as it was.
 */
import type { Appearance, Clock, Power, PowerEvents, Unsubscribe } from '../../platform';
import { EventHub, type EventObserver } from './eventHub';

export class SimulatedPower implements Power {
  readonly #events: EventHub<PowerEvents>;
  #idleSeconds: number | null = 0;

  constructor(observe: EventObserver) {
    this.#events = new EventHub(observe);
  }

  on<Name extends keyof PowerEvents>(name: Name, listener: PowerEvents[Name]): Unsubscribe {
    return this.#events.on(name, listener);
  }

  idleSeconds(): number | null {
    return this.#idleSeconds;
  }

  setIdleSeconds(seconds: number | null): void {
    this.#idleSeconds = seconds;
  }

  signal(event: keyof PowerEvents): void {
    this.#events.emit(event);
  }
}

export interface AppearanceSettings {
  readonly dark: boolean;
  readonly reducedMotion: boolean;
}

export class SimulatedAppearance implements Appearance {
  readonly #events: EventHub<{ changed: () => void }>;
  readonly #onChange: () => void;
  #settings: AppearanceSettings;

  constructor(settings: AppearanceSettings, observe: EventObserver, onChange: () => void) {
    this.#settings = settings;
    this.#events = new EventHub(observe);
    this.#onChange = onChange;
  }

  on(name: 'changed', listener: () => void): Unsubscribe {
    return this.#events.on(name, listener);
  }

  prefersDark(): boolean {
    return this.#settings.dark;
  }

  prefersReducedMotion(): boolean {
    return this.#settings.reducedMotion;
  }

  set(settings: Partial<AppearanceSettings>): void {
    const before = this.#settings;
    this.#settings = { ...before, ...settings };
    // Settings that change nothing stay silent. Otherwise the new values are already stored when
    // `onChange` and the listeners read them.
    if (before.dark === this.#settings.dark && before.reducedMotion === this.#settings.reducedMotion) return;
    this.#onChange();
    this.#events.emit('changed');
  }
}

export class SimulatedClock implements Clock {
  readonly #onChange: () => void;
  #offset = 0;
  #passed = 0;
  #heldAt: number | null = null;

  constructor(onChange: () => void) {
    this.#onChange = onChange;
  }

  now(): number {
    return Date.now() + this.#offset;
  }

  monotonic(): number {
    // While the clock is held the first part stands still, so only `#passed` can move the result.
    return (this.#heldAt ?? performance.now()) + this.#passed;
  }

  /** How far this desktop's wall clock is ahead of the machine's. */
  get offset(): number {
    return this.#offset;
  }

  /** The wall clock goes on from there. */
  set(time: number): void {
    this.#offset = time - Date.now();
    this.#onChange();
  }

  /** So many milliseconds are over at once. The wall clock and timers know nothing of them. */
  pass(ms: number): void {
    this.#passed += ms;
  }

  /** Until it is let go, only `pass` moves the time. */
  hold(isHeld: boolean): void {
    const now = this.monotonic();
    this.#heldAt = isHeld ? performance.now() : null;
    // Makes up for the jump between the two bases, so monotonic time goes on from where it was.
    // Held at 1000 and let go when `performance.now()` is 5000, it reads 1000 before and 5000
    // after the switch; `#passed` takes up -4000, and the clock continues from 1000.
    this.#passed += now - this.monotonic();
  }
}
