import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { localLogger } from '../../../app/log/localLogger';
import { useAlignedTick } from '../../../app/motion/useAlignedTick';
import { useDocumentVisible } from '../../../app/motion/useDocumentVisible';
import { useLatest } from '../../../app/motion/useLatest';
import { type ClockPlayerHandle, mountCodeClockPlayer } from '../../../codeClock/codeClockPlayer';
import type { ClockValues } from '../../../codeClock/format';
import { cardSource } from './cardSource';
import type { SideCard } from './sideCard';

/** A busy computer takes its time; until then the place stays empty. */
const LONGEST_START_MS = 10_000;
const MINUTE_MS = 60_000;

type Status = 'loading' | 'ready' | 'failed';

/** Runs the card's plugin inside the host element. */
export function useSideCardPlayer(host: RefObject<HTMLElement | null>, card: SideCard, params: ClockValues): Status {
  const { sourceId, fileUrl, pluginHash } = card;
  const key = [sourceId, fileUrl, pluginHash].join('|');
  const [outcome, setOutcome] = useState<{ readonly key: string; readonly status: Status } | null>(null);
  const latest = useLatest({ card, params });
  const player = useRef<ClockPlayerHandle>(undefined);
  const isSeen = useDocumentVisible();
  const status = outcome?.key === key ? outcome.status : 'loading';
  // Out of sight no frame is drawn, and so no card gets ready: it starts when somebody looks.
  const isWanted = isSeen || status === 'ready' || status === 'failed';

  useEffect(() => {
    if (!isWanted) return;
    const { card } = latest.current;
    let isCurrent = true;
    let address = '';
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = () => {
      isCurrent = false;
      clearTimeout(timer);
      player.current?.();
      player.current = undefined;
      URL.revokeObjectURL(address);
    };
    const fail = (message: string) => {
      if (!isCurrent) return;
      end();
      setOutcome({ key, status: 'failed' });
      localLogger.warn('clock', 'side card failed', { sourceId: card.sourceId, message });
    };
    const start = (source: string | ArrayBuffer) => {
      if (!isCurrent || !host.current) return;
      address = URL.createObjectURL(new Blob([source], { type: 'text/javascript' }));
      timer = setTimeout(fail, LONGEST_START_MS, 'Side card ready timeout');
      localLogger.debug('clock', 'side card start', { intro: false, reason: 'not-desk' });
      player.current = mountCodeClockPlayer(host.current, {
        fileUrl: address,
        params: latest.current.params,
        onReady() {
          clearTimeout(timer);
          if (isCurrent) setOutcome({ key, status: 'ready' });
        },
        onFailure: fail,
      });
    };
    cardSource(card).then(start, (error) => fail(String(error)));
    return end;
  }, [key, isWanted, host, latest]);

  // A card draws nothing by itself: it is told of every change and of each new minute, while somebody can see it.
  const tell = useCallback(() => player.current?.updateParams(latest.current.params), [latest]);
  const told = JSON.stringify(params);
  useAlignedTick(tell, isSeen ? MINUTE_MS : null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: tells of every change
  useEffect(() => {
    if (isSeen) tell();
  }, [told, isSeen, tell]);

  return status;
}
