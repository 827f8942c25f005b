/*
 * Carries requests from the main process to a page or to the account window. The bridge's event is
 * merely a signal: its arguments are ignored, and a take then fetches the waiting requests. One
 * take on mount picks up what was asked before the listener existed.
 */
import { useEffect } from 'react';
import { useNavigate } from 'react-router';
import { openAccountWindow } from '../../account/openAccountWindow';
import { useActionSource } from '../../app/contexts/ActionSource';
import { useOverlayActions } from '../../app/contexts/OverlayActionsContext';
import { useLatest } from '../../app/motion/useLatest';
import { isPersonalPath } from '../../app/navigation/paths';
import { getSessionBridge } from '../../app/session/sessionBridge';
import { useRequireSignIn } from '../../app/session/useRequireSignIn';
import { isShellRequest, shellTargetOf } from './shellRequest';

const epoch = (): number => getSessionBridge().getAuth().sessionEpoch;

/** Shows what the main process asks for: from the tray, a link or a clock on the desktop. */
export function ShellRequests() {
  const navigate = useNavigate();
  const requireSignIn = useRequireSignIn();
  const isCurrent = useActionSource();
  const { close } = useOverlayActions();

  const show = (path: string) => {
    // Only another page would drop what covers this one.
    close();
    void navigate(path);
  };
  const apply = (target: string) => {
    const accepted = shellTargetOf(target);
    if (accepted === null) return;
    // This target is no path, so it is handled before the others and navigates nowhere.
    if (accepted === 'settings') requireSignIn(openAccountWindow, { reason: 'titlebar' });
    else if (isPersonalPath(accepted)) requireSignIn(() => show(accepted), { reason: 'titlebar' });
    else show(accepted);
  };
  const latest = useLatest({ apply, isCurrent });

  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc) return;
    const take = async () => {
      // The epoch and isCurrent are both picked up before the wait and checked after it, so an
      // answer that belongs to an earlier session is dropped whole.
      const takenIn = epoch();
      const { isCurrent } = latest.current;
      // A failed call becomes null, which the array test below treats as nothing to do.
      const answer: unknown = await ipc.invoke('shell-request-take').catch(() => null);
      if (!isCurrent() || epoch() !== takenIn || !Array.isArray(answer)) return;
      // Read through latest.current for each request, so that apply works with the newest
      // functions although the listener isn't registered again. Malformed entries are skipped one
      // by one.
      for (const request of answer) if (isShellRequest(request)) latest.current.apply(request.target);
    };
    const stopListening = ipc.on('shell-request', take);
    void take();
    return stopListening;
  }, [latest]);
  return null;
}
