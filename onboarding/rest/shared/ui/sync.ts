/*
 * Derives what a rest screen shows from the director's state and the actor's place. It keeps
 * nothing between calls, so sync can be called on each frame and in any phase. The status line
 * belongs to the document rather than to a screen and is written apart.
 */
import { pixelClock } from '../art/font';
import type { RestDirector, RestPhase } from '../core/director';
import type { RestScreen } from './screens';

/** Page elements follow on every frame, and readers are told of real changes only. */
function write(element: HTMLElement, text: string): void {
  if (element.textContent !== text) element.textContent = text;
}

const labels: Readonly<Record<RestPhase, (clock: string) => string>> = {
  idle: () => '准备就绪',
  peek: (clock) => `探头 · ${clock}`,
  postponed: () => '已推迟 · 原型 3 秒后重来',
  cover: () => '覆盖屏幕',
  rest: (clock) => `休息 · ${clock}`,
  uncover: () => '揭开屏幕',
  fastUncover: () => '跳过 · 快速揭开',
  bye: () => '休息结束',
};

const FAREWELL_SECONDS = 2.4;

export const RestUI = {
  write,

  show(element: HTMLElement, visible: boolean): void {
    element.classList.toggle('visible', visible);
    // Inert keeps focus and clicks away from an element that may still be fading out.
    element.inert = !visible;
    element.setAttribute('aria-hidden', String(!visible));
  },

  sync(screen: RestScreen, { phase, age, timer, postpones }: RestDirector): void {
    const { actor, scale, primary, q } = screen;
    const x = Math.round(actor.x);
    const y = Math.round(actor.y);
    const isCovered = phase === 'cover' || phase === 'rest' || phase === 'uncover';
    const hit = q('.hit');
    hit.hidden = !actor.visible || !isCovered;
    // Rounded before it is scaled, so the box moves by whole art pixels: x 21.4 at scale 4 gives
    // (21 - 9) * 4 = 48px.
    Object.assign(hit.style, {
      left: `${(x - 9) * scale}px`,
      top: `${(y - 15) * scale}px`,
      width: `${18 * scale}px`,
      height: `${16 * scale}px`,
    });
    RestUI.show(q('.hint'), isCovered);
    RestUI.show(q('.farewell'), phase === 'bye' && age < FAREWELL_SECONDS);
    // Other screens end here, and their skip button, bubble and countdown stay untouched.
    if (!primary) return;

    const skip = q('.skip');
    Object.assign(skip.style, { left: `${x * scale}px`, top: `${(y - 32) * scale}px` });
    RestUI.show(skip, phase === 'rest' && !actor.drag && !actor.recovery);
    RestUI.show(q('.bubble'), phase === 'peek');
    write(q('.countdown'), `休息 · ${pixelClock(timer)}`);
    q('.later').hidden = postpones === 0;
    write(q('.postpone-note'), postpones > 0 ? `还可推迟 ${postpones} 次` : '已推迟 2 次，准备休息');
  },

  status({ phase, timer }: RestDirector): void {
    const status = document.getElementById('status');
    if (status) write(status, labels[phase](pixelClock(timer)));
  },
};
