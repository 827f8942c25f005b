import type { UIVariant } from '../../../shared/channels';
import { PATHS } from '../../app/navigation/paths';
import { pageVariant } from '../pageVariant';

const KEPT: readonly string[] = [
  PATHS.flow,
  PATHS.calendar,
  PATHS.arcade,
  PATHS.decor,
  PATHS.wallpaper,
  PATHS.reminder,
  PATHS.shelf,
];

export const isCategoryPath = (path: string): boolean => path.startsWith('/category/');

/** The stage is drawn anew each time; a home of tiles keeps its place. */
export const isKeptIn = (variant: UIVariant, path: string): boolean =>
  isCategoryPath(path) || KEPT.includes(path) || (path === PATHS.today && variant !== 'control');

/** Pages that stay mounted while the user is elsewhere. */
export const isKeepAlive = (path: string): boolean => isKeptIn(pageVariant, path);
