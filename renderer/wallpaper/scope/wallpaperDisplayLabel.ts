import i18next from 'i18next';

const NUMBERED = /^显示器 (?<number>[0-9]+)$/;

/** The name of a display: its own, or what the main process calls one that has none. */
export function wallpaperDisplayLabel(label: string): string {
  if (label === '内建显示器') return i18next.t('内建显示器');
  const number = NUMBERED.exec(label)?.groups?.number;
  return number === undefined ? label : i18next.t('显示器 {{number}}', { number });
}
