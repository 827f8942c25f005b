import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { cp } from 'node:fs/promises';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { type BuildResult, buildApplication } from '../scripts/build';
import type { BuildSettings } from '../shared/buildSettings';

/** Folder in which the journeys of one run share a build; without it each makes its own. */
export const SHARED_BUILD = 'BRISQUEL_SHARED_BUILD';

/** Every journey has its own server and keys; in the shared build, addresses that lead nowhere stand in for them. */
const OWN_SETTINGS = [
  'API_BASE_URL',
  'FILES_PUBLIC_URL',
  'OBJECT_STORAGE_URL',
  'VERIFICATION_URL',
  'WEBSITE_URL',
  'APP_HTTP_SIGNATURE_SECRET',
  'ANALYTICS_PROJECT_KEY',
  'ANALYTICS_HOST',
] as const satisfies readonly (keyof BuildSettings)[];

const STAND_IN = '.stand-in.invalid';
const standInFor = (name: string): string => `https://${name.toLowerCase()}${STAND_IN}`;

/** Whoever needs it first builds it; the others wait. */
async function buildOnce(shared: string, settings: BuildSettings): Promise<void> {
  const [turn, done] = [join(shared, 'turn'), join(shared, 'done')];
  while (!existsSync(done)) {
    try {
      mkdirSync(turn);
    } catch {
      await pause(50);
      continue;
    }
    try {
      const standIns = Object.fromEntries(OWN_SETTINGS.map((name) => [name, standInFor(name)]));
      if (!existsSync(done)) await buildApplication(join(shared, 'build'), { ...settings, ...standIns }, 'simulated');
      writeFileSync(done, '');
    } finally {
      rmSync(turn, { recursive: true });
    }
  }
}

/** The application on the simulated desktop, for a journey of its own. */
export async function buildForJourney(folder: string, settings: BuildSettings): Promise<BuildResult> {
  const shared = process.env[SHARED_BUILD];
  if (!shared || settings.BUILD_MODE === 'production') return buildApplication(folder, settings, 'simulated');
  await buildOnce(shared, settings);
  await cp(join(shared, 'build'), folder, { recursive: true });
  for (const path of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    if (!/\.(js|mjs|html)$/.test(path)) continue;
    const file = join(folder, path);
    const text = readFileSync(file, 'utf8');
    if (!text.includes(STAND_IN)) continue;
    writeFileSync(
      file,
      OWN_SETTINGS.reduce((whole, name) => whole.replaceAll(standInFor(name), settings[name]), text),
    );
  }
  return { folder, mainCode: join(folder, 'app', 'main') };
}
