import { useMemo } from 'react';
import { useAppearance } from '../app/appearance/useAppearance';
import { PlateLayer } from './plateArt/PlateLayer';
import { geometryMarkup } from './plateArt/plate';
import { worldGeometry } from './plateArt/worldPlate';

interface Props {
  readonly seed: string | number;
  readonly color: string | null | undefined;
  readonly className?: string;
}

/** The ground that a world, a chapter or a shelf always has: the same seed and colour, the same picture. */
export function WorldArtPlate({ seed, color, className }: Props) {
  const isDark = useAppearance().resolved === 'dark';
  const markup = useMemo(() => geometryMarkup(worldGeometry(seed, color, isDark)), [seed, color, isDark]);
  return <PlateLayer markup={markup} className={className} />;
}
