/*
 * A plain page with a small label, a title and a fixed line of text, followed by whatever the
 * caller adds.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from './MonoLabel';
import './ScreenPlaceholder.css';

/**
 * Title and task are shown as they come, so the caller translates them; only the fixed line is
 * translated here.
 */
interface Props {
  readonly title: string;
  readonly task: string;
  readonly children?: ReactNode;
}

/** Holds the place of a screen that is being rebuilt. */
export function ScreenPlaceholder({ title, task, children }: Props) {
  const { t } = useTranslation();
  return (
    <section className="bq-placeholder">
      <MonoLabel className="bq-accent">{task}</MonoLabel>
      <h1 className="bq-title bq-placeholder-title">{title}</h1>
      <p className="bq-placeholder-line">{t('这一页正在重做')}</p>
      {children}
    </section>
  );
}
