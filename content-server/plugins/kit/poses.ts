import type { Moment } from './time';

/** Clay is moved by hand, a little between two pictures: sixteen poses in two seconds, each of them drawn once. */
const POSES = 16;

export const poseAt = (now: Moment): number => Math.floor(((now.time / 2) % 1) * POSES);

/** How far through its movement a pose is, 0 to 1. */
export const beatOf = (pose: number): number => pose / POSES;

/** A swing between -1 and 1, `times` in one beat. */
export const wave = (beat: number, times = 1, phase = 0): number => Math.sin((beat * times + phase) * Math.PI * 2);

/**
 * The nearest of twelve directions, in radians. What turns as it goes is painted anew for each of these only: light
 * that falls a little askew isn't seen.
 */
export const directionOf = (angle: number): number => (Math.round((angle * 6) / Math.PI) * Math.PI) / 6;

export const smooth = (share: number): number => share * share * (3 - 2 * share);
