/*
 * Pins positions and opacities of the three groups of notes at chosen moments, most of them where
 * a note is at the start, middle or end of its way.
 */
import { expect, test } from 'vitest';
import { type Note, noteBurst, playedNotes, risingNotes } from './musicNotes';

/**
 * Rounds to hundredths; a missing note reads as zeros, so it fails the comparison instead of
 * throwing.
 */
const at = ({ x, y, alpha }: Note | undefined = { kind: 0, x: 0, y: 0, alpha: 0, turn: 0, size: 0 }) =>
  [x, y, alpha].map((value) => Math.round(value * 100) / 100);

test('large notes rise a quarter of their way apart', () => {
  // Note 0 covers 0.11 of its way per second, so it is half way up after about 4.55 seconds.
  const halfWay = 0.5 / 0.11;
  expect(at(risingNotes(0)[0])).toEqual([155, 730, 0]);
  expect(at(risingNotes(halfWay)[0])).toEqual([169.36, 505, 0.9]);
  expect(at(risingNotes(halfWay)[1])).toEqual([329.02, 392.5, 0.64]);
  expect(at(risingNotes(halfWay / 2)[1])).toEqual([344.58, 505, 0.9]);
});

test('small notes leave the bell, clear at both ends of their way', () => {
  const [note] = playedNotes(0);
  expect(at(note)).toEqual([109, 465, 0]);
  expect(at(playedNotes(1.9)[0])).toEqual([93.39, 345, 1]);
  expect(at(playedNotes(3.8 * 0.999)[0])[2]).toBe(0);
  expect(playedNotes(0).map(({ alpha }) => alpha > 0)).toEqual([false, true, true, true, true, true]);
});

test('a burst throws three notes one after the other and is over within a second', () => {
  const shown = (seconds: number) => noteBurst(seconds).map(({ alpha }) => alpha > 0);
  expect(shown(0)).toEqual([false, false, false]);
  expect(shown(0.1)).toEqual([true, false, false]);
  expect(shown(0.3)).toEqual([true, true, true]);
  // The first note ends at 0.55 seconds, the last at 0.24 + 0.55 = 0.79.
  expect(shown(0.6)).toEqual([false, true, true]);
  expect(shown(0.8)).toEqual([false, false, false]);
  expect(at(noteBurst(0.275)[0])).toEqual([83.5, 372, 1]);
});
