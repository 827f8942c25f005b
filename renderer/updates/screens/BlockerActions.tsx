/*
 * The two bodies of the blocker for a mandatory update: a retry after a failure, and otherwise the
 * progress with the button that restarts. Neither offers a way to put the update off.
 */
import { Download, RotateCw } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { AppUpdateState } from '../../../shared/channels';
import { Button, Crown } from '../../app/kit';
import { checkForAppUpdates } from '../state/updateRequests';
import { useRestart } from '../state/useRestart';
import { DownloadBar } from './DownloadBar';

interface Props {
  readonly state: AppUpdateState;
}

function DownloadSize({ transferred = 0, total = 0 }: AppUpdateState) {
  const { t, i18n } = useTranslation();
  // Without a total there is no size to show, as before the download has begun.
  if (total <= 0) return null;
  const megabytes = new Intl.NumberFormat(i18n.language, { minimumFractionDigits: 1, maximumFractionDigits: 1 });
  // Megabytes of a million bytes: 12,345,678 becomes 12.3 in English and 12,3 in German. One fixed
  // decimal keeps the text from changing its form at whole numbers.
  const [done, all] = [transferred, total].map((bytes) => megabytes.format(bytes / 1_000_000));
  return <span>{t('{{done}} / {{total}} MB', { done, total: all })}</span>;
}

export function RetryDownload() {
  const { t } = useTranslation();
  return (
    <>
      <p>{t('更新下载失败，请检查网络后重试')}</p>
      {/* The updater's next state tells how it went. */}
      <Button icon={<RotateCw />} onClick={() => void checkForAppUpdates().catch(() => {})}>
        {t('重试')}
      </Button>
    </>
  );
}

/**
 * The status picks bar and words together: downloaded fills the bar to 100 whatever `percent`
 * says, downloading shows the percentage, and anything else stands at 0 with the words for
 * checking. The button stays in place but is disabled until the update is ready.
 */
export function DownloadAndRestart({ state }: Props) {
  const { t } = useTranslation();
  const { isRestarting, restart } = useRestart();
  const { status, version, percent = 0 } = state;
  const isReady = status === 'downloaded';
  const isLoading = status === 'downloading';
  return (
    <>
      <DownloadBar percent={isReady ? 100 : isLoading ? percent : 0} />
      <div className="bq-update-progress">
        <Download size={16} />
        <span>
          {isReady
            ? t('新版本 {{version}} 已就绪', { version })
            : isLoading
              ? t('正在下载 · {{percent}}%', { percent })
              : t('正在检查更新…')}
        </span>
        <DownloadSize {...state} />
      </div>
      <Button disabled={!isReady || isRestarting} aria-label={t('立即重启并更新')} onClick={restart}>
        {isRestarting ? <Crown size={24} /> : t('立即重启并更新')}
      </Button>
    </>
  );
}
