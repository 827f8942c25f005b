/*
 * Sets out the clay models on six named sheets, where a sheet is a line of cells that share one
 * density, zoom, depth and touch. A cell holds a bare model, or a model with the range of parts to
 * show. The models are built while the module loads, so an import runs every builder even if one
 * sheet is wanted.
 */
import { board } from './board';
import { candy, deer, fir, gingerbread, hat, penguin, pine, snowman, wand } from './cast';
import type { Model } from './clay';
import type { Shot } from './clayCamera';
import {
  bigGift,
  chick,
  cloud,
  cornerStar,
  greenGift,
  hedgehog,
  moon,
  plumGift,
  post,
  robin,
  snowflake,
  yellowGift,
} from './props';
import { bell, segment } from './segments';
import { sleigh } from './sleigh';

export interface Sheet extends Pick<Shot, 'depth' | 'touch'> {
  /** Pixels of the picture for each unit of the sheet's layout. */
  readonly density: number;
  /** Units of the layout for each unit of the models. */
  readonly zoom: number;
  /** From the left; null leaves a cell empty. */
  readonly cells: readonly (Model | Pick<Shot, 'model' | 'parts'> | null)[];
}

/**
 * Built once for two sheets: the cast joins both lists into one figure, the parts sheet shows each
 * by itself.
 */
const { body, head } = deer();
const hands = [0, 1, 2];

/**
 * Density times zoom gives the pixels for each unit of a model: 0.5 × 4 = 2 for the sleigh, 0.75 ×
 * 3 = 2.25 for the board.
 */
export const sheets: Readonly<Record<'segments' | 'cast' | 'props' | 'parts' | 'sleigh' | 'board', Sheet>> = {
  segments: {
    density: 0.45,
    zoom: 1,
    depth: 300,
    touch: 0.6,
    cells: [
      ...hands.map((hand) => segment('red', false, hand)),
      ...hands.map((hand) => segment('green', false, hand)),
      ...hands.map((hand) => segment('red', true, hand)),
      ...hands.map((hand) => segment('green', true, hand)),
      bell(8),
      bell(-12),
    ],
  },
  cast: {
    density: 0.85,
    zoom: 1,
    depth: 340,
    touch: 1,
    cells: [penguin(), [...body, ...head], snowman(), hat(), gingerbread(), fir(), pine(), candy(), wand()],
  },
  props: {
    density: 0.85,
    zoom: 1,
    depth: 340,
    touch: 1,
    cells: [
      bigGift(),
      yellowGift(),
      plumGift(),
      greenGift(),
      robin(),
      chick(),
      hedgehog(),
      moon(),
      cloud(),
      snowflake(),
      cornerStar(),
      post(),
    ],
  },
  parts: { density: 0.85, zoom: 1, depth: 340, touch: 1, cells: [penguin(true), body, head, deer(true).head] },
  sleigh: {
    density: 0.5,
    zoom: 4,
    depth: 260,
    touch: 1,
    cells: [sleigh(), { model: sleigh(), parts: [1, 1] }],
  },
  board: { density: 0.75, zoom: 3, depth: 120, touch: 0.8, cells: [board()] },
};
