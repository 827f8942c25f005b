import type { EmojiItem } from '../../codeClock/EmojiItem';
import { useBedsidePlace } from '../bedside/useBedsidePlace';
import { useImageWindowFullscreen } from '../fullscreen/useImageWindowFullscreen';
import { clockShape } from './clockShape';
import './StaticWorldDisplay.css';

interface Props {
  readonly url: string | null;
  readonly title: string;
  readonly emoji?: EmojiItem | null;
  readonly clockId?: number | null;
  readonly transparent: boolean;
  readonly breathing: boolean;
}

/** A world's picture, where its clock will be. */
export function StaticWorldDisplay({ url, title, emoji, clockId = null, transparent, breathing }: Props) {
  const isFullscreen = useImageWindowFullscreen();
  const { style } = useBedsidePlace(emoji?.id ?? clockId, transparent, isFullscreen);
  if (!url) return null;
  return (
    <div className="bq-clock-place bq-static-world" data-fullscreen={isFullscreen} style={style}>
      <img
        className="bq-clock-shape"
        style={clockShape(emoji ?? {})}
        src={url}
        alt={title}
        draggable={false}
        data-breathing={breathing}
      />
    </div>
  );
}
