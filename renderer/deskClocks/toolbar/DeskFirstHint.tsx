import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useToolbarEdge } from './toolbarEdge';
import './DeskFirstHint.css';

const DELAY_MS = 200;
const SHOWN_MS = 2200;

const isPointerHere = (): boolean => document.documentElement.matches(':hover');

/** Shows the hint once; a pointer that comes ends it. Returns what ends it, too. */
function playHint(shownAt: number, setShown: (shown: boolean) => void): () => void {
  const delay = Math.max(0, shownAt + DELAY_MS - Date.now());
  const begin = setTimeout(setShown, delay, true);
  const listeners = new AbortController();
  const end = () => {
    clearTimeout(begin);
    clearTimeout(over);
    listeners.abort();
    setShown(false);
  };
  const over = setTimeout(end, delay + SHOWN_MS);
  for (const type of ['mousemove', 'mouseover']) {
    window.addEventListener(type, end, { capture: true, signal: listeners.signal });
  }
  return end;
}

/** Once in an installation it says what a clock on the desktop can do. */
export function DeskFirstHint() {
  const { t } = useTranslation();
  const edge = useToolbarEdge();
  const [shown, setShown] = useState(false);

  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc) return;
    let end = () => {};
    const stopListening = ipc.on('desk-place-hint', (shownAt) => {
      if (!isPointerHere()) end = playHint(shownAt, setShown);
    });
    // There is one hint: it waits until nobody's pointer would end it at once.
    const ask = () => ipc.sendMessage('desk-place-hint');
    const { documentElement: page } = document;
    if (isPointerHere()) page.addEventListener('mouseleave', ask, { once: true });
    else ask();
    return () => {
      page.removeEventListener('mouseleave', ask);
      stopListening();
      end();
    };
  }, []);

  return (
    <div className="bq-desk-hint" data-edge={edge} data-shown={shown} aria-hidden={!shown}>
      <p>
        {t('拖动换位置 · 右键更多')
          .split(' · ')
          .map((part) => (
            <span key={part}>{part}</span>
          ))}
      </p>
    </div>
  );
}
