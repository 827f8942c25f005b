/*
 * Draws the detail page's way back. The Esc it shows is only a hint: WorldDetail binds that key to
 * the same function.
 */
import { ChevronLeft } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Kbd } from '../../app/kit/Kbd';
import './BackButton.css';

interface Props {
  readonly onClick: () => void;
}

export function BackButton({ onClick }: Props) {
  const { t } = useTranslation();
  return (
    <button type="button" className="bq-detail-back bq-no-drag" onClick={onClick}>
      <ChevronLeft size={18} aria-hidden />
      {t('返回')}
      <Kbd>Esc</Kbd>
    </button>
  );
}
