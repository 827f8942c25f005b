// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../app/motion/testing/render';
import { CrownButton } from './CrownButton';
import { useCrown } from './useCrown';

const onFire = vi.fn();

/** With its middle in the corner of the page. */
function Crown() {
  // `control` is taken out because the button accepts only the refs.
  const { control, ...parts } = useCrown({ onFire, onWind: () => {}, onUsed: () => {} });
  return <CrownButton x={0} y={0} {...parts} />;
}

function openCrown() {
  const button = render(<Crown />).container.querySelector('button') as HTMLButtonElement;
  // Taking hold calls this with the pointer's id, and here the ids are made up by the test.
  button.setPointerCapture = () => {};
  return {
    button,
    /** Degrees, clockwise from three o'clock. */
    touch(type: string, degrees: number, pointerId = 1, pressed = 0) {
      // Window y grows downwards, so growing angles run clockwise, the same way as a CSS rotation.
      const [clientX, clientY] = [Math.cos, Math.sin].map((part) => 40 * part((degrees * Math.PI) / 180));
      button.dispatchEvent(new PointerEvent(type, { clientX, clientY, pointerId, button: pressed }));
    },
  };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanUp();
  onFire.mockClear();
});

it('turns as far as one finger does, though two hold it', () => {
  const { button, touch } = openCrown();
  touch('pointerdown', 0, 1);
  // The later finger takes over: from here on pointer 1 neither turns the crown nor, when lifted,
  // releases it.
  touch('pointerdown', 180, 2);
  for (let degrees = 10; degrees <= 90; degrees += 10) {
    touch('pointermove', degrees, 1);
    touch('pointermove', 180 + degrees, 2);
  }
  touch('pointerup', 90, 1);
  expect(button.parentElement?.className).toContain('is-held');
  touch('pointerup', 270, 2);
  expect(button.parentElement?.className).not.toContain('is-held');
  // 90 degrees, from the second finger's way from 180 to 270. That is a quarter of a turn, too
  // little to fire.
  expect([button.style.transform, onFire.mock.calls]).toEqual(['rotate(90.00deg)', []]);
});

// Only button 0 takes hold. The moves that follow then match no finger, nothing is drawn, and the
// transform stays empty.
it.each([1, 2])('mouse button %i leaves it alone', (pressed) => {
  const { button, touch } = openCrown();
  touch('pointerdown', 0, 1, pressed);
  touch('pointermove', 90);
  touch('pointerup', 90, 1, pressed);
  pass(2000);
  expect([button.style.transform, onFire.mock.calls]).toEqual(['', []]);
});

it.each([
  {
    name: 'a tap',
    // No travel at all is under the 8 degrees that still count as a tap, so letting go spins the
    // crown.
    start({ touch }: ReturnType<typeof openCrown>) {
      touch('pointerdown', 0);
      touch('pointerup', 0);
    },
  },
  { name: 'Enter', start: ({ button }: ReturnType<typeof openCrown>) => button.click() },
])('$name spins it until it catches', ({ start }) => {
  start(openCrown());
  // Too soon to catch: the spin starts with 144 degrees wound, and at 60 frames a second the
  // slowing crown needs about 117 ms for the other 216.
  pass(100);
  expect(onFire).not.toHaveBeenCalled();
  pass(2000);
  expect(onFire.mock.calls).toEqual([[false]]);
});
