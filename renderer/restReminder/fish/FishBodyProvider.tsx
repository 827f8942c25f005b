/*
 * Gives the components below it one map from fish id to bitmap. The application's own bodies come
 * first; when the catalog offers fish, their files are fetched and laid over a copy of that map. A
 * new catalog starts the round again, and the round before it may no longer set anything.
 */
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import type { ReminderFish } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { useCatalog } from '../status/CatalogProvider';
import { registerFishDimensions } from './fishSurface';
import { loadFishBodies } from './loadFishBodies';

export type FishBodies = ReadonlyMap<string, ImageBitmap>;

const FishBodyContext = createContext<FishBodies | null>(null);

/** Pictures of all fish by their id; null until the application's own have loaded. */
export const useFishBodies = (): FishBodies | null => useContext(FishBodyContext);

/** Null when it can't be had. */
async function fetchBody({ sourceId, sha256, params }: ReminderFish): Promise<ImageBitmap | null> {
  try {
    const bytes = await globalThis.desktopBridge?.ipc.invoke('fly-fish-file', sourceId, sha256);
    if (!bytes) return null;
    const bitmap = await createImageBitmap(new Blob([new Uint8Array(bytes)], { type: 'image/png' }));
    registerFishDimensions(bitmap, params.length);
    return bitmap;
  } catch {
    return null;
  }
}

export function FishBodyProvider({ children }: { readonly children: ReactNode }) {
  const catalog = useCatalog();
  const [bodies, setBodies] = useState<FishBodies | null>(null);

  useEffect(() => {
    let isOver = false;

    async function load(): Promise<void> {
      const own = await loadFishBodies();
      if (isOver) return;
      const offered = catalog?.fish ?? [];
      // With fish on offer, what is shown already stays until the fetched bodies are there; with
      // none, the own map takes over at once.
      setBodies((shown) => (offered.length > 0 && shown) || own);
      if (offered.length === 0) return;
      const fetched = await Promise.all(offered.map(fetchBody));
      if (isOver) {
        // Nobody has seen these bitmaps yet, so their memory can be freed here. The own bodies are
        // shared and stay open.
        for (const body of fetched) body?.close();
        return;
      }
      // A copy, because loadFishBodies hands the same map to everyone.
      const all = new Map(own);
      for (const [index, { sourceId }] of offered.entries()) {
        // A fish that couldn't be fetched takes the own body of that id, else that of the default
        // style.
        const body = fetched[index] ?? own.get(sourceId) ?? own.get(defaultFlySettings.style);
        if (body) all.set(sourceId, body);
      }
      setBodies(all);
    }

    // What is there goes on swimming.
    load().catch(() => {});
    return () => {
      isOver = true;
    };
  }, [catalog]);

  return <FishBodyContext value={bodies}>{children}</FishBodyContext>;
}
