import type { ExperimentKey, UIVariant } from './channels/analytics';

export const EXPERIMENT_KEYS = {
  mainUI: 'pc_main_ui_01',
  onboardingStory: 'pc_onboarding_story_01',
} as const satisfies Record<string, ExperimentKey>;

const VARIANTS: Readonly<Record<ExperimentKey, readonly UIVariant[]>> = {
  pc_main_ui_01: ['control', 'b', 'c'],
  pc_onboarding_story_01: ['control', 'b', 'c'],
};

export const ALL_EXPERIMENT_KEYS: readonly ExperimentKey[] = Object.values(EXPERIMENT_KEYS);

export const isExperimentKey = (value: unknown): value is ExperimentKey =>
  ALL_EXPERIMENT_KEYS.some((key) => key === value);

export const isVariantForKey = (key: ExperimentKey, value: unknown): value is UIVariant =>
  VARIANTS[key].some((variant) => variant === value);

/** Whether the first-run story has such a variant. */
export const isExperimentVariant = (value: unknown): value is UIVariant =>
  isVariantForKey(EXPERIMENT_KEYS.onboardingStory, value);

/** Names the experiment among a user's properties and in the context of every event. */
export const experimentFeature = <Key extends ExperimentKey>(key: Key): `$feature/${Key}` => `$feature/${key}`;
