/*
 * Renders the sign-out button and keeps no state: the parent starts the sign-out through
 * `onLogout` and sets `loggingOut` to disable the button meanwhile.
 */
import { LogOut } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button } from '../../app/kit';

interface Props {
  readonly loggingOut: boolean;
  readonly onLogout: () => void;
}

export function AccountActions({ loggingOut, onLogout }: Props) {
  const { t } = useTranslation();
  return (
    <div>
      <Button size="md" variant="outline" icon={<LogOut />} disabled={loggingOut} onClick={onLogout}>
        {t('退出登录')}
      </Button>
    </div>
  );
}
