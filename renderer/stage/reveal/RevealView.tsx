/*
 * Lays out one revealed world over the whole window: art and number behind, the clock on one side,
 * and label, title, category, subtitle and the caller's actions on the other. A fresh reveal with
 * a point bursts open from there; any other gets the plain page class. useRevealEntrance supplies
 * refs for the wave, the layer and the clock, and these must stay on their elements for the
 * entrance to find them. Going back and twisting again are passed down to the key hints and the
 * crown, which do by click what the keys name.
 */
import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { useOverlayState } from '../../app/contexts/OverlayStateContext';
import { AntonNumber, Crown, formatWorldNo, MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useIsZh } from '../../app/kit/interfaceLanguage';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { WorldArtPlate } from '../../catalogue/WorldArtPlate';
import { WorldMedia } from '../../catalogue/WorldMedia';
import { StagePoster } from '../posters/StagePoster';
import type { WindowPoint } from '../revealRouteState';
import { RevealStamp } from './RevealStamp';
import { RevealTitle } from './RevealTitle';
import { useRevealEntrance } from './useRevealEntrance';
import './RevealView.css';

interface Props {
  readonly world: WorldCardRecord;
  /** Which twist of the day brought it; null when none did. */
  readonly twist: number | null;
  readonly fresh: boolean;
  readonly burst: WindowPoint | null;
  readonly category: string | null;
  readonly onDetail?: () => void;
  readonly onBack: () => void;
  readonly onAgain: () => void;
  /** What to do with the world. */
  readonly children: ReactNode;
}

const CLOCK_SIZE = 600;

function RevealLabel({ worldNo, twist }: { readonly worldNo: number | null; readonly twist: number | null }) {
  const { t } = useTranslation();
  const isZh = useIsZh();
  // False without a number, and React draws nothing for false.
  const number = worldNo !== null && `No.${formatWorldNo(worldNo)} ·`;
  // The first twist reads like no twist at all; counting starts with the second.
  const text = twist !== null && twist > 1 ? t('今天第 {{n}} 拧', { n: twist }) : t('今日小世界');
  // In Chinese the number and text form one string, elsewhere the number has a span of its own
  // that ends in a space.
  if (isZh) return <MonoLabel>{number ? `${number} ${text}` : text}</MonoLabel>;
  return (
    <MonoLabel>
      {number && <span>{number} </span>}
      {text}
    </MonoLabel>
  );
}

function KeyHints({ onBack, onAgain }: Pick<Props, 'onBack' | 'onAgain'>) {
  const { t } = useTranslation();
  return (
    <div className="bq-reveal-keys">
      <button type="button" className="bq-no-drag" onClick={onBack}>
        <kbd>Esc</kbd>
        {t('回到舞台')}
      </button>
      <i aria-hidden="true">·</i>
      <button type="button" className="bq-no-drag" onClick={onAgain}>
        <kbd>Space</kbd>
        {t('再拧一次')}
      </button>
    </div>
  );
}

function AgainCrown({ onAgain }: Pick<Props, 'onAgain'>) {
  const { t } = useTranslation();
  return (
    <button type="button" className="bq-reveal-again bq-no-drag" aria-label={t('再拧一次')} onClick={onAgain}>
      <span>{t('再拧一次')}</span>
      <Crown size={84} />
    </button>
  );
}

interface ClockProps {
  readonly world: WorldCardRecord;
  readonly ref: Ref<HTMLDivElement>;
}

/** The poster that the reel has shown stands in until the clip runs. */
function RevealClock({ world, ref }: ClockProps) {
  // Goes from false to true once and never back, so the poster doesn't return over a running clip.
  const [isDrawn, setIsDrawn] = useState(false);
  const clip = useRef<HTMLVideoElement>(null);
  // Runs when WorldMedia reports that it is ready. With a video the poster waits for
  // requestVideoFrameCallback, which fires when a frame is presented. If the ref is empty there is
  // no frame to wait for, and the poster goes at once.
  const onReady = () => {
    const show = () => setIsDrawn(true);
    // A clip that is loaded isn't on screen yet: without its poster the place would be empty for a moment.
    if (clip.current) clip.current.requestVideoFrameCallback(show);
    else show();
  };
  return (
    <div ref={ref} className="bq-reveal-clock">
      {!isDrawn && <StagePoster world={world} />}
      <WorldMedia ref={clip} world={world} size={CLOCK_SIZE} deskSource onReady={onReady} />
    </div>
  );
}

/** One world, as large as the window. */
export function RevealView({ world, twist, fresh, burst, category, onDetail, onBack, onAgain, children }: Props) {
  const { t } = useTranslation();
  // A point counts only for a fresh reveal. With null here the wave isn't drawn and the layer gets
  // the page class instead of the burst one.
  const start = fresh ? burst : null;
  const { wave, layer, clock } = useRevealEntrance(start);
  const isCovered = useOverlayState() !== null;

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, so that a screen reader tells which world was drawn
  useEffect(() => {
    // Focus moves to the layer, whose aria-label is the world's title. An open overlay keeps its
    // focus, and closing it later doesn't bring this effect back. preventScroll stops the browser
    // from scrolling the layer into view in the middle of its entrance.
    if (fresh && !isCovered) layer.current?.focus({ preventScroll: true });
  }, []);

  // The layer's tabIndex of -1 lets the effect above focus it while keeping it out of the Tab
  // order.
  return (
    <>
      {start && <i ref={wave} className="bq-reveal-wave" />}
      <section
        ref={layer}
        tabIndex={-1}
        aria-label={world.title}
        className={cn('bq-reveal', start ? 'bq-reveal--burst' : 'bq-reveal--page')}
      >
        <WorldArtPlate seed={world.id} color={world.primaryColor} />
        <AntonNumber value={world.worldNo} outline className="bq-reveal-number" />
        <RevealClock ref={clock} world={world} />
        <div className="bq-reveal-side">
          <RevealLabel worldNo={world.worldNo} twist={twist} />
          <RevealTitle title={world.title} />
          {(category !== null || onDetail) && (
            <div className="bq-reveal-category">
              {category !== null && <span className="bq-reveal-chip">{category}</span>}
              {onDetail && (
                <button type="button" className="bq-reveal-detail bq-no-drag" onClick={onDetail}>
                  {t('详情 →')}
                </button>
              )}
            </div>
          )}
          {world.subtitle && (
            <p className="bq-reveal-subtitle">
              <ZhWrapText>{world.subtitle}</ZhWrapText>
            </p>
          )}
          {children}
        </div>
        <RevealStamp twist={twist} />
        <KeyHints onBack={onBack} onAgain={onAgain} />
        <AgainCrown onAgain={onAgain} />
      </section>
    </>
  );
}
