import type { KeyboardEvent, ReactNode } from 'react';

export interface Choice<Value extends string> {
  readonly value: Value;
  readonly content: ReactNode;
  readonly tip?: string;
}

interface Props<Value extends string> {
  readonly label: string;
  readonly className: string;
  readonly choices: readonly Choice<Value>[];
  /** Null when none is chosen. */
  readonly value: Value | null;
  /** False when the choice could not be made. */
  readonly onChoose: (value: Value) => boolean;
}

const STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

/** Radio buttons that look like anything: one stop for the Tab key, arrows go round. */
export function ChoiceGroup<Value extends string>({ label, className, choices, value, onChoose }: Props<Value>) {
  const stop = Math.max(
    0,
    choices.findIndex((choice) => choice.value === value),
  );
  const moveBy = (event: KeyboardEvent<HTMLElement>, index: number) => {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const nextIndex = (index + step + choices.length) % choices.length;
    const next = choices[nextIndex];
    const button = event.currentTarget.parentElement?.children[nextIndex];
    if (next && onChoose(next.value) && button instanceof HTMLElement) button.focus();
  };
  return (
    <div role="radiogroup" aria-label={label} className={className}>
      {choices.map((choice, index) => (
        // biome-ignore lint/a11y/useSemanticElements: a radio input moves on before the choice has been made
        <button
          key={choice.value}
          type="button"
          role="radio"
          aria-checked={choice.value === value}
          tabIndex={index === stop ? 0 : -1}
          title={choice.tip}
          className="bq-no-drag"
          onClick={() => onChoose(choice.value)}
          onKeyDown={(event) => moveBy(event, index)}
        >
          {choice.content}
        </button>
      ))}
    </div>
  );
}
