/*
 * Turns the release notes into a list in the language of the reader, or into nothing when no line
 * is left.
 */
import { useTranslation } from 'react-i18next';
import type { AppUpdateState } from '../../../shared/channels';
import { releaseNoteLines } from './releaseNoteLines';
import './ReleaseNotesList.css';

export function ReleaseNotesList({ notes }: { readonly notes: AppUpdateState['releaseNotes'] }) {
  const { t, i18n } = useTranslation();
  const lines = releaseNoteLines(notes, i18n.language);
  // An empty list would still be announced by its label.
  if (lines.length === 0) return null;
  return (
    <ul className="bq-release-notes bq-no-drag" aria-label={t('更新说明')}>
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines may be alike, and none ever moves
        <li key={index}>{line}</li>
      ))}
    </ul>
  );
}
