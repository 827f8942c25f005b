/*
 * Lists the worlds for choosing, narrowed by type and by a search text. Both filters are local
 * state and the list is worked out again on each render, while the chosen world belongs to the
 * parent. Clicks and arrow keys end in the same handler, so both ways of choosing behave alike.
 */
import { Search } from 'lucide-react';
import { type KeyboardEvent, useState } from 'react';
import type { WorldCardRecord } from '../../../../shared/channels';
import { MonoLabel } from '../../../app/kit';
import { formatWorldNo } from '../../../app/kit/formatWorldNo';
import { Choice } from '../Choice';

const TYPES = ['all', 'code', 'calendar', 'decor'] as const;

/**
 * The searchable text of a world, in lower case to match the lowered search. The spaces keep the
 * end of one field from running into the next, and join turns a null field into nothing.
 */
const textOf = ({ title, nameEn, subtitle, styles }: WorldCardRecord): string =>
  [title, nameEn, subtitle, ...styles].join(' ').toLowerCase();

/** The arrow keys go through the worlds without leaving the list. */
function stepFocus(event: KeyboardEvent): void {
  // Any other key finds no entry and is left to the browser.
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step || !(event.target instanceof HTMLButtonElement)) return;
  // Keeps the arrows from scrolling the list as well, even at its ends, where there is no next
  // row.
  event.preventDefault();
  // Relies on the rows being direct siblings. Beyond the first or last row the sibling is null,
  // and the check below stops there.
  const next = step > 0 ? event.target.nextElementSibling : event.target.previousElementSibling;
  if (!(next instanceof HTMLButtonElement)) return;
  next.focus();
  // The click runs the row's own handler, so moving the focus also chooses the world.
  next.click();
}

interface Props {
  readonly worlds: readonly WorldCardRecord[];
  readonly chosen: number;
  readonly onChoose: (id: number) => void;
}

export function WorldIndex({ worlds, chosen, onChoose }: Props) {
  const [type, setType] = useState<(typeof TYPES)[number]>('all');
  const [wanted, setWanted] = useState('');
  // Both conditions must hold. The search is trimmed and lowered, so " Owl " finds "owl"; a blank
  // search matches every world.
  const found = worlds.filter(
    (world) => (type === 'all' || world.clockType === type) && textOf(world).includes(wanted.trim().toLowerCase()),
  );
  // The chosen row gets a ref that scrolls it into view. The function is new on each render, so
  // React calls it again each time, and "nearest" leaves a row alone that is already visible.
  return (
    <aside className="bq-worlds-index">
      <label className="bq-worlds-search">
        <Search size={15} aria-hidden="true" />
        <input
          type="search"
          aria-label="Find a world"
          placeholder={`${worlds.length} worlds`}
          value={wanted}
          onChange={({ target }) => setWanted(target.value)}
        />
      </label>
      <Choice name="Type" options={TYPES} value={type} onChange={setType} />
      <nav aria-label="Worlds" onKeyDown={stepFocus}>
        {found.map(({ id, title, worldNo, media }) => (
          <button
            key={id}
            type="button"
            className="bq-worlds-row"
            aria-current={id === chosen || undefined}
            ref={id === chosen ? (row) => row?.scrollIntoView({ block: 'nearest' }) : undefined}
            onClick={() => onChoose(id)}
          >
            <img src={media.posterUrl ?? undefined} alt="" loading="lazy" width={36} height={36} />
            <span>{title}</span>
            <MonoLabel>{worldNo === null ? '—' : formatWorldNo(worldNo, 3)}</MonoLabel>
          </button>
        ))}
        {found.length === 0 && <p className="bq-muted">No world like that.</p>}
      </nav>
    </aside>
  );
}
