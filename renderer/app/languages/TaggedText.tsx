import { cloneElement, createElement, Fragment, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from './resources';

const TAGGED = /<(\w+)>([\s\S]*?)<\/\1>/;
const PLACEHOLDER = /\{\{(\w+)\}\}/g;

interface Props {
  readonly text: TextKey;
  readonly values?: Readonly<Record<string, string | number>>;
  /** An empty element for each tag's name: it is drawn around what the tag encloses. */
  readonly tags: Readonly<Record<string, ReactElement>>;
}

/** A translated text whose tags become elements. Markup in the values stays text. */
export function TaggedText({ text, values = {}, tags }: Props) {
  const { t } = useTranslation();
  const fill = (part = '') => part.replace(PLACEHOLDER, (_, name: string) => String(values[name] ?? ''));
  // Text, tag, enclosed text, text, tag, …
  const parts = t(text, { ...values, skipInterpolation: true }).split(TAGGED);
  const nodes = parts.map((part, index) => {
    if (index % 3 === 0) return fill(part);
    if (index % 3 === 2) return null;
    const element = tags[part];
    const enclosed = fill(parts[index + 1]);
    return element ? cloneElement(element, {}, enclosed) : `<${part}>${enclosed}</${part}>`;
  });
  return createElement(Fragment, null, ...nodes);
}
