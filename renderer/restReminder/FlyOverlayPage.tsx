/*
 * Draws one FlyWalker for each present slot while a break is visible and its mode is not the
 * miner's. Both providers wrap SwimmingFish because its hooks run beneath them.
 */
import { FishBodyProvider, useFishBodies } from './fish/FishBodyProvider';
import { FlyWalker } from './fish/FlyWalker';
import { useFlyPopulation } from './fish/useFlyPopulation';
import './FlyOverlayPage.css';
import { CatalogProvider } from './status/CatalogProvider';
import { useFlyReminder } from './status/useFlyReminder';

function SwimmingFish() {
  const { status } = useFlyReminder();
  const isFishBreak = status.visible && status.settings.mode !== 'miner';
  // The override must follow the spread, or a miner's break would count as visible here too. With
  // 2 desired, slot 3 stays drawn as leaving until its walker reports the exit.
  const { present, desired, departed } = useFlyPopulation({ ...status, visible: isFishBreak });
  const assets = useFishBodies();
  return (
    <div className="bq-fly-overlay" aria-hidden="true">
      {present.map((slot) => (
        <FlyWalker
          key={slot}
          slot={slot}
          assets={assets}
          status={status}
          leaving={slot > desired}
          onExited={() => departed(slot)}
        />
      ))}
    </div>
  );
}

/** Fish that swim over the whole display during a break. */
export const FlyOverlayPage = () => (
  <CatalogProvider>
    <FishBodyProvider>
      <SwimmingFish />
    </FishBodyProvider>
  </CatalogProvider>
);
