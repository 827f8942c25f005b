// @vitest-environment happy-dom
import { act, useEffect } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RouteActiveContext } from '../../app/contexts/RouteActiveContext';
import { cleanUp, render, setDocumentVisible } from '../../app/motion/testing/render';
import { loginSuccess, logout } from '../../app/session/authSlice';
import { store } from '../../app/store/store';
import { AUTO_TWIST_STATE } from '../revealRouteState';
import type { CrownStage } from './CrownStage';
import { TodayStagePage } from './TodayStagePage';

type StageProps = Parameters<typeof CrownStage>[0];

let mounts: StageProps[];
let stage: StageProps;
let endRitual: (() => void) | null;
let state: unknown;
let isFiring: boolean;

vi.mock('./CrownStage', () => ({
  CrownStage(props: StageProps) {
    stage = props;
    // biome-ignore lint/correctness/useExhaustiveDependencies: counts stages, not renders
    useEffect(() => void mounts.push(props), []);
    useEffect(() => {
      props.isTwisting.current = isFiring;
    });
    return null;
  },
}));
vi.mock('../ritual/DailyRitual', () => ({
  DailyRitual({ onDone }: { readonly onDone: () => void }) {
    useEffect(() => {
      endRitual = onDone;
      return () => {
        endRitual = null;
      };
    }, [onDone]);
    return null;
  },
}));

function Entry() {
  ({ state } = useLocation());
  return null;
}

const home = (routeState?: unknown, isActive = true) => (
  <Provider store={store}>
    <MemoryRouter initialEntries={[{ pathname: '/', state: routeState }]}>
      <Entry />
      <RouteActiveContext value={isActive}>
        <div data-today-scroll="">
          <TodayStagePage />
        </div>
      </RouteActiveContext>
    </MemoryRouter>
  </Provider>
);

const open = (routeState?: unknown) => render(home(routeState));

function lookAgainAt(date: Date): void {
  setDocumentVisible(false);
  vi.setSystemTime(date);
  setDocumentVisible(true);
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 5, 22) });
  localStorage.clear();
  mounts = [];
  endRitual = null;
  isFiring = false;
});
afterEach(() => {
  cleanUp();
  store.dispatch(logout());
});

it('greets a day that began behind the user’s back, over a stage of that day', () => {
  open();
  lookAgainAt(new Date(2026, 2, 5, 23));
  expect([endRitual, mounts.length, stage.active]).toEqual([null, 1, true]);

  lookAgainAt(new Date(2026, 2, 6, 8));
  expect([typeof endRitual, mounts.length, stage.active]).toEqual(['function', 2, false]);
  act(() => endRitual?.());
  expect([endRitual, stage.active]).toEqual([null, true]);
  lookAgainAt(new Date(2026, 2, 6, 9));
  expect([endRitual, mounts.length]).toEqual([null, 2]);
});

it('leads from the greeting to the crown whoever was further down', () => {
  const { container } = open();
  const scroller = container.querySelector('[data-today-scroll]') as HTMLElement;
  scroller.scrollTop = 900;
  lookAgainAt(new Date(2026, 2, 5, 23));
  expect(scroller.scrollTop).toBe(900);
  lookAgainAt(new Date(2026, 2, 6, 8));
  expect(scroller.scrollTop).toBe(0);
});

it.each([
  ['while at rest', false, 2],
  ['not in the middle of a twist', true, 1],
])('begins the new day before the user’s eyes %s', (_when, firing, stages) => {
  isFiring = firing;
  open();
  act(() => void vi.advanceTimersByTime(2 * 3_600_000 + 10));
  expect([mounts.length, endRitual]).toEqual([stages, null]);
});

it('lets a twist end that ran into the new day behind the user’s back', () => {
  isFiring = true;
  open();
  lookAgainAt(new Date(2026, 2, 6, 0, 1));
  expect([mounts.length, endRitual]).toEqual([1, null]);
});

it('twists by itself once, whatever comes after', () => {
  open(AUTO_TWIST_STATE);
  expect([stage.autoTwist, state]).toEqual([true, { stage: true }]);
  lookAgainAt(new Date(2026, 2, 6, 8));
  expect([mounts.length, stage.autoTwist]).toEqual([2, false]);
});

it('sets up another stage for whoever comes back before the old one has gone', () => {
  const { rerender } = open();
  rerender(home(undefined, false));
  expect(mounts.length).toBe(1);
  rerender(home());
  expect(mounts.length).toBe(2);
});

it('sets up another stage for whoever signs in', () => {
  open(AUTO_TWIST_STATE);
  const token = `.${btoa(JSON.stringify({ id: 5 }))}.`;
  act(() => void store.dispatch(loginSuccess({ token, refreshToken: '' })));
  expect(mounts.map(({ owner, signedIn, autoTwist }) => [owner, signedIn, autoTwist])).toEqual([
    ['guest', false, true],
    ['user:5', true, false],
  ]);
});
