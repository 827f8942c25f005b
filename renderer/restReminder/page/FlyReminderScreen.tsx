/*
 * Holds the reminder's state above the catalog and fish body providers and spreads it into the
 * page, which reads its catalog from the provider around it.
 */
import { FishBodyProvider } from '../fish/FishBodyProvider';
import { CatalogProvider } from '../status/CatalogProvider';
import { useFlyReminder } from '../status/useFlyReminder';
import { FlyReminderPage } from './FlyReminderPage';

export function FlyReminderScreen() {
  const reminder = useFlyReminder();
  return (
    <CatalogProvider refresh>
      <FishBodyProvider>
        <FlyReminderPage {...reminder} />
      </FishBodyProvider>
    </CatalogProvider>
  );
}
