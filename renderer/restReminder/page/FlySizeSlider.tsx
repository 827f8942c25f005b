/*
 * Shows a size in percent on a slider and hands each new value up without keeping it. The filled
 * part of the track is the value's place between the limits, not the percentage itself: 110 lies
 * midway between 20 and 200 and fills half. The tooltip spells out those limits, so its text must
 * change along with the constants.
 */
import { useTranslation } from 'react-i18next';
import { FLY_MAX_SCALE, FLY_MIN_SCALE } from '../../../shared/restReminder/flySettings';
import { MonoLabel } from '../../app/kit';
import { Slider } from '../../app/kit/Slider';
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
    <div className="bq-fly-size" title={t('{{name}}尺寸：{{value}}%（20%–200%）', { name, value })}>
      <MonoLabel>{t('尺寸')}</MonoLabel>
      <Slider
        aria-label={t('{{name}}尺寸', { name })}
        aria-valuetext={t('{{value}}%，等比缩放', { value })}
        min={FLY_MIN_SCALE}
        max={FLY_MAX_SCALE}
        step={5}
        value={value}
        filled={scaleFill(value)}
        onSlide={onChange}
      >
        <span className="bq-number">{value}%</span>
      </Slider>
    </div>
  );
}
