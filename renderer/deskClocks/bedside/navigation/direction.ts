/** 1: to the next one. */
export type Direction = 1 | -1;
