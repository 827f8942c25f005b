import { painterOf } from './miner';
import { paintFloating, paintWater } from './tideWater';

/** A rest scene that runs in the miner window's frame: the tide covers the desk, and the miner floats on it. */
const CHANNEL = 'bq-rest-scene';
const WIDTH = 192;
const HEIGHT = 120;
const BYE = 3;

interface Init {
  readonly key: string;
  readonly primary: boolean;
  readonly delay: number;
  readonly maxDelay: number;
  readonly duration: number;
  readonly maxFps: number;
}

interface State {
  readonly stage: 'peek' | 'active' | 'exit' | 'hidden';
  readonly elapsed: number;
  readonly fast: boolean;
  readonly started: boolean;
  readonly paused: boolean;
  readonly epoch: number;
}

interface Pointer {
  readonly action: 'down' | 'move' | 'up' | 'cancel';
  readonly x: number;
  readonly y: number;
  readonly moveId?: number;
}

/** Where the scene stands: `level` is the share of the desk under water. */
interface Standing {
  readonly phase: 'idle' | 'peek' | 'cover' | 'rest' | 'uncover' | 'fastUncover' | 'bye';
  readonly age: number;
  readonly level: number;
}

const canvas = document.querySelector('canvas');
const context = canvas?.getContext('2d');
const paint = context && painterOf(context);
const post = (message: object) => parent.postMessage({ channel: CHANNEL, ...message }, '*');

let init: Init | null = null;
let state: State | null = null;
let since = 0;
/** The highest the water stood before it was told to go. */
let reached = 0;
let lastDraw = 0;
let moveId: number | undefined;
/** The miner while he isn't on the water: carried, or on his way back. */
let carried: { x: number; y: number; held: boolean } | null = null;

addEventListener('message', ({ source, data }) => {
  if (source !== parent || data?.channel !== CHANNEL) return;
  if (data.type === 'init') {
    const isFirst = init === null;
    init = data as Init;
    post({ type: 'ready', apiVersion: 1, key: init.key });
    if (isFirst) requestAnimationFrame(draw);
  } else if (data.type === 'state') {
    const next = data as State & { sentAt?: number };
    if (state?.stage === 'active' && next.stage === 'exit') reached = standing(performance.now()).level;
    state = next;
    since = performance.now() - Math.max(0, next.sentAt ? Date.now() - next.sentAt : 0);
  } else if (data.type === 'pointer') drag(data as Pointer);
  else if (data.type === 'release' && carried) carried.held = false;
});

function standing(now: number): Standing {
  if (!init || !state || state.stage === 'hidden') return { phase: 'idle', age: 0, level: 0 };
  const { delay, maxDelay, duration } = init;
  const age = state.elapsed + (state.paused ? 0 : (now - since) / 1000);
  if (state.stage === 'peek') return { phase: 'peek', age, level: 0 };
  if (state.stage === 'active') {
    const level = state.started ? Math.min(1, Math.max(0, (age - delay) / duration)) : 0;
    const restAge = age - duration - maxDelay;
    return restAge < 0 ? { phase: 'cover', age, level } : { phase: 'rest', age: restAge, level: 1 };
  }
  const isFast = state.fast || reached < 1;
  const length = isFast ? 0.7 : Math.min(6, duration / 2);
  const byeAge = age - length - (isFast ? 0 : maxDelay);
  if (byeAge >= BYE) return { phase: 'idle', age: byeAge - BYE, level: 0 };
  if (byeAge >= 0) return { phase: 'bye', age: byeAge, level: 0 };
  const left = 1 - Math.min(1, Math.max(0, (age - (isFast ? 0 : delay)) / length));
  return { phase: isFast ? 'fastUncover' : 'uncover', age, level: reached * left };
}

function draw(now: number): void {
  requestAnimationFrame(draw);
  if (!context || !paint || !init || !state || now - lastDraw < 1000 / init.maxFps - 2) return;
  const passed = Math.min(0.1, (now - lastDraw) / 1000);
  lastDraw = now;
  const { phase, age, level } = standing(now);
  const time = now / 1000;
  context.clearRect(0, 0, WIDTH, HEIGHT);
  const surface = HEIGHT + 6 - level * (HEIGHT + 14);
  if (level > 0) paintWater(paint, surface, time);

  const home = homeOf(phase, age, surface, time);
  if (carried && !carried.held) {
    carried.x += (home.x - carried.x) * Math.min(1, passed * 2);
    carried.y += Math.min(110 * passed, Math.max(-110 * passed, home.y - carried.y));
    if (Math.abs(home.x - carried.x) + Math.abs(home.y - carried.y) < 3) carried = null;
  }
  const isVisible = init.primary && phase !== 'idle';
  const place = carried ?? home;
  if (isVisible) paintFloating(paint, Math.round(place.x), Math.round(place.y), level > 0 && !carried);
  const recovery = carried && !carried.held ? 'fall' : null;
  post({
    type: 'frame',
    epoch: state.epoch,
    ...(moveId === undefined ? {} : { moveId }),
    phase,
    age: Math.max(0, age),
    busy: carried !== null,
    actor: { x: place.x, y: place.y, visible: isVisible, drag: carried?.held ?? false, recovery },
  });
}

/** The soles of the miner: on the sill while he waits, on the waves while there are any. */
function homeOf(phase: Standing['phase'], age: number, surface: number, time: number) {
  if (phase === 'peek') return { x: 202 - Math.min(1, age * 1.5) * 22, y: 112 };
  if (phase === 'bye') return { x: 96 + age * 38, y: 116 - Math.abs(Math.sin(age * 9)) * 3 };
  return {
    x: 96 + Math.sin(time * 0.35) * 34,
    y: Math.min(116, Math.max(26, surface + 4 + Math.sin(time * 1.8) * 1.5)),
  };
}

function drag({ action, x, y, moveId: id }: Pointer): void {
  moveId = id ?? moveId;
  if (action === 'down') {
    const { phase, age, level } = standing(performance.now());
    const home = carried ?? homeOf(phase, age, HEIGHT + 6 - level * (HEIGHT + 14), performance.now() / 1000);
    if (Math.abs(x - home.x) < 12 && y < home.y + 6 && y > home.y - 20) carried = { x, y: y + 8, held: true };
  } else if (carried?.held) {
    if (action === 'move') carried = { x, y: y + 8, held: true };
    else carried.held = false;
    if (x < -4 || x > WIDTH + 4 || y < -4 || y > HEIGHT + 4) post({ type: 'skip' });
  }
}
