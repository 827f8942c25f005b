import { type ReactNode, useEffect, useState } from 'react';
import { isPluginClock } from '../../../../shared/clockTypes';
import { useReducedMotion } from '../../../app/motion/reducedMotion';
import { usePresence } from '../../../app/motion/usePresence';
import { CodeReadyContext } from '../../../codeClock/CodeReadyContext';
import type { EmojiItem } from '../../../codeClock/EmojiItem';
import { useContentReady } from './useContentReady';
import { useCoverOpacity } from './useCoverOpacity';
import './covers.css';

/** As long as the swap moves, a clock that is there takes its place without a fade. */
const SWAP_MS = 460;
const FADE_MS = 300;

interface Props {
  /** Stands in for the clock. */
  readonly picture: ReactNode;
  readonly emoji: EmojiItem | null;
  readonly loading: boolean;
  /** The clock has been drawn. */
  readonly onPresentable: () => void;
  readonly children: (clockVisible: boolean, animateClock: boolean) => ReactNode;
}

/** A world that replaces another: it comes as a still picture, and the clock fades in over it. */
export function WorldSwapCover({ picture, emoji, loading, onPresentable, children }: Props) {
  const { contentRef, ready, setCodeReady } = useContentReady(loading, isPluginClock(emoji?.clockType));
  const [hasMoved, setHasMoved] = useState(false);
  const isFading = !useReducedMotion() && hasMoved;
  const { mounted, onAnimationEnd } = usePresence(!ready, FADE_MS);
  const opacity = useCoverOpacity();

  useEffect(() => {
    if (ready) return;
    const timer = setTimeout(() => setHasMoved(true), SWAP_MS);
    return () => clearTimeout(timer);
  }, [ready]);
  useEffect(() => {
    if (ready) onPresentable();
  }, [ready, onPresentable]);

  return (
    <>
      <div ref={contentRef} className="bq-clock-content">
        <CodeReadyContext value={setCodeReady}>{children(ready, isFading)}</CodeReadyContext>
      </div>
      {(!ready || (isFading && mounted)) && (
        <div
          className="bq-swap-picture"
          data-leaving={ready}
          style={{ opacity }}
          aria-hidden={ready}
          onAnimationEnd={onAnimationEnd}
        >
          {picture}
        </div>
      )}
    </>
  );
}
