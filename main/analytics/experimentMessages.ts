/*
 * Answers the pages' questions about experiments on one channel: 'decide' returns a decision,
 * 'exposure' records that a variant was seen and returns null, as does an unknown question. Pages
 * other than the main one, and unknown keys, are told 'excluded' or have no effect. An error is
 * logged and answered with null.
 */
import type { ExperimentDecision, ExperimentKey } from '../../shared/channels';
import { EXPERIMENT_KEYS, experimentFeature, isExperimentKey } from '../../shared/experiments';
import { membersOf } from '../../shared/membersOf';
import { log } from '../core/log';
import { handle } from '../core/messages';
import { isMainPage } from '../windows/windowState';
import { captureAnalytics, getAnalyticsSessionId, setAnalyticsUserProperties } from './analytics';
import { decideExperiment, shouldRecordExposure } from './experiments';

const EXCLUDED: ExperimentDecision = { status: 'excluded' };

/** The home is left to the experiment only while its user has chosen none. */
async function decide(key: ExperimentKey, hasManualTheme: unknown): Promise<ExperimentDecision> {
  const isHome = key === EXPERIMENT_KEYS.mainUI;
  // Without a clear yes or no about the user's own choice, the home isn't left to the experiment.
  if (isHome && typeof hasManualTheme !== 'boolean') return EXCLUDED;
  return decideExperiment(key, { eligible: !isHome || !hasManualTheme }, (variant) =>
    setAnalyticsUserProperties({ [experimentFeature(key)]: variant }),
  );
}

function recordExposure(key: ExperimentKey, shown: unknown): void {
  // The session id is passed along because an exposure counts once a session.
  if (!shouldRecordExposure(key, shown, getAnalyticsSessionId())) return;
  captureAnalytics('$feature_flag_called', { $feature_flag: key, $feature_flag_response: shown });
}

export function registerExperimentIpc(): void {
  handle('analytics-experiment', async ({ page }, question?: unknown, options?: unknown) => {
    // A missing key means the main home, and `displayed` stands in for a missing `variant`.
    const { key = EXPERIMENT_KEYS.mainUI, hasManualTheme, displayed, variant = displayed } = membersOf(options);
    const isServed = isMainPage(page) && isExperimentKey(key);
    try {
      // The `await` keeps a rejected decision inside this `try`; without it the rejection would
      // reach the page.
      if (question === 'decide') return isServed ? await decide(key, hasManualTheme) : EXCLUDED;
      if (question === 'exposure' && isServed) recordExposure(key, variant);
    } catch (error) {
      log.warn('[analytics] experiment failed', error);
    }
    return null;
  });
}
