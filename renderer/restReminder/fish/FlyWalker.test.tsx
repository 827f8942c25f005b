// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { cleanUp, render } from '../../app/motion/testing/render';
import { FlyWalker } from './FlyWalker';

/**
 * The one frame that has been asked for. The walker asks for the next from within each frame, so
 * play finds a new callback here every time.
 */
let due: FrameRequestCallback | null = null;
let now = 0;
beforeEach(() => {
  now = 0;
  vi.stubGlobal('requestAnimationFrame', (callback: FrameRequestCallback) => {
    due = callback;
    return 1;
  });
  vi.stubGlobal('cancelAnimationFrame', () => {
    due = null;
  });
});
afterEach(cleanUp);

function play(seconds: number): void {
  // Frames of 20 ms stay below the 50 ms that a single step may count, so four seconds played are
  // four seconds swum.
  for (const end = now + seconds * 1000; now < end; now += 20) due?.(now);
}

it('goes at the end of the break, and swims again when it is wanted in that very moment', () => {
  const onExited = vi.fn();
  const status = { settings: defaultFlySettings, intensity: 0 };
  const walker = (leaving: boolean) => (
    <FlyWalker slot={1} assets={null} status={status} leaving={leaving} onExited={onExited} />
  );
  const { container, rerender } = render(walker(false));
  const place = () => {
    const { transform } = container.querySelector<HTMLElement>('.bq-fly-walker')?.style ?? {};
    return Number(/translate\((-?[\d.]+)px/.exec(transform ?? '')?.[1]);
  };
  // The first wait is at most two seconds. A waiting fish stands near -10,000, so a place above
  // -100 shows that it has set out.
  play(4);
  expect(place()).toBeGreaterThan(-100);
  expect(onExited).not.toHaveBeenCalled();

  rerender(walker(true));
  // A leaving fish needs about 2.5 seconds for the whole width and 0.8 to speed up.
  play(4);
  expect(onExited).toHaveBeenCalled();

  rerender(walker(false));
  onExited.mockClear();
  play(4);
  expect(place()).toBeGreaterThan(0);
  expect(place()).toBeLessThan(innerWidth);
  expect(onExited).not.toHaveBeenCalled();
});
