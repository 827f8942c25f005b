import { BellRing, Image, Monitor } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Kbd } from '../../app/kit/Kbd';
import { placeKeys } from './placeKeys';
import type { SearchAction } from './searchRows';

const ACTIONS = {
  place: { icon: <Monitor size={19} />, text: '把选中的放到桌面' },
  wallpaper: { icon: <Image size={19} />, text: '打开壁纸' },
  reminder: { icon: <BellRing size={19} />, text: '开始休息提醒' },
} as const;

interface Props {
  readonly action: SearchAction;
  readonly onRun: () => void;
}

export function QuickAction({ action, onRun }: Props) {
  const { t } = useTranslation();
  const { icon, text } = ACTIONS[action];
  return (
    <button type="button" tabIndex={-1} className="bq-search-run" onClick={onRun}>
      {icon}
      <span>{t(text)}</span>
      {action === 'place' && <Kbd>{placeKeys()}</Kbd>}
    </button>
  );
}
