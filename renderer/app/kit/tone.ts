export type Tone = 'ink' | 'acc' | 'sun' | 'cob';

/** The classes of a coloured ground; everything on it finds its own colours. */
export const toneClass = (tone: Tone): string => `bq-tone bq-tone--${tone}`;
