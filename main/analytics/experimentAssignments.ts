/*
 * Asks the content server for the variants of an installation and reduces the answer to known
 * experiments with valid variants. Failures don't reject: they come back as no assignments, with a
 * summary of what happened. `assignmentLastResponse` turns that summary into the text for a single
 * experiment.
 */
import type { ExperimentKey, UIVariant } from '../../shared/channels';
import { ALL_EXPERIMENT_KEYS, isVariantForKey } from '../../shared/experiments';
import { membersOf } from '../../shared/membersOf';
import { getApiBaseUrl } from '../core/buildSettings';
import { contentHeaders } from '../core/contentServer';
import { exchange } from '../core/exchange';
import { log } from '../core/log';
import { getNativeLanguage } from '../core/nativeLanguage';
import { platform } from '../platform/platform';

const PATIENCE_MS = 5000;

type Assignments = Readonly<Partial<Record<ExperimentKey, UIVariant>>>;

export interface ExperimentAssignments {
  readonly assignments: Assignments;
  /** What became of the request. */
  readonly summary: 'ok' | 'empty' | 'error' | `http ${number}`;
}

/**
 * Takes the list from `data` or, without that, from the top level. Of several entries with one key
 * the first counts, and an experiment whose variant isn't valid for it is left out: 'd' for the
 * home gives no member at all, not an error.
 */
export function parseExperimentAssignments(body: unknown): Assignments {
  const answer = membersOf(body);
  const { experiments } = membersOf(answer.data ?? answer);
  if (!Array.isArray(experiments)) return {};
  const entries = experiments.map(membersOf);
  return Object.fromEntries(
    ALL_EXPERIMENT_KEYS.flatMap((key) => {
      const variant = entries.find((entry) => entry.key === key)?.variant;
      return isVariantForKey(key, variant) ? [[key, variant]] : [];
    }),
  );
}

/** Tells, beside an experiment's state, why it is so. */
export function assignmentLastResponse(response: UIVariant | null, summary: ExperimentAssignments['summary']): string {
  if (response) return `variant=${response}`;
  // 'ok' speaks for the whole answer, which may still lack this experiment. If only the story got
  // a variant, the home reads 'empty'.
  return summary === 'ok' ? 'empty' : summary;
}

/** Asks the content server which variants this installation gets. Never fails. */
export async function fetchExperimentAssignments(distinctId: string): Promise<ExperimentAssignments> {
  const query = new URLSearchParams({
    distinct_id: distinctId,
    platform: 'pc',
    app_version: platform().identity.version,
    locale: getNativeLanguage(),
  });
  try {
    const address = `${getApiBaseUrl()}/api/v1/app/experiments?${query}`;
    const headers = contentHeaders({ method: 'GET', url: address });
    const { status, content } = await exchange({ address, headers }, PATIENCE_MS);
    // Only 200 counts, so any other status leaves before the body is parsed; 503 gives 'http 503'.
    if (status !== 200) {
      log.warn('[analytics] experiment assignment HTTP', status);
      return { assignments: {}, summary: `http ${status}` };
    }
    const assignments = parseExperimentAssignments(JSON.parse(content));
    return { assignments, summary: Object.keys(assignments).length > 0 ? 'ok' : 'empty' };
  } catch (error) {
    log.warn('[analytics] experiment assignment request failed', error);
    return { assignments: {}, summary: 'error' };
  }
}
