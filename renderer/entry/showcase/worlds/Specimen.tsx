/*
 * Plays one clock in a frame of a given size and captions it with the measured width and the time
 * until it was ready. The preview reports readiness through a callback, which sets the time; that
 * in turn marks the figure and lets the pause state take effect.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { MonoLabel } from '../../../app/kit';
import { CodeClockPreview } from '../../../codeClock/CodeClockPreview';
import type { EmojiItem } from '../../../codeClock/EmojiItem';
import { pauseClocks } from '../../../codeClock/pauseClocks';
import type { CodeClockOptions } from '../../../codeClock/useOwnControls';
import type { Bench } from './bench';

interface Props {
  readonly item: EmojiItem;
  /** Edge in pixels; "rest" takes what its neighbours leave. */
  readonly size: number | 'rest';
  readonly options: CodeClockOptions;
  readonly bench: Bench;
}

/**
 * Gives the element's content width in whole pixels, and 0 until the first measurement. It is
 * measured because a frame of the "rest" size has no width of its own to print.
 */
function useWidth(element: RefObject<HTMLElement | null>): number {
  const [width, setWidth] = useState(0);
  useEffect(() => {
    if (!element.current) return;
    // An observer also reports once when observing starts, so the first width arrives without a
    // resize.
    const watch = new ResizeObserver(([entry]) => setWidth(Math.round(entry?.contentRect.width ?? 0)));
    watch.observe(element.current);
    return () => watch.disconnect();
  }, [element]);
  return width;
}

/** The clock at one size, and how long it took to get ready. */
export function Specimen({ item, size, options, bench }: Props) {
  const { isPaused, timeZone } = bench;
  const frame = useRef<HTMLDivElement>(null);
  const width = useWidth(frame);
  // A ref, because noting the start must not cause a render.
  const startedAt = useRef(0);
  const [readyMs, setReadyMs] = useState<number | null>(null);
  // A report of not ready starts the measurement and clears the old figure; the next report of
  // ready ends it. Started at 1200 and ready at 1534.4, the caption says 334 ms.
  const onReadyChange = (isReady: boolean) => {
    if (!isReady) startedAt.current = performance.now();
    setReadyMs(isReady ? Math.round(performance.now() - startedAt.current) : null);
  };
  const isReady = readyMs !== null;
  // Readiness is a dependency because a pause chosen while the clock loads is skipped at first and
  // has to be applied once it is ready. A clock that gets ready again is handled the same way.
  useEffect(() => {
    if (isReady && frame.current) pauseClocks(frame.current, isPaused);
  }, [isReady, isPaused]);
  return (
    <figure className="bq-specimen" data-ready={isReady}>
      <div ref={frame} className="bq-specimen-clock" style={size === 'rest' ? undefined : { width: size }}>
        <CodeClockPreview
          config={item.codeClock}
          clockType={item.clockType}
          timeZone={timeZone}
          onReadyChange={onReadyChange}
          {...options}
        />
      </div>
      <figcaption>
        <MonoLabel>
          {width} px{isReady && ` · ${readyMs} ms`}
        </MonoLabel>
      </figcaption>
    </figure>
  );
}
