/*
 * Plays the change from a desktop to the full-screen clocks and back on a stage of 1440 by 900.
 * The listeners pass clicks, wheel, mouse and keys to a FullScreenDemo, which holds the state;
 * they set no styles themselves. The function that build returns asks the demo for its look at the
 * given time and writes it to the desk, the clocks, the pointer and the hint, so an input shows
 * with the next frame. Loading the module registers the scene as SC.full.
 */
import { AUTO, FullScreenDemo } from '../../../lib/fullScreenDemo';
import { COPY } from '../../copy';
import { SC, U } from '../../core';
import { BCK } from '../bc/bckit';
import { KIT } from '../kit';
import { FULL } from './detail';

const WIDTH = 1440;
const HEIGHT = 900;
/**
 * In seconds. The hint for AUTO[2] is gone 0.7 after it, which leaves 1.5 of quiet at the end.
 */
const DURATION = AUTO[2] + 2.2;

const MOUSE =
  '<svg width="13" height="18" viewBox="0 0 13 18"><rect x="1" y="1" width="11" height="16" rx="5.5"/><path d="M6.5 4.5v3"/></svg>';

function menuBar(): string {
  const menus = BCK.zh() ? ['文件', '编辑', '窗口'] : ['File', 'Edit', 'Window'];
  return `<div class="full-bar" aria-hidden="true"><i></i><b>Brisquel</b>${menus.map((menu) => `<span>${menu}</span>`).join('')}
    <span>${COPY.clockbar}</span></div>`;
}

function build(art: HTMLElement, layer: HTMLElement): (t: number, T: number) => void {
  const { seg, lerp, E, P } = U;
  const { screen, stage } = BCK.macScreen(art, WIDTH, HEIGHT, 'full-screen');
  const desk = U.el('div', 'full-desk', stage, menuBar());
  const { fsBtn, clock } = FULL.detail.build(U.el('div', 'full-window', desk));
  const space = U.el('div', 'full-space', stage);
  const bedside = FULL.l1.build(space);
  const pointer = KIT.cursor(stage);
  const hint = U.el('div', 'full-hint', stage, `${MOUSE}${COPY.scroll}`);
  // Read out, a world and its button are enough.
  for (const picture of [space, hint]) picture.ariaHidden = 'true';

  const demo = new FullScreenDemo(P.reduce);
  const builtAt = performance.now();

  // The click stops here, so elements around the stage don't take it for their own.
  fsBtn.addEventListener('click', (event) => {
    event.stopPropagation();
    demo.enter();
  });
  // Must not be passive: a passive listener's preventDefault is ignored, and the page would scroll
  // while the clocks change.
  stage.addEventListener(
    'wheel',
    (event) => {
      // Turns a place in the browser's window into stage pixels. With the stage at left 100 and
      // 720 wide, clientX 280 gives 180 / 720 × 1440 = 360, which is in the left half.
      const { left, width } = stage.getBoundingClientRect();
      if (!demo.isFull || !bedside.leftHalf(((event.clientX - left) / width) * WIDTH)) return;
      event.preventDefault();
      demo.wheel(event.deltaY);
    },
    { passive: false },
  );
  stage.addEventListener('mousemove', ({ movementX, movementY }) => {
    // A pointer at rest is told of what moves below it.
    if (demo.isFull && (movementX || movementY)) demo.moveMouse();
  });
  const onKey = (event: KeyboardEvent) => {
    // Keys are heard on the whole window, so a stage that is out of the document or not full
    // screen has to let them pass.
    if (!stage.isConnected || !demo.isFull) return;
    if (event.key === 'Escape') demo.leave();
    if (event.key !== 'ArrowDown' && event.key !== 'ArrowUp') return;
    event.preventDefault();
    demo.step(event.key === 'ArrowDown' ? 1 : -1);
  };
  window.addEventListener('keydown', onKey);
  // Taking the layer out of the document would not remove a listener on the window, so it goes
  // with the story's own event.
  layer.addEventListener('story-dispose', () => window.removeEventListener('keydown', onKey), { once: true });

  /** Where the story's pointer goes, in pixels of the stage. */
  const aim = (left: number, scale: number, top: number): readonly [number, number] => {
    const button = fsBtn.getBoundingClientRect();
    // A button without a width has not been laid out, so its place means nothing; a fixed point
    // stands in for it.
    if (!button.width) return [1000, 400];
    // Rectangles are measured after the stage is scaled. With left 100, scale 0.5 and the button's
    // middle at 610, x is (610 - 100) / 0.5 = 1020.
    return [(button.left + button.width / 2 - left) / scale, (button.top + button.height / 2 - top) / scale];
  };
  // Starting at 0 makes the first frame with a real width set the property.
  let sharpness = 0;

  return (_, T) => {
    const { left, top, width } = stage.getBoundingClientRect();
    const scale = width / WIDTH;
    // Once the visitor has taken over, the pointer is invisible, so the button need not be
    // measured and the zeros never show.
    const [x, y] = demo.manual ? [0, 0] : aim(left, scale, top);
    // Clocks draw as many pixels as the screen has for them.
    if (scale !== sharpness) {
      sharpness = scale;
      stage.style.setProperty('--stage-scale', String(scale));
    }

    // With reduced motion the page's time stands still.
    const now = P.reduce ? T + (performance.now() - builtAt) / 1000 : T;
    const { kk, y: offsets, ...look } = demo.look(now);
    const kin = E.outQuint(seg(T, 0.1, 0.8));
    screen.style.opacity = String(kin);
    screen.style.transform = `translateY(${(1 - kin) * 16}px)`;
    // The two surfaces stay edge to edge: at kk 0.25 the desk stands at -360 and the space at
    // 1080.
    desk.style.transform = `translate3d(${-kk * WIDTH}px, 0, 0)`;
    space.style.transform = `translate3d(${(1 - kk) * WIDTH}px, 0, 0)`;
    // Hiding what has slid away also takes its button out of the tab order.
    desk.style.visibility = kk === 1 ? 'hidden' : '';
    space.style.visibility = kk === 0 ? 'hidden' : '';
    clock.rest(kk === 1);
    // Offsets come as parts of the screen's height and leave in canvas units. Null has to be kept
    // apart, since null times a number is 0, which would put an absent clock in its place.
    bedside.render({ ...look, y: offsets.map((offset) => (offset === null ? null : offset * bedside.D)) });

    const km = E.inOut(seg(T, 0.8, 1.6));
    const pointerOpacity = demo.manual ? 0 : seg(T, 0.7, 0.9) * (1 - seg(T, 1.9, 2.2));
    const size = T > 1.6 && T < 1.8 ? 1.4 : 1.6;
    U.place(pointer, lerp(980, x, km) + 9, lerp(700, y, km) + 12, `scale(${size})`, pointerOpacity);
    fsBtn.classList.toggle('is-pressed', !demo.manual && T > 1.58 && T < 1.8);

    // For a moment at 5 the hint comes from 4.4 to 4.7 and goes from 5.4 to 5.7. One element
    // serves them all, so the strongest value counts.
    const shown = AUTO.map((at) => seg(T, at - 0.6, at - 0.3) * (1 - seg(T, at + 0.4, at + 0.7)));
    const ha = demo.manual ? 0 : Math.max(...shown);
    U.place(hint, 360, 790 + (1 - ha) * 6, 'scale(1.6)', ha);
  };
}

SC.full = { dur: DURATION, build };
