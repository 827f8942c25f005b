/*
 * Connects the page's buttons, slider and keys to the director. Options are written into its opts,
 * where it reads them when it needs them; only the number of screens calls for a rebuild.
 */
import type { RestDirector } from '../core/director';
import { RestScreens } from './screens';

const byId = (id: string) => document.getElementById(id) as HTMLElement;

/** One of the group's buttons is pressed. */
function wireChoice(id: string, choose: (value: string) => void): void {
  const group = byId(id);
  group.addEventListener('click', ({ target }) => {
    // A click can land on a child of a button or between two buttons; the latter chooses nothing.
    const chosen = target instanceof Element ? target.closest('button') : null;
    if (!chosen) return;
    for (const button of group.querySelectorAll('button')) {
      button.setAttribute('aria-pressed', String(button === chosen));
    }
    choose(chosen.value);
  });
}

export function wireRestControls(director: RestDirector, stage: HTMLElement): void {
  byId('play').addEventListener('click', () => director.start(true));
  byId('direct').addEventListener('click', () => director.start(false));
  byId('skip').addEventListener('click', () => director.skip());

  const duration = byId('duration') as HTMLInputElement;
  duration.addEventListener('input', () => {
    // The cover reads this on each step, so a change counts even while it plays.
    director.opts.dur = duration.valueAsNumber;
    byId('duration-value').textContent = `${duration.value} 秒`;
  });
  wireChoice('rest', (value) => {
    director.opts.rest = Number(value);
  });
  wireChoice('screens', (value) => {
    director.opts.screens = Number(value);
    // Replaces the screens and returns to idle, even in the middle of a break.
    director.rebuild();
  });
  wireChoice('theme', (value) => {
    document.documentElement.className = value;
  });

  addEventListener('keydown', (event) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    director.skip();
  });
  addEventListener('resize', () => {
    // Read from the director each time, as rebuild replaces the array.
    RestScreens.resize(director.screens, stage);
    director.render();
  });
}
