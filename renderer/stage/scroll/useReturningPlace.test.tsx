// @vitest-environment happy-dom
import { act, useRef } from 'react';
import { MemoryRouter, type NavigateFunction, Route, Routes, useNavigate } from 'react-router';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { useReturningPlace } from './useReturningPlace';

/**
 * Set by Shell when it renders, so that the test can navigate from outside the components.
 */
let navigate: NavigateFunction;

/**
 * Two buttons with different texts, since the hook finds the focused one again by what it says.
 */
function Home() {
  const scroller = useRef<HTMLDivElement>(null);
  useReturningPlace(scroller);
  return (
    <div ref={scroller}>
      <button type="button">Top five</button>
      <button type="button">New</button>
    </div>
  );
}

/**
 * Any other path renders nothing, so leaving "/" unmounts Home and coming back builds new
 * elements.
 */
function Shell() {
  navigate = useNavigate();
  return (
    <Routes>
      <Route path="/" element={<Home />} />
      <Route path="*" element={null} />
    </Routes>
  );
}

afterEach(cleanUp);

it('finds its place again on the way back, and begins at its top for whoever follows a link', async () => {
  render(
    <MemoryRouter useTransitions={false}>
      <Shell />
    </MemoryRouter>,
  );
  const goTo = (target: string | number) => act(async () => void navigate(target as string));
  const home = () => document.querySelector('div:has(> button)') as HTMLElement;
  const place = () => [home().scrollTop, document.activeElement?.textContent];

  home().scrollTop = 1400;
  home().querySelectorAll('button')[1]?.focus();
  await goTo('/world/7');
  // The same path, but a new history entry with a key of its own, for which no place is stored.
  await goTo('/');
  expect(place()[0]).toBe(0);
  expect(document.activeElement).toBe(document.body);
  // Back over the second visit and the world to the first entry, whose place was stored when it
  // was left.
  await goTo(-2);
  expect(place()).toEqual([1400, 'New']);
  // From further down on the same page, too.
  await goTo('/');
  // Home stays mounted here and the way up may be a smooth scroll, so the test waits for it to
  // arrive.
  await vi.waitFor(() => expect(home().scrollTop).toBe(0));
});
