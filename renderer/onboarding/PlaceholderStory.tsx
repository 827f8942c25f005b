/*
 * Shows a few numbered pages for the variants other than "control", turned by a button or by keys.
 * The page number in state drives the text, the tracking and the step passed to finish. Two refs
 * hold what needs no render: whether an exit is being saved, and which page was tracked last.
 */
import { type KeyboardEvent, useEffect, useId, useRef, useState } from 'react';
import type { UIVariant } from '../../shared/channels';
import { TITLE_BAR_HEIGHT } from '../../shared/windowChrome';
import { Button } from '../app/kit/Button';
import { useIsZh } from '../app/kit/interfaceLanguage';
import { useDocumentVisible } from '../app/motion/useDocumentVisible';
import type { FinishStory } from './OnboardingGate';
import { recordStoryExposure, trackOnboardingStep } from './trackOnboarding';
import './PlaceholderStory.css';

const PLACEHOLDER_PAGES = 3;
/**
 * The keys that the story claims. Escape is swallowed too, though it turns no page.
 */
const KEYS: readonly string[] = ['ArrowLeft', 'ArrowRight', 'Enter', 'Escape'];

const TEXTS = {
  zh: {
    title: { b: 'B 陪伴', c: 'C 品味' },
    page: (page: number) => `第 ${page} / ${PLACEHOLDER_PAGES} 页`,
    note: '占位页面，内容待替换',
    skip: '跳过',
    next: '下一步',
    end: '继续',
  },
  en: {
    title: { b: 'B Company', c: 'C Taste' },
    page: (page: number) => `Page ${page} of ${PLACEHOLDER_PAGES}`,
    note: 'Placeholder page, content to be replaced',
    skip: 'Skip',
    next: 'Next',
    end: 'Continue',
  },
} as const;

interface Props {
  readonly variant: Exclude<UIVariant, 'control'>;
  readonly assigned: UIVariant | null;
  readonly finish: FinishStory;
}

/** Stands in for the stories that aren't drawn yet. */
export function PlaceholderStory({ variant, assigned, finish }: Props) {
  const isZh = useIsZh();
  const texts = TEXTS[isZh ? 'zh' : 'en'];
  const titleId = useId();
  const [page, setPage] = useState(1);
  const isVisible = useDocumentVisible();
  const isLeaving = useRef(false);
  const trackedPage = useRef(0);

  useEffect(() => {
    // Nothing is tracked in a hidden window; the effect runs again once it is visible. The ref
    // stops a second report when the same page is merely hidden and shown again.
    if (!isVisible || page === trackedPage.current) return;
    // Pages count from 1, so 0 means that none was tracked yet, and the exposure goes out once,
    // before the first step.
    if (trackedPage.current === 0) recordStoryExposure(variant, assigned);
    trackedPage.current = page;
    trackOnboardingStep(page, PLACEHOLDER_PAGES, variant);
  }, [page, isVisible, variant, assigned]);

  const leave = async (isSkipped: boolean) => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    await finish(page, isSkipped);
    // Released so that people can try again when finish answered false and the story is still
    // here.
    isLeaving.current = false;
  };
  // Kept within 1 and 3: from page 1, back gives max(1, 0) = 1; from page 3, forward gives min(3,
  // 4) = 3.
  const turn = (by: number) => setPage(Math.min(PLACEHOLDER_PAGES, Math.max(1, page + by)));
  const goOn = () => {
    // leave checks the lock itself but turn doesn't, so the other branch has to, or the page could
    // change while a skip is being saved.
    if (page === PLACEHOLDER_PAGES) void leave(false);
    else if (!isLeaving.current) turn(1);
  };
  const press = (event: KeyboardEvent) => {
    const { key, altKey, ctrlKey, metaKey, repeat, nativeEvent } = event;
    // Keys with one of these modifiers, and those that belong to an input method's composition,
    // keep their usual effect.
    if (altKey || ctrlKey || metaKey || nativeEvent.isComposing || !KEYS.includes(key)) return;
    // Without this, Enter on the focused button would also click it and could turn a second page.
    event.preventDefault();
    event.stopPropagation();
    // Comes after preventDefault on purpose: a held Enter must neither click the button again nor
    // run through the pages to the end.
    if (repeat || isLeaving.current) return;
    if (key === 'ArrowLeft') turn(-1);
    else if (key === 'ArrowRight') turn(1);
    else if (key === 'Enter') goOn();
  };

  return (
    <section
      className={`bq-story bq-stand-in bq-stand-in--${variant}`}
      lang={isZh ? 'zh-Hans' : 'en'}
      aria-labelledby={titleId}
      data-variant={variant}
      data-system={globalThis.desktopBridge?.platform}
      tabIndex={-1}
      onKeyDown={press}
    >
      <header className="bq-stand-in-bar" style={{ height: TITLE_BAR_HEIGHT }}>
        <Button size="sm" variant="outline" onClick={() => leave(true)}>
          {texts.skip}
        </Button>
      </header>
      <div className="bq-stand-in-page">
        <h1 id={titleId} className="bq-title">
          {texts.title[variant]}
        </h1>
        <p aria-live="polite" aria-atomic="true">
          {texts.page(page)}
        </p>
        <p>{texts.note}</p>
        <Button className="bq-stand-in-next" autoFocus onClick={goOn}>
          {page === PLACEHOLDER_PAGES ? texts.end : texts.next}
        </Button>
      </div>
    </section>
  );
}
