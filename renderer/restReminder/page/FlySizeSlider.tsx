import type { CSSProperties } from 'react';
import { useTranslation } from 'react-i18next';
import { FLY_MAX_SCALE, FLY_MIN_SCALE } from '../../../shared/restReminder/flySettings';
import { MonoLabel } from '../../app/kit';
import { scaleFill } from './scaleFill';

interface Props {
  /** Percent. */
  readonly value: number;
  /** Of what grows. */
  readonly name: string;
  readonly onChange: (value: number) => void;
}

export function FlySizeSlider({ value, name, onChange }: Props) {
  const { t } = useTranslation();
  return (
    <label className="bq-fly-size" title={t('{{name}}尺寸：{{value}}%（20%–200%）', { name, value })}>
      <MonoLabel>{t('尺寸')}</MonoLabel>
      <input
        type="range"
        aria-label={t('{{name}}尺寸', { name })}
        aria-valuetext={t('{{value}}%，等比缩放', { value })}
        min={FLY_MIN_SCALE}
        max={FLY_MAX_SCALE}
        step={5}
        value={value}
        style={{ '--filled': `${scaleFill(value)}%` } as CSSProperties}
        onChange={({ target }) => onChange(target.valueAsNumber)}
      />
      <output className="bq-number">{value}%</output>
    </label>
  );
}
