import { type WorldItem, worldPosterOf } from '../app/api/worldCard';
import { cn } from '../app/kit/cn';
import { fitTransform } from '../app/media/fitTransform';
import { RemoteMediaView } from '../app/media/RemoteMediaView';
import './LibraryPoster.css';

interface Props {
  readonly world: Pick<WorldItem, 'media'>;
  /** Only the shape, for a world that isn't kept yet. */
  readonly silhouette?: boolean;
  readonly className?: string;
}

/** The still picture of a world's face. */
export const LibraryPoster = ({ world, silhouette = false, className }: Props) => (
  <RemoteMediaView
    src={worldPosterOf(world)}
    className={cn('bq-lib-media', silhouette ? 'bq-lib-sil' : 'bq-lib-poster', className)}
    style={{ transform: fitTransform(world.media?.fit) }}
  />
);
