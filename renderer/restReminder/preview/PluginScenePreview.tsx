import { useLayoutEffect, useRef } from 'react';
import type { ReminderAnimation } from '../../../shared/channels';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { MiniDesk } from '../gallery/MiniDesk';
import { useCover } from '../status/useCover';
import { playPluginScene } from './playPluginScene';

interface Props {
  readonly item: Pick<ReminderAnimation, 'key' | 'revision' | 'coverUrl'>;
  /** Seconds of the cover. */
  readonly duration: number;
  readonly blocked: boolean;
}

/** A scene from the server, in a frame over its still picture. */
export function PluginScenePreview({ item: { key, revision, coverUrl }, duration, blocked }: Props) {
  const anchor = useRef<HTMLSpanElement>(null);
  const isActive = useRouteActive();
  const isStill = useReducedMotion();
  const { cover, onError } = useCover(coverUrl);
  const canPlay = isActive && !isStill && !blocked;

  // Before the still picture is painted.
  useLayoutEffect(() => {
    if (!canPlay || !anchor.current) return;
    return playPluginScene(anchor.current, { key, revision, duration });
  }, [canPlay, key, revision, duration]);

  return (
    <div className="bq-plugin-scene">
      {/* The frame is as clear as a real overlay, and below it plays one of the application's own scenes. */}
      <MiniDesk />
      <span ref={anchor} hidden />
      {cover && <img src={cover} alt="" onError={onError} />}
    </div>
  );
}
