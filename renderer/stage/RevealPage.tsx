/*
 * Chooses what the reveal route shows: the world once its lookup is ready, until then the status
 * with a retry. Both get the same two ways to today's page, of which `onAgain` also passes
 * `AUTO_TWIST_STATE`.
 */
import { useNavigate, useParams } from 'react-router';
import { PATHS } from '../app/navigation/paths';
import { useRevealWorld } from '../catalogue/useRevealWorld';
import { RevealedWorld } from './reveal/RevealedWorld';
import { RevealStatus } from './reveal/RevealStatus';
import { AUTO_TWIST_STATE } from './revealRouteState';

/** The world that the crown has drawn. */
export function RevealPage() {
  const worldId = Number(useParams().worldId);
  const navigate = useNavigate();
  const { world, status, retry } = useRevealWorld(worldId);
  const ways = {
    onBack: () => void navigate(PATHS.today),
    onAgain: () => void navigate(PATHS.today, { state: AUTO_TWIST_STATE }),
  };
  // The key mounts `RevealedWorld` afresh for another world, so no component state carries over.
  return status === 'ready' ? (
    <RevealedWorld key={world.id} world={world} {...ways} />
  ) : (
    <RevealStatus status={status} onRetry={retry} {...ways} />
  );
}
