import i18next from 'i18next';

function storefrontCountry(): string | null {
  const language = navigator.languages[0] || navigator.language || 'en';
  const [, ...subtags] = language.replaceAll('_', '-').split('-');
  return subtags.find((subtag) => /^[a-z]{2}$/i.test(subtag))?.toUpperCase() ?? null;
}

function timeZone(): string {
  try {
    return Intl.DateTimeFormat().resolvedOptions().timeZone || 'UTC';
  } catch {
    return 'UTC';
  }
}

/** For whom the server picks its content: sent with every request. */
export function getContentContextHeaders(): Readonly<Record<string, string>> {
  const country = storefrontCountry();
  return {
    'Accept-Language': i18next.language,
    'x-custom-lang': i18next.language,
    'X-Time-Zone': timeZone(),
    ...(country && { 'X-Storefront-Country': country }),
  };
}

/** Content that was read under another key is in another language or for another market. */
export const contentKey = (): string => JSON.stringify([i18next.language, storefrontCountry()]);
