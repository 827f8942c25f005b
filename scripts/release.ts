import { appendFileSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { compareVersions } from '../main/updates/compareVersions';
import { PlainFailure } from './plainFailure';
import { projectRoot } from './project';

/** What `release.json` tells of the version that is built next. */
export interface Release {
  /** Older versions have to update before they can be used again. */
  readonly minimumVersion: string;
  readonly releaseNotes: Readonly<Record<string, string>>;
}

export function readRelease(version: string): Release {
  const release: Release = JSON.parse(readFileSync(join(projectRoot, 'release.json'), 'utf8'));
  const order = compareVersions(release.minimumVersion, version);
  if (order === null || order > 0) {
    throw new PlainFailure(`minimumVersion in release.json must be a version, and none after ${version}.`);
  }
  return release;
}

/** The builder's descriptions of the newest version know nothing of languages, nor of versions that must go. */
export function completeDescriptions(folder: string, { minimumVersion, releaseNotes }: Release): void {
  const descriptions = readdirSync(folder).filter((name) => /^latest.*\.yml$/.test(name));
  if (descriptions.length === 0) throw new Error(`The builder left no description of the new version in ${folder}`);
  for (const name of descriptions) {
    // Every JSON text is YAML too.
    const more = Object.entries({ minimumVersion, releaseNotesByLocale: releaseNotes });
    appendFileSync(join(folder, name), more.map(([key, value]) => `${key}: ${JSON.stringify(value)}\n`).join(''));
  }
}
