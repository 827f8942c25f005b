import type { BridgeMessages } from '../../../shared/bridge';
import type { Calls } from '../../../shared/channels';

type Address = string | null | undefined;

export const isRemoteResourceUrl = (address: Address): address is string => /^https?:\/\//i.test(address ?? '');

function mainProcess(): BridgeMessages {
  if (!globalThis.desktopBridge) throw new Error('No main process to download with');
  return globalThis.desktopBridge.ipc;
}

const fileOf = ({ bytes, contentType }: ReturnType<Calls['resource-download']>): Blob =>
  new Blob([bytes as Uint8Array<ArrayBuffer>], { type: contentType ?? 'application/octet-stream' });

/** A remote file; every call downloads it again. */
export const downloadResource = async (address: string): Promise<Blob> =>
  fileOf(await mainProcess().invoke('resource-download', address));

async function resolveUrl(address: Address, download: (remote: string) => Promise<Blob>): Promise<string | null> {
  if (!isRemoteResourceUrl(address) || !globalThis.desktopBridge) return address || null;
  return URL.createObjectURL(await download(address));
}

/** A remote file as an address that the page may show. A blob address belongs to the caller, who revokes it. */
export const resolveRendererResourceUrl = (address: Address): Promise<string | null> =>
  resolveUrl(address, downloadResource);

/** The same for the cover of a dynamic background, which the main process finds by its id first. */
export const resolveDynamicBackgroundThumbnailUrl = (id: string, address: Address): Promise<string | null> =>
  resolveUrl(address, async (url) =>
    fileOf(await mainProcess().invoke('dynamic-background-thumbnail-load', { id, url })),
  );
