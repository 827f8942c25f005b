/*
 * Builds the website address of a legal page and has the desktop bridge open it.
 */
import i18next from 'i18next';

export type LegalPage = 'terms' | 'privacy';

/** The website speaks Chinese and English. */
export function legalPageUrl(page: LegalPage, language: string): string {
  const website = (globalThis.desktopBridge?.env.WEBSITE_URL ?? '').replace(/\/+$/, '');
  // "zh-CN" and "zh-TW" both lead to "zh", while "ja" leads to "en".
  return `${website}/${language.startsWith('zh') ? 'zh' : 'en'}/${page}`;
}

/** In the system's browser. */
export function openLegalPage(page: LegalPage): void {
  globalThis.desktopBridge?.ipc.invoke('open-external-url', legalPageUrl(page, i18next.language)).catch(() => {});
}
