import { expect, it } from 'vitest';
import { normalizeQuery, stableStringify } from './signing';

it.each([
  ['no body', undefined, ''],
  ['null', null, ''],
  ['an empty object', {}, '{}'],
  ['a null element', [null, 1], '[,1]'],
  ['null and absent members', { b: 1, a: { d: null, c: undefined } }, '{"a":{"d":},"b":1}'],
  ['names in English order', { B: 1, a: 2, _x: 3, c: 4, b: 5, 9: 6 }, '{"_x":3,"9":6,"a":2,"b":5,"B":1,"c":4}'],
  // Swedish sorts "ä" behind "z", Czech "ch" behind "h": a machine set to either must sign alike.
  ['names that other languages sort otherwise', { z: 1, ä: 2, h: 3, ch: 4 }, '{"ä":2,"ch":4,"h":3,"z":1}'],
  ['texts', 'Uhr "ü"\n/钟', '"Uhr \\"ü\\"\\n/钟"'],
  ['numbers', [1e21, 1e-7, -0, Number.NaN], '[1e+21,1e-7,0,null]'],
])('canonical body: %s', (_, body, text) => {
  expect(stableStringify(body)).toBe(text);
});

it.each([
  [undefined, ''],
  ['b=2&a=1&a=0', 'a=0&a=1&b=2'],
  ['q=a+b', 'q=a b'],
  ['q=a%20b', 'q=a b'],
  ['flag&&x=1=2', 'flag=&x=1=2'],
  ['?a=1', '?a=1'],
  ['b=1&B=2&%E9%92%9F=%26', 'B=2&b=1&钟=&'],
])('canonical query of %s', (query, text) => {
  expect(normalizeQuery(query)).toBe(text);
});
