/*
 * Tells that something is loading, with a turning crown and a line of text, under skeleton cards
 * if there are any. The whole is a polite live region, and its cards and crown are hidden from
 * screen readers, which leaves the label to be read.
 */
import { useTranslation } from 'react-i18next';
import { Crown } from './Crown';
import { cn } from './cn';
import { MonoLabel } from './MonoLabel';
import { Skeleton } from './Skeleton';
import './LoadingCrown.css';

interface Props {
  /** How many skeleton cards stand above the crown. */
  readonly cards?: number;
  /**
   * Without it the translated default stands there.
   */
  readonly label?: string;
  readonly className?: string;
}

/**
 * The index sets the delay of each card, and `Skeleton` takes it modulo 4: cards 0 and 4 breathe
 * together, as do the three shapes within one card.
 */
function SkeletonCards({ count }: { readonly count: number }) {
  return (
    <div className="bq-loading-cards" aria-hidden="true">
      <div className="bq-loading-heading">
        <Skeleton shape="bar" />
        <Skeleton shape="bar" index={1} />
      </div>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: all alike
        <div key={index} className="bq-loading-card">
          <Skeleton shape="disc" index={index} />
          <Skeleton shape="bar" index={index} />
          <Skeleton shape="bar" index={index} />
        </div>
      ))}
    </div>
  );
}

/**
 * With `cards` at 0 only the line with the crown is left, which is how `LoadingLayer` uses it on
 * top of its own skeletons.
 */
export function LoadingCrown({ cards = 8, label, className }: Props) {
  const { t } = useTranslation();
  return (
    <div role="status" aria-live="polite" className={cn('bq-loading-crown', className)}>
      {cards > 0 && <SkeletonCards count={cards} />}
      <div className="bq-loading-line">
        <Crown size={22} />
        <MonoLabel>{label ?? t('正在加载')}</MonoLabel>
      </div>
    </div>
  );
}
