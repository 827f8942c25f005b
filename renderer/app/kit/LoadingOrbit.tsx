import { useTranslation } from 'react-i18next';
import { cn } from './cn';
import './LoadingOrbit.css';

interface Props {
  readonly size?: 'sm' | 'md' | 'lg';
  readonly label?: string;
  /** For a place that already says what is going on. */
  readonly decorative?: boolean;
}

const ORBS = ['ink', 'acc', 'sun', 'cob', 'muted'] as const;

/** Five orbs that chase each other round a dial, bunch up and part again. */
export function LoadingOrbit({ size = 'lg', label, decorative = false }: Props) {
  const { t } = useTranslation();
  const orbs = ORBS.map((orb) => <i key={orb} className={`bq-orb bq-orb--${orb}`} />);
  const className = cn('bq-orbit', `bq-orbit--${size}`);
  if (decorative)
    return (
      <span className={className} aria-hidden="true">
        {orbs}
      </span>
    );
  return (
    <span className={className} role="status" aria-label={label ?? t('加载中…')}>
      {orbs}
    </span>
  );
}
