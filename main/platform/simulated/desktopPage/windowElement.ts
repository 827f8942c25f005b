import './windowElement.css';
import type { Point } from '../../platform';
import type { Edge } from '../model/userResize';
import type { BrowserView, WindowView } from '../wire/desktopView';
import type { WindowButton } from '../wire/protocol';
import { element } from './element';
import { captionButtons, trafficLights } from './windowButtons';

const EDGES: readonly Edge[] = ['n', 's', 'e', 'w', 'ne', 'nw', 'se', 'sw'];

const BROWSER_BAR = 52;

export interface WindowHooks {
  readonly press: () => void;
  readonly drag: (screen: Point, edge?: Edge) => void;
  readonly button: (button: WindowButton) => void;
}

/** Edges to resize by, and a title bar to move by: what every window has, whatever it shows. */
export function createWindowBody(hooks: WindowHooks) {
  const title = element('span', 'window-title');
  const bar = element('header', 'title-bar', title);
  const content = element('div', 'window-content');
  const ground = element('div', 'window-ground');
  const buttons = element('div', 'window-buttons');
  const edges = EDGES.map((edge) => {
    const handle = element('div', `edge edge-${edge}`);
    hold(handle, (screen) => hooks.drag(screen, edge));
    return handle;
  });
  const root = element('section', 'window', ground, content, bar, buttons, ...edges);
  root.addEventListener('pointerdown', hooks.press, true);
  hold(bar, (screen) => hooks.drag(screen));
  bar.addEventListener('dblclick', () => hooks.button('fill'));
  return { root, title, bar, content, ground, buttons };
}

export type WindowBody = ReturnType<typeof createWindowBody>;

/** The pointer stays with the element it pressed, also above the frames of pages. */
function hold(handle: HTMLElement, start: (screen: Point) => void): void {
  handle.addEventListener('pointerdown', (event) => {
    // A button in a title bar has its own clicks.
    const isOnButton = event.target instanceof Element && event.target.closest('button') !== null;
    if (event.button !== 0 || isOnButton) return;
    handle.setPointerCapture(event.pointerId);
    start({ x: event.screenX, y: event.screenY });
  });
}

export function dressWindow(body: WindowBody, view: WindowView, system: string, hooks: WindowHooks): void {
  const { root, title, bar, ground, buttons, content } = body;
  root.dataset.visible = String(view.isVisible);
  root.dataset.drawn = String(view.isPageVisible);
  root.dataset.clickThrough = String(view.clickThrough !== 'off');
  // Clips the pointer as well.
  root.style.clipPath = clipPathOf(view);
  root.dataset.shadow = String(view.hasShadow && !view.isFullScreen);
  root.dataset.round = String(view.hasRoundCorners && !view.isFullScreen);
  root.dataset.resizable = String(view.isResizable && !view.isFullScreen && !view.isZoomed);
  root.dataset.blocked = String(view.isModallyBlocked);
  root.setAttribute('aria-label', view.title || 'Brisquel');
  title.textContent = view.title;
  bar.style.height = `${view.titleBar}px`;
  bar.hidden = view.titleBar === 0;
  root.dataset.barred = String(view.titleBar > 0);
  content.style.top = `${view.titleBar}px`;
  ground.style.setProperty('--ground', cssColor(view.ground.color));
  ground.dataset.material = view.ground.material ?? '';
  buttons.dataset.onHover = String(view.showsLightsOnHover);
  const shown = view.trafficLights
    ? trafficLights(view, view.trafficLights, hooks.button)
    : captionButtons(view, system, hooks.button);
  // The same buttons stay in place, so that a click isn't lost between two drawings.
  if (buttons.dataset.key !== shown.key) {
    buttons.dataset.key = shown.key;
    buttons.replaceChildren(...shown.create());
  }
}

const clipPathOf = ({ shape }: WindowView): string =>
  shape ? `path("${shape.map(({ x, y, width, height }) => `M${x} ${y}h${width}v${height}h${-width}z`).join('')}")` : '';

export function dressBrowser(body: WindowBody, view: BrowserView): void {
  body.root.dataset.visible = 'true';
  body.root.dataset.shadow = 'true';
  body.root.dataset.round = 'true';
  body.root.dataset.resizable = 'true';
  body.root.setAttribute('aria-label', view.address);
  body.bar.style.height = `${BROWSER_BAR}px`;
  body.content.style.top = `${BROWSER_BAR}px`;
  body.root.dataset.barred = 'true';
  body.ground.style.setProperty('--ground', '#ffffff');
}

/** Eight digits put the opacity last, as CSS does; other writings pass through. */
const cssColor = (color: string): string => (CSS.supports('color', color) ? color : 'transparent');
