import type { WorldItem } from '../../app/api/worldCard';
import { cn } from '../../app/kit/cn';
import { LibraryPoster } from '../../catalogue/LibraryPoster';
import './WorldPoster.css';

interface Props {
  readonly world: Pick<WorldItem, 'media'>;
  readonly className?: string;
}

/** A world's still picture in a box that its place sizes. */
export const WorldPoster = ({ world, className }: Props) => (
  <span className={cn('bq-feed-poster', className)}>
    <LibraryPoster world={world} />
  </span>
);
