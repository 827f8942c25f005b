import type { UIVariant } from '../../../shared/channels';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import { PATHS } from '../../app/navigation/paths';

export interface TitleBarMode {
  /** "clear": the page shows through the whole bar. */
  readonly variant: 'solid' | 'clear';
  /** Without its line, and able to slide away. */
  readonly flat: boolean;
}

export function titleBarMode(home: UIVariant, path: string): TitleBarMode {
  const isHome = path === PATHS.today;
  const isClear = home === 'control' && (isHome || path.startsWith(PATHS.reveal('')));
  return { variant: isClear ? 'clear' : 'solid', flat: home === 'c' && isHome };
}

/** Where a page begins: under the bar, or below it. */
export function pageTop(home: UIVariant, path: string): number {
  const { variant, flat } = titleBarMode(home, path);
  return flat || variant === 'clear' ? 0 : TITLE_BAR_HEIGHT;
}
