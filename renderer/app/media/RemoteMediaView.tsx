import type { CSSProperties } from 'react';
import { MediaView } from './MediaView';
import { useLocalAddress } from './useLocalAddress';

interface Props {
  readonly src?: string | null;
  readonly alt?: string;
  readonly className?: string;
  readonly style?: CSSProperties;
  readonly onReady?: () => void;
}

/** A picture from the public files host. The main process fetches it; a local address shows at once. */
export const RemoteMediaView = ({ src = null, alt, className, style, onReady }: Props) => (
  <MediaView
    src={useLocalAddress(src)}
    alt={alt}
    className={className}
    style={style}
    onImageLoad={onReady}
    onVideoLoadedMetadata={onReady}
  />
);
