/*
 * Runs the choice of a zone from a wheel and a search that share one list of cities. Whatever
 * comes to rest under either goes to onPreview after a short wait. A choice then passes through
 * timed stages: apply sets picked, which leads to leaving and ends in onConfirm, while leave skips
 * the flash and ends in onClose. From the first stage on, isBusy holds back further choices and
 * timed previews.
 */
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useLatest } from '../../app/motion/useLatest';
import { useNow } from '../../app/motion/useNow';
import { getSystemTimeZone } from '../../codeClock/systemTimeZone';
import { type CityEntry, cityAt, cityList, zoneValue } from './cityList';
import { normalizeZone } from './normalizeZone';
import { useCitySearch } from './useCitySearch';
import { useSmoothFollow } from './useSmoothFollow';

const MINUTE_MS = 60_000;
const PREVIEW_MS = 90;
const FLASH_MS = 180;
const LEAVE_MS = 160;

export interface TimeZoneDialOptions {
  /** The clock's own; null follows the computer. */
  readonly timeZone: string | null;
  readonly onPreview: (zone: string | null) => void;
  readonly onClose: () => void;
  readonly onConfirm: (zone: string | null, city: string) => void;
}

const indexOf = (cities: readonly CityEntry[], zone: string): number => cities.findIndex((city) => city.zone === zone);

/** The clock tries each zone that somebody looks at; in the end it keeps one or gets its own back. */
export function useTimeZoneDial({ timeZone, ...handlers }: TimeZoneDialOptions) {
  const { t } = useTranslation();
  const latest = useLatest(handlers);
  const [system] = useState(() => normalizeZone(getSystemTimeZone()));
  // Cut to the full minute, so that renders within it share one value and the list isn't built
  // again.
  const now = Math.floor(useNow(true, MINUTE_MS).getTime() / MINUTE_MS) * MINUTE_MS;

  const [picked, setPicked] = useState<CityEntry | null>(null);
  const [leaving, setLeaving] = useState(false);
  const isBusy = picked !== null || leaving;

  const cities = useMemo(() => {
    // A city found by the search may not be on the wheel; once picked, it gets a place there.
    const extraZones = [timeZone, picked?.zone].filter((zone) => typeof zone === 'string');
    return cityList(system, extraZones, now, t);
  }, [system, timeZone, picked, now, t]);
  const wheel = useSmoothFollow(indexOf(cities, timeZone === null ? system : normalizeZone(timeZone)));
  const target = cityAt(cities, wheel.target);
  const home = indexOf(cities, system);

  const search = useCitySearch({ system, timeZone, cities, now });
  const isSearching = search.query !== null;

  const drawn = useRef(cities);
  // biome-ignore lint/correctness/useExhaustiveDependencies: cities change their places with their list alone
  useLayoutEffect(() => {
    // The wheel holds a position, not a city. If new offsets move its city from 25 to 26, it jumps
    // by 1 and the same city stays under the hand.
    const { zone } = cityAt(drawn.current, wheel.target);
    const moved = indexOf(cities, zone) - indexOf(drawn.current, zone);
    drawn.current = cities;
    if (picked) wheel.jump(indexOf(cities, picked.zone));
    else if (moved !== 0) wheel.jump(wheel.target + moved);
  }, [cities]);

  const tried = zoneValue(search.result ?? target);
  const isResting = !isBusy && !wheel.dragging && (isSearching || wheel.pos === wheel.target);
  useEffect(() => {
    if (!isResting) return;
    // Each change of the zone starts the wait anew, so cities that merely pass by aren't
    // previewed.
    const timer = setTimeout(() => latest.current.onPreview(tried), isSearching ? 0 : PREVIEW_MS);
    return () => clearTimeout(timer);
  }, [isResting, isSearching, tried, latest]);

  useEffect(() => {
    if (!picked) return;
    const timer = setTimeout(setLeaving, FLASH_MS, true);
    return () => clearTimeout(timer);
  }, [picked]);
  useEffect(() => {
    if (!leaving) return;
    const finish = () => {
      if (picked) latest.current.onConfirm(zoneValue(picked), picked.name);
      else latest.current.onClose();
    };
    const timer = setTimeout(finish, LEAVE_MS);
    return () => clearTimeout(timer);
  }, [leaving, picked, latest]);

  return {
    now,
    cities,
    wheel,
    target,
    /** What the hand is on, also between two stops. */
    shown: picked ?? cityAt(cities, wheel.pos),
    local: cityAt(cities, home),
    search,
    isPicked: picked !== null,
    isLeaving: leaving,
    isBusy,
    apply(city: CityEntry | undefined) {
      if (isBusy || !city) return;
      search.change(null);
      setPicked(city);
      // At once, since the timed preview stops as soon as something is picked.
      handlers.onPreview(zoneValue(city));
    },
    leave() {
      if (isBusy) return;
      handlers.onPreview(timeZone);
      setLeaving(true);
    },
    /** By the shorter way. */
    turnHome() {
      // With home at 23 among 28 cities, a target of 40 gives Math.round(17 / 28) = 1 lap and goes
      // on to 51; a target of 30 gives 0 and goes back to 23.
      const laps = Math.round((wheel.target - home) / cities.length);
      wheel.setTarget(home + laps * cities.length);
    },
  };
}
