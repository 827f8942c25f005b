/*
 * Draws a small miner from rows of letters, one letter to a scene pixel. Poses are put together
 * from shared rows for head, arms and legs, so a change to a shared part shows in several poses.
 * `paintMiner` picks a pose and hands it to `paintFigure`, which adds the outline.
 */
import { type Paint, paintFigure } from './painter';

const head = [
  '.....HHHHHH.....',
  '....HHHHHHHH....',
  '....HHHWWHHH....',
  '...HHHHHHHHHH...',
  '....FKFFFFKF....',
  '....FKFFFFKF....',
  '....FFFKKFFF....',
  '....FFFFFFFF....',
];
/**
 * Keeps the first four rows and replaces the face below them, so both heads stay eight rows high.
 */
const asleep = [...head.slice(0, 4), '....FFFFFFFF....', '....KKFFFFKK....', '....FFFFKFFF....', '....FFFFFFFF....'];
const reachingHead = [
  '.FF..HHHHHH..FF.',
  '.FF.HHHHHHHH.FF.',
  '.KK.HHHWWHHH.KK.',
  '.KKHHHHHHHHHHKK.',
  '.KK.FKFFFFKF.KK.',
  '..KKFKFFFFKFKK..',
  '...KFFFKKFFFK...',
  '....FFFFFFFF....',
];
const arms = ['..KKKKKKKKKKKK..', '.FFKKKKHHKKKKFF.', '.FF.KKKKKKKK.FF.'];
const legs = ['....KKKKKKKK....', '....KKK..KKK....', '...KKKK..KKKK...'];

const poses = {
  stand: [...head, ...arms, ...legs],
  sleep: [...asleep, ...arms, ...legs],
  /** Both arms up: he hangs, carries, or is carried. */
  reach: [...reachingHead, '....KKKKKKKK....', '....KKKHHKKK....', '....KKKKKKKK....', ...legs],
  kick: [
    ...reachingHead,
    '....KKKKKKKK....',
    '....KKKHHKKK....',
    '....KKKKKKKK....',
    '...KKKKKKKKK....',
    '..KKKK...KKK....',
    '..KK.....KKKK...',
  ],
  wave: [
    ...head.slice(0, 3),
    '...HHHHHHHHHHFF.',
    '....FKFFFFKF.FF.',
    '....FKFFFFKF.KK.',
    '....FFKKKKFFKK..',
    '....FFFFFFFFKK..',
    '..KKKKKKKKKKK...',
    '.FFKKKKHHKKK....',
    '.FF.KKKKKKKK....',
    ...legs,
  ],
  step: [...head, ...arms, '....KKKKKKKK....', '...KKKK.KKKK....', '..KKK.....KKK...'],
} as const;

export type MinerPose = keyof typeof poses;

/**
 * The dot has no colour on purpose: it stays transparent, and the outline leaves it out too.
 */
const colors = { H: '#ffc93c', W: '#fff8ec', F: '#e9d8bb', K: '#3d2c24' };

/** The miner with his soles at `x`, `y`. */
export function paintMiner(paint: Paint, pose: MinerPose, x: number, y: number): void {
  // Rows are 16 letters wide, so 8 centres them. A pose of 14 rows at y 100 fills rows 86 to 99.
  paintFigure(paint, poses[pose], colors, Math.round(x) - 8, Math.round(y) - poses[pose].length);
}
