import { type RefObject, useEffect } from 'react';
import type { FlySettings } from '../../../shared/channels';
import { defaultFlySettings, FLY_BASE_SIZE } from '../../../shared/restReminder/flySettings';
import { useLatest } from '../../app/motion/useLatest';
import { useCatalog } from '../status/CatalogProvider';
import type { ShownStatus } from '../status/useFlyReminder';
import { createCrossingFish, placeAtStart, stepCrossingFish } from './crossingFish';
import type { FishBodies } from './FishBodyProvider';
import { fishSurfaceScale } from './fishSurface';
import { baseFish } from './flyPopulation';
import { renderFish, type SwimPose, swimDistance } from './renderFish';

export interface Crossing {
  /** Counted from 1. */
  readonly slot: number;
  /** Null until they have loaded. */
  readonly assets: FishBodies | null;
  readonly status: Pick<ShownStatus, 'settings' | 'intensity'>;
  readonly leaving: boolean;
  /** Called at every frame from when the fish has gone. */
  readonly onExited: () => void;
}

/** The first slots belong to one fish each; whoever comes on top may be any. */
export function poolOf(slot: number, counts: FlySettings['fish']): readonly string[] {
  const own = baseFish(counts)[slot - 1];
  return own === undefined ? Object.keys(counts) : [own];
}

/** In pixels of the screen. A body that has moved by less looks the same. */
const LEAST_MOVE = 0.25;

/** Draws a fish on a canvas, anew only when there is something to see. */
function createFishPainter(canvas: HTMLCanvasElement) {
  const context = canvas.getContext('2d');
  let drawn: { readonly body: ImageBitmap; readonly pose: SwimPose } | null = null;
  return (body: ImageBitmap, { beat, effort, time }: SwimPose, size: number): void => {
    const pose = { beat, effort, time };
    const edge = Math.ceil(size * devicePixelRatio);
    const isSameFish = drawn?.body === body && canvas.width === edge;
    if (!context || (drawn && isSameFish && (swimDistance(drawn.pose, pose) * edge) / 100 < LEAST_MOVE)) return;
    drawn = { body, pose };
    if (canvas.width !== edge) {
      canvas.width = edge;
      canvas.height = edge;
    }
    context.setTransform(edge / 100, 0, 0, edge / 100, 0, 0);
    renderFish(context, body, pose);
  };
}

/** Lets one fish cross the window again and again, from the first frame to the last that its element is there. */
export function useCrossingFish(
  element: RefObject<HTMLElement | null>,
  canvas: RefObject<HTMLCanvasElement | null>,
  crossing: Crossing,
): void {
  const catalog = useCatalog();
  const latest = useLatest({ ...crossing, catalog });

  useEffect(() => {
    const { slot, status } = latest.current;
    let counts = status.settings.fish;
    let fish = createCrossingFish(undefined, undefined, poolOf(slot, counts));
    let before: number | null = null;
    let request = 0;
    /** The canvas comes with the bodies. */
    let paint: ReturnType<typeof createFishPainter> | null = null;
    let shownSize = 0;

    const bodyOf = (species: string): ImageBitmap | undefined => {
      const { assets } = latest.current;
      // Out of reach of the server nobody knows what its fish look like.
      return assets?.get(species) ?? assets?.get(defaultFlySettings.style);
    };
    const sizeOf = (species: string): number =>
      ((FLY_BASE_SIZE * latest.current.status.settings.scalePercent) / 100) * fishSurfaceScale(bodyOf(species));

    const onFrame = (now: number) => {
      const { status, leaving, onExited, catalog } = latest.current;
      if (status.settings.fish !== counts) {
        counts = status.settings.fish;
        fish.pool = poolOf(slot, counts);
      }
      // Wanted again in the moment that it left.
      if (fish.departed && !leaving) fish = createCrossingFish(undefined, undefined, fish.pool);
      fish.leaving = leaving;
      const { species } = fish;
      fish.relativeSpeed = catalog?.fish.find(({ sourceId }) => sourceId === species)?.params.speed ?? 1;

      const area = { width: innerWidth, height: innerHeight, size: sizeOf(species) };
      const seconds = before === null ? 0 : (now - before) / 1000;
      before = now;
      const transform = stepCrossingFish(fish, seconds, status.intensity, area.width, area.height, area.size);
      // A larger fish than the last one would show at once.
      if (fish.species !== species) placeAtStart(fish, { ...area, size: sizeOf(fish.species) });

      if (element.current) {
        element.current.style.transform = transform;
        if (shownSize !== area.size) {
          shownSize = area.size;
          element.current.style.width = `${area.size}px`;
          element.current.style.height = `${area.size}px`;
        }
      }
      const body = bodyOf(fish.species);
      if (canvas.current && body && fish.mode === 'swimming') {
        paint ??= createFishPainter(canvas.current);
        paint(body, fish, area.size);
      }
      request = requestAnimationFrame(onFrame);
      if (fish.departed) onExited();
    };
    request = requestAnimationFrame(onFrame);
    return () => cancelAnimationFrame(request);
  }, [element, canvas, latest]);
}
