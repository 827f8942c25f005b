import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function DecorPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('装饰')} task="Brisquel" />;
}
