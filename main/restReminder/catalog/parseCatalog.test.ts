import { expect, it } from 'vitest';
import { parseCatalog } from './parseCatalog';

const shown = { name: 'Tide', labels: { en: 'Tide' }, coverUrl: 'HTTPS://example.com/a.png', revision: 1 };
const file = { fileUrl: 'http://example.com/a', sha256: 'aB'.repeat(32) };
const crossing = { ...shown, key: 'fish', type: 'fish', params: { more: 1 }, fileUrl: null };
const scene = { ...shown, ...file, key: 'scene-tide', type: 'scene', params: { apiVersion: 1, restBadge: true } };
const cod = {
  ...shown,
  ...file,
  sourceId: 'cod',
  kind: 'fish',
  animationKey: 'fish',
  params: { length: 3 },
  more: [1],
};

const offer = { animations: [crossing, scene, scene], fish: [cod] };

it('takes the offer as it comes, in its envelope or without', () => {
  expect(parseCatalog(offer)).toEqual(offer);
  expect(parseCatalog({ code: 200, data: offer })).toEqual(offer);
});

it('has no fish where none can swim', () => {
  expect(parseCatalog({ ...offer, animations: [scene] })).toEqual({ animations: [scene], fish: [] });
});

it.each([null, '<html>', [], {}, { ...offer, fish: {} }, { ...offer, data: null }])('%o is no catalogue', (body) => {
  expect(() => parseCatalog(body)).toThrow(new Error('Invalid reminder catalog'));
});

it.each<[string, object]>([
  ['a nameless one', { ...scene, name: null }],
  ['a cover from the disk', { ...scene, coverUrl: 'file:///a.png' }],
  ['no address', { ...scene, coverUrl: '' }],
  ['no revision', { ...scene, revision: 0 }],
  ['a number for a label', { ...scene, labels: { en: 1 } }],
  ['fish by another key', { ...crossing, key: 'cod' }],
  ['a scene by no scene’s key', { ...scene, key: 'tide' }],
  ['a scene without a file', { ...scene, fileUrl: null }],
  ['a scene without its hash', { ...scene, sha256: 'ab' }],
  ['a scene of times to come', { ...scene, params: { apiVersion: 2 } }],
  ['a badge that is no switch', { ...scene, params: { apiVersion: 1, restBadge: 'yes' } }],
])('one bad animation spoils it: %s', (_fault, animation) => {
  const animations = [crossing, animation];
  expect(() => parseCatalog({ ...offer, animations })).toThrow(new Error('Invalid reminder catalog item'));
});

it.each<[string, object]>([
  ['no id', { ...cod, sourceId: '../cod' }],
  ['a whale', { ...cod, params: { length: 3.5 } }],
  ['one that stands still', { ...cod, params: { length: 1, speed: 0 } }],
  ['a bird', { ...cod, kind: 'bird' }],
])('one bad fish spoils it: %s', (_fault, fish) => {
  expect(() => parseCatalog({ ...offer, fish: [cod, fish] })).toThrow(new Error('Invalid reminder catalog item'));
});
