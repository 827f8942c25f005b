// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SceneSample, SceneState } from '../scene/sceneSample';
import { SandboxDriver } from './SandboxDriver';

// Keeps the real module out of the test, whose `inline-script:` import has to be resolved by the
// build.
vi.mock('./sceneDocument', () => ({ sceneDocument: '' }));

const init = { apiVersion: 1, key: 'wall', primary: true, index: 0, delay: 0, maxDelay: 0, duration: 10, maxFps: 60 };
/**
 * Shared by all tests, so the calls are cleared before each one.
 */
const events = { completedStages: vi.fn(), ready: vi.fn(), frame: vi.fn(), skip: vi.fn(), fail: vi.fn() };
const actor = { x: 9, y: 9, visible: true, drag: false, recovery: null };
/**
 * Carries no timer, so the driver has to work it out from its own sample.
 */
const frameOf = (epoch: number) => ({ type: 'frame', epoch, phase: 'cover', age: 1, busy: false, actor });

/**
 * A new object at each call: the driver ignores a sample that it already holds.
 */
const sampleOf = (members: Partial<SceneState>): SceneSample => ({
  at: performance.now() / 1000,
  state: {
    stage: 'active',
    elapsed: 0,
    timer: 60,
    fast: false,
    started: true,
    paused: false,
    preview: false,
    ...members,
  },
});

let driver: SandboxDriver;
let said: { type: string; [member: string]: unknown }[];
const now = () => performance.now() / 1000;

/** What the scene in the frame says. */
function hear(message: object): void {
  const event = new MessageEvent('message', { data: { channel: 'bq-rest-scene', ...message } });
  // Makes the event look as if the frame's own window had posted it.
  Object.defineProperty(event, 'source', { value: document.querySelector('iframe')?.contentWindow });
  window.dispatchEvent(event);
}
/**
 * Version and key have to agree with what the driver expects, or it fails with
 * `incompatible-plugin`.
 */
const getReady = () => hear({ type: 'ready', apiVersion: 1, key: 'wall' });

beforeEach(async () => {
  // Comes before the driver, whose constructor already starts the time limit for getting ready.
  vi.useFakeTimers();
  vi.clearAllMocks();
  // `begin` loops over the result, so it has to be a list; one test below puts a stage in it.
  events.completedStages.mockReturnValue([]);
  document.body.innerHTML = '<canvas></canvas>';
  const anchor = document.querySelector('canvas') as Element;
  driver = new SandboxDriver(anchor, init, Promise.resolve('source'), events);
  // Lets the promise of the source settle. Before that the document holds no frame.
  await vi.advanceTimersByTimeAsync(1);
  said = [];
  const frame = document.querySelector('iframe')?.contentWindow;
  // From here on what the driver sends is recorded instead of posted.
  if (frame) frame.postMessage = (message: (typeof said)[number]) => void said.push(message);
});
afterEach(() => {
  driver.dispose();
  vi.useRealTimers();
});

it('begins with what the scene has missed', () => {
  hear({ type: 'loaded' });
  hear({ type: 'loaded' });
  // Nothing is sent yet, but the sample is kept and the epoch rises to 1. That is why both states
  // below carry epoch 1.
  driver.sync(sampleOf({}), now());
  expect(said.map(({ type }) => type)).toEqual(['init', 'init']);
  events.completedStages.mockReturnValue([sampleOf({ stage: 'peek', elapsed: 8 })]);
  getReady();
  // The second answer changes nothing: no stage is replayed twice, and `ready` is told once.
  getReady();
  expect(said.slice(2)).toEqual([
    expect.objectContaining({ type: 'state', stage: 'peek', elapsed: 8, epoch: 1, replay: true }),
    expect.objectContaining({ type: 'state', stage: 'active', epoch: 1, sentAt: expect.any(Number) }),
  ]);
  expect(events.ready).toHaveBeenCalledOnce();
});

it('shows nothing that was drawn for an earlier stage', () => {
  getReady();
  driver.sync(sampleOf({}), now());
  hear(frameOf(1));
  expect(driver.snapshot).toMatchObject({ phase: 'cover', timer: 60, primary: true });
  driver.sync(sampleOf({ stage: 'exit' }), now());
  // The exit has raised the epoch to 2, so this late frame is dropped and `frame` stays at one
  // call.
  hear(frameOf(1));
  expect([driver.snapshot, events.frame.mock.calls.length]).toEqual([null, 1]);
  hear(frameOf(2));
  expect(driver.snapshot).not.toBeNull();
});

it.each([
  ['active', 1],
  ['exit', 0],
] as const)('expects frames from a scene that is %s: %i failure', async (stage, failures) => {
  getReady();
  driver.sync(sampleOf({ stage }), now());
  await vi.advanceTimersByTimeAsync(800);
  // The check at 1000 ms finds this frame 200 ms old and waits 800 more, until 1800. So nothing
  // has failed at 1700. An exit is not watched at all and keeps its frame.
  hear(frameOf(1));
  await vi.advanceTimersByTimeAsync(900);
  expect(events.fail).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(events.fail).toHaveBeenCalledTimes(failures);
  expect(document.querySelectorAll('iframe')).toHaveLength(1 - failures);
});

it('gives the scene its time again after the machine has slept', async () => {
  getReady();
  driver.sync(sampleOf({}), now());
  // Bound before the spy takes its place, or the mock would call itself.
  const awake = performance.now.bind(performance);
  vi.spyOn(performance, 'now').mockImplementation(() => awake() + 3_600_000);
  // The check comes an hour late by the clock, so a second wait of 1000 ms begins. That one ends
  // in the failure.
  await vi.advanceTimersByTimeAsync(1100);
  expect(events.fail).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1100);
  expect(events.fail).toHaveBeenCalledWith('frame-timeout', undefined);
});

it('opens no frame when it is gone before its source has come', async () => {
  driver.dispose();
  const late = new SandboxDriver(
    document.body.appendChild(document.createElement('i')),
    init,
    Promise.resolve(''),
    events,
  );
  late.dispose();
  // Well past the 2000 ms for getting ready, so a timer left running would have shown itself.
  await vi.advanceTimersByTimeAsync(5000);
  expect([document.querySelector('iframe'), events.fail.mock.calls]).toEqual([null, []]);
});

it('tells when the source can not be had', async () => {
  const failing = new SandboxDriver(document.body, init, Promise.reject(new Error('refused')), events);
  await vi.advanceTimersByTimeAsync(1);
  // Exactly one call, with no detail: the reason for the refusal is not passed on.
  expect(events.fail.mock.calls).toEqual([['source-load', undefined]]);
  failing.dispose();
});
