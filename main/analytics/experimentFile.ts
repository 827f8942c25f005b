import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExperimentDecision, ExperimentKey } from '../../shared/channels';
import { EXPERIMENT_KEYS, isVariantForKey } from '../../shared/experiments';
import { membersOf } from '../../shared/membersOf';
import { isNoSuchFile } from '../core/isNoSuchFile';
import { platform } from '../platform/platform';
import { saveQuietly } from './stateFile';

/** The stories that installations were enrolled for before this one are gone. */
const STORY_VERSION = 1;

/** What the file holds, read once: a failed reading must not cost the other experiments their states. */
export interface ExperimentFile {
  readonly path: string;
  /** False: the file is there and can't be read now, so it stays as it is. */
  readonly isWritable: boolean;
  readonly records: Record<string, unknown>;
}

export interface StoredExperiment {
  readonly state: ExperimentDecision;
  /** What the last request for a variant came to. */
  readonly lastResponse?: string;
}

export function openExperimentFile(folder: string): ExperimentFile {
  const path = join(folder, 'analytics-experiments.json');
  let text: string;
  try {
    text = readFileSync(path, 'utf8');
  } catch (error) {
    return { path, isWritable: isNoSuchFile(error), records: {} };
  }
  try {
    return { path, isWritable: true, records: { ...membersOf(JSON.parse(text)) } };
  } catch {
    return { path, isWritable: true, records: {} };
  }
}

function readState(key: ExperimentKey, record: unknown): ExperimentDecision {
  const { status, variant, storyVersion } = membersOf(record);
  const isOldStory = key === EXPERIMENT_KEYS.onboardingStory && storyVersion !== STORY_VERSION;
  if (!isOldStory && status === 'enrolled' && isVariantForKey(key, variant)) return { status, variant };
  return { status: !isOldStory && status === 'undecided' ? status : 'excluded' };
}

/** Null for an experiment that the installation has never heard of. */
export function readExperimentState({ records }: ExperimentFile, key: ExperimentKey): StoredExperiment | null {
  if (!Object.hasOwn(records, key)) return null;
  const { lastResponse } = membersOf(records[key]);
  return { state: readState(key, records[key]), ...(typeof lastResponse === 'string' && { lastResponse }) };
}

export function saveExperimentState(
  { path, isWritable, records }: ExperimentFile,
  key: ExperimentKey,
  { state, lastResponse }: StoredExperiment,
): void {
  records[key] = {
    ...state,
    lastResponse,
    ...(key === EXPERIMENT_KEYS.onboardingStory && { storyVersion: STORY_VERSION }),
    updatedAt: new Date(platform().clock.now()).toISOString(),
  };
  if (isWritable) saveQuietly(path, JSON.stringify(records));
}
