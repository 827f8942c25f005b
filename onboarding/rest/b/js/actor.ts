/*
 * Adapts the shared rest actor to the shutter scene by replacing methods on `RestDrag` and
 * `RestActor` when the module is loaded. The replacements pass to the shutter's own miner code
 * what differs, and fall back on the shared methods for the rest.
 */
import type { MinerScene } from '../../../../renderer/restReminder/scene/RestScene';
import {
  drawThrownMiner,
  flingMiner,
  moveShutterMiner,
  shownMiner,
} from '../../../../renderer/restReminder/scenes/shutter/shutterMiner';
import { drawFace, drawSign, drawSprite } from '../../shared/art/draw';
import { pixelClock, pixelText } from '../../shared/art/font';
import { RestActor } from '../../shared/core/actor';
import { RestDrag } from '../../shared/core/drag';
import { shutterOf } from './concept';
import { ShutterPaint } from './paint';

/**
 * Taken before the assignments below; read later, these would be the replacements, which would
 * call themselves without end.
 */
const { cancel } = RestDrag;
const { update, render } = RestActor;

RestDrag.cancel = (screen) => {
  flingMiner(shutterOf(screen));
  cancel(screen);
};

RestActor.update = (screen, dt, phase, age) => {
  const moveOn = () => update(screen, dt, phase, age);
  if (phase === 'postponed') moveOn();
  // On the primary screen he sleeps as well: the time hangs on the shutter.
  else moveShutterMiner({ ...shutterOf(screen), primary: false }, dt, phase, moveOn);
};

/** The time left, on two straps under the shop's sign. */
function drawHungClock(ctx: CanvasRenderingContext2D, timer: number): void {
  ctx.fillStyle = '#62594e';
  for (const x of [79, 112]) ctx.fillRect(x, 60, 1, 9);
  drawSign(ctx, 96, 71, pixelClock(timer), 1);
}

function drawShutterMiner(screen: MinerScene, isResting: boolean): void {
  const { ctx } = screen;
  const { x, y, age, frame, dir } = shownMiner(shutterOf(screen));
  const risen = (3 * age) % 12;
  // The Z climbs 3 pixels per unit of age and starts over after 12: at age 5 it is 3 up.
  if (isResting && frame === 'front-sleep') pixelText(ctx, 'Z', x + 10, y - 22 - risen);
  drawSprite(ctx, frame, x, y, /^(UP|DOWN|walk|climb)/.test(frame) ? dir : 1, 0, true);
  drawFace(ctx, frame, x, y, age, risen);
}

// A thrown miner is drawn by `drawThrownMiner` alone, with no clock. The foreground comes last in
// every phase, so that it covers him.
RestActor.render = (screen, view) => {
  const { actor, ctx, primary } = screen;
  const { phase, timer } = view;
  if (phase === 'peek' || phase === 'postponed' || phase === 'idle') {
    render(screen, view);
  } else if (actor.visible && !drawThrownMiner(shutterOf(screen), phase)) {
    const isResting = phase === 'rest' && !actor.drag && !actor.recovery;
    if (isResting && primary) drawHungClock(ctx, timer);
    if (phase === 'bye') render(screen, view);
    else drawShutterMiner(screen, isResting);
  }
  ShutterPaint.foreground(ctx, shutterOf(screen).concept);
};
