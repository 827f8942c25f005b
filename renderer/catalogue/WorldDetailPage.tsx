import { useParams } from 'react-router';
import { WorldDetail } from './detail/WorldDetail';

/** Everything about one world, and its way to the desktop. */
export function WorldDetailPage() {
  const { worldId } = useParams();
  return <WorldDetail key={worldId} worldId={Number(worldId)} />;
}
