import type { Market } from '../data/groups';

const countries: Readonly<Record<Market, string>> = {
  na: 'US CA',
  jp: 'JP',
  kr: 'KR',
  hk: 'HK MO TW',
  eu: 'AD AL AT BA BE BG BY CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LI LT LU LV MC MD ME MK MT NL NO PL PT RO RS SE SI SK SM UA VA',
  latam: 'AR BO BR CL CO CR CU DO EC GT HN MX NI PA PE PR PY SV UY VE',
};

const markets = new Map(
  Object.entries(countries).flatMap(([market, list]) => list.split(' ').map((country) => [country, market as Market])),
);

/** The part of the world whose tastes a country shares; undefined for all others. */
export function marketOf(country: string | null): Market | undefined {
  return country === null ? undefined : markets.get(country);
}
