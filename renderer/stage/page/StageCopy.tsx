import { ChevronDown } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useIsZh } from '../../app/kit/interfaceLanguage';
import { TaggedText } from '../../app/languages/TaggedText';
import { usePresence } from '../../app/motion/usePresence';
import { StageCounts } from './StageCounts';
import { stageDate } from './stageDate';
import { useStageTitleFit } from './useStageTitleFit';
import './StageCopy.css';

/** With what `usePresence` allows beyond it, the pill is gone 200 ms after the next twist has begun. */
const PILL_EXIT_MS = 100;

const EMPHASIS = { accent: <em className="bq-em" /> };

interface Props {
  readonly signedIn: boolean;
  /** Middle of the dial. */
  readonly cx: number;
  readonly date: Date;
  /** On that date. */
  readonly twists: number;
  /** The last twist came to nothing. */
  readonly failed: boolean;
  readonly onScrollDown: () => void;
  readonly onSpin: () => void;
}

function SpaceKey({ onSpin }: Pick<Props, 'onSpin'>) {
  const { t } = useTranslation();
  return (
    <button type="button" className="bq-st-key bq-no-drag" aria-label={t('拧一下表冠，换一个小世界')} onClick={onSpin}>
      Space
    </button>
  );
}

function FailedPill({ cx, failed }: Pick<Props, 'cx' | 'failed'>) {
  const { t } = useTranslation();
  const { mounted, phase, onAnimationEnd } = usePresence(failed, PILL_EXIT_MS);
  if (!mounted) return null;
  return (
    <div
      role="alert"
      className={cn('bq-st-failed', phase === 'exiting' && 'is-exiting')}
      style={{ left: cx }}
      onAnimationEnd={onAnimationEnd}
    >
      {t('没拧开，连上网络再拧一次')}
    </div>
  );
}

/** All that the stage says. */
export function StageCopy({ signedIn, cx, date, twists, failed, onScrollDown, onSpin }: Props) {
  const { t, i18n } = useTranslation();
  const isZh = useIsZh();
  const [day, world] = [t('今天的'), t('小世界')];
  const title = useStageTitleFit<HTMLHeadingElement>(i18n.language, day, world, isZh ? 340 : 320);
  const isTwisted = twists > 0;
  return (
    <div className={cn('bq-st-copy', isZh && 'bq-st-copy--zh')}>
      <header className="bq-st-head">
        <MonoLabel>{stageDate(date, i18n.language)}</MonoLabel>
        <MonoLabel className="bq-st-chip">
          {isTwisted ? t('今天已拧 {{count}} 次', { count: twists }) : t('今日小世界 · 还没拧')}
        </MonoLabel>
      </header>
      <h1 ref={title} className="bq-title bq-st-title">
        {day}
        <br />
        <span>{world}</span>
      </h1>
      <div className="bq-st-prompt">
        <p>
          <TaggedText text={isTwisted ? '舞台今日已拧提示' : '舞台今日未拧提示'} tags={EMPHASIS} />
        </p>
        <small>
          {t('拖着转一圈 · 滚轮 ·')} <SpaceKey onSpin={onSpin} /> {t('也行')}
        </small>
      </div>
      {signedIn && <StageCounts />}
      <button
        type="button"
        className="bq-st-down bq-no-drag"
        onClick={() => {
          trackHomeModule('chapters_link', 0);
          onScrollDown();
        }}
      >
        <ChevronDown size={16} />
        <MonoLabel>{t('今天的章节 · 往下滚')}</MonoLabel>
      </button>
      <ol className="bq-st-hints" style={{ left: cx }}>
        <li>{t('拖着转一圈')}</li>
        <li>{t('或者滚动滚轮')}</li>
        <li>
          {t('或者按')} <SpaceKey onSpin={onSpin} />
        </li>
      </ol>
      <FailedPill cx={cx} failed={failed} />
    </div>
  );
}
