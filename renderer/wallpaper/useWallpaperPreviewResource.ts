import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useRetries } from '../app/http/useRetries';
import type { DynamicBackgroundItem } from './dynamicBackgroundItem';
import {
  type LoadedDynamicBackground,
  loadDynamicBackgroundResource,
  releaseDynamicBackgroundResource,
} from './loadedBackground';
import { translateWallpaperMessage } from './translateWallpaperMessage';

interface Resource {
  readonly item: DynamicBackgroundItem;
  readonly loaded: LoadedDynamicBackground | null;
  readonly error: string | null;
}

interface PreviewResource {
  readonly loaded: LoadedDynamicBackground | null;
  readonly loading: boolean;
  /** In the interface language. */
  readonly error: string | null;
}

/** What a preview plays, for as long as it is open. What failed is tried again when there is hope. */
export function useWallpaperPreviewResource(item: DynamicBackgroundItem): PreviewResource {
  useTranslation();
  const [resource, setResource] = useState<Resource | null>(null);
  const current = resource?.item === item ? resource : null;
  const retries = useRetries(current?.error != null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry loads again
  useEffect(() => {
    let isWanted = true;
    let own: LoadedDynamicBackground | null = null;
    loadDynamicBackgroundResource(item).then(
      (loaded) => {
        if (!isWanted) return releaseDynamicBackgroundResource(loaded);
        own = loaded;
        setResource({ item, loaded, error: null });
      },
      (error) => {
        if (!isWanted) return;
        const message = error instanceof Error && error.message;
        setResource({ item, loaded: null, error: message || '壁纸预览加载失败' });
      },
    );
    return () => {
      isWanted = false;
      if (own) releaseDynamicBackgroundResource(own);
    };
  }, [item, retries]);
  return {
    loaded: current?.loaded ?? null,
    loading: current === null,
    error: current?.error ? translateWallpaperMessage(current.error) : null,
  };
}
