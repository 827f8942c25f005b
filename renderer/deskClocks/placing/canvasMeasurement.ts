import { validBounds } from '../../../shared/rectangles';

/** For a clock that arrives by flight: tells the flight where its canvas stands. Returns what ends that. */
export const listenForCanvasMeasurement = (): (() => void) => {
  const ipc = globalThis.desktopBridge?.ipc;
  const stopListening = ipc?.on('desk-place-scene', (...scene) => {
    if (scene[1] !== 'measure-canvas') return;
    const [session, , phase, content] = scene;
    const canvas = document.querySelector('[data-desk-canvas="true"]')?.getBoundingClientRect();
    if (!canvas) return;
    const scale = content.width / window.innerWidth;
    const rect = {
      x: content.x + canvas.x * scale,
      y: content.y + canvas.y * scale,
      width: canvas.width * scale,
      height: canvas.height * scale,
    };
    if (validBounds(rect)) ipc?.sendMessage('desk-place-event', session, 'canvas-size', { phase, rect });
  });
  return stopListening ?? (() => {});
};
