/*
 * Turns a background item into something that can be played, and lets go of it again. A builtin
 * source is used without asking the desktop; otherwise the bridge answers with script text or with
 * video bytes. Bytes become a blob address, which keeps them in memory until the release function
 * has been called, while a script holds nothing to free.
 */
import type { DynamicBackgroundItem } from './dynamicBackgroundItem';
import { getBuiltinBackgroundSource } from './solidBackgrounds';

/** A background that can be played. A video's blob address belongs to whoever had it loaded. */
export type LoadedDynamicBackground = { readonly item: DynamicBackgroundItem } & (
  | { readonly resourceType: 'script'; readonly source: string }
  | { readonly resourceType: 'video'; readonly url: string }
);

export const videoAddress = (bytes: Uint8Array): string =>
  URL.createObjectURL(new Blob([bytes as Uint8Array<ArrayBuffer>], { type: 'video/mp4' }));

export async function loadDynamicBackgroundResource(item: DynamicBackgroundItem): Promise<LoadedDynamicBackground> {
  const builtinSource = getBuiltinBackgroundSource(item);
  if (builtinSource !== null) return { item, resourceType: 'script', source: builtinSource };
  // Whatever isn't a video is asked for, and checked, as a script.
  const resourceType = item.resourceType === 'video' ? 'video' : 'script';
  const answer = await globalThis.desktopBridge?.ipc.invoke('dynamic-background-cache-load', {
    id: item.animationId,
    revision: item.revision,
    sha256: item.sha256,
    url: item.file.path,
    resourceType,
  });
  if (resourceType === 'video') {
    // Without a bridge the answer is undefined, so that case ends here too, just like an empty
    // file.
    if (!answer || !('bytes' in answer) || answer.bytes.length === 0) throw new Error('动态背景视频不可用');
    return { item, resourceType, url: videoAddress(answer.bytes) };
  }
  if (!answer || !('source' in answer) || !answer.source) throw new Error('动态背景脚本不可用');
  return { item, resourceType, source: answer.source };
}

export function releaseDynamicBackgroundResource(loaded: LoadedDynamicBackground | null): void {
  if (loaded?.resourceType === 'video') URL.revokeObjectURL(loaded.url);
}
