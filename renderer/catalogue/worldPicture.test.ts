/*
 * Checks which trial clip is picked for a height and pixel ratio, and how a picture's fit becomes
 * a CSS transform.
 */
import { expect, it } from 'vitest';
import { fitTransform } from '../app/media/fitTransform';
import { pickTrialClip } from './pickTrialClip';

const trial = { 256: { webm: 'small' }, 540: { webm: '', hevc: 'medium' }, 1080: { webm: 'large' } };

// A height of 256 at ratio 2 needs 512 pixels, so the 540 entry serves, by its hevc clip as its
// webm is empty.
it.each([
  [trial, 256, 1, 'small'],
  [trial, 256, 2, 'medium'],
  [trial, 256, 0.5, 'small'],
  [trial, 400, undefined, 'medium'],
  [trial, 2000, 1, 'large'],
  [{ 256: {}, 1080: { hevc: 'large' } }, 100, 1, 'large'],
  [{}, 256, 1, null],
  [undefined, 256, 1, null],
])('of %j plays for %i px at ratio %s: %s', (clips, height, ratio, expected) => {
  expect(pickTrialClip({ trial: clips }, height, ratio)).toBe(expected);
});

// In the first row 0.96 * 1.2 / 1.25 gives the scale 0.9216.
it.each([
  [{ scale: 1.2, aspect: 1.25, offsetY: 0.05 }, 'translateY(3.84%) scale(0.9216)'],
  [{ scale: 1 }, 'translateY(0.00%) scale(0.9600)'],
  [{ scale: 1, aspect: 0, offsetY: -0.1 }, 'translateY(-9.60%) scale(0.9600)'],
  [{ scale: 1, aspect: 0.5 }, 'translateY(0.00%) scale(1.0000)'],
  [{ scale: 0 }, undefined],
  [null, undefined],
])('places a picture that asks for %j by %s', (fit, expected) => {
  expect(fitTransform(fit)).toBe(expected);
});
