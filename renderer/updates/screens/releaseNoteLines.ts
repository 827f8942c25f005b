import type { AppUpdateState } from '../../../shared/channels';

/** "1.4.2 fixes…" and "-5 °C" begin with no mark of a list. */
const LIST_MARK = /^\s*(?:[-*•·]|\d+[.)])\s+/;

/** One line for each thing that is new, in the reader's language if there is one. */
export function releaseNoteLines(notes: AppUpdateState['releaseNotes'], language: string): readonly string[] {
  const text = notes?.[language] ?? notes?.en ?? Object.values(notes ?? {})[0] ?? '';
  return text
    .split(/\r?\n/)
    .map((line) => line.replace(LIST_MARK, '').trim())
    .filter(Boolean);
}
