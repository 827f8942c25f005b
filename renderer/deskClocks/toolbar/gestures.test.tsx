// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { type ClockBridge, connectClock } from '../testing/clockBridge';
import { DeskFrame } from './DeskFrame';
import { useWindowDrag } from './useWindowDrag';

const Face = ({ enabled = true }) => <div {...useWindowDrag(enabled)} />;

let bridge: ClockBridge;
beforeEach(() => {
  bridge = connectClock();
});
afterEach(cleanUp);

function touch(element: Element, type: string, event: PointerEventInit = {}): void {
  // No real pointer is down in a test, so the capture methods are replaced with empty ones. A test
  // has to send lostpointercapture itself.
  Object.assign(element, { setPointerCapture: () => {}, releasePointerCapture: () => {} });
  // The event comes last, so a test can override each default, such as buttons: 0 on a move.
  const pointer = { bubbles: true, isPrimary: true, pointerId: 1, buttons: type === 'pointerup' ? 0 : 1, ...event };
  act(() => void element.dispatchEvent(new PointerEvent(type, pointer)));
}

/**
 * Cuts up to the last hyphen: emoji-pack-window-drag-start becomes start.
 */
const steps = () => bridge.heard().map(([channel]) => String(channel).replace(/.*-/, ''));

// Of the seven events four lead to a message. The two from pointer 2 are ignored, since pointer 1
// holds the face, and so is the move that comes after the capture is lost.
it('drags with one message for each move and one end', () => {
  const face = render(<Face />).container.firstElementChild as Element;
  touch(face, 'pointerdown');
  touch(face, 'pointermove', { pointerId: 2 });
  touch(face, 'pointermove');
  touch(face, 'pointermove');
  touch(face, 'lostpointercapture', { pointerId: 2 });
  touch(face, 'lostpointercapture');
  touch(face, 'pointermove');
  expect(bridge.heard()).toEqual([
    ['emoji-pack-window-drag-start'],
    ['emoji-pack-window-drag-move'],
    ['emoji-pack-window-drag-move'],
    ['emoji-pack-window-drag-end'],
  ]);
});

// Each row sends a press and a move; a refused press must also keep the move that follows it from
// being sent.
it.each<[name: string, event: PointerEventInit, enabled?: boolean]>([
  ['another button', { button: 2 }],
  ['a second finger', { isPrimary: false }],
  ['a locked clock', {}, false],
])('leaves the window alone for %s', (_name, event, enabled) => {
  const face = render(<Face enabled={enabled} />).container.firstElementChild as Element;
  touch(face, 'pointerdown', event);
  touch(face, 'pointermove', event);
  expect(bridge.heard()).toEqual([]);
});

it('lets go when the release went to somebody else, and when the face goes', () => {
  const view = render(<Face />);
  const face = view.container.firstElementChild as Element;
  touch(face, 'pointerdown');
  // A move with no button down means the release was never seen here, so it ends the drag instead
  // of moving the window. The lost capture that follows must not send a second end.
  touch(face, 'pointermove', { buttons: 0 });
  touch(face, 'lostpointercapture');
  expect(steps()).toEqual(['start', 'end']);

  touch(face, 'pointerdown');
  // Locking in the middle of a drag has to end it at once, or the other side would wait for an
  // end. The same two steps are expected again because heard starts afresh after each call.
  view.rerender(<Face enabled={false} />);
  touch(face, 'lostpointercapture');
  expect(steps()).toEqual(['start', 'end']);

  view.rerender(<Face />);
  touch(face, 'pointerdown');
  // No release and no lost capture is sent here: the unmount alone has to bring the end.
  view.unmount();
  expect(steps()).toEqual(['start', 'end']);
});

it('resizes by a corner', () => {
  const { container, rerender } = render(<DeskFrame visible resizable />);
  const corner = container.querySelector('[data-corner="sw"]') as Element;
  touch(corner, 'pointerdown');
  touch(corner, 'pointermove');
  // Locked from the menu while the corner is held.
  rerender(<DeskFrame visible resizable={false} />);
  // Only the start names the corner. The end comes from the handle's removal, as no event for a
  // release was sent.
  expect(bridge.heard()).toEqual([
    ['emoji-pack-window-resize-start', 'sw'],
    ['emoji-pack-window-resize-move'],
    ['emoji-pack-window-resize-end'],
  ]);
  expect(container.querySelector('[data-corner]')).toBeNull();
});
