/*
 * Connects a revealed world to the app: its route state, the session, the desk and the shelf.
 * Route state tells RevealView how the world arrived, while hooks supply whether it is on the desk
 * and whether it is kept. From these come the callbacks that RevealActions offers as buttons and
 * useRevealKeys binds to keys. A world that has just been drawn by the signed-in user is marked as
 * such for useRevealKeep.
 */
import { useLocation, useNavigate, useNavigationType } from 'react-router';
import type { WorldCardRecord } from '../../../shared/channels';
import { canFullscreen } from '../../../shared/clockTypes';
import { useOpenDeskTrial } from '../../app/desk/DeskContext';
import { useDeskWorldIds } from '../../app/desk/deskWorlds';
import { useDeskSource } from '../../app/desk/useDeskSource';
import { useWorldDeskActions } from '../../app/desk/useWorldDeskActions';
import { PATHS } from '../../app/navigation/paths';
import { stageOwner } from '../../app/session/stageOwner';
import { useRequireSignIn } from '../../app/session/useRequireSignIn';
import { currentWorld, worldRouteState } from '../../app/session/worldRouteState';
import { useAppSelector } from '../../app/store/hooks';
import { pickTrialClip } from '../../catalogue/pickTrialClip';
import { findGroup } from '../../catalogue/todayFeed';
import { usePlaceWorld } from '../../catalogue/usePlaceWorld';
import { useTodayFeed } from '../../catalogue/useTodayFeed';
import { burstFromState, freshFromState, twistFromState } from '../revealRouteState';
import { RevealActions } from './RevealActions';
import { RevealView } from './RevealView';
import { useRevealKeep } from './useRevealKeep';
import { useRevealKeys } from './useRevealKeys';

const TRIAL_HEIGHT = 400;

interface Props {
  readonly world: WorldCardRecord;
  readonly onBack: () => void;
  readonly onAgain: () => void;
}

/** Only the page that the user's own twist has just opened keeps its world by itself. */
function useIsJustDrawn(worldId: number): boolean {
  // A history entry reached by going back or by reloading is a POP, so its old state doesn't count
  // as a new draw.
  const { state } = useLocation();
  const isPushed = useNavigationType() === 'PUSH';
  const owner = useAppSelector(({ auth }) => (auth.isAuthenticated ? stageOwner(auth) : null));
  if (!isPushed || owner === null || !freshFromState(state)) return false;
  // The state has to name the same owner as the session now: a twist made under one account
  // doesn't count for another. It must also belong to this very world.
  return state.owner === owner && currentWorld(state, worldId) !== null;
}

/**
 * Null when the world has no primary series, and also while today's feed lacks a group with that
 * id; the chip is then left out.
 */
function useCategory({ primarySeriesId }: WorldCardRecord): string | null {
  const { today } = useTodayFeed();
  return primarySeriesId === null ? null : (findGroup(today, primarySeriesId)?.name ?? null);
}

export function RevealedWorld({ world, onBack, onAgain }: Props) {
  const { state } = useLocation();
  const navigate = useNavigate();
  const signedIn = useAppSelector(({ auth }) => auth.isAuthenticated);
  // Signed out, a world never counts as on the desk, even if its id is among the desk's.
  const onDesk = useDeskWorldIds().deskIds.has(world.id) && signedIn;
  const { fullscreen, showOnDesk } = useWorldDeskActions();
  const place = usePlaceWorld();
  const openTrial = useOpenDeskTrial();
  const requireSignIn = useRequireSignIn();
  const { status: keepStatus, keep } = useRevealKeep(world, useIsJustDrawn(world.id));
  // Called for its effect alone; it returns nothing that is used here.
  useDeskSource(world.id);

  const onPlace = () => place(world);
  const onShowDesk = () => showOnDesk(world);
  // The key does what the main button does at that moment: it shows the desk once the world is
  // there, and places it before that.
  useRevealKeys({ onBack, onAgain, onPlace: onDesk ? onShowDesk : onPlace });

  // Full screen is passed as undefined for clock types that can't have it, which removes its
  // button. Keeping goes through requireSignIn, which gets the reason and the world along with the
  // action.
  return (
    <RevealView
      world={world}
      twist={twistFromState(state)}
      fresh={freshFromState(state)}
      burst={burstFromState(state)}
      category={useCategory(world)}
      onDetail={() => void navigate(PATHS.world(world.id), { state: worldRouteState(world) })}
      onBack={onBack}
      onAgain={onAgain}
    >
      <RevealActions
        signedIn={signedIn}
        hasTrial={pickTrialClip(world.media, TRIAL_HEIGHT) !== null}
        onDesk={onDesk}
        keepStatus={keepStatus}
        onPlace={onPlace}
        onFullscreen={canFullscreen(world.clockType) ? () => fullscreen(world) : undefined}
        onShowDesk={onShowDesk}
        onTrial={() => openTrial(world)}
        onKeep={() => requireSignIn(() => void keep(), { reason: 'shelf', world })}
        onAgain={onAgain}
      />
    </RevealView>
  );
}
