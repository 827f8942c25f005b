// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, renderHook, setReducedMotion } from '../../app/motion/testing/render';
import { usePresentItems } from './usePresentItems';

afterEach(cleanUp);

const itself = (name: string) => name;
/**
 * Read "-c2" as c leaving from place 2; an item that is still has no sign.
 */
const PHASES = { still: '', entering: '+', leaving: '-' };

/**
 * Every letter is an item and its own key, so `names` must not repeat one. The fake timers come
 * first, so that the hook's timeout is one of them.
 */
function show(names: string, reducedMotion = false) {
  vi.useFakeTimers();
  setReducedMotion(reducedMotion);
  const { result, rerender } = renderHook(usePresentItems<string>, [...names], itself);
  return {
    /** Each item with its phase and its place. */
    present: () => result.current.map(({ item, index, phase }) => `${PHASES[phase]}${item}${index}`).join(' '),
    // Spreading makes a new array, which the hook takes for a change of the list.
    change: (next: string) => rerender([...next], itself),
  };
}

// The second change starts the 150 ms afresh, so a is still there until the full time has passed
// again. As c comes back while it leaves, it counts as entering, whereas b and d stay still.
it('lets items fade where they stood, beside the neighbours that they had', () => {
  const { present, change } = show('abcd');
  expect(present()).toBe('a0 b1 c2 d3');
  change('bd');
  expect(present()).toBe('-a0 b0 -c2 d1');
  pass(100);
  change('ebcd');
  expect(present()).toBe('-a0 +e0 b1 +c2 d3');
  pass(150);
  expect(present()).toBe('+e0 b1 +c2 d3');
  change('');
  expect(present()).toBe('-e0 -b1 -c2 -d3');
});

it('drops them at once when the system asks for less motion', () => {
  const { present, change } = show('abc', true);
  change('c');
  // Even without motion the items go by a timeout, of 0 ms, so it has to run first.
  pass(0);
  expect(present()).toBe('c0');
});
