/** The main window's pages: it opens no others. */
export const PATHS = {
  today: '/',
  reveal: (worldId: number | string) => `/reveal/${worldId}`,
  flow: '/flow',
  calendar: '/calendar',
  decor: '/decor',
  shelf: '/shelf',
  wallpaper: '/wallpaper',
  reminder: '/reminder',
  world: (worldId: number | string) => `/world/${worldId}`,
  category: (categoryId: number | string) => `/category/${categoryId}`,
  arcade: '/arcade',
  /** Every piece of the UI kit, and every world at several sizes: not in release builds. */
  showcase: '/showcase',
  showcaseWorlds: '/showcase/worlds',
} as const;

/** Whether the main window has such a page; it opens without a path. */
export const isMainPath = (path: string): boolean =>
  path === '' ||
  Object.values(PATHS).some((own) => (typeof own === 'string' ? own === path : path.startsWith(own(''))));

const PERSONAL_PATHS: readonly string[] = [PATHS.decor, PATHS.shelf, PATHS.wallpaper, PATHS.reminder];

/** Pages that belong to the signed-in user. */
export const isPersonalPath = (path: string): boolean => PERSONAL_PATHS.includes(path);

/** How usage events and the desk name a page: "/world/7" is "world". */
export const pageNameOf = (path: string): string => path.split('/').find((segment) => segment !== '') ?? 'today';
