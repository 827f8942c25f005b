import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function FlowPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('世界流')} task="Brisquel" />;
}
