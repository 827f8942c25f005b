import { type ComponentType, lazy, Suspense } from 'react';
import { useLocation } from 'react-router';
import { DeskTrialPage } from '../deskClocks/DeskTrialPage';
import { FlyOverlayPage, MinerOverlayPage } from '../later/restReminder';
import { DesktopWallpaperPage } from '../later/wallpaper';
import { MainUi } from './MainUi';

/** Release builds leave these pages and all that they import out. */
const DEVELOPMENT_PAGES: Readonly<Record<string, ComponentType>> =
  process.env.NODE_ENV === 'production'
    ? {}
    : {
        '/showcase': lazy(() => import('./showcase/ShowcasePage').then((page) => ({ default: page.ShowcasePage }))),
        '/showcase/worlds': lazy(() => import('./showcase/WorldsPage').then((page) => ({ default: page.WorldsPage }))),
      };

/** Picks what this window shows. Overlays, wallpapers and the desk trial wait for no session. */
export function WindowSwitch() {
  const { pathname, search } = useLocation();
  switch (pathname) {
    case '/fly-reminder':
      return new URLSearchParams(search).get('mode') === 'miner' ? <MinerOverlayPage /> : <FlyOverlayPage />;
    case '/trial':
      return <DeskTrialPage />;
    case '/desktop-wallpaper':
      return <DesktopWallpaperPage />;
  }
  const DevelopmentPage = DEVELOPMENT_PAGES[pathname];
  if (DevelopmentPage)
    return (
      <Suspense>
        <DevelopmentPage />
      </Suspense>
    );
  return <MainUi />;
}
