/*
 * Starts the page as soon as its script runs: either the sheet, or a director with its controls
 * and an endless frame loop that advances it by the real time passed and then draws.
 */
import { createRestDirector, type RestDirector } from '../core/director';
import { RestConcept } from '../core/registry';
import { wireRestControls } from './controls';
import { showRestSheet } from './sheet';

declare global {
  /** The director of the page, which the atlas has none of. */
  var restApp: RestDirector | undefined;
}

function play(stage: HTMLElement): void {
  const director = createRestDirector(stage);
  globalThis.restApp = director;
  wireRestControls(director, stage);
  const title = document.getElementById('concept-name');
  if (title) title.textContent = RestConcept.info().name;

  let last = performance.now();
  function onFrame(now: number): void {
    // A frame's timestamp can lie before the performance.now() taken at the start, and advance
    // throws on negative seconds.
    director.advance(Math.max(0, (now - last) / 1000));
    last = now;
    director.render();
    requestAnimationFrame(onFrame);
  }
  requestAnimationFrame(onFrame);
}

const stage = document.getElementById('stage');
if (new URLSearchParams(location.search).get('sheet') === '1') showRestSheet();
else if (stage) play(stage);
