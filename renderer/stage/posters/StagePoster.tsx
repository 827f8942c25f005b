import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';
import { useLocalAddress } from '../../app/media/useLocalAddress';
import { PosterImage } from './PosterImage';

interface Props {
  readonly world: Pick<WorldItem, 'isPixel' | 'media'> | null;
  readonly className?: string;
}

/** A world's poster, as soon as it is here. */
export function StagePoster({ world, className }: Props) {
  const src = useLocalAddress(worldPosterOf(world));
  return world && src && <PosterImage world={world} className={className} src={src} />;
}
