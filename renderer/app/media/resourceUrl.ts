import type { BridgeMessages } from '../../../shared/bridge';
import type { Calls } from '../../../shared/channels';

type Address = string | null | undefined;

export const isRemoteResourceUrl = (address: Address): address is string => /^https?:\/\//i.test(address ?? '');

function mainProcess(): BridgeMessages {
  if (!globalThis.desktopBridge) throw new Error('No main process to download with');
  return globalThis.desktopBridge.ipc;
}

type RemoteFile = ReturnType<Calls['resource-download']>;

const fetchFile = (address: string): Promise<RemoteFile> => mainProcess().invoke('resource-download', address);

const fileOf = ({ bytes, contentType }: RemoteFile): Blob =>
  new Blob([bytes as Uint8Array<ArrayBuffer>], { type: contentType ?? 'application/octet-stream' });

/** A remote file; every call downloads it again. */
export const downloadResource = async (address: string): Promise<Blob> => fileOf(await fetchFile(address));

const MOST_INLINE_BYTES = 64 * 1024;

/**
 * A remote picture as an address that the page may show, and how large it is. Small ones are written into their
 * address: that takes a tenth of the time of a blob, which other processes have to know of.
 */
export async function downloadPicture(address: string): Promise<{ readonly src: string; readonly size: number }> {
  const file = await fetchFile(address);
  const { bytes, contentType } = file;
  // A proxy or a hotel's network may answer with a page of its own, which would stand for the picture from then on.
  if (contentType?.startsWith('text/')) throw new Error(`No picture, but ${contentType}`);
  const isInline = contentType?.startsWith('image/') && bytes.length <= MOST_INLINE_BYTES;
  const src = isInline
    ? `data:${contentType};base64,${btoa(String.fromCharCode(...bytes))}`
    : URL.createObjectURL(fileOf(file));
  return { src, size: bytes.length };
}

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
