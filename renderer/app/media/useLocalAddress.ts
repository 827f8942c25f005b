import { useEffect, useState } from 'react';
import { localLogger } from '../log/localLogger';
import { isRemoteResourceUrl, resolveRendererResourceUrl } from './resourceUrl';

const release = (address: string | null) => {
  if (address?.startsWith('blob:')) URL.revokeObjectURL(address);
};

/**
 * An address that the page may show at once: a remote file's as soon as the main process has fetched it, null until
 * then and after a failure. The file is released with the view.
 */
export function useLocalAddress(src: string | null): string | null {
  const [download, setDownload] = useState<{ readonly src: string; readonly address: string } | null>(null);
  useEffect(() => {
    if (!isRemoteResourceUrl(src)) return;
    let isCurrent = true;
    let owned: string | null = null;
    resolveRendererResourceUrl(src).then(
      (address) => {
        if (!isCurrent) return release(address);
        owned = address;
        // Without a main process the address comes back as it was, and a page loads nothing remote by itself.
        if (address && !isRemoteResourceUrl(address)) setDownload({ src, address });
      },
      (error) => localLogger.warn('resource', 'home media load failed', { src, error }),
    );
    return () => {
      isCurrent = false;
      release(owned);
      setDownload(null);
    };
  }, [src]);
  if (!isRemoteResourceUrl(src)) return src;
  return download?.src === src ? download.address : null;
}
