import type { CSSProperties } from 'react';
import { useTranslation } from 'react-i18next';
import { Crown, MonoLabel } from '../../app/kit';
import './SideCrownButton.css';

interface Props {
  readonly onTwist: () => void;
  /** Where it sits at the page's right edge. */
  readonly placement?: CSSProperties;
}

/** The window's own crown: a turn leads to a world that nobody has looked for. */
export function SideCrownButton({ onTwist, placement }: Props) {
  const { t } = useTranslation();
  const label = t('随机跳一个世界');
  return (
    <div className="bq-side-crown" style={placement}>
      <button type="button" className="bq-no-drag" aria-label={label} title={label} onClick={onTwist}>
        <Crown size={44} />
      </button>
      <MonoLabel aria-hidden="true">
        Twist
        <br />
        {t('随机跳')}
      </MonoLabel>
    </div>
  );
}
