import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { FlySettings } from '../../shared/channels';
import { defaultFlySettings, parseFlySettings } from '../../shared/restReminder/flySettings';
import { writeAtomicNow } from '../core/atomicFile';
import { readIfThere } from '../core/readIfThere';
import { platform } from '../platform/platform';

const file = (): string => join(platform().folders.userData, 'fly-reminder.json');

function readText(): string | null {
  try {
    return readIfThere(file());
  } catch {
    return null;
  }
}

/**
 * What the user chose last, or the usual settings where the file is missing or spoilt. Null while another program holds
 * it: it may say something else.
 */
export function loadFlySettings(): FlySettings | null {
  const text = readText();
  if (text === null) return null;
  try {
    return parseFlySettings(JSON.parse(text));
  } catch {
    return structuredClone(defaultFlySettings);
  }
}

export function saveFlySettings(settings: FlySettings): void {
  mkdirSync(platform().folders.userData, { recursive: true });
  writeAtomicNow(file(), JSON.stringify(settings));
}
