import { Minus, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { AnimatedNumber } from './AnimatedNumber';
import './DurationStepper.css';

interface Props {
  readonly label: string;
  /** Minutes; not a number while the field is empty. */
  readonly value: number;
  readonly max: number;
  readonly onChange: (value: number) => void;
}

/** Minutes to type or to step through. */
export function DurationStepper({ label, value, max, onChange }: Props) {
  const { t } = useTranslation();
  const step = (by: number) => onChange(Math.min(max, Math.max(1, (Number.isFinite(value) ? value : 1) + by)));
  return (
    <div className="bq-duration">
      <MonoLabel>{label}</MonoLabel>
      <div className="bq-duration-row">
        <span className="bq-duration-figure bq-number">
          <AnimatedNumber value={value} />
          <input
            type="number"
            aria-label={label}
            min={1}
            max={max}
            step={1}
            required
            value={Number.isFinite(value) ? value : ''}
            onChange={({ target }) => onChange(target.valueAsNumber)}
          />
        </span>
        <small>{t('分钟')}</small>
        <button type="button" aria-label={t('减少{{label}}', { label })} disabled={value <= 1} onClick={() => step(-1)}>
          <Minus size={15} />
        </button>
        <button
          type="button"
          aria-label={t('增加{{label}}', { label })}
          disabled={value >= max}
          onClick={() => step(1)}
        >
          <Plus size={15} />
        </button>
      </div>
    </div>
  );
}
