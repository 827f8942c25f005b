/** In characters; the texts about it name the number too. */
export const LONGEST_FEEDBACK = 1000;
