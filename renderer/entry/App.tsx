import { type ComponentType, lazy, Suspense } from 'react';
import { HashRouter, useLocation } from 'react-router';
import { PATHS } from '../app/navigation/paths';
import { MainUi } from './MainUi';

/** Release builds leave these pages and all that they import out. */
const DEVELOPMENT_PAGES: Readonly<Record<string, ComponentType>> =
  process.env.NODE_ENV === 'production'
    ? {}
    : {
        [PATHS.showcase]: lazy(() =>
          import('./showcase/ShowcasePage').then((page) => ({ default: page.ShowcasePage })),
        ),
        [PATHS.showcaseWorlds]: lazy(() =>
          import('./showcase/WorldsPage').then((page) => ({ default: page.WorldsPage })),
        ),
      };

function Page() {
  const DevelopmentPage = DEVELOPMENT_PAGES[useLocation().pathname];
  return DevelopmentPage ? (
    <Suspense>
      <DevelopmentPage />
    </Suspense>
  ) : (
    <MainUi />
  );
}

/** A change of page is no transition to React: it would give way to every float that moves on the stage. */
export const App = () => (
  <HashRouter useTransitions={false}>
    <Page />
  </HashRouter>
);
