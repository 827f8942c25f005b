import { createElement, Fragment, type ReactNode } from 'react';
import { useIsZh } from './interfaceLanguage';

/** Middle dots with their spaces, and Latin runs such as No.007, 12:30 or Wi-Fi. */
const SPECIAL = /(\s*·\s*|[A-Za-z0-9]+(?:[./:+-][A-Za-z0-9]+)*)/;

const isPlain = (node: unknown): boolean => node == null || typeof node !== 'object';

/** Neighbouring texts and numbers as one text; anything else as it is. */
export const joined = (children: ReactNode): ReactNode =>
  Array.isArray(children) && children.every(isPlain)
    ? children.filter((child) => child != null && typeof child !== 'boolean').join('')
    : children;

function piece(text: string, index: number): ReactNode {
  if (index % 2 === 0) return text;
  if (!text.includes('·')) return <span className="bq-label-latin">{text}</span>;
  return (
    <>
      <span className="bq-label-slash" aria-hidden="true" />
      <span className="bq-sr-only"> · </span>
    </>
  );
}

/** Sets the Latin runs of a Chinese label in the Latin label face and its middle dots as thin strokes. */
export function ZhLabelText({ children }: { readonly children?: ReactNode }) {
  const isZh = useIsZh();
  const label = joined(children);
  if (!isZh || (typeof label !== 'string' && typeof label !== 'number')) return children;
  return createElement(Fragment, null, ...String(label).split(SPECIAL).map(piece));
}
