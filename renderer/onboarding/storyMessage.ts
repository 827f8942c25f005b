import { membersOf } from '../../shared/membersOf';

export const STORY_ORIGIN = 'bq-onboarding://story';
/** The pages of the animated story. */
export const STORY_STEPS = 5;

export type StoryLanguage = 'zh' | 'en';

/** `step` counts from 1. */
export type StoryMessage =
  { readonly type: 'ready' } | { readonly type: 'step' | 'skip' | 'finish'; readonly step: number };

/** What the story's page says of itself; null for anything else. */
export function readStoryMessage(data: unknown, language: StoryLanguage): StoryMessage | null {
  const { source, ab, lang, dev, total, type, step } = membersOf(data);
  const isOurs =
    source === 'bq-onboarding' && ab === 'a' && lang === language && dev === 'desk' && total === STORY_STEPS;
  if (!isOurs) return null;
  if (type === 'ready') return { type };
  if (type !== 'step' && type !== 'skip' && type !== 'finish') return null;
  const isStep = typeof step === 'number' && Number.isInteger(step) && step >= 0 && step < STORY_STEPS;
  return isStep ? { type, step: step + 1 } : null;
}
