/*
 * Types what pages ask about experiments and what they report on usage. A question is a tuple
 * whose first word decides which details may follow, and it is spread into the call, so a page
 * passes the two as separate arguments.
 */
import type { PageEvent, UserProperties } from '../usageEvents';

export type UIVariant = 'control' | 'b' | 'c';

export type ExperimentKey = 'pc_main_ui_01' | 'pc_onboarding_story_01';

/**
 * Only `enrolled` carries a variant, so the compiler makes callers check `status` before they read
 * it.
 */
export type ExperimentDecision =
  { readonly status: 'undecided' | 'excluded' } | { readonly status: 'enrolled'; readonly variant: UIVariant };

/** The key defaults to "pc_main_ui_01". `displayed` counts when `variant` is absent. */
export type ExperimentQuestion =
  | [question: 'decide', experiment: { key?: ExperimentKey; hasManualTheme?: boolean }]
  | [question: 'exposure', experiment: { key?: ExperimentKey; variant?: UIVariant; displayed?: UIVariant }];

export interface AnalyticsCalls {
  /** An exposure is answered by null. */
  'analytics-experiment': (...question: ExperimentQuestion) => ExperimentDecision | null;
}

export interface AnalyticsMessages {
  'analytics-capture': (event: PageEvent, properties: object) => void;
  'analytics-identify': (userId: number | string) => void;
  'analytics-clear-user': () => void;
  'analytics-set-user-properties': (properties: UserProperties) => void;
  'analytics-sync-ui-variant': (variant: UIVariant) => void;
  'analytics-change-ui-variant': (from: UIVariant, to: UIVariant, source: 'account' | 'debug') => void;
}
