/*
 * Shows the search field and its results but holds neither: typing goes out through `change`, and
 * the parent passes back the query, the list and the highlighted index. Presses are kept from
 * rising to the dialog, which would end the search. Without results a text takes the list's place:
 * it says that nothing was found only if the list is complete and the query is more than blanks,
 * otherwise it explains what can be typed.
 */
import { Search } from 'lucide-react';
import { useEffect, useId, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { CityEntry } from './cityList';
import { utc } from './zoneTexts';
import { dayShift, localTime } from './zoneTime';
import './TimeZoneSearch.css';

interface ResultProps {
  readonly id: string;
  readonly city: CityEntry;
  readonly selected: boolean;
  /**
   * The computer's zone, against which the day of the result is compared.
   */
  readonly system: string;
  readonly now: number;
  readonly onClick: () => void;
}

function Result({ id, city, selected, system, now, onClick }: ResultProps) {
  const { t } = useTranslation();
  const item = useRef<HTMLDivElement>(null);
  // The focus stays in the field, so the browser doesn't scroll to the highlighted result by
  // itself. 'nearest' moves the list only if the result is not fully in view.
  useEffect(() => {
    if (selected) item.current?.scrollIntoView({ block: 'nearest' });
  }, [selected]);
  const shift = dayShift(city.zone, system, now);
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the field has the keys
    // biome-ignore lint/a11y/useFocusableInteractive: the field keeps the focus
    <div ref={item} id={id} role="option" aria-selected={selected} onClick={onClick}>
      <p>
        {city.name}
        <small>{city.zone}</small>
      </p>
      <time>
        {shift && <em>{t(shift)}</em>}
        {localTime(city.zone, now)}
      </time>
      <small>{utc(city.offset)}</small>
    </div>
  );
}

interface Props {
  readonly query: string;
  readonly change: (query: string) => void;
  /**
   * The zone serves as the React key, so each may occur only once.
   */
  readonly results: readonly CityEntry[];
  /** There are no others. */
  readonly isComplete: boolean;
  /** The highlighted result. */
  readonly index: number;
  readonly system: string;
  readonly now: number;
  readonly apply: (city: CityEntry) => void;
}

/** Finds any zone while one types. */
export function TimeZoneSearch({ query, change, results, isComplete, index, system, now, apply }: Props) {
  const { t } = useTranslation();
  // The options are named by this id and their position, and the field points to the highlighted
  // one with the same pattern; both must change together, or a screen reader loses the selection.
  const id = useId();
  // Keeps the focus while one chooses with the mouse, too: the list prevents the default of a
  // mouse press, which would take it away.
  const field = useRef<HTMLInputElement>(null);
  // Once, when the search opens; later renders leave the focus alone.
  useEffect(() => field.current?.focus(), []);
  // Serves as placeholder and as accessible name, since the placeholder vanishes with the first
  // letter.
  const label = t('搜索城市或时区，如 Kiritimati、UTC+14');
  return (
    <div className="bq-zone-search" onPointerDown={(event) => event.stopPropagation()}>
      <label>
        <Search size={16} />
        <input
          ref={field}
          type="text"
          role="combobox"
          aria-label={label}
          aria-expanded={results.length > 0}
          aria-controls={results.length > 0 ? `${id}-list` : undefined}
          aria-activedescendant={results.length > 0 ? `${id}-${index}` : undefined}
          autoComplete="off"
          spellCheck={false}
          placeholder={label}
          value={query}
          onChange={(event) => change(event.currentTarget.value)}
          onKeyDown={(event) => event.stopPropagation()}
        />
      </label>
      {results.length > 0 ? (
        <div
          id={`${id}-list`}
          role="listbox"
          aria-label={t('其他时区')}
          onMouseDown={(event) => event.preventDefault()}
        >
          {results.map((city, position) => (
            <Result
              key={city.zone}
              id={`${id}-${position}`}
              city={city}
              selected={position === index}
              system={system}
              now={now}
              onClick={() => apply(city)}
            />
          ))}
        </div>
      ) : (
        <p role="status">
          {isComplete && query.trim()
            ? t('没有找到「{{q}}」', { q: query })
            : t('转盘上只放了常用城市；其他地方在这里按城市名、时区名或 UTC 偏移搜索。')}
        </p>
      )}
    </div>
  );
}
