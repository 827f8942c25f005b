import { beforeEach, describe, expect, it } from 'vitest';
import { createFramePump, type FrameEngine, type FramePump } from './framePump';

const DISPLAY_FRAME = 1000 / 60;

/** An engine at 60 frames a second whose time passes only in `run`. */
class FakeEngine implements FrameEngine {
  time = 0;
  /** When its time was zero, in milliseconds since 1970: the first display frame falls into a new second. */
  origin = Date.UTC(2025, 4, 14) - 10;
  frameRequests = 0;
  /** How often each display frame is delivered. */
  deliveries = 1;
  /** Whoever asks between two display frames gets the last one at once. */
  repeatsMissed = false;
  private lastHandle = 0;
  private frames = new Map<number, (time: number) => void>();
  private timers = new Map<number, { readonly at: number; readonly callback: () => void }>();

  now = () => this.time;
  date = () => Math.floor(this.origin + this.time);
  requestFrame = (callback: (time: number) => void) => {
    this.frameRequests += 1;
    this.frames.set(++this.lastHandle, callback);
    return this.lastHandle;
  };
  cancelFrame = (handle: number) => void this.frames.delete(handle);
  setTimer = (callback: () => void, delay: number) => {
    this.timers.set(++this.lastHandle, { at: this.time + delay, callback });
    return this.lastHandle;
  };
  clearTimer = (handle: number) => void this.timers.delete(handle);

  run(displayFrames: number): void {
    for (let index = 0; index < displayFrames; index++) {
      const next = (Math.floor(this.time / DISPLAY_FRAME + 1e-6) + 1) * DISPLAY_FRAME;
      for (const [handle, { at, callback }] of [...this.timers]) {
        if (at >= next || !this.timers.delete(handle)) continue;
        this.time = Math.max(this.time, at);
        callback();
        if (this.repeatsMissed) this.deliver(next - DISPLAY_FRAME);
      }
      this.time = next;
      for (let delivery = 0; delivery < this.deliveries; delivery++) this.deliver(next);
    }
  }

  private deliver(frame: number): void {
    const due = [...this.frames];
    this.frames.clear();
    for (const [, callback] of due) callback(frame);
  }
}

let engine: FakeEngine;
let pump: FramePump;
let errors: unknown[];
let stamps: number[];

const animate = () => {
  const onFrame = (time: number) => {
    stamps.push(time);
    pump.request(onFrame);
  };
  pump.request(onFrame);
};

beforeEach(() => {
  engine = new FakeEngine();
  errors = [];
  stamps = [];
  pump = createFramePump(engine, (error) => errors.push(error));
});

