import { useEffect, useState } from 'react';
import { localLogger } from '../../app/log/localLogger';
import { resolveRendererResourceUrl } from '../../app/media/resourceUrl';
import { isFirstPicture } from '../firstPicture';

async function decode(url: string): Promise<void> {
  const image = new Image();
  image.src = url;
  await image.decode();
}

function release(url: string | null): void {
  if (url?.startsWith('blob:')) URL.revokeObjectURL(url);
}

/** The main process's copy of the picture, or the picture itself where the copy is no use. */
async function loadCover(address: string): Promise<string | null> {
  let copy: string | null = null;
  try {
    copy = await resolveRendererResourceUrl(address);
    if (copy) await decode(copy);
    return copy;
  } catch (error) {
    release(copy);
    localLogger.warn('resource', 'display cover cache load failed', { error });
  }
  try {
    await decode(address);
    return address;
  } catch (error) {
    localLogger.warn('resource', 'display cover decode failed', { error });
    return null;
  }
}

/** An address of the picture that can be drawn at once; null until then, and for good when there is none. */
export function useDisplayCover(address: string | null): string | null {
  const [loaded, setLoaded] = useState<{ readonly address: string; readonly url: string | null } | null>(null);
  // What the page shows already needs no copy.
  const [first] = useState(() => (isFirstPicture(address) ? address : null));
  const isFirst = address === first;
  useEffect(() => {
    if (!address || isFirst) return;
    let owned: string | null = null;
    let isCurrent = true;
    void loadCover(address).then((url) => {
      if (!isCurrent) return release(url);
      owned = url;
      setLoaded({ address, url });
    });
    return () => {
      isCurrent = false;
      release(owned);
    };
  }, [address, isFirst]);
  if (isFirst) return first;
  return loaded?.address === address ? loaded.url : null;
}
