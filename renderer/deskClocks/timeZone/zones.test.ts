// @vitest-environment happy-dom
import type { TFunction } from 'i18next';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { type CityEntry, cityAt, cityList } from './cityList';
import { normalizeZone } from './normalizeZone';
import { searchCities } from './searchCities';
import { getSupportedTimeZones } from './supportedTimeZones';
import { readClockTimeZone } from './useClockTimeZone';
import { diffText, utc } from './zoneTexts';
import { dayShift, localTime, offsetMinutes } from './zoneTime';

/**
 * Gives back the key itself, followed by the values as JSON if there are some. An expectation thus
 * shows both which text was chosen and which numbers went into it.
 */
const t = ((key: string, values?: object) => (values ? `${key} ${JSON.stringify(values)}` : key)) as TFunction;
const at = (text: string) => Date.parse(text);

// The times sit on the edges where a clock jumps. In New York one second leads from 01:59 at -300
// to 03:00 at -240, and in Berlin from 02:59 at 120 back to 02:00 at 60. The row for Kathmandu
// ends in 59 seconds: both sides of the offset drop them, so it stays a whole 345. Midnight has to
// read 00:00, not 24:00.
it.each([
  ['midnight', 'Europe/London', '2026-01-15T00:00Z', '00:00', 0],
  ['half an hour', 'Asia/Kolkata', '2026-01-15T18:30Z', '00:00', 330],
  ['three quarters', 'Asia/Kathmandu', '2026-01-15T18:14:59Z', '23:59', 345],
  ['the far side of the date line', 'Pacific/Kiritimati', '2026-12-31T10:00Z', '00:00', 840],
  ['before summer time', 'America/New_York', '2026-03-08T06:59:59Z', '01:59', -300],
  ['after the hour that is left out', 'America/New_York', '2026-03-08T07:00Z', '03:00', -240],
  ['before the hour that comes twice', 'Europe/Berlin', '2026-10-25T00:59:59Z', '02:59', 120],
  ['in the hour that comes twice', 'Europe/Berlin', '2026-10-25T01:00Z', '02:00', 60],
  ['summer time of half an hour', 'Australia/Lord_Howe', '2026-01-15T00:00Z', '11:00', 660],
])('reads the clock at %s', (_name, zone, now, time, offset) => {
  expect([localTime(zone, at(now)), offsetMinutes(zone, at(now))]).toEqual([time, offset]);
});

// At 15:00Z Tokyo is at 00:00 on the 16th and London still on the 15th; a minute earlier both have
// the 15th. The last two rows cross the end of a year, where comparing days of the month would go
// wrong: Kiritimati has January 1 while Honolulu has December 31.
it.each([
  ['Asia/Tokyo', 'Europe/London', '2026-01-15T15:00Z', '明天'],
  ['Asia/Tokyo', 'Europe/London', '2026-01-15T14:59Z', ''],
  ['Pacific/Honolulu', 'UTC', '2026-01-01T05:00Z', '昨天'],
  ['Pacific/Kiritimati', 'Pacific/Honolulu', '2026-12-31T12:00Z', '明天'],
])('tells the day in %s from the one in %s', (zone, reference, now, shift) => {
  expect(dayShift(zone, reference, at(now))).toBe(shift);
});

it('writes offsets and differences', () => {
  // -210 shows why the sign is kept apart from the digits: rounding -3.5 hours down would give 4
  // hours instead of 3. Whole hours have no minutes at all.
  expect([0, 330, -210, 345, 840, -600].map(utc)).toEqual([
    'UTC+0',
    'UTC+5:30',
    'UTC−3:30',
    'UTC+5:45',
    'UTC+14',
    'UTC−10',
  ]);
  // The values hold both h and m even where the chosen text uses one of them.
  expect([0, 90, -30, 120].map((minutes) => diffText(minutes, t))).toEqual([
    '与本地同时',
    '比本地快 {{h}} 小时 {{m}} 分 {"h":1,"m":30}',
    '比本地慢 {{m}} 分 {"h":0,"m":30}',
    '比本地快 {{h}} 小时 {"h":2,"m":0}',
  ]);
});

