import { Sparkles } from 'lucide-react';
import { useCallback, useState, useSyncExternalStore } from 'react';
import { coverAddress, holdCover } from './coverAddresses';
import './DynamicBackgroundThumbnail.css';

interface Props {
  readonly animationId: string;
  readonly src?: string;
  readonly previewBackground?: 'light' | 'dark';
}

const nothing = () => {};

/** The still picture of a background; it fills its frame. */
export function DynamicBackgroundThumbnail({ animationId, src, previewBackground = 'dark' }: Props) {
  const hold = useCallback(
    (changed: () => void) => (src ? holdCover(animationId, src, changed) : nothing),
    [animationId, src],
  );
  const address = useSyncExternalStore(hold, () => (src ? coverAddress(animationId, src) : null));
  const [broken, setBroken] = useState<string | null>(null);
  if (address && address !== broken)
    return <img className="bq-cover" src={address} alt="" draggable={false} onError={() => setBroken(address)} />;
  return (
    <span className="bq-cover bq-cover--missing" data-ground={previewBackground}>
      <Sparkles aria-hidden />
    </span>
  );
}
