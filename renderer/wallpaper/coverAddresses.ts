import { whileMissing } from '../app/http/retryMissing';
import { resolveDynamicBackgroundThumbnailUrl } from '../app/media/resourceUrl';

interface Cover {
  readonly viewers: Set<() => void>;
  address: string | null;
  stopAsking: () => void;
}

/** Those on the page. A card and the preview that opens from it show the same one. */
const covers = new Map<string, Cover>();

const keyOf = (animationId: string, src: string): string => `${animationId} ${src}`;

function release(address: string | null): void {
  if (address?.startsWith('blob:')) URL.revokeObjectURL(address);
}

async function load(cover: Cover, animationId: string, src: string): Promise<void> {
  // Of several that are on their way, all but the last to arrive would be lost.
  cover.stopAsking();
  const address = await resolveDynamicBackgroundThumbnailUrl(animationId, src).catch(() => null);
  if (cover.viewers.size === 0) {
    // An address that came back unchanged belongs to nobody here.
    if (address !== src) release(address);
    return;
  }
  if (address === null) cover.stopAsking = whileMissing(() => load(cover, animationId, src));
  cover.address = address;
  for (const changed of cover.viewers) changed();
}

/** The address of a cover that is here already; null for any other. */
export const coverAddress = (animationId: string, src: string): string | null =>
  covers.get(keyOf(animationId, src))?.address ?? null;

/** Fetches a cover and keeps it for as long as somebody looks at it; `changed` hears when it is there. Returns what ends it. */
export function holdCover(animationId: string, src: string, changed: () => void): () => void {
  const key = keyOf(animationId, src);
  const known = covers.get(key);
  const cover: Cover = known ?? { viewers: new Set(), address: null, stopAsking: () => {} };
  cover.viewers.add(changed);
  if (!known) {
    covers.set(key, cover);
    load(cover, animationId, src);
  }
  return () => {
    cover.viewers.delete(changed);
    if (cover.viewers.size > 0) return;
    covers.delete(key);
    cover.stopAsking();
    if (cover.address !== src) release(cover.address);
  };
}
