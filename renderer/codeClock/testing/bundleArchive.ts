import { strToU8, zipSync } from 'fflate';

const PLUGIN = "export default { apiVersion: 1, animation: { id: 'test', mount: () => ({ dispose() {} }) } }";

export const clockItem = { id: 7, clockType: 'code', codeClock: { fileUrl: 'clock.js', params: { tempo: 2 } } };

/** A world's archive; its clock's plugin lies beside the group file unless other files are given. */
export function bundleArchive(
  group: unknown = [clockItem],
  files: Readonly<Record<string, string>> = { 'clock.js': PLUGIN },
): Uint8Array {
  const texts = { 'emojiGroup.json': JSON.stringify(group), ...files };
  const entries = Object.entries(texts).map(([name, text]) => [name, strToU8(text)]);
  // A fixed date keeps the bytes the same.
  return zipSync(Object.fromEntries(entries), { mtime: new Date(2024, 0, 1) });
}
