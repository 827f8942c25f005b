import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function ShelfPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('架子')} task="Brisquel" />;
}
