import type { Change } from '../kit/act';
import { isBlockLit } from '../kit/numerals';

/** A block that a numeral gains or loses, or a place that stays empty before and after. */
export interface Piece {
  readonly column: number;
  /** From the ground up. */
  readonly height: number;
  readonly kind: 'stays' | 'comes' | 'goes' | 'empty';
  /** Where the same block stood before, when another place of the numeral gives it away. */
  readonly from?: readonly [column: number, height: number];
  /** It left for another place of the numeral. */
  readonly isMoved?: boolean;
}

const NOTHING = -1;

/** The same change by way of an empty place: all old blocks go, all new ones come. */
export const rebuiltPiecesOf = ({ old, fresh }: Change): readonly Piece[] => [
  ...piecesOf({ old, fresh: NOTHING }),
  ...piecesOf({ old: NOTHING, fresh }),
];

/** All places of a numeral in the order in which they are built. */
export function piecesOf({ old, fresh }: Change): readonly Piece[] {
  const pieces: Piece[] = [];
  for (let height = 0; height < 5; height += 1) {
    for (let column = 0; column < 3; column += 1) {
      const [was, is] = [isBlockLit(old, column, 4 - height), isBlockLit(fresh, column, 4 - height)];
      pieces.push({ column, height, kind: was && is ? 'stays' : is ? 'comes' : was ? 'goes' : 'empty' });
    }
  }
  const given = pieces.filter(({ kind }) => kind === 'goes');
  const taken = pieces.filter(({ kind }) => kind === 'comes').length;
  let next = 0;
  return pieces.map((piece) => {
    if (piece.kind === 'goes') return { ...piece, isMoved: given.indexOf(piece) < taken };
    const source = piece.kind === 'comes' ? given[next++] : undefined;
    return source ? { ...piece, from: [source.column, source.height] } : piece;
  });
}
