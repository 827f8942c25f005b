/*
 * Runs the tide scene in its frame, driven by messages from the parent window. `init` brings the
 * settings and starts the drawing loop, `state` says which stage the break is in, and pointer
 * messages let the user drag the miner. Each drawn frame works out the standing from the last
 * state and the time since, moves the miner, paints, and reports back where he is. Nothing is
 * drawn until both `init` and a state have arrived.
 */
import { painterOf } from './painter';
import { paintSeabed } from './seabed';
import { type Standing, standingOf, type TideInit, type TideState } from './tideCourse';
import { createTideMiner, isOutside, moveMiner, paintTideMiner } from './tideMiner';
import { paintWater } from './tideWater';

/** A rest scene that runs in the miner window's frame: the tide covers the desk, and the miner dozes in it. */
const CHANNEL = 'bq-rest-scene';
const [WIDTH, HEIGHT] = [192, 120];

interface Pointer {
  readonly action: 'down' | 'move' | 'up' | 'cancel';
  readonly x: number;
  readonly y: number;
  readonly moveId?: number;
}

const context = document.querySelector('canvas')?.getContext('2d');
const paint = context && painterOf(context);
const post = (message: object) => parent.postMessage({ channel: CHANNEL, ...message }, '*');
const miner = createTideMiner();

let init: TideInit | null = null;
let state: TideState | null = null;
/**
 * The moment, on the `performance.now()` clock, at which `state` was sent.
 */
let since = 0;
let reached = 0;
/**
 * Scene time for waves and swaying; it stops during a pause.
 */
let time = 0;
let lastDraw = 0;
let moveId: number | undefined;

const standing = (now: number): Standing =>
  init && state
    ? standingOf(init, state, Math.max(0, now - since) / 1000, reached)
    : { phase: 'idle', age: 0, level: 0, timer: 0 };

function follow(next: TideState & { readonly sentAt?: number }): void {
  const now = performance.now();
  // True when the water first turns to fall, or when a slow fall becomes a fast one. A repeated
  // exit message must not measure `reached` again, or the level would be scaled down twice.
  const isTurning = state?.stage === 'active' || (state?.stage === 'exit' && next.fast && !state.fast);
  if (next.stage === 'exit' && isTurning) {
    // This has to be read before `state` is replaced, because it is the level under the old state.
    reached = standing(now).level;
    Object.assign(miner, { held: null, isFalling: false });
  }
  state = next;
  // The age of the message is taken by `Date.now()`, since `performance.now()` starts at a
  // different moment in each window. A negative age counts as 0.
  since = now - Math.max(0, next.sentAt ? Date.now() - next.sentAt : 0);
}

function carry({ action, x, y, moveId: id }: Pointer): void {
  moveId = id ?? moveId;
  if (action === 'down') {
    const { phase } = standing(performance.now());
    if (phase !== 'cover' && phase !== 'rest' && phase !== 'uncover') return;
    // Keeps the distance to the pointer so that he does not jump: taken at 100 while he is at 96,
    // he is at 106 when the pointer reaches 110.
    Object.assign(miner, { held: { x: x - miner.x, y: y - miner.y }, isFalling: false });
  } else if (miner.held && action === 'move') {
    Object.assign(miner, { x: x - miner.held.x, y: y - miner.held.y });
    if (!isOutside(miner)) return;
    // With `held` cleared, further moves do nothing, so one throw sends one skip.
    Object.assign(miner, { held: null, isFlying: true });
    post({ type: 'skip' });
  } else if (miner.held) {
    Object.assign(miner, { held: null, isFalling: true });
  }
}

function draw(now: number): void {
  requestAnimationFrame(draw);
  // The 2 milliseconds of grace keep a frame that comes slightly early: at 60 a second, 14.7 are
  // enough.
  if (!context || !paint || !init || !state || now - lastDraw < 1000 / init.maxFps - 2) return;
  // After a long gap he moves on by a tenth of a second at most instead of leaping.
  const passed = Math.min(0.1, (now - lastDraw) / 1000);
  lastDraw = now;
  if (!state.paused) time += passed;
  const current = standing(now);
  const { phase, age, level } = current;
  // Runs from 126, where no wave crest shows, to -8, above the upper edge.
  const surface = HEIGHT + 6 - level * (HEIGHT + 14);
  context.clearRect(0, 0, WIDTH, HEIGHT);
  if (level > 0) {
    paintWater(paint, surface, time, WIDTH, HEIGHT);
    paintSeabed(paint, surface, time, WIDTH, HEIGHT);
  }

  // On the other displays he comes with the water, and stays for the goodbye.
  const isVisible = phase !== 'idle' && (init.primary || level > 0 || (phase === 'bye' && reached > 0));
  moveMiner(miner, current, surface, time, passed);
  if (isVisible) paintTideMiner(paint, miner, current, { isPrimary: init.primary, surface, time });
  const { x, y, held, isFalling } = miner;
  post({
    type: 'frame',
    epoch: state.epoch,
    ...(moveId === undefined ? {} : { moveId }),
    phase,
    age: Math.max(0, age),
    busy: held !== null || isFalling,
    actor: { x, y, visible: isVisible, drag: held !== null, recovery: isFalling ? 'fall' : null },
  });
}

addEventListener('error', ({ message }) => post({ type: 'error', message }));
addEventListener('message', ({ source, data }) => {
  if (source !== parent || data?.channel !== CHANNEL) return;
  if (data.type === 'init') {
    const isFirst = init === null;
    init = data as TideInit;
    post({ type: 'ready', apiVersion: 1, key: init.key });
    // A later `init` changes the settings without starting a second loop.
    if (isFirst) requestAnimationFrame(draw);
  } else if (data.type === 'state') follow(data);
  else if (data.type === 'pointer') carry(data);
  else if (data.type === 'release') Object.assign(miner, { held: null, isFalling: false });
});
