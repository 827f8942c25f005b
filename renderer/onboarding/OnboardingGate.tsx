/*
 * Chooses between a loading sign, the first-run story and the shell. The state starts as "home" if
 * the question is already ruled out, otherwise as "loading" until decideStory answers. The story
 * gets finish, which asks the desktop side to save its end, goes to the today page and switches to
 * the shell.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useLocation, useNavigate } from 'react-router';
import { LoadingOrbit } from '../app/kit/LoadingOrbit';
import { localLogger } from '../app/log/localLogger';
import { PATHS } from '../app/navigation/paths';
import { ToastManager } from '../app/toast/ToastManager';
import { OnboardingStoryFrame } from './OnboardingStoryFrame';
import { PlaceholderStory } from './PlaceholderStory';
import { decideStory, type Story, takeStoryQuestion } from './storyDecision';
import { trackOnboardingCompleted, trackOnboardingSkipped } from './trackOnboarding';
import './OnboardingGate.css';

/** Leaves the story at a step, counted from 1. False: it couldn't be saved, and the story stays. */
export type FinishStory = (step: number, isSkipped: boolean) => Promise<boolean>;

/** Shows the first-run story where it is due, and the main window's shell in all other cases. */
export function OnboardingGate({ children }: { readonly children: ReactNode }) {
  const { t } = useTranslation();
  const { pathname } = useLocation();
  const navigate = useNavigate();
  // Passed as an initializer, so later renders keep this question and the effect below doesn't
  // start over.
  const [question] = useState(takeStoryQuestion);
  const [state, setState] = useState<'loading' | 'home' | Story>(question.isRuledOut ? 'home' : 'loading');
  // The first failed save sets this and keeps the story open; a second one finds it set and lets
  // people through. A ref does, as nothing drawn depends on it.
  const hasFailed = useRef(false);

  useEffect(() => {
    // An answer that comes after the unmount is dropped.
    let isGone = false;
    void decideStory(question).then((story) => {
      if (!isGone) setState(story ?? 'home');
    });
    return () => {
      isGone = true;
    };
  }, [question]);

  if (state === 'home') return children;
  if (state === 'loading') {
    return (
      <div className="bq-story-loading">
        <LoadingOrbit label={t('Initializing...')} />
      </div>
    );
  }

  const finish: FinishStory = async (step, isSkipped) => {
    try {
      // False: it wasn't due any more.
      const isSaved = await globalThis.desktopBridge?.ipc.invoke('onboarding', 'finish');
      // Only a strict true is tracked. False, or undefined where there is no bridge, still goes on
      // to the shell.
      if (isSaved === true) (isSkipped ? trackOnboardingSkipped : trackOnboardingCompleted)(step, state.variant);
    } catch (error) {
      localLogger.warn('onboarding', 'end of the story not saved', error);
      if (!hasFailed.current) {
        hasFailed.current = true;
        ToastManager.error('引导进度保存失败，请重试');
        return false;
      }
      // A disk that stays full keeps nobody out.
      globalThis.desktopBridge?.ipc.invoke('onboarding', 'pass').catch(() => {});
    }
    // The window may have opened elsewhere, such as at /flow; replacing keeps that entry out of
    // the history.
    if (pathname !== PATHS.today) void navigate(PATHS.today, { replace: true });
    setState('home');
    return true;
  };
  return state.variant === 'control' ? (
    <OnboardingStoryFrame assigned={state.assigned} finish={finish} />
  ) : (
    <PlaceholderStory variant={state.variant} assigned={state.assigned} finish={finish} />
  );
}
