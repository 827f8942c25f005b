import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { isSceneKey } from '../../../../shared/restReminder/restScenes';

/** The script of one of the application's own scenes, as it would come from outside. */
export async function readSceneSource(assets: string, key: string): Promise<string> {
  if (!isSceneKey(key)) throw new Error('Unknown bundled rest scene');
  return readFile(join(assets, 'fly-reminder', 'scenes', `${key}.js`), 'utf8');
}
