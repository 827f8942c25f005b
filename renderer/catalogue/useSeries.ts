import { useTranslation } from 'react-i18next';
import { feedGet } from '../app/api/contentCalls';
import { useLoaded } from './useLoaded';

export interface SeriesEntry {
  readonly id: number;
  readonly name: string;
}

const NONE: readonly SeriesEntry[] = [];

/** A series without an id or a name can't be shown; of two with one id the first holds. */
async function readSeries(): Promise<readonly SeriesEntry[]> {
  const body = await feedGet<unknown>('/api/v1/series');
  const entries: readonly SeriesEntry[] = Array.isArray(body) ? body : NONE;
  const byId = new Map<number, SeriesEntry>();
  for (const entry of entries) if (entry.id > 0 && entry.name && !byId.has(entry.id)) byId.set(entry.id, entry);
  return [...byId.values()];
}

/** The series with their names in the interface language; empty until they are there. */
export const useSeries = (): readonly SeriesEntry[] => useLoaded(useTranslation().i18n.language, readSeries) ?? NONE;
