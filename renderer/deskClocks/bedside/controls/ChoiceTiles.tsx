/*
 * Shows a group of picture buttons under one line of text. The choice belongs to the parent,
 * through value and onChange. Only the hovered and the focused value are kept here, and they
 * affect nothing but that line.
 */
import { type CSSProperties, type ReactNode, useState } from 'react';
import './ChoiceTiles.css';

export interface Choice<Value extends string> {
  readonly value: Value;
  readonly name: string;
  readonly detail?: string;
  readonly icon: ReactNode;
}

interface Props<Value extends string> {
  readonly label: string;
  readonly choices: readonly Choice<Value>[];
  readonly value: Value;
  readonly onChange: (value: Value) => void;
  readonly columns?: number;
}

/**
 * Falls back to the name only when detail is undefined; an empty detail stays empty.
 */
const textOf = ({ name, detail = name }: Choice<string>): string => detail;

/** Pictures to choose from. One line says what lies under the pointer, or what is chosen. */
export function ChoiceTiles<Value extends string>({ label, choices, value, onChange, columns = 3 }: Props<Value>) {
  const [hovered, setHovered] = useState<Value | null>(null);
  // Set only if the tile matches :focus-visible, so focus without a visible ring doesn't hold the
  // line once the pointer has left.
  const [focused, setFocused] = useState<Value | null>(null);
  // Gives undefined for null or a value that is not among the choices, which lets the chain below
  // go on to the next candidate.
  const find = (wanted: Value | null) => choices.find((choice) => choice.value === wanted);
  const chosen = find(value);
  // With a chosen, b focused and c hovered, the line tells of c, then of b once the pointer
  // leaves, and of a after the blur.
  const shown = find(hovered) ?? find(focused) ?? chosen;
  const readout = shown ? textOf(shown) : '';
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is made for forms
    <div role="group" aria-label={label} className="bq-choice-tiles" style={{ '--columns': columns } as CSSProperties}>
      <p title={readout}>{readout}</p>
      <div>
        {choices.map((choice) => (
          <button
            key={choice.value}
            type="button"
            aria-label={choice.name}
            aria-pressed={choice.value === value}
            // Else the tip describes it, with the name of what is chosen.
            aria-description={choice.detail ?? ''}
            title={choice === chosen ? textOf(choice) : `${textOf(choice)} · ${chosen?.name ?? label}`}
            onMouseEnter={() => setHovered(choice.value)}
            onMouseLeave={() => setHovered(null)}
            onFocus={({ target }) => setFocused(target.matches(':focus-visible') ? choice.value : null)}
            onBlur={() => setFocused(null)}
            onClick={() => onChange(choice.value)}
          >
            {choice.icon}
          </button>
        ))}
      </div>
    </div>
  );
}
