import { useTranslation } from 'react-i18next';
import { ScreenPlaceholder } from '../app/kit';

export function AccountPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('账户与设置')} task="Brisquel" />;
}
