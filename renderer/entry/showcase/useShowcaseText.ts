import { useTranslation } from 'react-i18next';
import type { TextKey } from '../../app/languages/resources';
import type { ShowcaseKey } from './texts';

/** The showcase's translator: it has texts of its own beside the application's. */
export function useShowcaseText(): (key: TextKey | ShowcaseKey) => string {
  const { t } = useTranslation();
  return (key) => t(key as TextKey);
}
