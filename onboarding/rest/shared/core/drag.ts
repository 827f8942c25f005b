/*
 * Turns pointer events on the miner's hit button into scene coordinates for the grab logic, and
 * remembers which pointer holds him. actor.drag tells whether the grab took him; only then is the
 * pointer captured, and cancel clears both. The director calls cancel as well, on start and on
 * skip.
 */
import { createGrab, type ScenePointer } from '../../../../renderer/restReminder/scene/grab';
import type { RestScreen } from '../ui/screens';
import type { RestDirector } from './director';

/** The user picks the miner up; carried out of his screen, he ends the break. */
export const RestDrag = {
  cancel(screen: RestScreen): void {
    const { pointer } = screen;
    const hit = screen.q('.hit');
    screen.actor.drag = false;
    // Cleared before the capture is released, so the lostpointercapture that follows finds no
    // match and passes no second up.
    screen.pointer = null;
    hit.classList.remove('dragging');
    if (pointer !== null && hit.hasPointerCapture(pointer)) hit.releasePointerCapture(pointer);
  },

  wire(screen: RestScreen, director: RestDirector): void {
    const hit = screen.q('.hit');
    const grab = createGrab(
      {
        // He is still held when he leaves, so that a concept can throw him from there.
        scene: { actor: screen.actor, concept: screen.concept, cancel: () => director.skip() },
        // A getter, because the phase changes after the wiring.
        get phase() {
          return director.phase;
        },
        paused: false,
        render: () => director.render(),
      },
      () => {},
    );
    const pass = (action: ScenePointer['action'], { clientX, clientY }: PointerEvent) => {
      const { left, top } = screen.el.getBoundingClientRect();
      // At scale 4, a point 384 px from the screen's left edge is x = 96.
      grab.pointer({ action, x: (clientX - left) / screen.scale, y: (clientY - top) / screen.scale });
    };

    hit.addEventListener('pointerdown', (event) => {
      if (event.button !== 0 || screen.pointer !== null) return;
      pass('down', event);
      if (!screen.actor.drag) return;
      screen.pointer = event.pointerId;
      hit.setPointerCapture(event.pointerId);
      hit.classList.add('dragging');
      event.preventDefault();
    });
    hit.addEventListener('pointermove', (event) => {
      if (event.pointerId === screen.pointer) pass('move', event);
    });
    for (const type of ['pointerup', 'pointercancel', 'lostpointercapture'] as const) {
      hit.addEventListener(type, (event) => {
        if (event.pointerId !== screen.pointer) return;
        // The up goes first, since cancel clears the drag that it has to end.
        pass('up', event);
        RestDrag.cancel(screen);
      });
    }
  },
};
