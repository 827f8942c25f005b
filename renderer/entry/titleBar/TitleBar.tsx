/*
 * Lays out a window's header: a home link, the main navigation and the actions. Optional props for
 * its look become modifier classes, and its height is the shared constant from which pageTop also
 * takes the start of pages below the bar.
 */
import { Link } from 'react-router';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import { cn } from '../../app/kit/cn';
import { Wordmark } from '../../app/kit/Wordmark';
import { PATHS } from '../../app/navigation/paths';
import { MainNav } from './MainNav';
import { TitleBarActions } from './TitleBarActions';
import type { TitleBarMode } from './titleBarMode';
import './TitleBar.css';

interface Props extends Partial<TitleBarMode> {
  readonly hidden?: boolean;
}

const system = (): string => globalThis.desktopBridge?.platform ?? '';

/** The window's upper edge: its handle, the way to every page, and room for the system's own buttons. */
export function TitleBar({ variant = 'solid', hidden = false, flat = false }: Props) {
  // An entry is a class suffix or false, and false stays false in the map below, so no class named
  // after it arises.
  const look = [variant === 'clear' && 'clear', hidden && 'hidden', flat && 'flat'];
  return (
    <header
      className={cn('bq-titlebar', ...look.map((name) => name && `bq-titlebar--${name}`))}
      data-system={system()}
      style={{ height: TITLE_BAR_HEIGHT }}
    >
      <Link to={PATHS.today} className="bq-titlebar-home">
        <Wordmark />
      </Link>
      <MainNav />
      <TitleBarActions />
    </header>
  );
}