describe('the list of cities', () => {
  const list = (system: string, extra: string[] = [], now = '2026-01-15T12:00Z') => cityList(system, extra, at(now), t);
  const zonesAt = (cities: readonly CityEntry[], offset: number) =>
    cities.filter((city) => city.offset === offset).map(({ zone }) => zone);

  it('holds each zone once, whatever the engine calls it', () => {
    const cities = list('Asia/Calcutta', ['Asia/Katmandu', 'Etc/UTC', 'Asia/Saigon', 'America/Buenos_Aires']);
    // 28 common cities and the three below. Calcutta and Katmandu add nothing, as they are older
    // names of zones that the common cities already hold.
    expect(cities).toHaveLength(31);
    expect(cities.find(({ system }) => system)).toEqual({
      zone: 'Asia/Kolkata',
      system: true,
      common: true,
      name: '新德里',
      offset: 330,
    });
    // The order is the one of the whole list, by offset: -180, 0 and 420 minutes. These cities
    // have no translated name and take the last part of their zone.
    expect(cities.filter(({ common }) => !common).map(({ zone, name }) => [zone, name])).toEqual([
      ['America/Argentina/Buenos_Aires', 'Buenos Aires'],
      ['UTC', 'UTC'],
      ['Asia/Ho_Chi_Minh', 'Ho Chi Minh'],
    ]);
    expect(normalizeZone('asia/tokyo')).toBe('Asia/Tokyo');
  });

  it('goes from west to east, as summer time has it', () => {
    const own = 'America/Argentina/Buenos_Aires';
    expect(zonesAt(list(own), -180)).toEqual(['America/Sao_Paulo', own]);
    // Halifax is at -240 in January and joins the others at -180 in July, so the order depends on
    // the moment that is passed in, not on a fixed table.
    expect(zonesAt(list(own, [], '2026-07-15T12:00Z'), -180)).toEqual(['America/Halifax', 'America/Sao_Paulo', own]);
  });

  it('asks the engine once for each zone', () => {
    let made = 0;
    // Counts the formatters that are made and otherwise behaves like the real class.
    class DateTimeFormat extends Intl.DateTimeFormat {
      constructor(...options: ConstructorParameters<typeof Intl.DateTimeFormat>) {
        super(...options);
        made += 1;
      }
    }
    // The real Intl stays behind as the prototype, so everything but DateTimeFormat is still found
    // there.
    vi.stubGlobal('Intl', Object.create(Intl, { DateTimeFormat: { value: DateTimeFormat } }));
    for (const now of ['2026-01-15T12:00Z', '2026-01-15T12:01Z']) {
      list('Asia/Tokyo', ['Africa/Lagos', 'Pacific/Chatham'], now);
    }
    // The second round, a minute later, must make none. formatterOf keeps its formatters as long
    // as the module lives, so an earlier test that used Lagos or Chatham would lower this count.
    expect(made).toBe(2);
    vi.unstubAllGlobals();
  });

  it('has no end', () => {
    const cities = list('Asia/Shanghai');
    // With 28 cities, position 28 is the first again and -1 the last, at index 27. Between two
    // cities the nearer one counts, and a half goes up: 2.5 gives 3, and -0.5 gives 0.
    expect([28, -1, 2.5, -0.5].map((position) => cities.indexOf(cityAt(cities, position)))).toEqual([0, 27, 3, 0]);
  });
});

describe('the search', () => {
  const city = (name: string, zone: string, offset: number, common = true): CityEntry => ({
    name,
    zone,
    offset,
    common,
    system: false,
  });
  // Neither by name nor by whether a city is common, so the expected orders below can't come from
  // the input order alone.
  const CITIES = [
    city('São Paulo', 'America/Sao_Paulo', -180),
    city('Sao Tome', 'Africa/Sao_Tome', 0, false),
    city('New Delhi', 'Asia/Kolkata', 330),
    city('Perth', 'Australia/Perth', 480, false),
    city('Singapore', 'Asia/Singapore', 480),
    city('Hong Kong', 'Asia/Hong_Kong', 480),
    city('Kiritimati', 'Pacific/Kiritimati', 840, false),
  ];

  // Case and accents don't matter, and an old zone name finds its city. Offsets may come with or
  // without a prefix, spaces or a colon: +530 and +0530 both mean 330 minutes. For +8 the common
  // cities come before Perth. Minutes of 75 are no offset and find nothing.
  it.each([
    ['  ', []],
    ['sao', ['Sao Tome', 'São Paulo']],
    ['KONG', ['Hong Kong']],
    ['hong_k', ['Hong Kong']],
    ['asia/calcutta', ['New Delhi']],
    ['+8', ['Hong Kong', 'Singapore', 'Perth']],
    ['utc + 8', ['Hong Kong', 'Singapore', 'Perth']],
    ['GMT-3', ['São Paulo']],
    ['−3', ['São Paulo']],
    ['utc+14', ['Kiritimati']],
    ['+5:30', ['New Delhi']],
    ['+530', ['New Delhi']],
    ['+0530', ['New Delhi']],
    ['utc+5:75', []],
  ])('finds for "%s"', (query, names) => {
    expect(searchCities(CITIES, query).map(({ name }) => name)).toEqual(names);
  });

  it('shows no more than seven', () => {
    const many = Array.from({ length: 9 }, (_, index) => city(`Santa ${index}`, `America/Santa_${index}`, 0));
    expect(searchCities(many, 'santa')).toHaveLength(7);
  });
});

describe('what is kept and known', () => {
  afterEach(() => {
    localStorage.clear();
    vi.restoreAllMocks();
  });

  it.each([
    [null, null],
    ['', null],
    ['Mars/Olympus', null],
    ['Asia/Tokyo', 'Asia/Tokyo'],
  ])('reads the stored zone %s as %s', (stored, zone) => {
    // Without this check setItem would store the text "null", and the row would no longer test a
    // key that is absent. The key ends in the clock's id, so asking for a null id finds nothing
    // even while 7 has a zone.
    if (stored !== null) localStorage.setItem('clock-time-zone:7', stored);
    expect([readClockTimeZone(7), readClockTimeZone(null)]).toEqual([zone, null]);
  });

  it('offers the zones of the engine with the ones that are in use', () => {
    // The engine's list here lacks both UTC and Kolkata, so the result can only hold them if they
    // are added to it.
    vi.spyOn(Intl, 'supportedValuesOf').mockReturnValue(['Europe/Paris', 'Asia/Tokyo']);
    const zones = getSupportedTimeZones('Asia/Kolkata');
    // Compares the list with its own sorted set, which shows in one go that it is in order and has
    // no duplicates.
    expect(zones).toEqual([...new Set(zones)].sort());
    expect(zones).toEqual(expect.arrayContaining(['Asia/Kolkata', 'Asia/Tokyo', 'Europe/Paris', 'UTC']));
    expect(getSupportedTimeZones('Mars/Olympus')).not.toContain('Mars/Olympus');
  });
});
