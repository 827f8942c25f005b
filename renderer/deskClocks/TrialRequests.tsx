/*
 * Takes one pending request at a time over the desktop bridge, once when mounted and again at each
 * 'trial-request' message, and turns it into a navigation or a sign-in. A request counts only if
 * the action source is still current and the session epoch is the same after the wait as before
 * it. Worlds that are to be kept go to the shelf once somebody is signed in, and the outcome goes
 * back as 'trial-account'. Without a bridge nothing is taken.
 */
import { useEffect } from 'react';
import { useNavigate } from 'react-router';
import type { TrialRequest, WorldCardRecord } from '../../shared/channels';
import { useActionSource } from '../app/contexts/ActionSource';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { localLogger } from '../app/log/localLogger';
import { useLatest } from '../app/motion/useLatest';
import { PATHS } from '../app/navigation/paths';
import { sessionAction } from '../app/session/sessionAction';
import { getSessionBridge } from '../app/session/sessionBridge';
import { useRequireSignIn } from '../app/session/useRequireSignIn';
import { useWorldShelf } from '../catalogue/useWorldShelf';
import { AUTO_TWIST_STATE } from '../stage/revealRouteState';

const epoch = (): number => getSessionBridge().getAuth().sessionEpoch;

/** Carries out in the main window what the trial window asks for. */
export function TrialRequests() {
  const navigate = useNavigate();
  const requireSignIn = useRequireSignIn();
  const isCurrent = useActionSource();
  const { keepQuietly } = useWorldShelf();

  async function keep(world: WorldCardRecord): Promise<void> {
    // Made before the wait, so that it can tell afterwards whether the outcome still matters. A
    // null clock id is reported as `kept: false`.
    const isWanted = sessionAction(isCurrent);
    const clockId = await keepQuietly(world);
    if (isWanted()) globalThis.desktopBridge?.ipc.sendMessage('trial-account', { kept: clockId != null });
  }

  function run({ action, world }: TrialRequest): void {
    if (action === 'again') void navigate(PATHS.today, { state: AUTO_TWIST_STATE });
    else if (action === 'dismiss') void navigate(PATHS.today);
    else if (action === 'signin') requireSignIn(() => {}, { reason: 'titlebar', world });
    else {
      // Whatever is none of the three actions above is taken for a sign-in method, so a new kind
      // of action needs its own branch before this one.
      const method = action as SignInRequest['method'];
      requireSignIn(() => void keep(world), { reason: 'shelf', world, method });
    }
  }
  // Lets the effect subscribe once and still run the `run` of the latest render.
  const latest = useLatest({ run, isCurrent });

  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc) return;
    const take = async () => {
      const takenIn = epoch();
      // Belongs to the moment of asking, like the epoch, whereas `run` is read only after the
      // answer.
      const { isCurrent } = latest.current;
      try {
        const request = await ipc.invoke('trial-request-take');
        if (request && isCurrent() && epoch() === takenIn) latest.current.run(request);
      } catch (error) {
        localLogger.warn('interaction', 'trial take failed', error);
      }
    };
    // Listens before the first take, so that a request made in between is not missed. The first
    // take finds what was waiting before this mounted.
    const stopListening = ipc.on('trial-request', take);
    void take();
    return stopListening;
  }, [latest]);
  return null;
}
