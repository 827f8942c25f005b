import { createElement } from 'react';
import { useIsZh } from './interfaceLanguage';
import { zhClauses, zhPieces } from './zhPieces';
import './ZhWrapText.css';

interface Props {
  readonly children: string;
  /** For headings: no final full stop, bracketed names in one piece, lines of like length. */
  readonly title?: boolean;
  /** A clause that doesn't fit on the line moves to the next one as a whole. */
  readonly clauses?: boolean;
}

const pieces = (text: string, title: boolean) =>
  zhPieces(text, title).map((piece) => createElement('span', { className: 'bq-zh-piece' }, piece));

/** Breaks Chinese text between words instead of anywhere. */
export function ZhWrapText({ children, title = false, clauses = false }: Props) {
  if (!useIsZh()) return children;
  const text = title ? children.replace(/。\s*$/, '') : children;
  const parts = clauses
    ? zhClauses(text, title).map((clause) =>
        createElement('span', { className: 'bq-zh-clause' }, ...pieces(clause, title)),
      )
    : pieces(text, title);
  return createElement('span', { className: title ? 'bq-zh bq-zh--title' : 'bq-zh' }, ...parts);
}
