import { createElement, Fragment, type ReactNode } from 'react';
import { ZhWrapText } from './ZhWrapText';

const EMPHASIS = /<em>([\s\S]*?)<\/em>/i;
const LINE_BREAK = /<br\s*\/?>/i;

interface Props {
  readonly children: string;
  /** Break Chinese runs between words. */
  readonly segment?: boolean;
}

const list = (nodes: readonly ReactNode[]): ReactNode => createElement(Fragment, null, ...nodes);

function lines(text: string, segment: boolean): ReactNode {
  return list(
    text
      .split(LINE_BREAK)
      .flatMap((line, index) => [index > 0 && <br />, line && (segment ? <ZhWrapText>{line}</ZhWrapText> : line)]),
  );
}

const emphasised = (text: string, segment: boolean) => <em className="bq-em">{lines(text, segment)}</em>;

/** A translated text with its emphasised words and line breaks; any other markup shows as it is written. */
export function RichText({ children, segment = false }: Props) {
  const parts = children.split(EMPHASIS);
  return list(parts.map((part, index) => (index % 2 === 1 ? emphasised : lines)(part, segment)));
}
