/*
 * Pins down the hash, the random numbers, the hue reading and the finished markup of the plates. A
 * plate is rebuilt from its seed, so one changed draw or rounding would show as another picture;
 * that is why exact values stand here beside comparisons of two builds.
 */
import { expect, it } from 'vitest';
import { hash, seeded } from '../../app/seeded';
import { geoSet } from './groupPlate';
import { hueOf, looseHueOf } from './hueOf';
import { geometryMarkup } from './plate';
import { geoWorld, worldGeometry } from './worldPlate';

// The texts give the 32-bit FNV-1a results, the empty one its starting value; a number hashes as
// its digits.
it.each([
  ['', 2_166_136_261],
  ['a', 0xe40c292c],
  ['foobar', 0xbf9cf968],
  [7, hash('7')],
  // Beyond the first plane a character counts once, by its first half.
  ['😀', hash('\ud83d')],
])('hashes %j to %i', (seed, expected) => {
  expect(hash(seed)).toBe(expected);
});

it('draws the same row of numbers everywhere', () => {
  const random = seeded(0);
  expect([random(), random()].map((value) => value.toFixed(12))).toEqual(['0.266429208685', '0.000329745701']);
  expect(seeded(2 ** 32 + 1)()).toBe(seeded(1)());
});

// For "#ff0080" red is largest: (0 - 128/255) * 60 is about -30.12, and 360 more gives 329.88.
// With "#0000ff80" the strict reader refuses the length, while the loose one reads the first six
// digits.
it.each([
  ['#ff0000', 0, 0],
  ['#00FF00', 120, 120],
  ['#0000ff', 240, 240],
  ['#ff0080', 329.88, 329.88],
  ['#777777', 35, 35],
  [null, 35, 35],
  ['blue', 35, 35],
  ['#0000ff80', 35, 240],
  ['#00 0ff', 35, 35],
  ['#0000fg', 35, 240],
])('reads the hue of %j', (color, strict, loose) => {
  expect(hueOf(color)).toBeCloseTo(strict, 1);
  expect(looseHueOf(color)).toBeCloseTo(loose, 1);
});

/**
 * `geoWorld` puts its layers into two groups and `geometryMarkup` doesn't; without those tags both
 * must be the same text.
 */
const shapesOf = (markup: string) => markup.replaceAll(/<\/?g>/g, '');
const withoutColors = (markup: string) => markup.replaceAll(/hsl\([^)]*\)/g, '');

it('gives a world one picture, in its colour and appearance', () => {
  for (let id = 1; id <= 60; id += 1) {
    const light = geoWorld(id, '#3366CC', false);
    expect(shapesOf(light)).toBe(geometryMarkup(worldGeometry(String(id), '#3366cc', false)));
    const dark = geoWorld(id, '#3366cc', true);
    expect(dark).not.toBe(light);
    expect(withoutColors(dark)).toBe(withoutColors(light));
    expect(geoWorld(id, '#3366cc', false, 1)).not.toBe(light);
    expect(light).not.toMatch(/NaN|undefined/);
  }
});

it('never changes the pictures that people know', () => {
  // Sixty ids bring each appearance together with each of the three variants.
  const worlds = Array.from({ length: 60 }, (_, id) => geoWorld(id, '#3366cc', id % 2 === 0, id % 3));
  expect(hash(worlds.join())).toBe(2_077_656_242);
  const groups = Array.from({ length: 20 }, (_, id) => geoSet(`cat-${id}`, ['#3366cc', null], id % 2 === 0));
  expect(hash(groups.join())).toBe(1_707_296_883);
});

it('shares the colours of a group among its shapes', () => {
  const colorsOf = (markup: string) =>
    [
      ...new Set([...markup.matchAll(/hsl\((\d+) (\d+)%/g)].map(([, hue, saturation]) => `${hue}/${saturation}`)),
    ].sort();
  expect(colorsOf(geoSet('a', ['#ff0000'], false))).toEqual(['0/44', '0/52', '0/58']);
  expect(colorsOf(geoSet('a', [], false))).toEqual(['35/44', '35/52', '35/58']);
  // Blue gets shapes 1, 3 and 5 but not the base, so there is no 240/44.
  expect(colorsOf(geoSet('a', ['#ff0000', '#0000ff'], false))).toEqual(['0/44', '0/52', '0/58', '240/52', '240/58']);
});
