import { expect, it } from 'vitest';
import { colorGround } from './colorGround';
import { background } from './testing/background';

it.each([
  [{ speed: 1, colors: ['#fff', '#1d5a52'], sky: '#00F' }, 'linear-gradient(135deg, #fff, #fff, #1d5a52, #00F)'],
  [{ ink: '#123456', paper: 'url(https://files.invalid/)' }, 'linear-gradient(135deg, #123456, #123456)'],
  [{ speed: 1, palette: ['red', null], street: '#taxi' }, null],
])('makes a ground of the colours in %o', (defaultParams, ground) => {
  expect(colorGround(background('a', { defaultParams }))).toBe(ground);
});
