import { cn } from '../../app/kit/cn';
import './PlateLayer.css';

interface Props {
  readonly markup: string;
  readonly className?: string;
}

/** A plate behind everything else in its box. */
export const PlateLayer = ({ markup, className }: Props) => (
  <div className={cn('bq-plate', className)} aria-hidden>
    <svg
      viewBox="0 0 100 100"
      preserveAspectRatio="xMidYMid slice"
      // biome-ignore lint/security/noDangerouslySetInnerHtml: made of numbers and colours alone
      dangerouslySetInnerHTML={{ __html: markup }}
    />
  </div>
);
