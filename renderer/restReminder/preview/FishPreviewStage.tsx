/*
 * Draws the chosen fish swimming over a small stage that stands for a screen 1440 pixels wide. The
 * counts of the draft are spread into one unit per fish; a unit has a place in the markup and a
 * swimming state under the same key, and the two are matched by index. The setup given to the
 * stage loop depends on units, size, bodies and catalog, and the function it returns places and
 * paints the fish for a frame. The states outlive a setup in a ref.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { FLY_BASE_SIZE } from '../../../shared/restReminder/flySettings';
import { type CrossingFish, createCrossingFish, letAppear, stepCrossingFish } from '../fish/crossingFish';
import { useFishBodies } from '../fish/FishBodyProvider';
import { FishIcon } from '../fish/FishIcon';
import { fishSurfaceScale } from '../fish/fishSurface';
import { renderFish } from '../fish/renderFish';
import { useCatalog } from '../status/CatalogProvider';
import { useStageLoop } from './useStageLoop';

interface Props {
  readonly draft: Pick<FlySettings, 'fish' | 'scalePercent'>;
  readonly blocked: boolean;
}

/** Width of the screen that the stage is a picture of. */
const SCREEN_WIDTH = 1440;
const LEAST_SIZE = 24;
const FIRST_WAIT_SECONDS = 2;
const SURFACE = 100;

/** Each fish as often as it swims. */
const unitsOf = (fish: FlySettings['fish']) =>
  Object.entries(fish).flatMap(([id, count]) =>
    Array.from({ length: count }, (_, nth) => ({ id, key: `${id} ${nth}` })),
  );

/** The chosen fish, as they will cross the screen. */
export function FishPreviewStage({ draft: { fish, scalePercent }, blocked }: Props) {
  const { t } = useTranslation();
  const bodies = useFishBodies();
  const catalog = useCatalog();
  const stage = useRef<HTMLDivElement>(null);
  // Keyed by species and running number, so raising a count from 2 to 3 keeps the first two fish
  // where they are and adds one. Fish no longer chosen drop out when the next setup replaces the
  // map.
  const swimmers = useRef<ReadonlyMap<string, CrossingFish>>(new Map());
  const units = unitsOf(fish);

  useStageLoop(
    stage,
    blocked,
    (element, isStill) => {
      // Who swims already swims on, whatever joins them or however large they become.
      const before = swimmers.current;
      const swimming = units.map(({ id, key }) => {
        const crossing = before.get(key) ?? createCrossingFish(Math.random, FIRST_WAIT_SECONDS, [id]);
        // Set on kept fish too, because the catalog may come after they were made; until it knows
        // the species the speed is 1.
        crossing.relativeSpeed = catalog?.fish.find(({ sourceId }) => sourceId === id)?.params.speed ?? 1;
        return { id, key, crossing };
      });
      swimmers.current = new Map(swimming.map(({ key, crossing }) => [key, crossing]));
      const places = [...element.children].filter((place) => place instanceof HTMLElement);
      const surfaces = places.map((place) => place.querySelector('canvas')?.getContext('2d'));

      return (seconds) => {
        const { clientWidth: width, clientHeight: height } = element;
        // On a stage of 720 pixels a fish at 100 % gets half its base size. The lower bound
        // matters when a narrow stage and a small percentage would leave only a few pixels.
        const base = Math.max(LEAST_SIZE, (((FLY_BASE_SIZE * scalePercent) / 100) * width) / SCREEN_WIDTH);
        for (const [index, { id, crossing }] of swimming.entries()) {
          const place = places[index];
          const surface = surfaces[index];
          if (!place) continue;
          const body = bodies?.get(id);
          const size = base * fishSurfaceScale(body);
          const x = ((index + 1) * width) / (swimming.length + 1);
          place.style.width = `${size}px`;
          place.style.height = `${size}px`;
          // Whoever is chosen while nothing may move would wait out of sight.
          if (blocked) letAppear(crossing, x, { width, height, size });
          place.style.transform = isStill
            ? `translate(${x - size / 2}px, ${(height - size) / 2}px)`
            : stepCrossingFish(crossing, seconds, 0, width, height, size);
          // While there are no bodies an icon is shown: it is sized and moved above but has
          // nothing to paint.
          if (!surface || !body) continue;
          surface.resetTransform();
          renderFish(surface, body, crossing);
        }
      };
    },
    [units.map(({ key }) => key).join(), scalePercent, bodies, catalog],
  );

  return (
    <div ref={stage} className="bq-fish-stage">
      {units.length === 0 && <p>{t('先选几条小鱼')}</p>}
      {units.map(({ id, key }) => (
        <span key={key} className="bq-stage-fish">
          {bodies ? <canvas width={SURFACE} height={SURFACE} /> : <FishIcon style={id} size={SURFACE} />}
        </span>
      ))}
    </div>
  );
}
