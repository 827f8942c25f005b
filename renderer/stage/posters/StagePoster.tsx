import { useEffect, useState } from 'react';
import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';
import { useRetries } from '../../app/http/useRetries';
import { PosterImage } from './PosterImage';
import { cachedPoster, resolvePoster } from './posterCache';

/** Null until the page can show it. */
function usePoster(address: string | null): string | null {
  const [poster, setPoster] = useState({ address, src: cachedPoster(address) });
  if (poster.address !== address) setPoster({ address, src: cachedPoster(address) });
  const retries = useRetries(address !== null && poster.src === null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry asks again
  useEffect(() => {
    let isCurrent = true;
    resolvePoster(address).then(
      (src) => isCurrent && setPoster((shown) => (shown.src === src ? shown : { address, src })),
    );
    return () => {
      isCurrent = false;
    };
  }, [address, retries]);
  return poster.address === address ? poster.src : null;
}

interface Props {
  readonly world: Pick<WorldItem, 'isPixel' | 'media'> | null;
  readonly className?: string;
}

/** A world's poster, as soon as it is here. */
export function StagePoster({ world, className }: Props) {
  const src = usePoster(worldPosterOf(world));
  return world && src && <PosterImage world={world} className={className} src={src} />;
}
