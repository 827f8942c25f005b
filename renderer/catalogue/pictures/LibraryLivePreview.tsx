/*
 * Shows one world large, as a running code clock, a looping clip or the plain poster. The card's
 * clock type decides whether a bundle path is passed on at all. A bundle entry of the same clock
 * type that has a code clock comes first, then a clip, then the poster. Both moving pictures show
 * the poster by themselves: the clock until it reports ready, the clip while it has no address or
 * once it has failed.
 */
import { useState } from 'react';
import { isCalendar, isDecor } from '../../../shared/clockTypes';
import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';
import { cn } from '../../app/kit/cn';
import { fitTransform } from '../../app/media/fitTransform';
import { useLocalAddress } from '../../app/media/useLocalAddress';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { CodeClockPreview } from '../../codeClock/CodeClockPreview';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import { useBundleEmojiGroup } from '../../codeClock/useBundleEmojiGroup';
import { LibraryPoster } from '../LibraryPoster';
import { pickTrialClip } from '../pickTrialClip';
import './LibraryLivePreview.css';

/**
 * Used both for the clip that plays and for the one named in `data-desk-live`, so the two agree.
 */
const HEIGHT = 540;

interface Props {
  readonly card: Pick<WorldItem, 'id' | 'clockType' | 'media'>;
  /** Where the world's own clock lies; a clip shows without it. */
  readonly bundlePath?: string | null;
}

function RunningClock({ card, item }: Pick<Props, 'card'> & { readonly item: EmojiItem }) {
  const [isReady, setIsReady] = useState(false);
  // The clock is mounted from the start, next to the poster, because it is what reports readiness;
  // mounted only when ready, it would never get there.
  return (
    <div
      className={cn('bq-live-preview', isReady && 'is-ready')}
      data-desk-live={isReady ? (pickTrialClip(card.media, HEIGHT) ?? '') : undefined}
    >
      {!isReady && <LibraryPoster world={card} />}
      <div className="bq-live-preview-clock">
        <CodeClockPreview config={item.codeClock} clockType={item.clockType} onReadyChange={setIsReady} />
      </div>
    </div>
  );
}

function PlayingClip({ card, clip }: Pick<Props, 'card'> & { readonly clip: string }) {
  const [hasFailed, setHasFailed] = useState(false);
  const address = useLocalAddress(clip);
  const firstFrame = useLocalAddress(worldPosterOf(card));
  if (!address || hasFailed) return <LibraryPoster world={card} />;
  return (
    <video
      src={address}
      poster={firstFrame ?? undefined}
      className="bq-lib-media bq-lib-poster"
      style={{ transform: fitTransform(card.media?.fit) }}
      data-desk-clip={clip}
      autoPlay
      loop
      muted
      playsInline
      onError={() => setHasFailed(true)}
    />
  );
}

/** The big picture of one world. Calendars and decorations run as they will on the desktop; clocks show their clip. */
export function LibraryLivePreview({ card, bundlePath }: Props) {
  const isLive = isCalendar(card.clockType) || isDecor(card.clockType);
  // A hook has to run on every render, so other clock types pass null instead of skipping the
  // call.
  const { bundleEmojiGroup } = useBundleEmojiGroup(card.id, isLive ? bundlePath : null);
  const isStill = useReducedMotion();
  const item = bundleEmojiGroup?.find(({ clockType }) => clockType === card.clockType);
  if (item?.codeClock) return <RunningClock card={card} item={item} />;
  const clip = isStill ? null : pickTrialClip(card.media, HEIGHT);
  // The key gives each clip a fresh player, so a failure of the last clip doesn't hold back the
  // next.
  return clip ? <PlayingClip key={clip} card={card} clip={clip} /> : <LibraryPoster world={card} />;
}
