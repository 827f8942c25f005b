import { isPluginClock } from '../../../shared/clockTypes';
import type { EmojiItem } from '../EmojiItem';

/** An item as the archive describes it: its addresses are names of files in there. */
export type ArchivedItem = Omit<EmojiItem, 'coverUrl' | 'layers'> & {
  readonly coverUrl?: string | null;
  readonly layers?: unknown;
};

/** Files may lie in folders that the group leaves out. */
function findAddress(addresses: ReadonlyMap<string, string>, file: string): string | undefined {
  const exact = addresses.get(file);
  if (exact) return exact;
  for (const [name, address] of addresses) if (name.endsWith(`/${file}`)) return address;
  return undefined;
}

/** Points the items at the addresses of their files, which are given by file name. */
export function resolveBundleEmojiGroup(
  items: readonly ArchivedItem[],
  addresses: ReadonlyMap<string, string>,
): readonly EmojiItem[] {
  return items.map((item) => {
    if (!isPluginClock(item?.clockType) || !item.codeClock) throw new Error('仅支持代码时钟');
    const fileUrl = findAddress(addresses, item.codeClock.fileUrl);
    if (!fileUrl) throw new Error('时钟插件资源缺失');
    const cover = item.coverUrl ?? null;
    return {
      ...item,
      codeClock: { ...item.codeClock, fileUrl },
      coverUrl: cover && (findAddress(addresses, cover) ?? cover),
      layers: [],
    };
  });
}
