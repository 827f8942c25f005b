/*
 * Describes a window's buttons in two styles: lights placed at a point, and captions in a group of
 * a given height. Both functions return a key and a `create` function instead of elements, so a
 * caller can compare keys and build buttons just when something has changed. A click passes the
 * button's name to `press`, and nothing here alters the window itself.
 */
import './windowButtons.css';
import type { Point } from '../../platform';
import type { WindowView } from '../wire/desktopView';
import type { WindowButton } from '../wire/protocol';
import { button, drawing, element } from './element';

type Press = (button: WindowButton) => void;

/** `key` changes when the buttons would look or act differently. */
interface Buttons {
  readonly key: string;
  readonly create: () => readonly HTMLElement[];
}

/**
 * Drawn in the current text color, which is how an overlay's `symbolColor` reaches the signs.
 */
const sign = (path: string, className: string) =>
  drawing(
    `<svg viewBox="0 0 10 10" aria-hidden="true"><path d="${path}" fill="none" stroke="currentColor"/></svg>`,
    className,
  );

const NAMES: Readonly<Record<WindowButton, string>> = {
  close: 'Close',
  minimize: 'Minimize',
  zoom: 'Zoom',
  fill: 'Fill desktop',
};

const LIGHTS = [
  ['close', 'M2.5 2.5l5 5M7.5 2.5l-5 5'],
  ['minimize', 'M2 5h6'],
  ['zoom', 'M3.2 5.4V3.2h2.2M6.8 4.6v2.2H4.6'],
] as const;

export function trafficLights(view: WindowView, { x, y }: Point, press: Press): Buttons {
  const isEnabled = { close: true, minimize: view.isMinimizable, zoom: view.isMaximizable };
  // `press` isn't part of the key, so buttons that are kept go on calling the one they were
  // created with.
  return {
    key: JSON.stringify(['lights', x, y, isEnabled]),
    create() {
      const group = element('div', 'traffic-lights');
      group.style.left = `${x}px`;
      group.style.top = `${y}px`;
      for (const [name, path] of LIGHTS) {
        const light = button(`light light-${name}`, NAMES[name], () => press(name), sign(path, 'light-sign'));
        // Stays in its place when it can't be used, whereas a caption button is left out.
        light.disabled = !isEnabled[name];
        group.append(light);
      }
      return [group];
    },
  };
}

const CAPTIONS = {
  minimize: 'M0 5.5h10',
  zoom: 'M.5.5h9v9h-9z',
  unzoom: 'M2.5 2.5v-2h7v7h-2M.5 2.5h7v7h-7z',
  close: 'M.3.3l9.4 9.4M9.7.3L.3 9.7',
} as const;

export function captionButtons(view: WindowView, system: string, press: Press): Buttons {
  const { captionButtons: height, captionOverlay: overlay, isMinimizable, isMaximizable, isZoomed } = view;
  // A height of 0 means no captions; the empty key is the same for every such window.
  if (height === 0) return { key: '', create: () => [] };
  return {
    key: JSON.stringify(['captions', height, overlay, isMinimizable, isMaximizable, isZoomed]),
    create() {
      const group = element('div', `captions captions-${system === 'win32' ? 'windows' : 'linux'}`);
      group.style.height = `${height}px`;
      if (overlay) {
        group.style.background = overlay.color;
        group.style.color = overlay.symbolColor;
      }
      const add = (name: 'minimize' | 'zoom' | 'close', icon: keyof typeof CAPTIONS) =>
        group.append(
          button(`caption caption-${name}`, NAMES[name], () => press(name), sign(CAPTIONS[icon], 'caption-sign')),
        );
      if (isMinimizable) add('minimize', 'minimize');
      // A zoomed window shows another sign, but the click still sends `zoom`.
      if (isMaximizable) add('zoom', isZoomed ? 'unzoom' : 'zoom');
      add('close', 'close');
      return [group];
    },
  };
}