describe('frame rate', () => {
  it.each([
    { requested: 0, plugin: 0, batches: 60 },
    { requested: 30, plugin: 0, batches: 30 },
    { requested: 0, plugin: 20, batches: 20 },
    { requested: 30, plugin: 20, batches: 20 },
    { requested: 10, plugin: 20, batches: 10 },
  ])('requested $requested and plugin $plugin give $batches batches a second', ({ requested, plugin, batches }) => {
    pump.setRequestedRate(requested);
    pump.setPluginRate(plugin);
    animate();
    engine.run(60);
    expect(stamps.length).toBe(batches);
    // No engine frame between batches; the one more is the request for the next batch.
    expect(engine.frameRequests).toBeLessThanOrEqual(batches + 1);
  });

  it.each([12, 24, 30])('takes a display frame that it has missed, and keeps to %d a second', (rate) => {
    engine.repeatsMissed = true;
    pump.setPluginRate(rate);
    animate();
    engine.run(60);
    expect(stamps.length).toBe(rate);
    expect(engine.frameRequests).toBeLessThanOrEqual(rate + 1);
  });

  it('brings clocks in step that began at different moments', () => {
    const drawn: number[][] = [0, 1, 2].map(() => []);
    for (const times of drawn) {
      const clock = createFramePump(engine, (error) => errors.push(error));
      clock.setPluginRate(12);
      const draw = () => {
        times.push(Math.round(engine.time));
        clock.request(draw);
      };
      clock.request(draw);
      engine.run(2);
    }
    engine.run(60);
    const [first, ...others] = drawn.map((times) => times.slice(-10));
    expect(others).toEqual([first, first]);
  });

  it.each([1, 12, 20])('draws right after each second has begun, at %d a second', (rate) => {
    pump.setPluginRate(rate);
    const lateness: number[] = [];
    let shown = 0;
    const draw = () => {
      const second = Math.floor(engine.date() / 1000);
      if (second !== shown) lateness.push(engine.date() % 1000);
      shown = second;
      pump.request(draw);
    };
    pump.request(draw);
    for (const repeatsMissed of [false, true]) {
      engine.repeatsMissed = repeatsMissed;
      // Wherever the display's frames fall within the second, also after the machine has slept.
      for (let shift = 0; shift < DISPLAY_FRAME; shift += 1) {
        engine.origin += 1000 + shift;
        engine.run(90);
        lateness.length = 0;
        engine.run(180);
        expect(lateness.length).toBe(3);
        expect(Math.max(...lateness)).toBeLessThan(DISPLAY_FRAME + 5);
      }
    }
  });

  it('puts each stamp at least an interval after the end of the batch before', () => {
    pump.setPluginRate(30);
    const gaps: number[] = [];
    let batchEnd = Number.NaN;
    const work = (stamp: number) => {
      if (!Number.isNaN(batchEnd)) gaps.push(stamp - batchEnd);
      engine.time += gaps.length % 7;
      batchEnd = engine.time;
      pump.request(work);
    };
    pump.request(work);
    engine.run(60);
    expect(gaps.length).toBeGreaterThan(20);
    expect(Math.min(...gaps)).toBeGreaterThan(1000 / 30);
  });

  it('applies a new cap to a plugin that is asleep', () => {
    pump.setPluginRate(1);
    animate();
    engine.run(2);
    pump.setPluginRate(0);
    engine.run(10);
    expect(stamps.length).toBe(11);
  });
});

it('runs one batch for a display frame that the engine delivers several times', () => {
  engine.deliveries = 4;
  animate();
  engine.run(10);
  expect(stamps.length).toBe(10);
  expect(new Set(stamps).size).toBe(10);
});

it.each([0, 30])('stands still while it is held, and goes on from there, at %d a second', (rate) => {
  pump.setRequestedRate(rate);
  animate();
  engine.run(20);
  const before = stamps.length;
  pump.hold(true);
  pump.hold(true);
  const asked = engine.frameRequests;
  engine.run(6000);
  expect([stamps.length, engine.frameRequests]).toEqual([before, asked]);
  pump.hold(false);
  engine.run(4);
  const [last = 0, next = 0] = stamps.slice(before - 1);
  expect(next - last).toBeLessThan(100);

  pump.hold(true);
  pump.restart();
  engine.run(4);
  expect(stamps.at(-1)).toBeGreaterThan(6000 * DISPLAY_FRAME);
});

it('leaves what a batch requests to the next one, and skips what it cancels', () => {
  const calls: string[] = [];
  pump.request(() => {
    calls.push('first');
    pump.cancel(second);
    pump.request(() => calls.push('third'));
  });
  const second = pump.request(() => calls.push('second'));
  engine.run(1);
  expect(calls).toEqual(['first']);
  engine.run(1);
  expect(calls).toEqual(['first', 'third']);
});

it('reports a callback that throws and runs the others', () => {
  const failure = new Error('broken');
  pump.request(() => {
    throw failure;
  });
  animate();
  engine.run(1);
  expect(errors).toEqual([failure]);
  expect(stamps.length).toBe(1);
});

it('asks for no frames once nothing waits', () => {
  pump.setPluginRate(30);
  pump.request(() => {});
  engine.run(20);
  expect(engine.frameRequests).toBe(1);
});
