import inkBoxes from './art/inkBoxes.json';

/** A strip of equal cells, named by letters from the left. Its picture may have any size of the same shape. */
export interface SpriteSheetLayout {
  readonly letters: string;
  readonly width: number;
  readonly height: number;
}

export const SHEETS = {
  segments: { letters: 'abcdefghijklmn', width: 331, height: 277 },
  cast: { letters: 'abcdefghi', width: 299, height: 325 },
  props: { letters: 'abcdefghijkl', width: 319, height: 341 },
  parts: { letters: 'abcd', width: 299, height: 325 },
  sleigh: { letters: 'ab', width: 1276, height: 914 },
  board: { letters: 'a', width: 1454, height: 633 },
} as const satisfies Record<string, SpriteSheetLayout>;

export type SheetName = keyof typeof SHEETS;
export type CellName = `${SheetName} ${string}`;

/** The part of a cell that has ink, as shares of its width and height. */
export type InkBox = readonly [x0: number, y0: number, x1: number, y1: number];

export const sheetOf = (cell: CellName): SheetName => cell.slice(0, -2) as SheetName;

export function inkBoxOf(cell: CellName): InkBox {
  const box = (inkBoxes as Readonly<Record<string, readonly number[]>>)[cell];
  if (!box) throw new Error(`No cell ${cell}`);
  return box as unknown as InkBox;
}
