/*
 * Asks whether to sign out, as an `AlertCard` with fixed texts. The parent owns `busy` and both
 * answers; `busy` and `onCancel` also go to `useDialogFocus`, whose ref the card takes.
 */
import { LogOut } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useDialogFocus } from '../../app/motion/useDialogFocus';
import { AlertCard } from './AlertCard';

interface Props {
  readonly busy: boolean;
  readonly onCancel: () => void;
  readonly onConfirm: () => void;
}

export function SignOutDialog({ busy, onCancel, onConfirm }: Props) {
  const { t } = useTranslation();
  return (
    <AlertCard
      cardRef={useDialogFocus<HTMLDivElement>(busy, onCancel)}
      icon={<LogOut size={28} />}
      title={t('确认退出登录？')}
      text={t('退出后需要重新登录才能继续使用。')}
      busy={busy}
      confirmLabel={t('退出登录')}
      onCancel={onCancel}
      onConfirm={onConfirm}
    />
  );
}
