import type { ExperimentKey, UIVariant } from '../../../shared/channels';
import { isVariantForKey } from '../../../shared/experiments';
import { membersOf } from '../../../shared/membersOf';

interface DecisionOptions {
  readonly timeoutMs?: number;
  /** For the home's experiment: whether the user has chosen a home already. */
  readonly hasManualTheme?: boolean;
}

async function askForDecision(key: ExperimentKey, hasManualTheme?: boolean): Promise<UIVariant | null> {
  try {
    const question = { key, ...(hasManualTheme !== undefined && { hasManualTheme }) };
    const answer = await globalThis.desktopBridge?.ipc.invoke('analytics-experiment', 'decide', question);
    const { status, variant } = membersOf(answer);
    return status === 'enrolled' && isVariantForKey(key, variant) ? variant : null;
  } catch {
    return null;
  }
}

/** The variant that the user takes part with; null also when the main process can't tell in time. */
export async function decideExperiment(
  key: ExperimentKey,
  { timeoutMs = 2000, hasManualTheme }: DecisionOptions = {},
): Promise<UIVariant | null> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const patience = new Promise<null>((resolve) => {
    timer = setTimeout(() => resolve(null), timeoutMs);
  });
  return Promise.race([askForDecision(key, hasManualTheme), patience]).finally(() => clearTimeout(timer));
}

/** The user sees the variant. */
export function recordExperimentExposure(key: ExperimentKey, variant: UIVariant): void {
  globalThis.desktopBridge?.ipc.invoke('analytics-experiment', 'exposure', { key, variant }).catch(() => {});
}
