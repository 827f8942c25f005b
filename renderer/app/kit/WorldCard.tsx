import type { ReactNode } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { worldPosterOf } from '../api/worldCard';
import { RemoteMediaView } from '../media/RemoteMediaView';
import { cn } from './cn';
import { WorldFrame } from './WorldFrame';
import './WorldCard.css';

interface Props {
  readonly world: WorldCardRecord;
  readonly onClick?: (world: WorldCardRecord) => void;
  readonly caption?: string;
  readonly actions?: ReactNode;
  readonly badge?: ReactNode;
  readonly className?: string;
}

/** A world as a plain upright card. */
export function WorldCard({ world, onClick, caption, actions, badge, className }: Props) {
  const poster = worldPosterOf(world);
  return (
    <WorldFrame
      world={world}
      onOpen={() => onClick?.(world)}
      picture={poster && <RemoteMediaView src={poster} />}
      badge={badge}
      actions={actions}
      name={world.title}
      caption={caption}
      className={cn('bq-world-card', className)}
    />
  );
}
