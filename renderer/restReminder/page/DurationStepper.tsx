/*
 * Edits one number of minutes that its parent owns, by typing or by two buttons. Steps are clamped
 * from 1 to max, but typed values go up as they are, so whoever takes them must validate. The last
 * stepped value is remembered to tell a step from typing: the hidden output speaks while the two
 * agree.
 */
import { Minus, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { StepButton } from '../controls/StepButton';
import { AnimatedNumber } from './AnimatedNumber';
import './DurationStepper.css';

interface Props {
  readonly label: string;
  /** Minutes; not a number while the field is empty. */
  readonly value: number;
  /**
   * Limits the steps; a larger number that is typed still reaches onChange.
   */
  readonly max: number;
  /**
   * Gets NaN when the field is cleared.
   */
  readonly onChange: (value: number) => void;
}

/** Minutes to type or to step through. */
export function DurationStepper({ label, value, max, onChange }: Props) {
  const { t } = useTranslation();
  /** For screen readers, which hear nothing of a field that hasn't the focus. */
  const [stepped, setStepped] = useState<number>();
  function step(by: number): void {
    // An empty field counts as 1, so plus gives 2 and minus stays at 1. Without that, NaN would
    // pass through min and max, and the buttons could never fill the field.
    const next = Math.min(max, Math.max(1, (Number.isFinite(value) ? value : 1) + by));
    setStepped(next);
    onChange(next);
  }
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
        <StepButton label={t('减少{{label}}', { label })} isAtEnd={value <= 1} onStep={() => step(-1)}>
          <Minus size={15} />
        </StepButton>
        <StepButton label={t('增加{{label}}', { label })} isAtEnd={value >= max} onStep={() => step(1)}>
          <Plus size={15} />
        </StepButton>
        <output className="bq-sr-only">{stepped === value && `${value} ${t('分钟')}`}</output>
      </div>
    </div>
  );
}
