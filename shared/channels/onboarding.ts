import type { UIVariant } from './analytics';

export type OnboardingQuestion =
  [question: 'pending'] | [question: 'display', offered: UIVariant | null] | [question: 'finish'];

export interface OnboardingCalls {
  /**
   * "pending": whether the story is due. "display": the variant to show, or null. "finish": whether it was saved.
   * Null for every sender but the main window.
   */
  onboarding: (...question: OnboardingQuestion) => boolean | UIVariant | null;
}
