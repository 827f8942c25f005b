import { useRef } from 'react';
import { defaultFlySettings, FLY_BASE_SIZE } from '../../../shared/restReminder/flySettings';
import { useCatalog } from '../status/CatalogProvider';
import { FishIcon } from './FishIcon';
import './FlyWalker.css';
import { type Crossing, useCrossingFish } from './useCrossingFish';

const { style } = defaultFlySettings;

/** One fish on its way across the window. */
export function FlyWalker(crossing: Crossing) {
  const element = useRef<HTMLDivElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  useCrossingFish(element, canvas, crossing);
  const size = (FLY_BASE_SIZE * crossing.status.settings.scalePercent) / 100;
  // The application's own still pictures are made from the bodies: they never come before them.
  const hasCover = useCatalog()?.fish.some(({ sourceId }) => sourceId === style);
  return (
    <div ref={element} className="bq-fly-walker" style={{ width: size, height: size }}>
      {crossing.assets ? <canvas ref={canvas} /> : hasCover && <FishIcon style={style} size={size} />}
    </div>
  );
}
