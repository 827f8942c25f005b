/*
 * Sends the progress of the onboarding to analytics. The trackers for a viewed, completed or
 * skipped step each send one usage event with the step and the variant. The exposure is a separate
 * record for the experiment, which useStoryPage writes just before the first viewed step.
 */
import type { UIVariant } from '../../shared/channels';
import { EXPERIMENT_KEYS } from '../../shared/experiments';
import { recordExperimentExposure } from '../app/analytics/experiments';
import { trackEvent } from '../app/analytics/usageEvents';

export const trackOnboardingStep = (step: number, stepCount: number, variant: UIVariant): void =>
  trackEvent('pc_onboarding_step_viewed', { step, step_count: stepCount, variant });

export const trackOnboardingCompleted = (step: number, variant: UIVariant): void =>
  trackEvent('pc_onboarding_completed', { step, variant });

export const trackOnboardingSkipped = (step: number, variant: UIVariant): void =>
  trackEvent('pc_onboarding_skipped', { step, variant });

/** The story's first step is seen; whoever was promised another variant, or none, takes no part. */
export function recordStoryExposure(variant: UIVariant, assigned: UIVariant | null): void {
  // A null promise equals no variant, so `control` with null assigned records nothing.
  if (variant === assigned) recordExperimentExposure(EXPERIMENT_KEYS.onboardingStory, variant);
}
