import type { TFunction } from 'i18next';

/** With the key that makes such a clock take clicks for as long as it's held. Linux tells a clock of no key then. */
export function clickThroughLabel(t: TFunction): string {
  const system = globalThis.desktopBridge?.platform;
  if (system === 'linux') return t('点击穿透');
  return t('点击穿透（按住 {{key}} 临时可点）', { key: system === 'darwin' ? '⌥' : 'Alt' });
}
