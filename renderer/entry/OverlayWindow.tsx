import { readWindowRoute } from '../app/navigation/windowRoute';
import { DeskTrialPage } from '../deskClocks/DeskTrialPage';
import { FlyOverlayPage, MinerOverlayPage } from '../later/restReminder';
import { DesktopWallpaperPage } from '../later/wallpaper';

/** Windows that wait for no session: the rest reminder over the desktop, the wallpaper, and a guest's trial. */
export function OverlayWindow() {
  const { path, query } = readWindowRoute();
  if (path === '/trial') return <DeskTrialPage />;
  if (path === '/desktop-wallpaper') return <DesktopWallpaperPage />;
  return query.get('mode') === 'miner' ? <MinerOverlayPage /> : <FlyOverlayPage />;
}
