import type { UIVariant } from '../../shared/channels';
import { EXPERIMENT_KEYS, isExperimentVariant } from '../../shared/experiments';
import { decideExperiment } from '../app/analytics/experiments';
import { localLogger } from '../app/log/localLogger';

export interface Story {
  readonly variant: UIVariant;
  /** What the experiment has promised the user, if it has. */
  readonly assigned: UIVariant | null;
}

interface Question {
  readonly isDue: Promise<boolean>;
  /** Nearly everybody has seen the story, and their shell waits for nothing. */
  isRuledOut: boolean;
}

let early: Question | null = null;

function ask(): Question {
  const ipc = globalThis.desktopBridge?.ipc;
  const question: Question = {
    isRuledOut: !ipc,
    isDue: (async () => {
      try {
        return (await ipc?.invoke('onboarding', 'pending')) === true;
      } catch (error) {
        localLogger.warn('onboarding', 'nobody knows whether the story is due', error);
        return false;
      }
    })(),
  };
  void question.isDue.then((isDue) => {
    question.isRuledOut = !isDue;
  });
  return question;
}

/** Asks while the window still reads its session. */
export function askForStoryEarly(): void {
  early ??= ask();
}

/** The question of the shell that is about to be drawn; the next one asks anew. */
export function takeStoryQuestion(): Question {
  const question = early ?? ask();
  early = null;
  return question;
}

/** The story to show, or null. Whatever fails, the user gets to the application. */
export async function decideStory({ isDue }: Question): Promise<Story | null> {
  if (!(await isDue)) return null;
  try {
    const assigned = await decideExperiment(EXPERIMENT_KEYS.onboardingStory);
    const variant = await globalThis.desktopBridge?.ipc.invoke('onboarding', 'display', assigned);
    return isExperimentVariant(variant) ? { variant, assigned } : null;
  } catch (error) {
    localLogger.warn('onboarding', 'no story to show', error);
    return null;
  }
}
