import { type ReactNode, useContext, useEffect } from 'react';
import { isPluginClock } from '../../../../shared/clockTypes';
import { useReducedMotion } from '../../../app/motion/reducedMotion';
import { usePresence } from '../../../app/motion/usePresence';
import { CodeReadyContext } from '../../../codeClock/CodeReadyContext';
import { DeskIntroContext } from '../../../codeClock/DeskIntroContext';
import type { EmojiItem } from '../../../codeClock/EmojiItem';
import { DeskLandingContext } from '../useClockEntrance';
import { BreathingCover } from './BreathingCover';
import { useContentReady } from './useContentReady';
import { useCoverOpacity } from './useCoverOpacity';
import { useCoverReveal } from './useCoverReveal';
import './covers.css';

const FADE_MS = 650;

interface Props {
  /** The world's picture, once it can be drawn. */
  readonly coverUrl: string | null;
  readonly title: string;
  readonly emoji: EmojiItem | null;
  /** The world brings no ground of its own. */
  readonly transparent: boolean;
  readonly loading: boolean;
  /** The clock has been drawn. */
  readonly onPresentable: () => void;
  readonly children: ReactNode;
}

/** The first world of a window: its picture until the clock is there. Tells the main process what can be seen. */
export function ClockCoverCrossfade(props: Props) {
  const { coverUrl, title, emoji, transparent, loading, onPresentable, children } = props;
  const reducedMotion = useReducedMotion();
  const isLanding = useContext(DeskLandingContext);
  const { introCover } = useContext(DeskIntroContext);
  const isIntroWaiting = introCover === 'waiting';
  const isIntroRevealed = introCover === 'revealed' && !loading;
  const { contentRef, ready, setCodeReady } = useContentReady(loading, isPluginClock(emoji?.clockType));
  const isReady = isIntroRevealed || ready;
  // The opening animation starts from the clock's own picture.
  const shownUrl = (isIntroWaiting && emoji?.coverUrl) || coverUrl;
  const isAtOnce = reducedMotion || isLanding || isIntroRevealed;
  const { revealed, loaded, onLoad, onCycle } = useCoverReveal(shownUrl, isReady, isAtOnce);
  const { mounted, onAnimationEnd } = usePresence(!revealed, FADE_MS);
  const opacity = useCoverOpacity();

  useEffect(() => {
    if (isIntroWaiting) globalThis.desktopBridge?.ipc.sendMessage('desk-place-show-state', 'intro');
  }, [isIntroWaiting]);

  const isPresentable = isReady || loaded || (isIntroWaiting && !isLanding);
  const landed = isLanding ? (isReady ? 'clock' : 'cover') : undefined;
  const kind = isIntroWaiting && loaded && !isReady ? 'intro-cover' : landed;
  useEffect(() => {
    if (isPresentable) globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-presentable', kind);
  }, [isPresentable, kind]);
  useEffect(() => {
    if (isReady) onPresentable();
  }, [isReady, onPresentable]);

  return (
    <>
      {/* Drawn before it is shown. Its toolbar tells by this very style that it can't be seen, and takes no clicks. */}
      <div
        ref={contentRef}
        className="bq-clock-content"
        data-fading={opacity < 1 && !isAtOnce}
        style={{ opacity: revealed ? 1 : 0 }}
      >
        <CodeReadyContext value={setCodeReady}>{children}</CodeReadyContext>
      </div>
      {(!revealed || (!isAtOnce && mounted)) && (
        <div className="bq-clock-cover" data-leaving={revealed} style={{ opacity }} onAnimationEnd={onAnimationEnd}>
          <BreathingCover
            coverUrl={shownUrl}
            title={title}
            emoji={emoji}
            transparent={transparent}
            breathing={loaded && !revealed && !reducedMotion && !isIntroWaiting}
            onLoad={onLoad}
            onCycle={onCycle}
          />
        </div>
      )}
    </>
  );
}
