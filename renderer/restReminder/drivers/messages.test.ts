/*
 * Holds sample messages against both decoders, the page's and the frame's. A good message has to
 * come back as the same object and a bad one as null. Most bad ones are a good one with a single
 * member changed, so each row tests one rule.
 */
import { expect, it } from 'vitest';
import { decodeHost } from './decodeHost';
import { decodePlugin } from './decodePlugin';

const channel = 'bq-rest-scene';
const actor = { x: -4.5, y: 119, visible: true, drag: false, recovery: null };
const frame = { channel, type: 'frame', epoch: 2, phase: 'rest', age: 1, busy: false, actor };
/**
 * Version 2 passes: the decoder asks for a whole number, and whether it fits is for the driver to
 * decide.
 */
const ready = { channel, type: 'ready', apiVersion: 2, key: 'scene-tide' };

it.each<[string, object, object?]>([
  ['ready', ready],
  ['frame', { ...frame, moveId: 3, timer: 0 }],
  ['frame of a miner on his way back', { ...frame, actor: { ...actor, recovery: 'climb' } }],
  ['error', { channel, type: 'error', message: '' }],
  ['skip', { channel, type: 'skip' }],
])('takes a %s from a scene', (_, message) => {
  // `toBe` and not `toEqual`: the decoder hands on the object itself and makes no copy.
  expect(decodePlugin(message)).toBe(message);
});

// 2 ** 53 is the first whole number past the safe ones, where neighbouring counts can no longer be
// told apart.
it.each<[string, unknown]>([
  ['nothing', null],
  ['another channel', { ...frame, channel: 'other' }],
  ['an unknown type', { channel, type: 'loaded' }],
  ['an unknown phase', { ...frame, phase: 'sleep' }],
  ['a place nowhere', { ...frame, actor: { ...actor, x: Number.POSITIVE_INFINITY } }],
  ['a count beyond all counts', { ...frame, epoch: 2 ** 53 }],
  ['half a move', { ...frame, moveId: 0.5 }],
  ['an impossible scene', { ...ready, key: 'scene-../wall' }],
  ['an error without words', { channel, type: 'error' }],
])('takes %s for no message of a scene', (_, message) => {
  expect(decodePlugin(message)).toBeNull();
});

const init = { channel, type: 'init', apiVersion: 1, key: 'wall', primary: true, index: 1 };
/**
 * The delay equals the maximum, the highest value that still passes; the row with 0.6 goes over
 * it.
 */
const first = { ...init, delay: 0.3, maxDelay: 0.3, duration: 10, maxFps: 60 };
const flags = { fast: false, started: true, paused: false, preview: false };
const state = { channel, type: 'state', stage: 'active', elapsed: 0, timer: 9, epoch: 1, ...flags };
const pointer = { channel, type: 'pointer', action: 'move', x: 400, y: -3 };

// `replay` may be true or missing, so false is refused. A `moveId` that is there but undefined
// counts as missing.
it.each<[string, unknown, boolean]>([
  ['its beginning', first, true],
  ['a display that comes after the last', { ...first, delay: 0.6 }, false],
  ['a cover that takes no time', { ...first, duration: 0 }, false],
  ['a state', { ...state, sentAt: 1.5e12 }, true],
  ['a replayed state', { ...state, replay: true }, true],
  ['a state that is half replayed', { ...state, replay: false }, false],
  ['a pointer', { ...pointer, moveId: undefined }, true],
  ['a pointer that does something else', { ...pointer, action: 'click' }, false],
  ['a release', { channel, type: 'release' }, true],
])('tells a scene of %s: %s', (_, message, isSound) => {
  expect(decodeHost(message)).toBe(isSound ? message : null);
});
