import type { BridgeMessages } from '../../../shared/bridge';
import type { Calls } from '../../../shared/channels';

type Download = ReturnType<Calls['resource-download']>;

export const isRemoteResourceUrl = (address: string | null | undefined): address is string =>
  /^https?:\/\//i.test(address ?? '');

async function resolveUrl(
  address: string | null | undefined,
  download: (ipc: BridgeMessages, address: string) => Promise<Download>,
): Promise<string | null> {
  const bridge = globalThis.desktopBridge;
  if (!isRemoteResourceUrl(address) || !bridge) return address || null;
  const { bytes, contentType } = await download(bridge.ipc, address);
  const type = contentType ?? 'application/octet-stream';
  return URL.createObjectURL(new Blob([bytes as Uint8Array<ArrayBuffer>], { type }));
}

/**
 * A remote file as an address that the page may show; every call downloads it again. A blob address belongs to the
 * caller, who revokes it.
 */
export const resolveRendererResourceUrl = (address: string | null | undefined): Promise<string | null> =>
  resolveUrl(address, (ipc, remote) => ipc.invoke('resource-download', remote));

/** The same for the cover of a dynamic background, which the main process finds by its id first. */
export const resolveDynamicBackgroundThumbnailUrl = (
  id: string,
  address: string | null | undefined,
): Promise<string | null> =>
  resolveUrl(address, (ipc, url) => ipc.invoke('dynamic-background-thumbnail-load', { id, url }));
