/*
 * Lets somebody choose between the recommended order and the newest first, and reports the choice
 * without keeping any state of its own.
 */
import { useTranslation } from 'react-i18next';
import { Choice } from '../../app/kit/Choice';
import type { WallpaperSort } from './wallpaperSort';

interface Props {
  readonly value: WallpaperSort;
  readonly onChange: (sort: WallpaperSort) => void;
}

export function WallpaperSortSelect({ value, onChange }: Props) {
  const { t } = useTranslation();
  // An option's value is a plain string, so it is narrowed here: whatever isn't "newest" counts as
  // "recommended".
  return (
    <Choice
      aria-label={t('壁纸排序')}
      value={value}
      onChange={({ target }) => onChange(target.value === 'newest' ? 'newest' : 'recommended')}
    >
      <option value="recommended">{t('推荐')}</option>
      <option value="newest">{t('最新')}</option>
    </Choice>
  );
}
