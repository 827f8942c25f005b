/*
 * Draws a world's cover picture in the box that `useBedsidePlace` styles, and reports the
 * picture's load and each finished animation cycle to the caller. It keeps no breathing state: the
 * caller decides on `breathing` and learns from `onCycle` when a breath has ended. Without a
 * `coverUrl` the box stays, but empty.
 */
import { type CSSProperties, useState } from 'react';
import type { EmojiItem } from '../../../codeClock/EmojiItem';
import { fitEmojiItemToSquare } from '../../../codeClock/fitEmojiItem';
import { useBedsidePlace } from '../../bedside/useBedsidePlace';
import { useImageWindowFullscreen } from '../../fullscreen/useImageWindowFullscreen';
import { readWindowPreferences } from '../../windowPreferences';
import { useDrawnRects } from '../useDrawnRects';
import '../../view/clockPlace.css';
import './BreathingCover.css';

interface Props {
  readonly coverUrl: string | null;
  readonly title: string;
  /** The picture takes the shape of its clock, once that is known. */
  readonly emoji: EmojiItem | null;
  readonly transparent: boolean;
  readonly breathing: boolean;
  readonly onLoad: () => void;
  /** After each breath. */
  readonly onCycle: () => void;
}

function shapeOf(emoji: EmojiItem): CSSProperties {
  // Only the quotient reaches the stylesheet: a width of 1 and a height of 0.5 give a `--ratio` of
  // 2.
  const { width, height } = fitEmojiItemToSquare(emoji, 1);
  return { '--ratio': width / height } as CSSProperties;
}

/** A world's picture, alive as long as its clock is on the way. */
export function BreathingCover({ coverUrl, title, emoji, transparent, breathing, onLoad, onCycle }: Props) {
  const isFullscreen = useImageWindowFullscreen();
  // Read once, on mount; preferences that change later don't reach a cover that is already there.
  const [{ clickThrough }] = useState(readWindowPreferences);
  const { style } = useBedsidePlace(emoji?.id ?? null, transparent, isFullscreen);
  // Rects are asked for only while the clock is unknown and click-through is off. The shape is
  // spread last, so its `--ratio` wins over one in `style`.
  return (
    <div
      ref={useDrawnRects(!emoji && !clickThrough)}
      className="bq-breathing-cover bq-clock-place"
      data-fullscreen={isFullscreen}
      style={{ ...style, ...(emoji && shapeOf(emoji)) }}
    >
      {coverUrl && (
        <img
          src={coverUrl}
          alt={title}
          draggable={false}
          data-breathing={breathing}
          onLoad={onLoad}
          onAnimationIteration={onCycle}
        />
      )}
    </div>
  );
}
