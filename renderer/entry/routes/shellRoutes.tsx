/*
 * Builds the route tree of the main window once, when the module loads, from the variant this page
 * was loaded with. Every variant gets the same shell layout and the same shared pages; they differ
 * in the index page and in what a reveal address shows. The control home has the real reveal page,
 * the others redirect it to the world's detail page.
 */
import type { ReactElement } from 'react';
import { Navigate, type RouteObject, useLocation, useParams } from 'react-router';
import { PATHS } from '../../app/navigation/paths';
import { ArcadePage } from '../../catalogue/ArcadePage';
import { CalendarPage } from '../../catalogue/CalendarPage';
import { CategoryPage } from '../../catalogue/CategoryPage';
import { DecorPage } from '../../catalogue/DecorPage';
import { DiscoverPage } from '../../catalogue/DiscoverPage';
import { FlowPage } from '../../catalogue/FlowPage';
import { ShelfPage } from '../../catalogue/ShelfPage';
import { WorldDetailPage } from '../../catalogue/WorldDetailPage';
import { WorldsPage } from '../../catalogue/WorldsPage';
import { ReminderRoute } from '../../restReminder/ReminderRoute';
import { RevealPage } from '../../stage/RevealPage';
import { TodayHome } from '../../stage/TodayHome';
import { WallpaperPage } from '../../wallpaper/WallpaperPage';
import { pageVariant } from '../pageVariant';
import { RequireAuthLayout } from '../RequireAuthLayout';
import { ShellLayout } from '../shell/ShellLayout';

/** These homes have no reveal: the world shows its detail page. */
function RevealRedirect() {
  const { worldId = '' } = useParams();
  // `replace` takes the reveal address out of the history; otherwise going back would land on it
  // and be sent forward again. The state travels along, so the detail page can read what the link
  // carried.
  return <Navigate to={PATHS.world(worldId)} replace state={useLocation().state} />;
}

/**
 * The group without a path adds nothing to the address; it only puts its four pages under
 * `RequireAuthLayout`. The pages above it are outside that layout.
 */
const sharedPages: readonly RouteObject[] = [
  { path: PATHS.flow, element: <FlowPage /> },
  { path: PATHS.calendar, element: <CalendarPage /> },
  { path: PATHS.world(':worldId'), element: <WorldDetailPage /> },
  { path: PATHS.category(':categoryId'), element: <CategoryPage /> },
  { path: PATHS.arcade, element: <ArcadePage /> },
  {
    element: <RequireAuthLayout />,
    children: [
      { path: PATHS.decor, element: <DecorPage /> },
      { path: PATHS.shelf, element: <ShelfPage /> },
      { path: PATHS.wallpaper, element: <WallpaperPage /> },
      { path: PATHS.reminder, element: <ReminderRoute /> },
    ],
  },
];

/**
 * The path builders that make links also make the patterns here, by being given `:worldId` in
 * place of an id, so links and routes keep the same shape.
 */
const routesWith = (layout: ReactElement, home: ReactElement, reveal: ReactElement): RouteObject => ({
  path: PATHS.today,
  element: layout,
  children: [{ index: true, element: home }, { path: PATHS.reveal(':worldId'), element: reveal }, ...sharedPages],
});

/** The route tree of the homes that have no stage. */
const variantRoutes = (layout: ReactElement, home: ReactElement): RouteObject =>
  routesWith(layout, home, <RevealRedirect />);

export const shellRoutes: RouteObject =
  pageVariant === 'control'
    ? routesWith(<ShellLayout />, <TodayHome />, <RevealPage />)
    : variantRoutes(<ShellLayout />, pageVariant === 'b' ? <DiscoverPage /> : <WorldsPage />);
