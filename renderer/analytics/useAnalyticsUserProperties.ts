import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { setUserProperties } from '../app/analytics/usageEvents';
import { getUIVariant } from '../app/appearance/uiVariant';
import { useAppSelector } from '../app/store/hooks';

/** Tells of the signed-in user which home and which language they see. */
export function useAnalyticsUserProperties(enabled: boolean): void {
  const { language } = useTranslation().i18n;
  const userId = useAppSelector(({ user }) => user.currentUser?.id);
  const isKnown = enabled && userId !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each user has properties of their own
  useEffect(() => {
    if (isKnown) setUserProperties({ ui_theme: getUIVariant() });
  }, [isKnown, userId]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each user has properties of their own
  useEffect(() => {
    if (isKnown) setUserProperties({ app_language: language });
  }, [isKnown, userId, language]);
}
