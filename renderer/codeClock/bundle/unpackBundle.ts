/*
 * Turns a bundle archive into items that point at blob addresses. It reads the archive, parses the
 * group file and counts its items before it creates an address for each other file and resolves
 * the items against them. A failure after that point revokes the addresses; success hands them to
 * the caller.
 */
import { strFromU8 } from 'fflate';
import type { EmojiItem } from '../EmojiItem';
import { getMimeType, revokeUrls } from './blobAddresses';
import { readArchive, tooLarge } from './readArchive';
import { type ArchivedItem, resolveBundleEmojiGroup } from './resolveBundleEmojiGroup';

const MOST_ITEMS = 100;

/** The items of a world. Whoever holds it revokes the addresses. */
export interface LoadedBundle {
  readonly group: readonly EmojiItem[];
  /** Blob addresses of all files. */
  readonly urls: readonly string[];
}

function itemsOf(groupFile: Uint8Array): readonly ArchivedItem[] {
  const parsed = JSON.parse(strFromU8(groupFile));
  // Takes a bare array or a record with `emojiGroup`; other JSON, even null, yields no items.
  const items = Array.isArray(parsed) ? parsed : parsed?.emojiGroup;
  return Array.isArray(items) ? items : [];
}

/** Throws for anything but the archive of a world whose clocks can play. */
export function unpackBundle(archive: Uint8Array): LoadedBundle {
  const files = [...readArchive(archive)].filter(([name]) => !name.endsWith('/'));
  const groupFile = files.find(([name]) => name.endsWith('emojiGroup.json'));
  if (!groupFile) throw new Error('bundle中缺少emojiGroup.json');
  const items = itemsOf(groupFile[1]);
  if (items.length > MOST_ITEMS) throw tooLarge();
  const addresses = new Map<string, string>();
  try {
    for (const file of files) {
      // Compares identity, so a second file whose name ends in emojiGroup.json still gets an
      // address.
      if (file === groupFile) continue;
      const [name, bytes] = file;
      const blob = new Blob([bytes as Uint8Array<ArrayBuffer>], { type: getMimeType(name) });
      addresses.set(name, URL.createObjectURL(blob));
    }
    return { group: resolveBundleEmojiGroup(items, addresses), urls: [...addresses.values()] };
  } catch (error) {
    revokeUrls([...addresses.values()]);
    throw error;
  }
}
