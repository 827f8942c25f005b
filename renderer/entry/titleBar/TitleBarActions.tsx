/*
 * Draws the search button, the shelf link and the account button of the title bar. The parent
 * reads the sign-in state once and hands it to the latter two, so the shelf's count and the
 * account button change together. The shelf link's click goes through useGatedLink, and a guest's
 * click on the sign-in button through useRequireSignIn.
 */
import { Search } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { openAccountWindow } from '../../account/openAccountWindow';
import { useOverlayActions } from '../../app/contexts/OverlayActionsContext';
import { Button, MonoLabel } from '../../app/kit';
import { PATHS } from '../../app/navigation/paths';
import { useRequireSignIn } from '../../app/session/useRequireSignIn';
import { useAppSelector } from '../../app/store/hooks';
import { usePublishedCount } from '../../catalogue/usePublishedCount';
import { useShelf } from '../../catalogue/useShelf';
import { ShelfMark } from './ShelfMark';
import { useGatedLink } from './useGatedLink';
import './TitleBarActions.css';

const shortcut = (): string => (globalThis.desktopBridge?.platform === 'darwin' ? '⌘K' : 'Ctrl+K');

function SearchButton() {
  const { t } = useTranslation();
  const { openSearch } = useOverlayActions();
  const label = t('搜一搜 · {{shortcut}}', { shortcut: shortcut() });
  return (
    <button type="button" className="bq-bar-pill bq-bar-search" aria-label={label} onClick={openSearch}>
      <Search />
      <MonoLabel>{label}</MonoLabel>
    </button>
  );
}

function ShelfLink({ isSignedIn }: { readonly isSignedIn: boolean }) {
  const { t } = useTranslation();
  const gate = useGatedLink();
  // A count of null hides all figures, while 0 is shown. A published count of null hides only the
  // part after the slash: 3 and null give "3", 3 and 40 give "3/ 40".
  const { count } = useShelf();
  // A hook can't be called on a condition, so the sign-in state goes in as an argument.
  const published = usePublishedCount(isSignedIn);
  return (
    <Link
      to={PATHS.shelf}
      className="bq-bar-pill bq-bar-shelf"
      draggable={false}
      aria-label={t('架子')}
      onClick={gate(PATHS.shelf)}
    >
      <ShelfMark />
      {isSignedIn && count !== null && (
        <span className="bq-bar-count">
          <b>{count}</b>
          {published !== null && <small>/ {published}</small>}
        </span>
      )}
    </Link>
  );
}

/**
 * Spreading splits by code point, so a character made of two UTF-16 units isn't cut in half. "
 * anna" gives "A"; null, undefined or mere spaces give "B".
 */
const initialOf = (email: string | null | undefined): string => [...(email ?? '').trim()][0]?.toUpperCase() ?? 'B';

function AccountButton({ isSignedIn }: { readonly isSignedIn: boolean }) {
  const { t } = useTranslation();
  const requireSignIn = useRequireSignIn();
  const email = useAppSelector((state) => state.user.currentUser?.email);
  // This return has to stay below the hooks, or their number would change on signing in.
  if (!isSignedIn)
    return (
      <Button size="sm" variant="ink" onClick={() => requireSignIn(openAccountWindow, { reason: 'titlebar' })}>
        {t('登录')}
      </Button>
    );
  return (
    <button type="button" className="bq-avatar" aria-label={t('账户与设置')} onClick={openAccountWindow}>
      {initialOf(email)}
    </button>
  );
}

export function TitleBarActions() {
  const isSignedIn = useAppSelector((state) => state.auth.isAuthenticated);
  return (
    <div className="bq-bar-actions">
      <SearchButton />
      <ShelfLink isSignedIn={isSignedIn} />
      <AccountButton isSignedIn={isSignedIn} />
    </div>
  );
}
