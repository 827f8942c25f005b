import type { Tone } from '../../app/kit/tone';

const CHAPTER_TONES = ['acc', 'ink', 'sun'] as const;

/** Neighbours in a row differ. */
export const chapterTone = (index: number): Tone => CHAPTER_TONES[index % CHAPTER_TONES.length] ?? 'acc';
