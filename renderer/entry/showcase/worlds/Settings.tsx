/*
 * Gathers what can be changed about a clock: the ground, the second hand, the time zone and the
 * controls that the clock brings along. The ground and the zone go to the bench as partial
 * changes, the second hand goes through a hook of its own, and the clock's controls go through the
 * setter in the own controls. No value is kept in this component.
 */
import { useId } from 'react';
import { Toggle } from '../../../app/kit/Toggle';
import { translateAny } from '../../../app/languages/translateAny';
import type { OwnControl, SecondHandMovement } from '../../../codeClock/format';
import { useSecondHandMovement } from '../../../codeClock/secondHandMovement';
import { getSystemTimeZone } from '../../../codeClock/systemTimeZone';
import type { OwnControls } from '../../../codeClock/useOwnControls';
import { Choice } from '../Choice';
import { type BenchProps, GROUNDS } from './bench';

const MOVEMENTS: readonly SecondHandMovement[] = ['quartz', 'mechanical', 'digital'];
/**
 * Built once when the module loads, with UTC at the head of the list.
 */
const ZONES = ['UTC', ...Intl.supportedValuesOf('timeZone')];

interface OwnControlProps {
  readonly control: OwnControl;
  readonly onChange: OwnControls['set'];
}

/**
 * Draws one control of the clock, as a switch for the toggle type and as a select for anything
 * else. Both report through the same setter with the control's key, a boolean from the switch and
 * a string from the select.
 */
function OwnControlField({ control, onChange }: OwnControlProps) {
  // Several fields stand on one page, so each needs a generated id to tie its label to its input.
  const id = useId();
  // The value is narrowed for each input: only a true boolean turns the switch on, and the select
  // compares strings, so other values are converted first.
  const { key, value } = control;
  const label = translateAny(control.label);
  return (
    <div className="bq-worlds-field">
      <label htmlFor={id}>{label}</label>
      {control.type === 'toggle' ? (
        <Toggle id={id} checked={value === true} label={label} onChange={(isOn) => onChange(key, isOn)} />
      ) : (
        <select id={id} value={String(value)} onChange={({ target }) => onChange(key, target.value)}>
          {control.options.map((option) => (
            <option key={option.value} value={option.value}>
              {translateAny(option.label)}
            </option>
          ))}
        </select>
      )}
    </div>
  );
}

interface Props extends BenchProps {
  readonly own: OwnControls;
}

export function Settings({ bench, onChange, own }: Props) {
  // The movement is not part of the bench, so changing it does not pass through the bench's change
  // handler.
  const { movement, setMovement } = useSecondHandMovement();
  const zoneId = useId();
  // A select holds strings only, so the null zone is carried by the first option and turned back
  // into null on change. That option also names the system's zone, to show what null amounts to.
  return (
    <section className="bq-worlds-settings" aria-label="Settings">
      <Choice name="Ground" options={GROUNDS} value={bench.ground} onChange={(ground) => onChange({ ground })} />
      <Choice name="Second hand" options={MOVEMENTS} value={movement} onChange={setMovement} />
      <div className="bq-worlds-field">
        <label htmlFor={zoneId}>Time zone</label>
        <select
          id={zoneId}
          value={bench.timeZone ?? ''}
          onChange={({ target }) => onChange({ timeZone: target.value || null })}
        >
          <option value="">Here, {getSystemTimeZone()}</option>
          {ZONES.map((zone) => (
            <option key={zone}>{zone}</option>
          ))}
        </select>
      </div>
      {own.controls.map((control) => (
        <OwnControlField key={control.key} control={control} onChange={own.set} />
      ))}
    </section>
  );
}
