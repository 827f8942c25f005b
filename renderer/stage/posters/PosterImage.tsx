import type { WorldItem } from '../../app/api/worldCard';
import { cn } from '../../app/kit/cn';
import { fitTransform } from '../../app/media/fitTransform';
import './PosterImage.css';

interface Props {
  readonly world: Pick<WorldItem, 'isPixel' | 'media'>;
  readonly className?: string;
  readonly src: string;
}

/** A world's picture, whole and standing free. */
export function PosterImage({ world: { isPixel, media }, className, src }: Props) {
  return (
    <img
      className={cn('bq-st-poster', isPixel && 'bq-st-poster--px', className)}
      src={src}
      alt=""
      draggable={false}
      decoding="async"
      style={{ transform: fitTransform(media?.fit) }}
    />
  );
}
