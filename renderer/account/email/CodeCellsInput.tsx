/*
 * Takes a one-time code through a single real input and mirrors its characters in separate cells.
 * The parent owns the value: typing and pasting both end in onChange, and the cells redraw from
 * what comes back. Focus is the only state kept here, used to mark the next empty cell.
 */
import { type ClipboardEvent, type RefObject, type SyntheticEvent, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CODE_LENGTH, extractCode, toCodeDigits } from './emailCode';
import './CodeCellsInput.css';

interface Props {
  readonly value: string;
  readonly onChange: (code: string) => void;
  readonly disabled: boolean;
  /** The code was wrong. */
  readonly bad: boolean;
  /** The code is complete and under way. */
  readonly done: boolean;
  readonly inputRef?: RefObject<HTMLInputElement | null>;
}

/** A click points at a cell, which the field doesn't know of: typing goes on at the end, or replaces all. */
function keepCaretAtEnd({ currentTarget: field }: SyntheticEvent<HTMLInputElement>): void {
  const { selectionStart: start, selectionEnd: end, value } = field;
  // With '1234', a caret at 2 or a selection from 2 to 4 moves to 4. A caret at 4 and a full
  // selection from 0 to 4 stay, so the select event that this call may cause changes nothing more.
  if (end !== value.length || (start !== 0 && start !== end)) field.setSelectionRange(value.length, value.length);
}

const CELLS = Array.from({ length: CODE_LENGTH }, (_, index) => index);

/** One invisible field over six cells that show what it holds. */
export function CodeCellsInput({ value, onChange, disabled, bad, done, inputRef }: Props) {
  const { t } = useTranslation();
  const own = useRef<HTMLInputElement>(null);
  const field = inputRef ?? own;
  const [isFocused, setIsFocused] = useState(false);

  useEffect(() => {
    if (disabled) return;
    // Runs again whenever the field is enabled, since a disabled input can't hold focus. The
    // cleanup drops a frame that is still pending.
    const frame = requestAnimationFrame(() => field.current?.focus({ preventScroll: true }));
    return () => cancelAnimationFrame(frame);
  }, [disabled, field]);

  const paste = (event: ClipboardEvent) => {
    const code = extractCode(event.clipboardData.getData('text'));
    // Text without a code is left to the browser's own paste, which then passes through onChange
    // and toCodeDigits.
    if (!code) return;
    event.preventDefault();
    onChange(code);
  };
  return (
    <label className="bq-code-cells" data-look={bad ? 'bad' : done ? 'done' : undefined}>
      <input
        ref={field}
        type="text"
        inputMode="numeric"
        autoComplete="one-time-code"
        aria-label={t('邮箱验证码')}
        value={value}
        disabled={disabled}
        onChange={({ target }) => onChange(toCodeDigits(target.value))}
        onPaste={paste}
        onSelect={keepCaretAtEnd}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
      />
      {CELLS.map((index) => (
        <span
          key={index}
          aria-hidden="true"
          data-filled={index < value.length || undefined}
          data-current={(isFocused && !done && index === value.length) || undefined}
        >
          {value[index]}
        </span>
      ))}
    </label>
  );
}
