/*
 * Builds the simulated displays and sizes them. A screen joins a DOM section, a canvas, an actor
 * and a concept copy in one object, which the director plays and the drag and UI code work on.
 * build makes all screens, puts them in place of the stage's content and then wires their buttons
 * to the director; resize has to follow, since the scale starts at 1 and the element has no size
 * until fit sets it.
 */
import { createScene } from '../../../../renderer/restReminder/scene/createScene';
import {
  type ActorState,
  type ConceptCopy,
  SCENE_HEIGHT,
  SCENE_WIDTH,
} from '../../../../renderer/restReminder/scene/RestScene';
import { RestActor } from '../core/actor';
import type { RestDirector } from '../core/director';
import { RestDrag } from '../core/drag';
import { RestConcept } from '../core/registry';
import { makeRestDesktop } from '../scene/desktop';

/** One simulated display. */
export interface RestScreen {
  readonly index: number;
  readonly primary: boolean;
  /**
   * Width in scene pixels; times scale it gives page pixels.
   */
  readonly w: number;
  readonly h: number;
  /**
   * Share of the timed phase that is done; the director moves on once no screen is below 1.
   */
  progress: number;
  readonly actor: ActorState;
  readonly concept: ConceptCopy;
  readonly ctx: CanvasRenderingContext2D;
  /** Page pixels of a scene's pixel. */
  scale: number;
  readonly el: HTMLElement;
  /**
   * Searches inside this screen only and throws if nothing matches, so ask for the bubble and its
   * buttons on the primary alone.
   */
  q(selector: string): HTMLElement;
  /** The pointer that holds the miner. */
  pointer: number | null;
}

const floating = (name: string, markup: string, tag = 'div') => `<${tag} class="floating ${name}">${markup}</${tag}>`;

const ON_PRIMARY = `
  ${floating('skip', '跳过休息', 'button')}
  ${floating(
    'bubble',
    `<p class="countdown">休息 · 00:08</p>
    <h2>该歇一会儿了</h2>
    <p class="choices"><button class="later">稍后 5 分钟</button><button class="now">现在休息</button></p>
    <p class="postpone-note"></p>`,
  )}`;

const markupOf = (primary: boolean) => `
  <canvas class="pixels" role="img" aria-label="透明像素覆盖层"></canvas>
  <button class="hit" aria-label="拖动矿工，拖出屏幕跳过休息" hidden></button>
  ${floating('hint', '<kbd>ESC</kbd><span>跳过休息</span>', 'button')}
  ${floating('farewell', '<p class="farewell-title">休息结束</p><p class="farewell-next caption">下次见</p>')}
  ${primary ? ON_PRIMARY : ''}`;

function buildScreen(index: number): RestScreen {
  const primary = index === 0;
  const el = document.createElement('section');
  el.className = 'screen';
  el.setAttribute('aria-label', primary ? '主屏模拟桌面' : '副屏模拟桌面');
  el.innerHTML = markupOf(primary);
  el.prepend(makeRestDesktop(primary));
  const q = (selector: string): HTMLElement => {
    const found = el.querySelector<HTMLElement>(selector);
    if (!found) throw new Error(`This screen has no ${selector}.`);
    return found;
  };
  return createScene(q('canvas') as HTMLCanvasElement, { primary, index }, (ctx) => {
    // The concept copy is made with the same actor object that the screen keeps.
    const actor = RestActor.create();
    const concept = RestConcept.create({ actor, primary, index });
    const size = { w: SCENE_WIDTH, h: SCENE_HEIGHT };
    return { ...size, index, primary, progress: 0, actor, concept, ctx, scale: 1, el, q, pointer: null };
  });
}

function wire(screen: RestScreen, director: RestDirector): void {
  const { q, primary } = screen;
  q('.hint').addEventListener('click', () => director.skip());
  RestDrag.wire(screen, director);
  if (!primary) return;
  q('.skip').addEventListener('click', () => director.skip());
  q('.later').addEventListener('click', () => director.postpone());
  q('.now').addEventListener('click', () => director.cover());
}

const GAP = 24;

export const RestScreens = {
  build(stage: HTMLElement, count: number, director: RestDirector): RestScreen[] {
    const screens = Array.from({ length: count }, (_, index) => buildScreen(index));
    // Takes the screens of an earlier build out of the page along with their buttons.
    stage.replaceChildren(...screens.map(({ el }) => el));
    for (const screen of screens) wire(screen, director);
    return screens;
  },

  /** Whole pixels, as large as they fit. */
  resize(screens: readonly RestScreen[], stage: HTMLElement): void {
    const available = stage.clientWidth;
    const columns = screens.length > 1 && available >= 1000 ? 2 : 1;
    // Two screens on a 1400 px stage, with a scene 192 wide: (1400 - 24) / 384 = 3.58, so scale 3.
    // At 900 px they stand in one column, and 900 / 192 = 4.69 gives 4.
    const fitting = Math.floor((available - GAP * (columns - 1)) / (SCENE_WIDTH * columns));
    // A stage narrower than one scene gives 0, which is raised to 1, so the screen is then wider
    // than the stage.
    for (const screen of screens) RestScreens.fit(screen, Math.max(1, Math.min(5, fitting)));
  },

  fit(screen: RestScreen, scale: number): void {
    screen.scale = scale;
    const { style } = screen.el;
    style.width = `${screen.w * scale}px`;
    style.height = `${screen.h * scale}px`;
    style.setProperty('--pixel', `${scale}px`);
    // The desktop has its full size at scale 5, the largest that resize chooses; scale 3 gives
    // 0.6.
    style.setProperty('--desktop-scale', String(scale / 5));
  },
};
