/*
 * Checks the rules that releasing rests on: which update addresses and settings are refused, and
 * that the descriptions beside the installers can be read by the update client. The first two
 * tests work on plain objects in place of the real environment, and the last one on a temporary
 * folder.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseUpdateInfo } from 'electron-updater/out/providers/Provider';
import { expect, it } from 'vitest';
import { updateFeedFrom } from './installer';
import { completeDescriptions } from './release';
import { releaseSettings } from './settings';

it.each(['http://updates.example/pc', 'updates.example', ''])('takes no updates from "%s"', (address) => {
  expect(() => updateFeedFrom({ UPDATE_FEED_URL: address })).toThrow('https');
});

it('makes no release that would record nothing', () => {
  // Every setting that isn't given reads as "set", so only ANALYTICS_HOST can be the cause of the
  // failure. Assignments reach the object behind the proxy, which lets the same environment pass
  // once the host is https.
  const environment = new Proxy({ ANALYTICS_HOST: 'http://events.example' } as NodeJS.ProcessEnv, {
    get: (given, name) => given[String(name)] ?? 'set',
  });
  expect(() => releaseSettings(environment)).toThrow('ANALYTICS_HOST');
  environment.ANALYTICS_HOST = 'https://events.example';
  expect(releaseSettings(environment)).toMatchObject({ ANALYTICS_HOST: 'https://events.example' });
});

it('tells the update client what is new in each language, and which versions must go', () => {
  const folder = mkdtempSync(join(tmpdir(), 'brisquel-installers-'));
  const file = join(folder, 'latest-mac.yml');
  writeFileSync(file, "version: 1.4.0\nreleaseNotes: New\nreleaseDate: '2025-10-01T09:00:00.000Z'\n");
  // Colon, quotes, line break and "# 2" all mean something in YAML, so the texts come back
  // unchanged only if they were quoted properly.
  const releaseNotes = { en: 'New: “it’s here”', fr: 'C’est là : enfin\n# 2' };
  completeDescriptions(folder, { minimumVersion: '1.2.0', releaseNotes });
  const description = parseUpdateInfo(readFileSync(file, 'utf8'), 'latest-mac.yml', new URL('https://updates.example'));
  expect(description).toMatchObject({
    version: '1.4.0',
    minimumVersion: '1.2.0',
    releaseNotesByLocale: releaseNotes,
  });
  rmSync(folder, { recursive: true });
});
