/*
 * Shows the keys of the arcade as a footer that can also be clicked. It listens to no keyboard
 * itself and only passes steps and the detail request to its caller.
 */
import { ArrowDown, ArrowLeft, ArrowRight, ArrowUp } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Kbd } from '../../app/kit/Kbd';
import type { ArcadeSelection } from './useArcadeSelection';

interface Props {
  /**
   * Takes its type from the selection, so a step can only be 1 or -1; wrapping at the ends is done
   * there.
   */
  readonly onStepLevel: ArcadeSelection['stepLevel'];
  readonly onStepWorld: ArcadeSelection['stepWorld'];
  /**
   * The whole button takes this click, so the key drawn inside it needs no handler.
   */
  readonly onDetail: () => void;
}

export function ArcadeKeys({ onStepLevel, onStepWorld, onDetail }: Props) {
  const { t } = useTranslation();
  return (
    <footer className="bq-arcade-keys">
      <span>
        <Kbd label={t('上一关')} onClick={() => onStepLevel(-1)}>
          <ArrowLeft size={14} />
        </Kbd>
        <Kbd label={t('下一关')} onClick={() => onStepLevel(1)}>
          <ArrowRight size={14} />
        </Kbd>
        {t('选关')}
      </span>
      <i aria-hidden>·</i>
      <span>
        <Kbd label={t('上一个世界')} onClick={() => onStepWorld(-1)}>
          <ArrowUp size={14} />
        </Kbd>
        <Kbd label={t('下一个世界')} onClick={() => onStepWorld(1)}>
          <ArrowDown size={14} />
        </Kbd>
        {t('换世界')}
      </span>
      <i aria-hidden>·</i>
      <button type="button" className="bq-no-drag" onClick={onDetail}>
        <Kbd>↵</Kbd>
        {t('详情')}
      </button>
    </footer>
  );
}
