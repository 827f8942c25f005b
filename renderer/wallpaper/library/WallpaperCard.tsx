import { Check } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { AntonNumber, MonoLabel } from '../../app/kit';
import { DynamicBackgroundThumbnail } from '../DynamicBackgroundThumbnail';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import './WallpaperCard.css';

interface Props {
  readonly item: DynamicBackgroundItem;
  readonly number: number;
  readonly categoryLabel: string;
  /** It plays on the desktop, on so many displays. */
  readonly active: boolean;
  readonly displayCount: number;
  readonly onPreview: (item: DynamicBackgroundItem) => void;
}

/** A picture on the wall of the library. */
export const WallpaperCard = memo(function WallpaperCard(props: Props) {
  const { item, number, categoryLabel, active, displayCount, onPreview } = props;
  const { t } = useTranslation();
  const { thumbnailFile, previewBackground } = item.file;
  return (
    <button
      type="button"
      className="bq-wallpaper bq-no-drag"
      data-active={active}
      aria-label={t(active ? '预览壁纸，正在使用' : '预览壁纸')}
      title={item.name}
      onClick={() => onPreview(item)}
    >
      <span className="bq-wallpaper-frame" data-wallpaper={item.animationId}>
        <DynamicBackgroundThumbnail
          animationId={item.animationId}
          src={thumbnailFile?.path}
          previewBackground={previewBackground}
        />
        {active && (
          <span className="bq-wallpaper-badge">
            <Check size={13} aria-hidden />
            {displayCount > 0 ? t('正在使用 · {{count}} 台显示器', { count: displayCount }) : t('使用中')}
          </span>
        )}
        <AntonNumber className="bq-wallpaper-number" value={number} digits={2} outline />
      </span>
      <MonoLabel className="bq-wallpaper-category bq-muted">{categoryLabel}</MonoLabel>
    </button>
  );
});
