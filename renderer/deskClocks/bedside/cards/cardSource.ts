import { loadScript } from '../../../app/loadScript';
import type { SideCard } from './sideCard';

declare global {
  /** Plugins of the built-in cards, once their script has run. */
  var sideCardSources: Readonly<Record<string, string>> | undefined;
}

const SCRIPT = 'sideCards.js';
/** A server that accepts and never answers must not keep a built-in card away. */
const LONGEST_DOWNLOAD_MS = 10_000;

let loading: Promise<void> | undefined;

async function builtInSource(sourceId: string): Promise<string | undefined> {
  if (!globalThis.sideCardSources) {
    loading ??= loadScript(SCRIPT).finally(() => {
      loading = undefined;
    });
    await loading;
  }
  return globalThis.sideCardSources?.[sourceId];
}

/** By their digests; they last as long as the page. */
const verified = new Map<string, ArrayBuffer>();

const hexOf = (bytes: ArrayBuffer): string =>
  [...new Uint8Array(bytes)].map((byte) => byte.toString(16).padStart(2, '0')).join('');

async function download(fileUrl: string, pluginHash: string): Promise<ArrayBuffer> {
  const response = await fetch(fileUrl, { signal: AbortSignal.timeout(LONGEST_DOWNLOAD_MS) });
  if (!response.ok) throw new Error(`Download failed (${response.status})`);
  const source = await response.arrayBuffer();
  if (hexOf(await crypto.subtle.digest('SHA-256', source)) !== pluginHash) throw new Error('SHA-256 mismatch');
  return source;
}

async function verifiedSource(fileUrl: string, pluginHash: string): Promise<ArrayBuffer> {
  const known = verified.get(pluginHash);
  if (known) return known;
  const source = await download(fileUrl, pluginHash);
  verified.set(pluginHash, source);
  return source;
}

/** The text of a card's plugin. Where the server's can't be had or isn't what it should be, the built-in one helps. */
export async function cardSource({ sourceId, fileUrl, pluginHash }: SideCard): Promise<string | ArrayBuffer> {
  if (!fileUrl) {
    const source = await builtInSource(sourceId);
    if (!source) throw new Error(`No side card ${sourceId}`);
    return source;
  }
  try {
    return await verifiedSource(fileUrl, pluginHash);
  } catch (error) {
    const source = await builtInSource(sourceId).catch(() => undefined);
    if (!source) throw error;
    return source;
  }
}
