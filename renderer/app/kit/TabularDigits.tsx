import { createElement } from 'react';
import './TabularDigits.css';

const cell = (character: string) =>
  /[0-9]/.test(character) ? <span className="bq-digit">{character}</span> : character;

/** A time whose digits keep their places while they change. */
export function TabularDigits({ text }: { readonly text: string }) {
  return (
    <span role="img" aria-label={text}>
      {createElement('span', { 'aria-hidden': true }, ...[...text].map(cell))}
    </span>
  );
}
