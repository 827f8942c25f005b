import type { CSSProperties, InputHTMLAttributes, ReactNode } from 'react';
import './Slider.css';

interface Props extends Omit<InputHTMLAttributes<HTMLInputElement>, 'type' | 'className' | 'style' | 'onChange'> {
  readonly value: number;
  /** Percent of the track. */
  readonly filled: number;
  /** The value as it is read beside the track. */
  readonly children: ReactNode;
  readonly onSlide: (value: number) => void;
}

/** Sets a number between two ends. */
export const Slider = ({ filled, children, onSlide, ...rest }: Props) => (
  <>
    <input
      {...rest}
      type="range"
      className="bq-slider"
      style={{ '--filled': `${filled}%` } as CSSProperties}
      onChange={({ target }) => onSlide(target.valueAsNumber)}
    />
    {/* A screen reader has each step from the slider itself. */}
    <output aria-live="off">{children}</output>
  </>
);
