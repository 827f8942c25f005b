import type { UIVariant } from './analytics';

export type OnboardingQuestion =
  [question: 'pending'] | [question: 'display', offered: UIVariant | null] | [question: 'finish'] | [question: 'pass'];

export interface OnboardingCalls {
  /**
   * "pending": whether the story is due. "display": the variant to show, or null. "finish": whether it was saved.
   * "pass": the end couldn't be saved, and this run of the program goes on without the story.
   * Null for every sender but the main window.
   */
  onboarding: (...question: OnboardingQuestion) => boolean | UIVariant | null;
}
