/**
 * Shows a named group of buttons, one for each option, and marks the current one as pressed. It
 * keeps no state: a press goes to onChange, and the mark moves once the caller passes the new
 * value back. Each option is both label and React key, so no two may be equal.
 */
interface Props<T extends string> {
  readonly name: string;
  readonly options: readonly T[];
  readonly value: T;
  readonly onChange: (value: T) => void;
}

export function Choice<T extends string>({ name, options, value, onChange }: Props<T>) {
  return (
    <fieldset className="bq-showcase-choice">
      <legend>{name}</legend>
      {options.map((option) => (
        <button key={option} type="button" aria-pressed={option === value} onClick={() => onChange(option)}>
          {option}
        </button>
      ))}
    </fieldset>
  );
}
