import { useTranslation } from 'react-i18next';
import { useCategoryLabel, type WallpaperCategoryTab } from './wallpaperCategories';

interface Props {
  readonly tabs: readonly WallpaperCategoryTab[];
  readonly value: string;
  readonly showCounts?: boolean;
  readonly onChange: (key: string) => void;
}

export function WallpaperCategoryNav({ tabs, value, showCounts = true, onChange }: Props) {
  const { t } = useTranslation();
  const labelOf = useCategoryLabel();
  return (
    <nav className="bq-wallpapers-categories" aria-label={t('壁纸分类')}>
      {tabs.map(({ key, count }) => (
        <button key={key} type="button" aria-pressed={key === value} onClick={() => onChange(key)}>
          {labelOf(key)}
          {showCounts && <small>{count}</small>}
        </button>
      ))}
    </nav>
  );
}
