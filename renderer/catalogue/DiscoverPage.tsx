import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function DiscoverPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('发现')} task="Brisquel" />;
}
