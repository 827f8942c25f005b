/*
 * Shows the state of updates as one settings row: a line of words, a hint on the automatic checks,
 * and the one control that fits. The status comes from useAppUpdateState, and `isAsking` adds the
 * time in which a check started here is still open. The answer of that check is not read; the
 * words follow the shared state.
 */
import type { TFunction } from 'i18next';
import { Check, RotateCw, TriangleAlert } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { AppUpdateState } from '../../shared/channels';
import { Button, Crown } from '../app/kit';
import { SectionLabel } from '../app/kit/SectionLabel';
import { SettingRow } from '../app/kit/SettingRow';
import { appVersion } from '../app/version';
import { DownloadBar } from './screens/DownloadBar';
import { checkForAppUpdates } from './state/updateRequests';
import { useAppUpdateState } from './state/useAppUpdateState';
import { useRestart } from './state/useRestart';
import './SoftwareUpdateSection.css';

/**
 * The order counts: error, downloaded and downloading win over `isAsking`, so a check under way
 * doesn't hide that a version is ready.
 */
function statusLine({ status, version, percent = 0 }: AppUpdateState, isAsking: boolean, t: TFunction): string {
  if (status === 'error') return t('检查更新失败，请稍后重试');
  if (status === 'downloaded') return t('新版本 {{version}} 已就绪', { version });
  if (status === 'downloading') {
    // The version may not be known yet while the download runs, so there are words without it.
    return version
      ? t('正在下载 {{version}} · {{percent}}%', { version, percent })
      : t('正在下载新版本 {{percent}}%', { percent });
  }
  if (status === 'checking' || isAsking) return t('正在检查更新…');
  // Idle means that no check has told anything yet, so the line names the running version and
  // doesn't claim that it is the latest.
  return status === 'idle' ? t('Brisquel {{version}}', { version: appVersion }) : t('已是最新版本');
}

/**
 * Disabled from the click on, so that a second one can't ask for another restart meanwhile.
 */
function RestartButton() {
  const { t } = useTranslation();
  const { isRestarting, restart } = useRestart();
  return (
    <Button size="sm" disabled={isRestarting} onClick={restart}>
      {t('重启并更新')}
    </Button>
  );
}

/**
 * After an error the same check is offered as a retry, with a warning sign. The tick stands beside
 * the button only when a check has found nothing newer.
 */
function CheckButton({ status, onCheck }: Pick<AppUpdateState, 'status'> & { readonly onCheck: () => void }) {
  const { t } = useTranslation();
  const hasFailed = status === 'error';
  return (
    <>
      {status === 'not-available' && <Check className="bq-update-latest" size={18} />}
      <Button size="sm" variant="outline" icon={hasFailed ? <TriangleAlert /> : <RotateCw />} onClick={onCheck}>
        {hasFailed ? t('重试') : t('检查更新')}
      </Button>
    </>
  );
}

/** The account window's word on updates. */
export function SoftwareUpdateSection() {
  const { t } = useTranslation();
  const state = useAppUpdateState();
  const [isAsking, setIsAsking] = useState(false);
  // No section at all until the state is known, or where updates are disabled.
  if (!state || state.status === 'disabled') return null;

  const check = () => {
    // Bridges the time between the click and the status turning to checking, so the button gives
    // way at once.
    setIsAsking(true);
    const finish = () => setIsAsking(false);
    // `finish` takes success and failure alike: the button comes back, and a rejection doesn't go
    // unhandled.
    checkForAppUpdates().then(finish, finish);
  };
  const { status, percent } = state;
  // When idle, the label above already names the version, so it is left out here.
  const rhythm =
    status === 'idle' ? t('每 4 小时自动检查') : t('Brisquel {{version}} · 每 4 小时自动检查', { version: appVersion });
  const isBusy = status === 'checking' || isAsking;
  return (
    <section className="bq-update-section">
      <SectionLabel>{t('软件更新')}</SectionLabel>
      <div aria-live="polite">
        <SettingRow label={statusLine(state, isAsking, t)} description={rhythm}>
          {status === 'downloaded' ? (
            <RestartButton />
          ) : isBusy ? (
            <Crown size={24} />
          ) : (
            status !== 'downloading' && <CheckButton status={status} onCheck={check} />
          )}
        </SettingRow>
        {status === 'downloading' && <DownloadBar percent={percent} />}
      </div>
    </section>
  );
}
