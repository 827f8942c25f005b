import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function CalendarPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('日历')} task="Brisquel" />;
}
