import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function CategoryPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('类别')} task="Brisquel" />;
}
