import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function ArcadePage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('游戏厅')} task="Brisquel" />;
}
