import { useTranslation } from 'react-i18next';
import * as v from 'valibot';
import { listOf } from '../../../shared/records';
import { feedGet } from '../../app/api/contentCalls';
import { useLoaded } from '../../app/http/useLoaded';

/** Without an id or a name it can't be shown. */
const SeriesEntry = v.object({ id: v.pipe(v.number(), v.gtValue(0)), name: v.pipe(v.string(), v.nonEmpty()) });
export type SeriesEntry = Readonly<v.InferOutput<typeof SeriesEntry>>;

const NONE: readonly SeriesEntry[] = [];

/** Of two with one id the first holds. */
async function readSeries(): Promise<readonly SeriesEntry[]> {
  const byId = new Map<number, SeriesEntry>();
  for (const entry of await feedGet('/api/v1/series', listOf(SeriesEntry)))
    if (!byId.has(entry.id)) byId.set(entry.id, entry);
  return [...byId.values()];
}

/** The series with their names in the interface language; empty until they are there. */
export const useSeries = (): readonly SeriesEntry[] => useLoaded(useTranslation().i18n.language, readSeries) ?? NONE;
