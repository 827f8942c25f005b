import i18next from 'i18next';
import type { TextKey } from './resources';

/** Words that come from elsewhere: translated where a table holds them, else as they are. */
export const translateAny = (text: string, values?: Readonly<Record<string, string>>): string =>
  i18next.t(text as TextKey, values);
