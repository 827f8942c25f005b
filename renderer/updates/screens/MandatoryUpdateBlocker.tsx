/*
 * Lays a modal alert over the window that offers no way to close it. The status decides whether
 * its actions are a retry or the progress with the restart button, and useBlockingFocus keeps the
 * keyboard inside.
 */
import { Zap } from 'lucide-react';
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import type { AppUpdateState } from '../../../shared/channels';
import { DownloadAndRestart, RetryDownload } from './BlockerActions';
import { ReleaseNotesList } from './ReleaseNotesList';
import { useBlockingFocus } from './useBlockingFocus';
import './MandatoryUpdateBlocker.css';

/** Covers the window while the running version is no longer supported. */
export function MandatoryUpdateBlocker({ state }: { readonly state: AppUpdateState }) {
  const { t } = useTranslation();
  const { status, version, releaseNotes } = state;
  // The status is the step: a new one moves the focus to the button that is there now and starts
  // the deaf moment again. A change of `percent` alone leaves the focus where it is.
  const dialog = useBlockingFocus(status);
  const [titleId, textId] = [useId(), useId()];
  // A check without a result leaves nothing to wait for.
  const hasFailed = status === 'error' || status === 'idle';
  // The tabIndex of -1 lets the dialog itself take the focus while its one button is disabled, as
  // during the download.
  return (
    <div className="bq-update-blocker">
      <span className="bq-update-word" aria-hidden="true">
        Update
      </span>
      <div
        ref={dialog}
        role="alertdialog"
        aria-modal="true"
        aria-labelledby={titleId}
        aria-describedby={textId}
        tabIndex={-1}
      >
        <section>
          <span className="bq-update-badge">
            <Zap size={30} />
          </span>
          <h1 id={titleId} className="bq-title">
            {t('当前版本已停用标题')}
          </h1>
          <p className="bq-sr-only">{t('需要更新后才能继续使用')}</p>
          <p id={textId}>
            {t('当前版本已不再支持，请更新到 {{version}}。', { version })} {t('桌面上的钟会在重启后自动回来。')}
          </p>
        </section>
        <section>
          <ReleaseNotesList notes={releaseNotes} />
          <div className="bq-update-actions" aria-live="polite">
            {hasFailed ? <RetryDownload /> : <DownloadAndRestart state={state} />}
          </div>
        </section>
      </div>
    </div>
  );
}
