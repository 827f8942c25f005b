import { type RefObject, useEffect, useRef } from 'react';
import type { UIVariant } from '../../shared/channels';
import { useDocumentVisible } from '../app/motion/useDocumentVisible';
import { useLatest } from '../app/motion/useLatest';
import { readStoryMessage, STORY_ORIGIN, STORY_STEPS, type StoryLanguage } from './storyMessage';
import { recordStoryExposure, trackOnboardingStep } from './trackOnboarding';

export type StoryExit = 'skip' | 'finish';

/** How long people look at a page that doesn't get ready. */
const LOAD_MS = 10_000;
const VARIANT = 'control';

interface Options {
  readonly language: StoryLanguage;
  readonly assigned: UIVariant | null;
  /** Every one loads the page anew. */
  readonly attempt: number;
  /** Whether the page is there. */
  readonly isWatched: boolean;
  readonly isLeaving: Readonly<RefObject<boolean>>;
  readonly failToLoad: () => void;
  readonly leave: (exit: StoryExit, step: number) => void;
}

interface StoryPage {
  readonly frame: RefObject<HTMLIFrameElement | null>;
  /** The page that people see, from 1. */
  readonly step: () => number;
}

/** Follows what the story in the frame tells of itself, and notices when it tells nothing. */
export function useStoryPage(options: Options): StoryPage {
  const { language, assigned, attempt, isWatched, isLeaving, failToLoad } = options;
  const isVisible = useDocumentVisible();
  const leave = useLatest(options.leave);
  const frame = useRef<HTMLIFrameElement>(null);
  const current = useRef({ attempt, isReady: false, step: 1 });
  const trackedStep = useRef(0);

  useEffect(() => {
    if (!isWatched) return;
    if (current.current.attempt !== attempt) current.current = { attempt, isReady: false, step: 1 };
    const page = current.current;
    const element = frame.current;

    const trackStep = () => {
      if (!page.isReady || !isVisible || page.step === trackedStep.current) return;
      if (trackedStep.current === 0) recordStoryExposure(VARIANT, assigned);
      trackedStep.current = page.step;
      trackOnboardingStep(page.step, STORY_STEPS, VARIANT);
    };
    const timer = isVisible && !page.isReady ? setTimeout(failToLoad, LOAD_MS) : undefined;
    const hear = ({ origin, source, data }: MessageEvent) => {
      if (origin !== STORY_ORIGIN || source !== element?.contentWindow || isLeaving.current) return;
      const message = readStoryMessage(data, language);
      if (message?.type === 'ready') {
        if (!page.isReady) element.focus();
        page.isReady = true;
        clearTimeout(timer);
        trackStep();
      } else if (message && page.isReady) {
        if (message.type === 'step') {
          page.step = message.step;
          trackStep();
        } else if (isVisible && message.step === page.step && (message.type === 'skip' || page.step === STORY_STEPS)) {
          leave.current(message.type, page.step);
        }
      }
    };

    trackStep();
    window.addEventListener('message', hear);
    element?.addEventListener('error', failToLoad);
    return () => {
      clearTimeout(timer);
      window.removeEventListener('message', hear);
      element?.removeEventListener('error', failToLoad);
    };
  }, [language, assigned, attempt, isWatched, isVisible, isLeaving, failToLoad, leave]);

  return { frame, step: () => current.current.step };
}
