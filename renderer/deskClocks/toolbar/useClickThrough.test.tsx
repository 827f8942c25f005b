// @vitest-environment happy-dom
import { act, useRef } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../app/motion/testing/render';
import { type ClockBridge, connectClock, sizeWindow } from '../testing/clockBridge';
import { displayWorldOf } from '../worlds/displayWorld';
import { useClickThrough } from './useClickThrough';

/**
 * The measurements fit together: the face takes the upper 300 of a window 356 high, and the
 * toolbar, from 312 to 356, ends with the window.
 */
const FACE = { x: 0, y: 0, width: 300, height: 300 };
const TOOLBAR = { x: 14, y: 312, width: 272, height: 44 };
const HANDLE = { x: 2, y: 2, width: 12, height: 12 };
const WINDOW = { x: 0, y: 0, width: 300, height: 356 };
const decorWorld = displayWorldOf({ id: 1 });

interface Props
  extends Partial<
    Pick<Parameters<typeof useClickThrough>[0], 'enabled' | 'clickThrough' | 'decorWorld' | 'hasDialog'>
  > {
  readonly hovered?: boolean;
  /**
   * Opacity of the layer around the toolbar; at 0 the hook reports no controls.
   */
  readonly cover?: number;
}

function Clock({
  enabled = true,
  clickThrough = false,
  hovered = false,
  decorWorld = null,
  cover = 1,
  hasDialog,
}: Props) {
  const toolbarRef = useRef<HTMLDivElement>(null);
  useClickThrough({ enabled, clickThrough, hovered, hasDialog, toolbarRef, decorWorld });
  return (
    <div style={{ opacity: cover }}>
      <i className="bq-desk-handle" />
      <div ref={toolbarRef} />
    </div>
  );
}

let bridge: ClockBridge;
beforeEach(() => {
  bridge = connectClock();
  sizeWindow(300, 356);
  // The test page has no layout, so elements get their places here. The handle is told by its
  // class name; the toolbar has none.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    const { x, y, width, height } = this.className ? HANDLE : TOOLBAR;
    return new DOMRect(x, y, width, height);
  });
});
afterEach(cleanUp);

/**
 * Each call gives what was sent since the call before, so a test can check one step at a time.
 */
const told = () => bridge.heard().map(([, rects]) => rects);
/**
 * The key comes with a mouse move, as it does for a window without the keyboard.
 */
const alt = (altKey: boolean) => act(() => void window.dispatchEvent(new MouseEvent('mousemove', { altKey })));

// An empty outer list means that nothing was sent: the result was null, which is also what the
// hook takes as sent at the start. A list holding an empty one means that a message went out with
// no rectangles, so that the window takes no clicks.
it.each<[name: string, clock: Props, rects: readonly unknown[]]>([
  // The main process knows the face.
  ['a clock', {}, []],
  ['a clock with its toolbar', { hovered: true }, [[FACE, TOOLBAR]]],
  ['a clock behind its cover', { hovered: true, cover: 0 }, []],
  ['a clock that lets clicks through', { clickThrough: true }, [[]]],
  ['its dialog', { clickThrough: true, hasDialog: true }, [[WINDOW]]],
  ['its toolbar', { clickThrough: true, hovered: true }, [[TOOLBAR]]],
  ['a decoration', { decorWorld }, [[FACE]]],
  ['a decoration with its toolbar', { decorWorld, hovered: true }, [[FACE, TOOLBAR, HANDLE]]],
  ['a decoration that lets clicks through', { decorWorld, hovered: true, clickThrough: true }, [[TOOLBAR]]],
  ['a world that leaves', { clickThrough: true, enabled: false }, []],
])('tells where %s takes clicks', (_name, clock, rects) => {
  render(<Clock {...clock} />);
  expect(told()).toEqual(rects);
});

it('on Linux a clock that lets clicks through takes them from when the user turns to it until he turns away', () => {
  // Takes the place of the bridge from beforeEach, whose platform would let the toolbar count.
  bridge = connectClock({}, {}, 'linux');
  const { rerender } = render(<Clock hovered />);
  rerender(<Clock hovered clickThrough />);
  // Focus stands in for the Alt key here: it brings the whole window, blur the empty list again.
  for (const type of ['focus', 'blur', 'focus']) act(() => void window.dispatchEvent(new FocusEvent(type)));
  rerender(<Clock hovered />);
  expect(told()).toEqual([[FACE, TOOLBAR], [], [WINDOW], [], [WINDOW], [FACE, TOOLBAR]]);
});

it('says what has changed, once, and takes it back at the end', async () => {
  // Covered, the toolbar yields no rectangle, so nothing is sent yet.
  const { rerender } = render(<Clock hovered cover={0} />);
  // The clock appears without a render of its own view.
  const layer = document.querySelector<HTMLElement>('div[style]');
  // Waiting lets the MutationObserver report the new style, which alone causes the first message.
  await act(async () => layer?.style.setProperty('opacity', '1'));
  rerender(<Clock hovered />);
  // Without click-through or a decoration nobody listens for Alt, and the render before it
  // measured the same as the observer did. One message remains.
  alt(true);
  expect(told()).toEqual([[FACE, TOOLBAR]]);

  rerender(<Clock hovered clickThrough />);
  alt(true);
  // Alt is held already, so this repeated move sends nothing.
  alt(true);
  alt(false);
  expect(told()).toEqual([[TOOLBAR], [WINDOW], [TOOLBAR]]);
  rerender(<Clock hovered clickThrough enabled={false} />);
  // The effect's cleanup sends null, which withdraws the rectangles.
  expect(told()).toEqual([null]);
});

it('measures again when the window has got its size', () => {
  vi.useFakeTimers();
  render(<Clock decorWorld={decorWorld} />);
  // Empties the record of the first measurement.
  told();
  for (const width of [320, 340, 360]) {
    sizeWindow(width, width + 56);
    window.dispatchEvent(new Event('resize'));
    // Each resize comes 50 ms after the last, before the 100 ms have run out, and starts the wait
    // anew. The final 50 ms complete it, so 320 and 340 are never reported.
    pass(50);
  }
  pass(50);
  expect(told()).toEqual([[{ x: 0, y: 0, width: 360, height: 360 }]]);
});
