/*
 * Measures the room under a chapter's title and keeps what fitChapterCopy makes of it as state.
 * The caller attaches the four refs; the box and the title are required, the tagline and the body
 * may be absent.
 */
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { keepFitted } from '../../app/kit/keepFitted';
import { type ChapterCopy, type ChapterCopyFit, fitChapterCopy } from './fitChapterCopy';

/** Keeps a line that is a hair too high from counting as two. */
const SLACK = 0.5;

/**
 * '20px' gives 20. A word such as 'normal' gives 0, which the fit treats as a text that is not
 * there.
 */
const px = (length: string): number => Number.parseFloat(length) || 0;

/**
 * scrollHeight also counts lines that are clipped, so a cut tagline still tells how many it wants.
 * With lines of 19.8, two measure 40 after rounding: 39.5 / 19.8 rounds up to 2, where 40 would
 * give 3.
 */
function measure(box: HTMLElement, title: HTMLElement, tagline: Element | null, body: Element | null): ChapterCopy {
  const taglineLine = tagline ? px(getComputedStyle(tagline).lineHeight) : 0;
  const bodyStyle = body && getComputedStyle(body);
  return {
    free: box.clientHeight - title.offsetTop - title.offsetHeight - px(getComputedStyle(title).marginBottom),
    taglineLine,
    taglineLines: tagline && taglineLine > 0 ? Math.ceil((tagline.scrollHeight - SLACK) / taglineLine) : 0,
    bodyLine: bodyStyle ? px(bodyStyle.lineHeight) : 0,
    bodyMargin: bodyStyle ? px(bodyStyle.marginTop) : 0,
  };
}

export interface FittedChapterCopy {
  readonly copy: RefObject<HTMLSpanElement | null>;
  readonly title: RefObject<HTMLSpanElement | null>;
  readonly tagline: RefObject<HTMLSpanElement | null>;
  readonly body: RefObject<HTMLSpanElement | null>;
  readonly fit: ChapterCopyFit;
}

/** Finds out how much of a chapter's text has room under its title. */
export function useChapterCopyFit(taglineText?: string, bodyText?: string): FittedChapterCopy {
  const copy = useRef<HTMLSpanElement>(null);
  const title = useRef<HTMLSpanElement>(null);
  const tagline = useRef<HTMLSpanElement>(null);
  const body = useRef<HTMLSpanElement>(null);
  const [fit, setFit] = useState<ChapterCopyFit>({ lines: 0, body: false });

  // biome-ignore lint/correctness/useExhaustiveDependencies: other texts measure differently
  useLayoutEffect(() => {
    const [box, heading] = [copy.current, title.current];
    if (!box || !heading) return;
    const refit = () => {
      // An unchanged fit keeps the old object, so measuring again causes no needless render.
      const next = fitChapterCopy(measure(box, heading, tagline.current, body.current));
      setFit((last) => (last.lines === next.lines && last.body === next.body ? last : next));
    };
    return keepFitted(refit, box, heading);
  }, [taglineText, bodyText]);

  return { copy, title, tagline, body, fit };
}
