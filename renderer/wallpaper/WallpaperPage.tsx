import { useActivationRefresh } from '../app/navigation/useActivationRefresh';
import { useWallpaperCatalog } from './library/useWallpaperCatalog';
import { WallpaperLibrary } from './library/WallpaperLibrary';
import './WallpaperPage.css';

/** Backgrounds that move, to hang up behind one's work. */
export function WallpaperPage() {
  const { retry, retryLoadMore, refresh, loadedAt, ...catalog } = useWallpaperCatalog(true);
  const failed = catalog.error !== null || catalog.loadMoreError !== null;
  useActivationRefresh({ failed, retry, refresh, loadedAt });
  return (
    <div className="bq-wallpaper-page">
      <WallpaperLibrary {...catalog} onRetryLoadMore={retryLoadMore} />
    </div>
  );
}
