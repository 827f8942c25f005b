import { readWindowRoute } from '../app/navigation/windowRoute';
import { FlyOverlayPage } from '../restReminder/FlyOverlayPage';
import { MinerOverlayPage } from '../restReminder/MinerOverlayPage';

/** A break over the desktop: fish on the primary display, or the miner on each. */
export const ReminderWindow = () =>
  readWindowRoute().query.mode === 'miner' ? <MinerOverlayPage /> : <FlyOverlayPage />;
