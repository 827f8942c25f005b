import { type RefObject, useEffect, useRef } from 'react';
import type { UIVariant } from '../../shared/channels';
import { useDocumentVisible } from '../app/motion/useDocumentVisible';
import { useLatest } from '../app/motion/useLatest';
import { readStoryMessage, STORY_ORIGIN, STORY_STEPS, type StoryLanguage } from './storyMessage';
import { recordStoryExposure, trackOnboardingStep } from './trackOnboarding';

export type StoryExit = 'skip' | 'finish';

/** How many seconds people look at a page that says nothing. */
const PATIENCE = 10;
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

const firstPage = (attempt: number) => ({
  attempt,
  isReady: false,
  /** It says again and again that it is ready, until it dies. */
  showsLife: false,
  step: 1,
});

/** Follows what the story in the frame tells of itself, and notices when it tells nothing. */
export function useStoryPage(options: Options): StoryPage {
  const { language, assigned, attempt, isWatched, isLeaving, failToLoad } = options;
  const isVisible = useDocumentVisible();
  const leave = useLatest(options.leave);
  const frame = useRef<HTMLIFrameElement>(null);
  const current = useRef(firstPage(attempt));
  const trackedStep = useRef(0);

  useEffect(() => {
    if (!isWatched) return;
    if (current.current.attempt !== attempt) current.current = firstPage(attempt);
    const page = current.current;
    const element = frame.current;

    const trackStep = () => {
      if (!page.isReady || !isVisible || page.step === trackedStep.current) return;
      if (trackedStep.current === 0) recordStoryExposure(VARIANT, assigned);
      trackedStep.current = page.step;
      trackOnboardingStep(page.step, STORY_STEPS, VARIANT);
    };
    // Counted one by one: after a sleep of the machine, the page gets to speak first.
    let silence = 0;
    const watch = setInterval(() => {
      silence += 1;
      if (isVisible && silence >= PATIENCE && (!page.isReady || page.showsLife)) failToLoad();
    }, 1000);
    const hear = ({ origin, source, data }: MessageEvent) => {
      if (origin !== STORY_ORIGIN || source !== element?.contentWindow || isLeaving.current) return;
      const message = readStoryMessage(data, language);
      if (message?.type === 'ready') {
        silence = 0;
        page.showsLife = page.isReady;
        if (!page.isReady) element.focus();
        page.isReady = true;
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
      clearInterval(watch);
      window.removeEventListener('message', hear);
      element?.removeEventListener('error', failToLoad);
    };
  }, [language, assigned, attempt, isWatched, isVisible, isLeaving, failToLoad, leave]);

  return { frame, step: () => current.current.step };
}
