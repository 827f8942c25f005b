// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cleanUp, pass, render, renderHook, setReducedMotion } from './testing/render';
import { usePresence } from './usePresence';

beforeEach(() => {
  vi.useFakeTimers();
  setReducedMotion(false);
});
afterEach(cleanUp);

test('an overlay whose animations never end still comes and goes', () => {
  const onExited = vi.fn();
  const { result, rerender } = renderHook(usePresence, false, 180, onExited);
  expect(result.current).toMatchObject({ mounted: false, phase: 'exited' });
  rerender(true, 180, onExited);
  expect(result.current).toMatchObject({ mounted: true, phase: 'entering' });
  // The duration of 180 ms and the hook's fallback of 100 ms make 280, so one millisecond earlier
  // nothing has moved yet.
  pass(279);
  expect(result.current.phase).toBe('entering');
  pass(1);
  expect(result.current.phase).toBe('entered');

  rerender(false, 180, onExited);
  expect(result.current).toMatchObject({ mounted: true, phase: 'exiting' });
  pass(279);
  expect(onExited).not.toHaveBeenCalled();
  // The way out waits for the same 280 ms, and the callback comes with the step from exiting to
  // exited.
  pass(1);
  expect(result.current).toMatchObject({ mounted: false, phase: 'exited' });
  expect(onExited).toHaveBeenCalledOnce();
});

test('an overlay reopened on its way out enters again and never reports that it left', () => {
  const onExited = vi.fn();
  const { result, rerender } = renderHook(usePresence, true, 180, onExited);
  // The entrance has to be over first, so that closing starts from entered.
  pass(280);
  rerender(false, 180, onExited);
  pass(100);
  rerender(true, 180, onExited);
  expect(result.current.phase).toBe('entering');
  // Reopening 100 ms into the exit drops the exit's timer, so even this long wait only finishes
  // the new entrance.
  pass(1000);
  expect(result.current.phase).toBe('entered');
  expect(onExited).not.toHaveBeenCalled();
});

/**
 * The inner element is there to send an animationend that bubbles up to the section's handler.
 */
function Overlay({ open, onExited }: { readonly open: boolean; readonly onExited: () => void }) {
  const { mounted, phase, onAnimationEnd } = usePresence(open, 180, onExited);
  return mounted ? (
    <section data-phase={phase} onAnimationEnd={onAnimationEnd}>
      <i />
    </section>
  ) : null;
}

test('only the end of its own animation moves an overlay on', () => {
  const onExited = vi.fn();
  const { container, rerender } = render(<Overlay open onExited={onExited} />);
  // The event has to bubble, because React listens at the root and not on the element itself.
  const end = (name: string) =>
    act(() => void container.querySelector(name)?.dispatchEvent(new Event('animationend', { bubbles: true })));
  // Closing in the middle of the entrance goes straight from entering to exiting.
  rerender(<Overlay open={false} onExited={onExited} />);
  end('i');
  expect(container.querySelector('section')?.dataset.phase).toBe('exiting');
  // Here target and currentTarget are the same element, so the phase settles at once, with no time
  // passing.
  end('section');
  expect(container.querySelector('section')).toBeNull();
  expect(onExited).toHaveBeenCalledOnce();
});

// The hook settles each phase in a layout effect, so no timer has to run before the checks.
// Closing still passes through exiting, which is why the callback is called even here.
test('with reduced motion both ways are instant', () => {
  setReducedMotion(true);
  const onExited = vi.fn();
  const { result, rerender } = renderHook(usePresence, true, 180, onExited);
  expect(result.current.phase).toBe('entered');
  rerender(false, 180, onExited);
  expect(result.current.phase).toBe('exited');
  expect(onExited).toHaveBeenCalledOnce();
});
