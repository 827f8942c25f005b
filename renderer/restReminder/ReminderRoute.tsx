import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function ReminderRoute() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('提醒')} task="Brisquel" />;
}
