import { expect, it } from 'vitest';
import { bedsideFrameOf, displayWorldOf } from './displayWorld';

const box = [0.1, 0.2, 0.5, 0.5];

it.each<[frame: { readonly edge?: string | null; readonly [name: string]: unknown } | undefined, isValid: boolean]>([
  [{ version: 1, box, edge: '#Ff5b1f' }, true],
  [{ version: 1, box, edge: null }, true],
  [{ version: 1, box }, false],
  [{ version: 1, box, edge: 'orange' }, false],
  [{ version: 2, box, edge: null }, false],
  [{ version: 1, box: [0, 0, 1], edge: null }, false],
  [{ version: 1, box: [0, 0, 1.2, 1], edge: null }, false],
  [{ version: 1, box: [0, 0, 0, 1], edge: null }, false],
  [undefined, false],
])('reads the frame %j: %s', (frame, isValid) => {
  expect(bedsideFrameOf({ frame })).toEqual(isValid ? { box, edge: frame?.edge } : null);
});

it('takes from a world only what it can show', () => {
  const media = { posterUrl: 'poster', fit: { scale: 1, offsetY: 0, aspect: 0 } };
  expect(displayWorldOf({ id: 7, nameEn: null, worldNo: '3', ownDigits: 'digits', isTransparent: 1, media })).toEqual({
    id: 7,
    title: '',
    worldNo: null,
    primaryColor: null,
    ownDigits: true,
    coverImageUrl: 'poster',
    transparent: false,
    frame: null,
  });
  expect(displayWorldOf({ title: 'Nobody' })).toBeNull();
});
