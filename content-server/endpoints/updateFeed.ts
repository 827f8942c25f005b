import { createHash } from 'node:crypto';
import { release, releaseNotes } from '../data/release';
import type { ServerState } from '../protocol/serverState';

/** Description file and package name for each system, as the update client asks for them. */
const feeds = [
  ['latest.yml', 'exe'],
  ['latest-mac.yml', 'zip'],
  ['latest-linux.yml', 'AppImage'],
] as const;

/** A static folder on the files host. Its packages can be downloaded and checked, but hold no program. */
export function offerUpdates({ generatedFiles }: ServerState): void {
  const bytes = Buffer.from(`Brisquel ${release.version}: stands in for the real package.\n`);
  const sha512 = createHash('sha512').update(bytes).digest('base64');
  for (const [name, ending] of feeds) {
    const url = `Brisquel-${release.version}.${ending}`;
    const description = {
      version: release.version,
      files: [{ url, sha512, size: bytes.length }],
      path: url,
      sha512,
      releaseDate: release.date,
      releaseNotes: releaseNotes.en,
      releaseNotesByLocale: releaseNotes,
      minimumVersion: release.minimumVersion,
    };
    // Every JSON text is YAML too.
    const feed = Buffer.from(JSON.stringify(description, null, 2));
    generatedFiles.set(`/updates/${name}`, async () => ({ bytes: feed, type: 'text/yaml; charset=utf-8' }));
    generatedFiles.set(`/updates/${url}`, async () => ({ bytes, type: 'application/octet-stream' }));
  }
}
