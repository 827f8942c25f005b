import { EXPERIMENT_KEYS } from '../../shared/experiments';
import { decideExperiment, recordExperimentExposure } from '../app/analytics/experiments';
import { getUIVariant, setUIVariant, UI_VARIANT_KEY } from '../app/appearance/uiVariant';
import { localLogger } from '../app/log/localLogger';
import { readSharedText } from '../app/sharedText';

/** Whoever stored it: a home that people know isn't changed any more. */
const hasManualTheme = (): boolean => readSharedText(UI_VARIANT_KEY) !== null;

/** "reload": the experiment has given the user another home than the one that this page was loaded with. */
export async function decideMainUiTheme(): Promise<'reload' | 'ready'> {
  try {
    const variant = await decideExperiment(EXPERIMENT_KEYS.mainUI, { hasManualTheme: hasManualTheme() });
    // The user may have chosen one meanwhile.
    if (!variant || variant === getUIVariant() || hasManualTheme()) return 'ready';
    setUIVariant(variant);
    return 'reload';
  } catch (error) {
    localLogger.warn('app', 'home of the experiment not taken', error);
    return 'ready';
  }
}

/** The user sees the home. */
export const reportMainUiExposure = (): void => recordExperimentExposure(EXPERIMENT_KEYS.mainUI, getUIVariant());
