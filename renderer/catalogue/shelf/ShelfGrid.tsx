/*
 * Lays out the shelf as two layers, the boards with their tape and a list of cells with the
 * worlds. Both lists pass through usePresentItems, so a board or a cell that goes stays drawn
 * until it has faded. The style sheet learns the number of boards and the row of each one from
 * custom properties.
 */
import { type CSSProperties, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import type { Tone } from '../../app/kit/tone';
import { ShelfCell } from './ShelfCell';
import { ShelfRow } from './ShelfRow';
import type { SlotActions } from './ShelfSlot';
import { SLOTS_PER_BOARD } from './shelfItems';
import { usePresentItems } from './usePresentItems';
import './ShelfGrid.css';

interface Props extends SlotActions {
  readonly items: readonly WorldItem[];
  /** Worlds on the shelf; the others show as silhouettes. */
  readonly owned: ReadonlySet<number>;
  readonly deskIds: ReadonlySet<number>;
}

/**
 * The colours repeat after four boards: the sixth, with index 5, gets 5 % 4 = 1, which is "ink".
 */
const PLANKS = ['acc', 'ink', 'cob', 'sun'] as const satisfies readonly Tone[];

const worldId = ({ id }: WorldItem) => id;
const itself = (board: number) => board;

function Boards({ count }: { readonly count: number }) {
  const { t } = useTranslation();
  // The memo is needed: usePresentItems compares lists by identity and sets state while rendering,
  // so a new array on every render would never let it settle.
  const boards = usePresentItems(
    useMemo(() => Array.from({ length: count }, (_, board) => board), [count]),
    itself,
  );
  return (
    <div className="bq-shelf-boards" aria-hidden="true">
      {boards.map(({ key, item: board, phase }) => {
        const label = `Shelf ${String(board + 1).padStart(2, '0')}`;
        return (
          <div key={key} className={`bq-shelf-board is-${phase}`} style={{ '--row': board } as CSSProperties}>
            <ShelfRow
              plank={PLANKS[board % PLANKS.length] ?? 'acc'}
              tape={board === 0 ? `${label} · ${t('最近收下')}` : label}
            />
          </div>
        );
      })}
    </div>
  );
}

/** Boards on the wall, six worlds on each. */
export function ShelfGrid({ items, owned, deskIds, ...actions }: Props) {
  const cells = usePresentItems(items, worldId);
  // Counted from `items`, not from `cells`, so worlds that are still fading hold no board in
  // place: 13 items need 3 boards.
  const boards = Math.ceil(items.length / SLOTS_PER_BOARD);
  return (
    <div className="bq-shelf-grid" style={{ '--boards': boards } as CSSProperties}>
      <Boards count={boards} />
      <ul>
        {cells.map(({ key, item, index, phase }) => (
          <ShelfCell
            key={key}
            world={item}
            isKept={owned.has(item.id)}
            onDesk={deskIds.has(item.id)}
            index={index}
            phase={phase}
            {...actions}
          />
        ))}
      </ul>
    </div>
  );
}
