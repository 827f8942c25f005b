/*
 * Shows the story's page in a sandboxed iframe, and an alert in its place when it didn't load or
 * its exit couldn't be saved. useStoryPage gets the state of the frame and two ways to report
 * back: failToLoad, and leave, which hands the exit to finish. Retry then either loads the page
 * anew or repeats the exit.
 */
import { useCallback, useRef, useState } from 'react';
import type { UIVariant } from '../../shared/channels';
import { TITLE_BAR_HEIGHT } from '../../shared/windowChrome';
import { Button } from '../app/kit/Button';
import { useIsZh } from '../app/kit/interfaceLanguage';
import type { FinishStory } from './OnboardingGate';
import { STORY_ORIGIN, type StoryLanguage } from './storyMessage';
import { type StoryExit, useStoryPage } from './useStoryPage';
import './OnboardingStoryFrame.css';

const TEXTS = {
  zh: {
    title: 'Brisquel 引导',
    notLoaded: '引导页加载失败',
    notSaved: '引导进度保存失败',
    retry: '重试',
    skip: '跳过',
  },
  en: {
    title: 'Brisquel onboarding',
    notLoaded: 'The story could not load.',
    notSaved: 'Your progress could not be saved.',
    retry: 'Retry',
    skip: 'Skip',
  },
} as const;

interface Props {
  readonly assigned: UIVariant | null;
  readonly finish: FinishStory;
}

function Frame({ language, assigned, finish }: Props & { readonly language: StoryLanguage }) {
  // The number is the iframe's key, so a higher one mounts a new frame; useStoryPage gets it as
  // well.
  const [attempt, setAttempt] = useState(0);
  /** "load": the page never came. An exit: it couldn't be saved. */
  const [fault, setFault] = useState<'load' | StoryExit | null>(null);
  // A ref takes effect at once, so a second exit is stopped even before the next render. The page
  // hook shares it.
  const isLeaving = useRef(false);
  const texts = TEXTS[language];

  const leave = async (exit: StoryExit, step: number) => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    const isLeft = await finish(step, exit === 'skip');
    // The lock stays on after success, since the gate is then switching to the shell and no second
    // exit may follow.
    if (isLeft) return;
    isLeaving.current = false;
    // Keeps which exit failed, so that Retry repeats it: a skip is sent again as a skip and not as
    // a finish.
    setFault(exit);
  };
  // Stays the same function over all renders, unlike leave, which is made anew in each.
  const failToLoad = useCallback(() => setFault('load'), []);
  // No iframe is mounted while a fault shows, so isWatched is false then.
  const page = useStoryPage({ language, assigned, attempt, isWatched: fault === null, isLeaving, failToLoad, leave });

  const loadAgain = () => {
    setAttempt(attempt + 1);
    setFault(null);
  };
  return (
    <section
      className="bq-story bq-story--film"
      lang={language === 'zh' ? 'zh-Hans' : 'en'}
      data-system={globalThis.desktopBridge?.platform}
    >
      <div className="bq-story-handle" style={{ height: TITLE_BAR_HEIGHT }} />
      {fault === null ? (
        <iframe
          key={attempt}
          ref={page.frame}
          className="bq-story-page"
          src={`${STORY_ORIGIN}/desktop.html?host=pc&lang=${language}`}
          sandbox="allow-scripts allow-same-origin"
          allow="autoplay"
          title={texts.title}
        />
      ) : (
        <div className="bq-story-fault" role="alert">
          <p>{fault === 'load' ? texts.notLoaded : texts.notSaved}</p>
          <div className="bq-story-buttons">
            <Button size="md" onClick={fault === 'load' ? loadAgain : () => leave(fault, page.step())}>
              {texts.retry}
            </Button>
            {fault === 'load' && (
              <Button size="md" variant="outline" onClick={() => leave('skip', page.step())}>
                {texts.skip}
              </Button>
            )}
          </div>
        </div>
      )}
    </section>
  );
}

/** The animated story in a frame over the whole window; another language begins it anew. */
export function OnboardingStoryFrame(props: Props) {
  const language = useIsZh() ? 'zh' : 'en';
  // The key discards Frame's whole state with the language: attempts, fault and the leaving lock.
  return <Frame key={language} language={language} {...props} />;
}
