/*
 * Sends values through `encodeClone` and `decodeClone` and compares the copy with what the
 * platform's own `structuredClone` makes of the same value, so that no expected copy has to be
 * written by hand.
 */
import { expect, it } from 'vitest';
import { decodeClone, encodeClone } from './cloneCodec';

/**
 * Both the object and its list contain themselves, so a way back must be found for either kind of
 * container.
 */
const ring: { self?: unknown; items: unknown[] } = { items: [] };
ring.self = ring;
ring.items.push(ring.items);

it.each([
  ['plain data', { text: 'Uhr ⏰', list: [1, null, true], nested: { empty: {} } }],
  ['what JSON loses', [undefined, Number.NaN, Number.POSITIVE_INFINITY, -0, 12n, { gone: undefined }]],
  ['dates, maps and sets', [new Date(5), new Date(Number.NaN), new Map([[{ a: 1 }, new Set([1])]])]],
  ['bytes, exactly the view', [Buffer.from('abcdef').subarray(1, 3), new Float64Array([0.5]), new ArrayBuffer(3)]],
  ['names that could be mistaken', { $: 'undefined', of: 1, constructor: 2 }],
  ['objects that contain themselves', ring],
  [
    'what only calls itself a map, a date or an array',
    ['Map', 'Set', 'Date', 'ArrayBuffer', 'Float64Array', 'constructor'].map((name) => ({
      [Symbol.toStringTag]: name,
      buffer: new ArrayBuffer(3),
    })),
  ],
])('copies %s', (_what, value) => {
  const copy = decodeClone(encodeClone(value));
  const expected = structuredClone(value);
  expect(copy).toEqual(expected);
});

// `JSON.parse` makes "__proto__" an own member, where an object literal would set the prototype.
// `admin` would be readable if the copy had taken it as its prototype.
it('copies "__proto__" as a member, and refuses functions', () => {
  const copy = decodeClone(encodeClone(JSON.parse('{"__proto__":{"admin":true}}'))) as { admin?: boolean };
  expect([copy.admin, Object.keys(copy)]).toEqual([undefined, ['__proto__']]);
  expect(() => encodeClone({ run: () => {} })).toThrow('could not be cloned');
});
