import { Choice } from '../../app/kit/Choice';
import { Slider } from '../../app/kit/Slider';
import { Toggle } from '../../app/kit/Toggle';
import { translateAny } from '../../app/languages/translateAny';
import { formatSliderValue } from './formatSliderValue';
import { toHexColor } from './toHexColor';
import type { WallpaperControl } from './wallpaperControlsOf';

interface Props {
  readonly control: WallpaperControl;
  readonly value: unknown;
  readonly disabled: boolean;
  readonly onChange: (value: unknown) => void;
}

interface WidgetProps<Kind extends WallpaperControl['type']> extends Omit<Props, 'control'> {
  readonly control: Extract<WallpaperControl, { readonly type: Kind }>;
  /** In the interface language. */
  readonly label: string;
}

function SliderWidget({ control: { min, max, step }, value, label, disabled, onChange }: WidgetProps<'slider'>) {
  const shown = typeof value === 'number' ? value : min;
  return (
    <Slider
      aria-label={label}
      min={min}
      max={max}
      step={step}
      value={shown}
      filled={(100 * (shown - min)) / (max - min)}
      disabled={disabled}
      onSlide={onChange}
    >
      {formatSliderValue(shown, step)}
    </Slider>
  );
}

interface SwatchesProps extends Omit<WidgetProps<'color'>, 'control' | 'value' | 'onChange'> {
  readonly colors: readonly unknown[];
  readonly onPick: (color: string, position: number) => void;
}

const Swatches = ({ colors, label, disabled, onPick }: SwatchesProps) => (
  <span className="bq-tuning-swatches">
    {colors.map((color, position) => (
      <input
        // biome-ignore lint/suspicious/noArrayIndexKey: a colour is known by its place alone
        key={position}
        type="color"
        aria-label={colors.length > 1 ? `${label} ${position + 1}` : label}
        value={toHexColor(color)}
        disabled={disabled}
        onChange={({ target }) => onPick(target.value, position)}
      />
    ))}
  </span>
);

function Select({ control: { options }, value, label, disabled, onChange }: WidgetProps<'select'>) {
  const shown = options.some((option) => option.value === value) ? String(value) : options[0]?.value;
  return (
    <Choice aria-label={label} value={shown} disabled={disabled} onChange={({ target }) => onChange(target.value)}>
      {options.map((option, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the server may name a value twice
        <option key={position} value={option.value}>
          {translateAny(option.label)}
        </option>
      ))}
    </Choice>
  );
}

function Widget({ control, value, onChange, ...rest }: Props & { readonly label: string }) {
  switch (control.type) {
    case 'slider':
      return <SliderWidget control={control} value={value} onChange={onChange} {...rest} />;
    case 'color':
      return <Swatches colors={[value]} onPick={onChange} {...rest} />;
    case 'colorArray': {
      const colors = Array.isArray(value) ? value : [];
      return <Swatches colors={colors} onPick={(color, at) => onChange(colors.with(at, color))} {...rest} />;
    }
    case 'toggle':
      return <Toggle checked={Boolean(value)} onChange={onChange} {...rest} />;
    case 'select':
      return <Select control={control} value={value} onChange={onChange} {...rest} />;
  }
}

/** One parameter of a background: its name and what changes it. */
export function TuningControl(props: Props) {
  const label = translateAny(props.control.label);
  return (
    <div className="bq-tuning-control" data-kind={props.control.type}>
      <span className="bq-tuning-label" title={label}>
        {label}
      </span>
      <Widget {...props} label={label} />
    </div>
  );
}
