import { useMemo } from 'react';
import { geoBackdropSvg } from './geoBackdropSvg';
import './GeoBackdrop.css';

interface Props {
  readonly seed: string;
  readonly color: string | null;
}

/** Dark shapes behind a world that brings no ground of its own: the same ones each night. */
export function GeoBackdrop({ seed, color }: Props) {
  const image = useMemo(() => `data:image/svg+xml,${encodeURIComponent(geoBackdropSvg(seed, color))}`, [seed, color]);
  return <img className="bq-geo-backdrop" src={image} alt="" />;
}
