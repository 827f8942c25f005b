/*
 * Draws the inside of a quick action's row: icon, translated text and, for placing alone, the
 * keys.
 */
import { BellRing, Image, Monitor } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Kbd } from '../../app/kit/Kbd';
import { placeKeys } from './placeKeys';
import type { SearchAction } from './searchRows';

/**
 * These texts are the translation keys handed to `t`. `satisfies` turns an action without a text
 * into a type error.
 */
export const ACTION_TEXTS = {
  place: '把选中的放到桌面',
  wallpaper: '打开壁纸',
  reminder: '开始休息提醒',
} as const satisfies Record<SearchAction, string>;

const ICONS = { place: Monitor, wallpaper: Image, reminder: BellRing };

export function QuickAction({ action }: { readonly action: SearchAction }) {
  const { t } = useTranslation();
  const Icon = ICONS[action];
  return (
    <div className="bq-search-run">
      <Icon size={19} />
      <span>{t(ACTION_TEXTS[action])}</span>
      {action === 'place' && <Kbd>{placeKeys()}</Kbd>}
    </div>
  );
}
