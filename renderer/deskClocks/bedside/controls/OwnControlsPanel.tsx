/*
 * Turns the controls that a clock offers into rows: a toggle becomes a BedsideToggle, anything
 * else becomes ChoiceTiles made from its options. No state is kept here; a change goes out through
 * onChange with the control's key, and the row follows the value in the next controls.
 */
import { useTranslation } from 'react-i18next';
import type { OwnControl, OwnControlValue } from '../../../codeClock/format';
import { translateOwn } from '../../menu/clockMenu';
import { BedsideToggle } from './BedsideToggle';
import { ChoiceTiles } from './ChoiceTiles';
import { type PanelGlyph, PanelIcon } from './PanelIcon';

interface Props {
  readonly controls: readonly OwnControl[];
  readonly onChange: (key: string, value: OwnControlValue) => void;
}

/**
 * Keys that are not listed get the sliders icon with the translated label beside it.
 */
const TOGGLE_GLYPHS: Readonly<Record<string, PanelGlyph>> = { handsAndMarksOnly: 'hands', timeOnly: 'timeOnly' };
/**
 * Used only for the control with the key 'scene', so an option called 'day' in another control
 * shows its name instead.
 */
const SCENE_GLYPHS: Readonly<Record<string, PanelGlyph>> = { auto: 'auto', day: 'day', night: 'moon' };

const Named = ({ text }: { readonly text: string }) => (
  <>
    <PanelIcon name="sliders" />
    <span>{text}</span>
  </>
);

const iconOf = (glyph: PanelGlyph | undefined, text: string) =>
  glyph ? <PanelIcon name={glyph} size={26} /> : <Named text={text} />;

/** What the clock on show lets people choose about itself. */
export function OwnControlsPanel({ controls, onChange }: Props) {
  const { t } = useTranslation();
  return controls.map((control) => {
    const { key, value } = control;
    const label = translateOwn(t, control.label);
    if (control.type === 'toggle') {
      // Only a value of exactly true counts as on, so a click sends false for true and true for
      // anything else.
      const glyph = TOGGLE_GLYPHS[key];
      return (
        <BedsideToggle key={key} label={label} on={value === true} onChange={() => onChange(key, value !== true)}>
          {iconOf(glyph, label)}
        </BedsideToggle>
      );
    }
    // The columns follow the number of options up to three: two options get two, five get three.
    // String makes the value comparable with the options' own strings.
    return (
      <ChoiceTiles
        key={key}
        label={label}
        choices={control.options.map((option) => {
          const name = translateOwn(t, option.label);
          const glyph = key === 'scene' ? SCENE_GLYPHS[option.value] : undefined;
          return { value: option.value, name, detail: `${label} · ${name}`, icon: iconOf(glyph, name) };
        })}
        columns={Math.min(3, control.options.length)}
        value={String(value)}
        onChange={(next) => onChange(key, next)}
      />
    );
  });
}
