/*
 * Checks the pure layer rules without a router or a DOM. Each case is a list of visits that is
 * folded through `followRoute`, starting from `startLayers`, with the keep-alive rule of the
 * chosen home. The final state then goes through `drawnLayers`, and the cases compare either the
 * identities and roles or the `burst` and `enter` flags. Only the state after the last visit is
 * looked at.
 */
import type { Location, NavigationType } from 'react-router';
import { expect, it } from 'vitest';
import type { UIVariant } from '../../../shared/channels';
import { isKeptIn } from './keepAlive';
import { drawnLayers, followRoute, type LayersState, startLayers } from './routeLayers';

interface Visit {
  readonly path: string;
  readonly state?: unknown;
  readonly language?: string;
  readonly owner?: string;
}

/**
 * Every visit gets a location object of its own, as a real navigation would, so no two visits are
 * taken for the same one.
 */
const layerOf = ({ path, state = null, language = 'en' }: Visit) => ({
  path,
  language,
  location: { pathname: path, state } as Location,
  action: 'PUSH' as NavigationType,
  outlet: null,
});

interface Journey {
  readonly home?: UIVariant;
  readonly reducedMotion?: boolean;
}

/** Goes from page to page; gives the identities and roles drawn after the last step. */
function travel(visits: readonly (Visit | string)[], { home = 'control', reducedMotion = false }: Journey = {}) {
  // `isKeptIn` takes the home as an argument; `isKeepAlive` is bound to the one the page was
  // loaded with, and could not show both kinds of home.
  const isKeepAlive = (path: string) => isKeptIn(home, path);
  const [first, ...rest] = visits.map((visit): Visit => (typeof visit === 'string' ? { path: visit } : visit));
  if (!first) throw new Error('Nowhere to go.');
  const start = startLayers(layerOf(first), first.owner ?? 'guest');
  const state = rest.reduce<LayersState>(
    (before, visit) => followRoute(before, layerOf(visit), visit.owner ?? 'guest', { isKeepAlive, reducedMotion }),
    start,
  );
  // An identity is path, language and owner joined by colons. The owner is empty for pages that
  // aren't personal, hence the colon before the space in `/flow:en: current`.
  const drawn = drawnLayers(state, isKeepAlive).map(({ identity, role }) => `${identity} ${role}`);
  return { drawn, burst: state.burst, enter: state.enter };
}

/**
 * The id has to match the one in the reveal's path, or the page doesn't burst open.
 */
const world = { id: 7, title: 'Lit windows' };
const reveal = { path: '/reveal/7', state: { fresh: true, burst: { x: 1, y: 2 }, world } };
/**
 * Any owner other than `guest` counts as signed in.
 */
const user = 'user:1:3';

// Kept pages come first, in the order they were first kept, and a page that isn't kept follows
// them. For `/`, `/flow`, `/` the flow is therefore listed before the stage, though the stage is
// current.
it.each<[string, readonly (Visit | string)[], Journey, readonly string[]]>([
  ['the stage gives way', ['/', '/flow'], {}, ['/flow:en: current', '/:en: previous']],
  ['the flow waits behind the stage', ['/', '/flow', '/'], {}, ['/flow:en: previous', '/:en: current']],
  [
    'the flow comes back as it was left',
    ['/flow', '/world/1', '/world/2', '/flow'],
    {},
    ['/flow:en: current', '/world/2:en: previous'],
  ],
  [
    'only the last category stays',
    ['/category/1', '/world/1', '/category/2', '/world/2'],
    {},
    ['/category/2:en: previous', '/world/2:en: current'],
  ],
  [
    'a home of tiles keeps its place',
    ['/', '/world/1', '/arcade'],
    { home: 'b' },
    ['/:en: hidden', '/arcade:en: current', '/world/1:en: previous'],
  ],
  ['less motion, no previous page', ['/', '/world/1'], { reducedMotion: true }, ['/world/1:en: current']],
  [
    'another language reads everything anew',
    ['/flow', '/calendar', { path: '/calendar', language: 'ja' }],
    {},
    ['/calendar:ja: current'],
  ],
  [
    'a sign-in keeps what a guest has opened',
    ['/flow', '/arcade', { path: '/arcade', owner: user }],
    {},
    ['/flow:en: hidden', '/arcade:en: current'],
  ],
  [
    'a sign-out keeps nothing',
    [{ path: '/shelf', owner: user }, { path: '/flow', owner: user }, '/'],
    {},
    ['/:en: current'],
  ],
  ['a guest keeps no personal page', ['/shelf', '/', '/flow'], {}, ['/flow:en: current', '/:en: previous']],
  [
    'personal pages are bound to their owner',
    [
      { path: '/shelf', owner: user },
      { path: '/flow', owner: user },
    ],
    {},
    [`/shelf:en:${user} previous`, '/flow:en: current'],
  ],
])('%s', (_name, visits, journey, expected) => {
  expect(travel(visits, journey).drawn).toEqual(expected);
});

// The first case meets every condition for a burst; each of the others breaks one of them.
it.each<[string, readonly (Visit | string)[], Journey, boolean]>([
  ['a fresh reveal from the stage', ['/', reveal], {}, true],
  ['a reveal from elsewhere', ['/flow', reveal], {}, false],
  ['a reveal that was seen before', ['/', { ...reveal, state: { ...reveal.state, fresh: false } }], {}, false],
  ['a reveal without a point', ['/', { ...reveal, state: { fresh: true, world } }], {}, false],
  ['a reveal of another world', ['/', { ...reveal, path: '/reveal/8' }], {}, false],
  ['less motion', ['/', reveal], { reducedMotion: true }, false],
])('tells whether %s bursts open', (_name, visits, journey, expected) => {
  const { burst, enter } = travel(visits, journey);
  // With the same owner throughout, a page either bursts open or enters the plain way; with
  // reduced motion it does neither.
  expect([burst, enter]).toEqual([expected, !expected && !journey.reducedMotion]);
});
