/*
 * Keeps a short list of search terms as JSON in the shared text; rememberRecent builds on what
 * readRecent lets through, so damaged entries vanish with the next write.
 */
import { readSharedText, writeSharedText } from '../../app/sharedText';

const STORAGE_KEY = 'bq.search.recent';
const KEPT = 6;

/** The latest searches, newest first. */
export function readRecent(): readonly string[] {
  try {
    const stored: unknown = JSON.parse(readSharedText(STORAGE_KEY) ?? '[]');
    return Array.isArray(stored) ? stored.filter((entry) => typeof entry === 'string').slice(0, KEPT) : [];
  } catch {
    return [];
  }
}

export function rememberRecent(query: string): readonly string[] {
  const term = query.trim();
  const stored = readRecent();
  if (term === '') return stored;
  // Case is ignored here, so Cat replaces cat and the latest spelling stays.
  const others = stored.filter((entry) => entry.toLowerCase() !== term.toLowerCase());
  const recent = [term, ...others].slice(0, KEPT);
  writeSharedText(STORAGE_KEY, JSON.stringify(recent));
  return recent;
}
