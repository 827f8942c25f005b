import { useDeferredValue, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type CityEntry, cityList } from './cityList';
import { searchCities } from './searchCities';
import { getSupportedTimeZones } from './supportedTimeZones';

interface Options {
  readonly system: string;
  /** The clock's own, which the engine may have dropped from its list. */
  readonly timeZone: string | null;
  /** Those on the wheel. */
  readonly cities: readonly CityEntry[];
  readonly now: number;
}

/** The search over all zones. Its query is null while nobody searches. */
export function useCitySearch({ system, timeZone, cities, now }: Options) {
  const { t } = useTranslation();
  const [query, setQuery] = useState<string | null>(null);
  const [highlight, setHighlight] = useState(0);

  // The first list of a page takes the engine a moment. Until it is there the cities of the wheel answer.
  const searchesAll = useDeferredValue(query !== null);
  const all = useMemo(
    () => (searchesAll ? cityList(system, getSupportedTimeZones(timeZone), now, t) : null),
    [searchesAll, system, timeZone, now, t],
  );
  const results = searchCities(all ?? cities, query ?? '');
  const index = Math.min(highlight, Math.max(0, results.length - 1));

  return {
    query,
    change(text: string | null) {
      setQuery(text);
      setHighlight(0);
    },
    results,
    /** All zones have been searched. */
    isComplete: all !== null,
    index,
    /** The highlighted one. */
    result: results[index],
    /** Goes round at either end. */
    move: (by: 1 | -1) => setHighlight((index + by + results.length) % Math.max(1, results.length)),
  };
}
