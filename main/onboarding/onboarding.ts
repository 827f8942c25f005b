import { existsSync } from 'node:fs';
import { join } from 'node:path';
import type { OnboardingCalls } from '../../shared/channels';
import { readInstallIdentity } from '../analytics/AnalyticsIdentity';
import { log } from '../core/log';
import { handle } from '../core/messages';
import { platform } from '../platform/platform';
import { isMainPage } from '../windows/windowState';
import { readProgress, saveProgress, selectOnboardingVariant, shouldShowOnboarding } from './progress';

/** What every run leaves, also a build without an analytics service, which never draws an anonymous id. */
const TRACES = ['language.json', 'analytics-ui-variant'];

const isFirstLaunch = (folder: string): boolean =>
  readInstallIdentity(folder).isFirstLaunch && !TRACES.some((name) => existsSync(join(folder, name)));

function display(folder: string, offered: unknown): ReturnType<OnboardingCalls['onboarding']> {
  const progress = readProgress(folder);
  const chosen = selectOnboardingVariant(progress, offered);
  if (chosen !== null && chosen !== progress) saveProgress(folder, chosen);
  return chosen;
}

function finish(folder: string): boolean {
  const isDue = shouldShowOnboarding(readProgress(folder));
  if (isDue) saveProgress(folder, 'completed');
  return isDue;
}

/** Offers the story to a fresh installation. To be called before analytics leave their first trace. */
export function initializeOnboarding(): void {
  const folder = platform().folders.userData;
  try {
    if (readProgress(folder) === null && isFirstLaunch(folder)) saveProgress(folder, 'pending');
  } catch (error) {
    log.warn('[onboarding] unable to initialize progress', error);
  }
  // The user went past a story whose end couldn't be saved; the next start offers it again.
  let isPassed = false;
  handle('onboarding', ({ page, isMainFrame }, question?: unknown, offered?: unknown) => {
    if (!isMainFrame || !isMainPage(page)) return null;
    if (question === 'pending') return !isPassed && shouldShowOnboarding(readProgress(folder));
    if (question === 'display') return isPassed ? null : display(folder, offered);
    if (question === 'finish') return finish(folder);
    if (question === 'pass') isPassed = true;
    return null;
  });
}
