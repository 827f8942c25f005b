import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function WorldDetailPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('世界详情')} task="Brisquel" />;
}
