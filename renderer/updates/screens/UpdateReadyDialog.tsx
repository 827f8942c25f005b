/*
 * Offers a downloaded update with two answers, restart now or later. It holds no state of the
 * update: the parent says what is ready and whether the restart runs, and gets the answers through
 * the callbacks. Focus and early keys are left to the two hooks.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import type { AppUpdateState } from '../../../shared/channels';
import { Button, Crown, MonoLabel } from '../../app/kit';
import { useDialogFocus } from '../../app/motion/useDialogFocus';
import { ReleaseNotesList } from './ReleaseNotesList';
import { useDeafMoment } from './useDeafMoment';
import './UpdateReadyDialog.css';

/**
 * `isRestarting` locks both answers, so that later can't be chosen once the restart is under way.
 */
interface Props {
  readonly version: string;
  readonly releaseNotes: AppUpdateState['releaseNotes'];
  readonly isRestarting: boolean;
  readonly onRestart: () => void;
  readonly onLater: () => void;
}

export function UpdateReadyDialog({ version, releaseNotes, isRestarting, onRestart, onLater }: Props) {
  const { t } = useTranslation();
  const dialog = useDialogFocus<HTMLDivElement>(isRestarting, onLater, true);
  // The dialog appears unasked, perhaps while somebody is typing. An Enter on its button 400 ms
  // after it shows is dropped, one after 1200 ms counts, and Escape is held back in that second
  // wherever the focus is.
  useDeafMoment(dialog);
  const [titleId, textId] = [useId(), useId()];
  // The restart button keeps its aria-label, since a Crown takes the place of its words while
  // restarting.
  return (
    <div
      ref={dialog}
      className="bq-update-veil"
      role="dialog"
      aria-modal="true"
      aria-labelledby={titleId}
      aria-describedby={textId}
      tabIndex={-1}
      // The page behind has keys of its own.
      onKeyDown={(event) => event.stopPropagation()}
    >
      <div className="bq-update-ready bq-no-drag">
        <Crown size={64} />
        <MonoLabel className="bq-accent">{t('软件更新 · {{version}} 已下载好', { version })}</MonoLabel>
        <h2 id={titleId} className="bq-title">
          {t('新版本已就绪标题')}
        </h2>
        <p id={textId}>{t('新版本 {{version}} 已就绪', { version })}</p>
        <ReleaseNotesList notes={releaseNotes} />
        <div className="bq-update-answers">
          <Button size="md" disabled={isRestarting} aria-label={t('重启并更新')} onClick={onRestart}>
            {isRestarting ? <Crown size={20} /> : t('重启并更新')}
          </Button>
          <Button size="md" variant="outline" disabled={isRestarting} onClick={onLater}>
            {t('稍后')}
          </Button>
        </div>
        <small className="bq-muted">{t('点「稍后」：这次运行不再提示这个版本，退出时自动安装。')}</small>
      </div>
    </div>
  );
}
