import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { UIVariant } from '../../shared/channels';
import { isExperimentVariant } from '../../shared/experiments';
import { membersOf } from '../../shared/membersOf';
import { writeAtomicNow } from '../core/atomicFile';
import { isNoSuchFile } from '../core/isNoSuchFile';

/** "pending": the story is due. A variant: it is due, and was shown like this. */
export type OnboardingProgress = 'pending' | 'completed' | UIVariant;

const STORED_VERSION = 1;

const fileIn = (folder: string): string => join(folder, 'onboarding-story.json');

function parseProgress(value: unknown): OnboardingProgress | null {
  // A variant without a version belongs to a story that is gone: its user gets today's.
  if (isExperimentVariant(value)) return 'control';
  if (value === 'pending' || value === 'completed') return value;
  const { version, variant } = membersOf(value);
  return version === STORED_VERSION && isExperimentVariant(variant) ? variant : null;
}

/** Null without a file, or with one that tells nothing. Fails when the file can't be read. */
export function readProgress(folder: string): OnboardingProgress | null {
  let text: string;
  try {
    text = readFileSync(fileIn(folder), 'utf8');
  } catch (error) {
    if (isNoSuchFile(error)) return null;
    throw error;
  }
  return parseProgress(JSON.parse(text));
}

export function saveProgress(folder: string, progress: OnboardingProgress): void {
  mkdirSync(folder, { recursive: true });
  const stored = isExperimentVariant(progress) ? { version: STORED_VERSION, variant: progress } : progress;
  writeAtomicNow(fileIn(folder), JSON.stringify(stored));
}

export const shouldShowOnboarding = (progress: OnboardingProgress | null): boolean =>
  progress !== null && progress !== 'completed';

/** Who has seen one variant keeps it, whatever is offered later. */
export function selectOnboardingVariant(progress: OnboardingProgress | null, offered: unknown): UIVariant | null {
  if (progress === null || progress === 'completed') return null;
  if (progress !== 'pending') return progress;
  return isExperimentVariant(offered) ? offered : 'control';
}
