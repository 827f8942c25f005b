/**
 * Picks the media type for a packed file by its name, releases blob addresses in bulk and views
 * binary data as bytes without a copy.
 */
const MIME_TYPES: Readonly<Record<string, string>> = {
  avif: 'image/avif',
  gif: 'image/gif',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  js: 'text/javascript',
  json: 'application/json',
  mjs: 'text/javascript',
  png: 'image/png',
  svg: 'image/svg+xml',
  webp: 'image/webp',
};

export function getMimeType(name: string): string {
  // Without a dot `lastIndexOf` gives -1 and the slice starts at 0, so the whole name is looked
  // up.
  const extension = name.slice(name.lastIndexOf('.') + 1).toLowerCase();
  // Looks at own keys only: a name ending in '.constructor' would otherwise find an inherited
  // function.
  return (Object.hasOwn(MIME_TYPES, extension) && MIME_TYPES[extension]) || 'application/octet-stream';
}

export function revokeUrls(addresses: readonly string[]): void {
  for (const address of addresses) URL.revokeObjectURL(address);
}

/** Looks at the bytes where they lie. */
export const toBytes = (data: ArrayBuffer | ArrayBufferView): Uint8Array =>
  ArrayBuffer.isView(data) ? new Uint8Array(data.buffer, data.byteOffset, data.byteLength) : new Uint8Array(data);
