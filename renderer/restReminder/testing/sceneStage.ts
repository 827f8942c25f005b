/*
 * Connects the page's canvas, select, slider and output to `playBreak`. `load` begins a break from
 * a plan and `show` draws one second of it; the slider's value is also the clock from which the
 * frame loop goes on.
 */
import { bundledRevisions } from '../../../shared/restReminder/restScenes';
import { type BreakPlan, type PlayedBreak, playBreak } from './playedBreak';

declare global {
  /** For scripts that take pictures. */
  var bqScene: { load(plan: BreakPlan): number; show(second: number): void };
}

/*
 * A page that plays any scene at any time: choose a scene, drag the slider, press the space bar. `?scene=wall&at=6.4`
 * in its address opens it there.
 */

const canvas = document.querySelector('canvas') as HTMLCanvasElement;
const slider = document.querySelector('input') as HTMLInputElement;
const select = document.querySelector('select') as HTMLSelectElement;
const label = document.querySelector('output') as HTMLOutputElement;
const query = new URLSearchParams(location.search);
/**
 * An absent parameter must give undefined, so that `playBreak` uses its own default;
 * `Number(null)` would be 0.
 */
const numberOf = (name: string) => (query.has(name) ? Number(query.get(name)) : undefined);

select.append(...Object.keys(bundledRevisions).map((key) => new Option(key)));
select.value = query.get('scene') ?? 'wall';

let played: PlayedBreak;
let isPlaying = !query.has('at');

function show(second: number): void {
  played.show(second);
  slider.value = String(second);
  label.value = `${played.phase} ${second.toFixed(2)} s`;
}

function load(plan: BreakPlan): PlayedBreak {
  played = playBreak(canvas, plan);
  slider.max = String(played.length);
  show(0);
  return played;
}

const reload = () =>
  load({
    scene: select.value,
    peek: numberOf('peek'),
    cover: numberOf('cover'),
    rest: numberOf('rest'),
    skipAt: numberOf('skipAt'),
    index: numberOf('index'),
    displays: numberOf('displays'),
  });

select.addEventListener('change', reload);
slider.addEventListener('input', () => {
  isPlaying = false;
  show(Number(slider.value));
});
addEventListener('keydown', (event) => {
  if (event.key !== ' ') return;
  event.preventDefault();
  isPlaying = !isPlaying;
});

let last = performance.now();
function onFrame(now: number): void {
  const passed = (now - last) / 1000;
  // Moves on during a pause too, so that resuming doesn't jump ahead by the time paused.
  last = now;
  // The remainder begins the break again at its end: with a length of 20, 19.5 s plus 1 s shows
  // 0.5 s.
  if (isPlaying) show((Number(slider.value) + passed) % played.length);
  requestAnimationFrame(onFrame);
}

reload();
// Has to follow `reload`, which creates `played` and shows second 0.
show(numberOf('at') ?? 0);
requestAnimationFrame(onFrame);
globalThis.bqScene = {
  load(plan) {
    // Stops the clock, so that the frame loop doesn't move on from the second a script shows.
    isPlaying = false;
    return load(plan).length;
  },
  show,
};
