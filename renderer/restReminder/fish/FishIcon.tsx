/*
 * Shows a fish's cover from the catalog or, while there is none, the application's own sprite. An
 * image error goes to useCover; as soon as that yields no cover, the effect loads the sprites.
 * Until a picture is known, an empty span of the same size holds the place.
 */
import { useEffect, useState } from 'react';
import { loadFlySprites } from '../loadFlySprites';
import { useCatalog } from '../status/CatalogProvider';
import { useCover } from '../status/useCover';

interface FishIconProps {
  /** A fish's id. */
  readonly style: string;
  readonly size?: number;
}

/** A still picture of one fish. */
export function FishIcon({ style, size = 64 }: FishIconProps) {
  const { cover, onError } = useCover(useCatalog()?.fish.find(({ sourceId }) => sourceId === style)?.coverUrl);
  const [sprites, setSprites] = useState<ReadonlyMap<string, string> | null>(null);
  const needsSprites = !cover;

  useEffect(() => {
    if (!needsSprites) return;
    // The sprites may arrive after the icon has gone or a cover has turned up; they are dropped
    // then.
    let isGone = false;
    loadFlySprites().then(
      (loaded) => isGone || setSprites(loaded),
      // An empty place says enough.
      () => {},
    );
    return () => {
      isGone = true;
    };
  }, [needsSprites]);

  const picture = cover ?? sprites?.get(style);
  const edge = { width: size, height: size };
  if (!picture) return <span aria-hidden="true" style={{ display: 'inline-block', ...edge }} />;
  return (
    <img
      src={picture}
      alt=""
      draggable={false}
      style={{ ...edge, objectFit: 'contain', pointerEvents: 'none' }}
      onError={onError}
    />
  );
}
