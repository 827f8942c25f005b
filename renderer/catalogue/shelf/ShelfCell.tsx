/*
 * Places one world on the shelf's boards and swaps its content between a slot and a silhouette as
 * isKept changes. The index sets column and row and is also given to useGlide. Old content and
 * leaving cells can still be rendered for a while, but are inert; a leaving cell passes its focus
 * on.
 */
import { type CSSProperties, memo, useLayoutEffect, useMemo, useRef } from 'react';
import type { WorldItem } from '../../app/api/worldCard';
import { cn } from '../../app/kit/cn';
import { ShelfSilhouette } from './ShelfSilhouette';
import { ShelfSlot, type SlotActions } from './ShelfSlot';
import { SLOTS_PER_BOARD } from './shelfItems';
import { useGlide } from './useGlide';
import { type Present, usePresentItems } from './usePresentItems';

interface Props extends SlotActions, Pick<Present<WorldItem>, 'index' | 'phase'> {
  readonly world: WorldItem;
  readonly isKept: boolean;
  readonly onDesk: boolean;
}

interface Content {
  readonly world: WorldItem;
  readonly isKept: boolean;
}

/**
 * Looks at the flag alone, so a changed world object with the same isKept counts as the same kind.
 */
const kindOf = ({ isKept }: Content) => String(isKept);

/** Hands the focus of a cell that leaves to its neighbour, or else to the filter that shows no more. */
function passFocusOn(cell: HTMLElement): void {
  // Focus that is elsewhere on the page must not be pulled to the shelf.
  if (!cell.contains(document.activeElement)) return;
  const cells = [...(cell.parentElement?.children ?? [])];
  const place = cells.indexOf(cell);
  // Looks onwards first, then back from the nearest: when c leaves a, b, c, d, the order is c, d,
  // b, a. The inert filter then drops c itself.
  const neighbours = [...cells.slice(place), ...cells.slice(0, place).reverse()];
  const button = neighbours
    .filter((other) => !other.hasAttribute('inert'))
    .map((other) => other.querySelector<HTMLElement>('button'))
    .find(Boolean);
  (button ?? document.querySelector<HTMLElement>('.bq-shelf-filters [aria-pressed="true"]'))?.focus();
}

/** One place on the boards, with the world that stands there. */
export const ShelfCell = memo(function ShelfCell({ world, isKept, onDesk, index, phase, ...actions }: Props) {
  const cell = useRef<HTMLLIElement>(null);
  const isLeaving = phase === 'leaving';
  const contents = usePresentItems(
    useMemo((): readonly Content[] => [{ world, isKept }], [world, isKept]),
    kindOf,
  );
  useGlide(cell, index);
  // By now the inert attribute is in the DOM, which passFocusOn needs to pass over this cell.
  useLayoutEffect(() => {
    if (isLeaving && cell.current) passFocusOn(cell.current);
  }, [isLeaving]);

  // With four slots to a board, index 6 would give column 2 and row 1, both counted from zero.
  const place = { '--column': index % SLOTS_PER_BOARD, '--row': Math.floor(index / SLOTS_PER_BOARD) };
  return (
    <li ref={cell} className={cn('bq-shelf-cell', `is-${phase}`)} style={place as CSSProperties} inert={isLeaving}>
      {contents.map(({ key, item, phase }) => (
        <div key={key} className={cn('bq-shelf-content', `is-${phase}`)} inert={phase === 'leaving'}>
          {item.isKept ? (
            <ShelfSlot world={item.world} onDesk={onDesk} {...actions} />
          ) : (
            <ShelfSilhouette world={item.world} />
          )}
        </div>
      ))}
    </li>
  );
});
