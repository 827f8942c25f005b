import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { isDocumentVisible } from '../../../app/motion/useDocumentVisible';
import { pauseClocks } from '../../../codeClock/pauseClocks';

/** Pictures that belong together come within this time of each other. */
const QUIET_MS = 120;

export interface ContentReady {
  readonly contentRef: RefObject<HTMLDivElement | null>;
  readonly ready: boolean;
  readonly setCodeReady: (isReady: boolean) => void;
}

/** Whether a clock can be looked at: its pictures are there, and its plugin has drawn. */
export function useContentReady(loading: boolean, isPluginClock: boolean): ContentReady {
  const contentRef = useRef<HTMLDivElement>(null);
  const [hasPictures, setHasPictures] = useState(false);
  const [isCodeReady, setIsCodeReady] = useState(false);

  useEffect(() => {
    const { current: content } = contentRef;
    if (loading || hasPictures || !content) return;
    let timer: ReturnType<typeof setTimeout>;
    const check = () => {
      if ([...content.querySelectorAll('img')].every((picture) => picture.complete)) setHasPictures(true);
    };
    const checkLater = () => {
      clearTimeout(timer);
      timer = setTimeout(check, QUIET_MS);
    };
    checkLater();
    const changes = new MutationObserver(checkLater);
    changes.observe(content, { childList: true, subtree: true, attributeFilter: ['src'] });
    content.addEventListener('load', checkLater, true);
    content.addEventListener('error', checkLater, true);
    return () => {
      clearTimeout(timer);
      changes.disconnect();
      content.removeEventListener('load', checkLater, true);
      content.removeEventListener('error', checkLater, true);
    };
  }, [loading, hasPictures]);

  return {
    contentRef,
    ready: !loading && hasPictures && (!isPluginClock || isCodeReady),
    setCodeReady: useCallback((isReady) => {
      const { current: content } = contentRef;
      // It has missed that the window went out of sight.
      if (isReady && content && !isDocumentVisible()) pauseClocks(content, true);
      // A clock that starts anew stays on show.
      setIsCodeReady((wasReady) => wasReady || isReady);
    }, []),
  };
}
