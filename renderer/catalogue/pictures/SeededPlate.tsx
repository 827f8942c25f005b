import { useMemo } from 'react';
import { useAppearance } from '../../app/appearance/useAppearance';
import { geoSet } from '../plateArt/groupPlate';
import { PlateLayer } from '../plateArt/PlateLayer';
import { geoWorld } from '../plateArt/worldPlate';

interface Props {
  readonly seed: string | number;
  readonly colors: readonly (string | null | undefined)[];
  /** One plate for all the colours; else the first one's, as the `variant` wants it. */
  readonly group?: boolean;
  readonly variant?: number;
  readonly className?: string;
}

export function SeededPlate({ seed, colors, group = false, variant = 0, className }: Props) {
  const isDark = useAppearance().resolved === 'dark';
  // Callers list the colours anew each time they draw.
  const colorKey = colors.join('|');
  const markup = useMemo(() => {
    const [first, ...others] = colorKey.split('|');
    return group ? geoSet(String(seed), [first, ...others], isDark) : geoWorld(seed, first, isDark, variant);
  }, [seed, colorKey, group, variant, isDark]);
  return <PlateLayer markup={markup} className={className} />;
}
