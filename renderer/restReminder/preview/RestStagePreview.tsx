/*
 * Shows the draft of the rest settings as a small desktop picture, with a button that plays the
 * same animation full screen or ends it. The mode of the draft picks either the fish stage or the
 * scene stage, and only fish get a parade below, through which the choice can be edited. The
 * status of the real desktop flows in to hold the small stage and to label the button; changes
 * flow out through the callbacks, and nothing is stored here.
 */
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { Button } from '../../app/kit';
import { MiniDesk } from '../gallery/MiniDesk';
import { FishParade } from '../parade/FishParade';
import { useAnimationChoices } from '../status/useAnimationChoices';
import type { FlyReminder } from '../status/useFlyReminder';
import { FishPreviewStage } from './FishPreviewStage';
import { MinerSettingsPreview } from './MinerSettingsPreview';
import './RestStagePreview.css';

interface Props {
  readonly draft: FlySettings;
  /**
   * Its settings can differ from the draft: while the desktop is in fish mode, a draft in miner
   * mode goes on playing here.
   */
  readonly status: Pick<FlyReminder['status'], 'preview' | 'visible' | 'previewRemainingMs' | 'settings'>;
  readonly disabled: boolean;
  /** Plays the animation with this key on the whole desktop. */
  readonly preview: (key: string) => void;
  readonly end: () => void;
  readonly onFish: (fish: FlySettings['fish']) => void;
}

/** A small desktop on which the chosen animation plays. */
export function RestStagePreview({ draft, status, disabled, preview, end, onFish }: Props) {
  const { t } = useTranslation();
  const { name } = useAnimationChoices();
  const isFish = draft.mode === 'fish';
  // Serves both the name lookup and the full-screen preview; fish have one key together, whatever
  // species are chosen.
  const key = isFish ? 'fish' : draft.restScene;
  // The same already plays on the real desktop.
  const blocked = (status.preview || status.visible) && status.settings.mode === draft.mode;
  return (
    <div className="bq-rest-preview">
      <div className="bq-rest-stage">
        <div className="bq-rest-picture" role="img" aria-label={t('{{name}}预览', { name: name(key) })}>
          <MiniDesk />
          {isFish ? (
            <FishPreviewStage draft={draft} blocked={blocked} />
          ) : (
            <MinerSettingsPreview draft={draft} blocked={blocked} />
          )}
        </div>
        {isFish && <FishParade fish={draft.fish} onChange={onFish} />}
        <div className="bq-rest-actions">
          {status.preview && (
            <span>{t('预览中 · {{seconds}} 秒', { seconds: Math.ceil(status.previewRemainingMs / 1000) })}</span>
          )}
          {/* One button for both: it keeps the focus when the preview ends by itself. */}
          <Button
            size="sm"
            variant={status.preview ? 'primary' : 'ink'}
            disabled={disabled}
            onClick={() => (status.preview ? end() : preview(key))}
          >
            {t(status.preview ? '结束预览' : '全屏预览 30 秒')}
          </Button>
        </div>
      </div>
      <div className="bq-rest-heading">
        <h2>
          {t('休息动画')} · <em className="bq-em">{name(key)}</em>
        </h2>
        <p>{t('选一种方式，提醒自己停一停')}</p>
      </div>
    </div>
  );
}
