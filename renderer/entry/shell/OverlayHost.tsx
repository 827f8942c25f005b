/*
 * Shows the dialog that belongs to the current overlay state, or nothing.
 */
import { SignInDialog } from '../../account/SignInDialog';
import type { OverlayState } from '../../app/contexts/OverlayStateContext';
import { SearchDialog } from '../../catalogue/SearchDialog';

interface Props {
  readonly overlay: OverlayState | null;
  readonly onClose: () => void;
}

export function OverlayHost({ overlay, onClose }: Props) {
  if (overlay === null) return null;
  if (overlay.kind === 'signIn') return <SignInDialog request={overlay.request} onClose={onClose} />;
  // The overlay object serves as the token: `openSearch` makes a new one each time, even while
  // search is open.
  return <SearchDialog reopenToken={overlay} onClose={onClose} />;
}
