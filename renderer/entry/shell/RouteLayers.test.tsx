// @vitest-environment happy-dom
import { act } from 'react';
import { MemoryRouter, type NavigateFunction, Route, Routes, useLocation, useNavigate } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useRevealTransitionComplete } from '../../app/contexts/RevealTransitionContext';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { cleanUp, pass, render, setReducedMotion } from '../../app/motion/testing/render';
import { RouteLayers } from './RouteLayers';

let navigate: NavigateFunction;
/**
 * Filled by `Reveal` whenever it renders. While a burst runs, the current page gets the function
 * that lets the page behind it go.
 */
let cover: () => void;

/**
 * Shows the location and the activity that its layer hands down, so a page left behind keeps its
 * own path and adds "asleep".
 */
function Page() {
  const text = `${useLocation().pathname}${useRouteActive() ? '' : ' asleep'}`;
  return <button type="button">{text}</button>;
}

function Reveal() {
  cover = useRevealTransitionComplete();
  return <Page />;
}

function Shell() {
  navigate = useNavigate();
  return <RouteLayers language="en" owner="guest" />;
}

const reveal = { fresh: true, burst: { x: 1, y: 2 }, world: { id: 7, title: 'Lit windows' } };

const goTo = (path: string, state: unknown = null) => act(() => void navigate(path, { state }));
const elements = () => [...document.querySelectorAll('.bq-route-layer')];
/**
 * The second class is the one for the role. It is undefined for a current page that doesn't enter
 * by fading.
 */
const layers = () => elements().map(({ textContent, classList }) => [textContent, classList[1]]);

beforeEach(() => {
  vi.useFakeTimers();
  setReducedMotion(false);
  render(
    <MemoryRouter useTransitions={false}>
      <Routes>
        <Route path="/" element={<Shell />}>
          <Route path="reveal/:worldId" element={<Reveal />} />
          <Route path="*?" element={<Page />} />
        </Route>
      </Routes>
    </MemoryRouter>,
  );
});
afterEach(cleanUp);

// The times match the two limits in `RouteLayers`. No animation runs here to end by itself, so the
// timer alone removes the stage: it is there at 199 ms and gone at 200.
it.each([
  { path: '/world/7', state: null, role: 'bq-route-exit', enter: 'bq-route-enter', ms: 200 },
  { path: '/reveal/7', state: reveal, role: 'bq-route-held', enter: undefined, ms: 900 },
])('keeps the stage behind $path for $ms ms', ({ path, state, role, enter, ms }) => {
  goTo(path, state);
  pass(ms - 1);
  expect(layers()).toEqual([
    ['/ asleep', role],
    [path, enter],
  ]);
  pass(1);
  expect(layers()).toEqual([[path, enter]]);
});

it('lets the stage go as soon as its world covers it', () => {
  goTo('/reveal/7', reveal);
  // No time has passed, so it is this call and not the 900 ms limit that removes the stage.
  act(() => cover());
  expect(layers()).toEqual([['/reveal/7', undefined]]);
});

it('lets a page go when it has faded itself, and puts one that stays mounted to sleep', () => {
  goTo('/flow');
  goTo('/world/7');
  const flow = elements()[0];
  const endAnimationOf = (element?: Node | null) =>
    act(() => void element?.dispatchEvent(new Event('animationend', { bubbles: true })));
  // The end of an animation inside the page bubbles up to the layer and must not be taken for the
  // end of its own fade.
  endAnimationOf(flow?.appendChild(document.createElement('i')));
  expect(layers()[0]).toEqual(['/flow asleep', 'bq-route-exit']);
  // The flow is kept, so letting it go turns it from previous to hidden and its element stays.
  endAnimationOf(flow);
  expect(layers()[0]).toEqual(['/flow asleep', 'bq-route-hidden']);
  goTo('/flow');
  // The very same element is back, which shows that the page was never mounted anew.
  expect([elements()[0], layers()[0]]).toEqual([flow, ['/flow', 'bq-route-enter']]);
});

it('a page takes no clicks that were meant for the one before', () => {
  // Only the current layer isn't inert. The page the window starts with has nobody's clicks to
  // fear, so it isn't marked.
  const isArriving = () => document.querySelector('.bq-route-layer:not([inert])')?.hasAttribute('data-arriving');
  expect(isArriving()).toBe(false);
  const arrivals = ['/flow', '/world/7', '/'].map((path) => {
    goTo(path);
    pass(399);
    const before = isArriving();
    pass(1);
    return [before, isArriving()];
  });
  // Each page, newly mounted or not, is marked at 399 ms and free at 400.
  expect(arrivals).toEqual(Array(3).fill([true, false]));
});

it('gives the keyboard its place back on a page that stayed mounted, unless it is elsewhere', () => {
  goTo('/flow');
  const flow = document.querySelector<HTMLElement>('.bq-route-enter button');
  act(() => flow?.focus());
  goTo('/world/7');
  // As browsers do it for a page that can't be reached any more.
  act(() => flow?.blur());
  goTo('/flow');
  expect(document.activeElement).toBe(flow);

  goTo('/world/7');
  const link = document.body.appendChild(document.createElement('button'));
  // This button lies outside all layers; the returning page must not pull the focus away from it.
  link.focus();
  goTo('/flow');
  expect(document.activeElement).toBe(link);
});
