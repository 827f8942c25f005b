import { FlyReminderScreen } from './page/FlyReminderScreen';
import './ReminderRoute.css';

/** The main window's page about breaks. */
export const ReminderRoute = () => (
  <div className="bq-reminder-route">
    <FlyReminderScreen />
  </div>
);
