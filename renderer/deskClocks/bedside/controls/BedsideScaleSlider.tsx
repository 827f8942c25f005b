/*
 * Draws a slider for one scale, with the value as text and a button that goes back to 1. Every
 * value from a slide or an arrow key passes through snapScale before it reaches set. The optional
 * commit comes later: on key up, pointer up, reset or unmount, so set may run many times for one
 * commit.
 */
import { type KeyboardEvent, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Slider } from '../../../app/kit/Slider';
import { useLatest } from '../../../app/motion/useLatest';
import { SIDE_CARD_SCALE_RANGE } from '../bedsidePrefs';
import { snapScale } from '../clockScaleStore';
import { PanelIcon } from './PanelIcon';
import './BedsideScaleSlider.css';

interface Props {
  readonly label: string;
  readonly glyph: 'clock' | 'card';
  readonly value: number;
  readonly set: (scale: number) => void;
  /** Once the hand lets go. */
  readonly commit?: () => void;
}

const { min, max, step, snapMin, snapMax } = SIDE_CARD_SCALE_RANGE;

/** One step from 1 would end at 1 again. */
const BESIDE_ONE: Readonly<Record<string, number>> = {
  ArrowUp: snapMax + step,
  ArrowRight: snapMax + step,
  ArrowDown: snapMin - step,
  ArrowLeft: snapMin - step,
};

/** From half to twice the size; near its own size a thing has just that. */
export function BedsideScaleSlider({ label, glyph, value, set, commit }: Props) {
  const { t } = useTranslation();
  const text = `${value.toFixed(2)}×`;
  // The cleanup below reads .current when it runs, so it can call a newer commit than the one from
  // the first render.
  const latestCommit = useLatest(commit);
  // A panel that closes under the hand hears of no release.
  useEffect(() => () => latestCommit.current?.(), [latestCommit]);
  const resetLabel = [t('还原'), label, '1.00×'].join(' · ');
  const onKeyDown = (event: KeyboardEvent) => {
    const next = BESIDE_ONE[event.key];
    // Only a value of exactly 1 needs the jump past the snap range; from elsewhere the key keeps
    // its default action. Where the jump is made, preventDefault stops that action from adding a
    // step of its own.
    if (value !== 1 || next === undefined) return;
    event.preventDefault();
    set(snapScale(next));
  };
  return (
    <div className="bq-bedside-scale" title={`${label} · ${text}`}>
      <PanelIcon name={glyph} />
      <Slider
        id={`bedside-${glyph}-scale`}
        aria-label={label}
        aria-valuetext={text}
        min={min}
        max={max}
        step={step}
        value={value}
        filled={(100 * (value - min)) / (max - min)}
        onSlide={(scale) => set(snapScale(scale))}
        onKeyDown={onKeyDown}
        onKeyUp={commit}
        onPointerUp={commit}
      >
        {text}
      </Slider>
      <button
        type="button"
        aria-label={resetLabel}
        title={resetLabel}
        onClick={() => {
          // Goes before commit, so that the new value has been handed over by the time commit
          // runs.
          set(1);
          commit?.();
        }}
      >
        <PanelIcon name="reset" size={16} />
      </button>
    </div>
  );
}
