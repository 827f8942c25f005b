import type { CSSProperties } from 'react';

const VIDEO_EXTENSIONS = ['mp4', 'm4v', 'mov', 'webm', 'ogv', 'ogg'];

interface Props {
  readonly src?: string | null;
  /** Shown when there is no `src`. */
  readonly url?: string | null;
  readonly mimeType?: string | null;
  readonly name?: string | null;
  readonly alt?: string;
  readonly className?: string;
  readonly style?: CSSProperties;
  readonly autoPlay?: boolean;
  readonly muted?: boolean;
  readonly loop?: boolean;
  readonly controls?: boolean;
  readonly preload?: 'none' | 'metadata' | 'auto';
  readonly onImageLoad?: () => void;
  readonly onVideoLoadedMetadata?: () => void;
}

function hasVideoExtension(address: string | null | undefined): boolean {
  const [path = ''] = (address ?? '').split(/[?#]/);
  return path.includes('.') && VIDEO_EXTENSIONS.includes(path.slice(path.lastIndexOf('.') + 1).toLowerCase());
}

/** A picture or a silent, looping clip, whichever the file is. */
export function MediaView({
  src,
  url,
  mimeType,
  name,
  alt = '',
  className,
  style,
  autoPlay = true,
  muted = true,
  loop = true,
  controls = false,
  preload = 'metadata',
  onImageLoad,
  onVideoLoadedMetadata,
}: Props) {
  const source = src || url;
  if (!source) return null;
  const isVideo = /^video\//i.test(mimeType ?? '') || hasVideoExtension(name) || hasVideoExtension(source);
  if (!isVideo) {
    return <img src={source} alt={alt} className={className} style={style} onLoad={onImageLoad} />;
  }
  return (
    <video
      src={source}
      className={className}
      style={style}
      autoPlay={autoPlay}
      muted={muted}
      loop={loop}
      controls={controls}
      preload={preload}
      playsInline
      onLoadedMetadata={onVideoLoadedMetadata}
    />
  );
}
