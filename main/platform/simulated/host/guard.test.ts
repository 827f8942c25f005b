/*
 * Checks which request headers the gate lets in and which host names it takes for a part of the
 * desktop. Only headers are passed in; no server runs.
 */
import { expect, it } from 'vitest';
import { addressedPart, isAdmitted } from './guard';

const gate = { port: 4100, pass: 'right' };
const HOST = 'brisquel.localhost:4100';
/**
 * Another cookie stands first, so the pass has to be found among several pairs.
 */
const cookie = 'theme=dark; brisquel-desktop-4100=right';

// The two verdicts are for a plain request and for a socket. They differ only where the origin is
// missing: a navigation may lack it, a socket may not. 'righ' differs in length from 'right', so
// it is refused before the timing-safe comparison, which throws on unequal lengths.
it.each([
  ['the desktop’s own page', { host: HOST, origin: `http://${HOST}`, cookie }, [true, true]],
  ['a plain navigation', { host: HOST, cookie }, [true, false]],
  [
    'a page of a private scheme to its own host',
    { host: `tales.bq.${HOST}`, origin: `http://tales.bq.${HOST}`, cookie },
    [true, true],
  ],
  ['no pass', { host: HOST, origin: `http://${HOST}` }, [false, false]],
  ['the pass of another desktop', { host: HOST, cookie: 'brisquel-desktop-4101=right' }, [false, false]],
  ['a wrong pass', { host: HOST, cookie: 'brisquel-desktop-4100=righ' }, [false, false]],
  ['a name that was made to point here', { host: 'evil.test:4100', cookie }, [false, false]],
  ['a longer name', { host: `brisquel.localhost:4100.evil.test`, cookie }, [false, false]],
  ['the same name on another port', { host: HOST, origin: 'http://brisquel.localhost:4101', cookie }, [false, false]],
  ['a page from outside to the desktop', { host: HOST, origin: `http://outside-1.${HOST}`, cookie }, [false, false]],
  ['a sandboxed frame', { host: HOST, origin: 'null', cookie }, [false, false]],
])('hears requests and sockets of %s', (_who, headers, expected) => {
  expect([isAdmitted(gate, headers), isAdmitted(gate, headers, { isSocket: true })]).toEqual(expected);
});

it('finds the part of the desktop in the host name', () => {
  const parts = [HOST, `story.bq-onboarding.${HOST}`, 'localhost:4100', `a/b.${HOST}`, undefined];
  expect(parts.map((host) => addressedPart(gate, host))).toEqual(['', 'story.bq-onboarding', null, null, null]);
});
