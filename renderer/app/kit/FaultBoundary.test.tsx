// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { FaultBoundary } from './FaultBoundary';

/**
 * Read anew at each render of `Part`, so changing it shows nothing until a retry renders the part
 * again.
 */
let isFaulty = true;

function Part() {
  if (isFaulty) throw new Error('a fault');
  return 'the part';
}

afterEach(cleanUp);

it('costs a faulty part its place, until somebody tries again', () => {
  // React reports caught errors on the console too; this keeps them out of the test's output.
  vi.spyOn(console, 'error').mockReturnValue();
  const { container } = render(
    <>
      <p>the rest</p>
      <FaultBoundary>
        <Part />
      </FaultBoundary>
    </>,
  );
  const retry = () => act(() => container.querySelector('button')?.click());
  // The part is still faulty here, so it throws again and the status view has to come back.
  retry();
  expect([...container.querySelectorAll('p, h2')].map(({ textContent }) => textContent)).toEqual([
    'the rest',
    '出了点问题',
    '稍后再试一次。',
  ]);
  isFaulty = false;
  retry();
  expect(container.textContent).toBe('the restthe part');
});
