/*
 * Covers the whole window with a greeting for the day: the date in a ring of ticks, a line for the
 * hour, the user's counts and a few posters. What it shows is built from the time of its first
 * render, the store and the picks of the stage. A click on the button that lies over it, a key or
 * the passing of time sets isLeaving, which adds the class for the way out; onDone follows after
 * that.
 */
import { useState } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { toneClass } from '../../app/kit/tone';
import { ScaledStage } from '../../app/motion/ScaledStage';
import { useAppSelector } from '../../app/store/hooks';
import { OutlinedCount } from '../../catalogue/OutlinedCount';
import { usePublishedCount } from '../../catalogue/usePublishedCount';
import { useShelf } from '../../catalogue/useShelf';
import { StagePoster } from '../posters/StagePoster';
import { useStagePicks } from '../twist/useStagePicks';
import { greetingOf } from './greetingOf';
import { useRitualEnd } from './useRitualEnd';
import './DailyRitual.css';

const CANDIDATES = 5;
/**
 * One tick for every 6 degrees of the ring.
 */
const TICKS = Array.from({ length: 60 }, (_, index) => index);

const DATE: Intl.DateTimeFormatOptions = { weekday: 'long', month: 'short', day: 'numeric', year: 'numeric' };

const TickRing = () => (
  <svg className="bq-ritual__ticks" viewBox="-280 -280 560 560" aria-hidden="true">
    {TICKS.map((tick) => {
      // Every fifth tick is thick. The path stops half a stroke short of both ends: tick 0 has
      // width 5 and length 24 and runs from -259.5 to -240.5, which leaves 2.5 on each side for
      // round ends. With the extra 3 degrees no tick stands exactly at the top.
      const [width, length] = tick % 5 === 0 ? [5, 24] : [2.4, 11];
      return (
        <path
          key={tick}
          d={`M0 ${width / 2 - 262}V${length - 262 - width / 2}`}
          strokeWidth={width}
          transform={`rotate(${6 * tick + 3})`}
        />
      );
    })}
  </svg>
);

/**
 * A component of its own, so that its hooks run only for a signed-in user: DailyRitual mounts it
 * for nobody else.
 */
function Counts() {
  const { t } = useTranslation();
  const { count } = useShelf();
  // While this is null, the second line of the label stays empty.
  const published = usePublishedCount();
  return (
    <div className="bq-ritual__counts">
      <OutlinedCount value={count} />
      <MonoLabel>
        {t('在架子上')}
        <br />
        {published !== null && `/ ${published}`}
      </MonoLabel>
      {/* The ritual only shows on a new day. */}
      <OutlinedCount value={0} />
      <MonoLabel>{t('今天还没拧')}</MonoLabel>
    </div>
  );
}

/** Greets a new day that begins while the window is open. */
export function DailyRitual({ onDone }: { readonly onDone: () => void }) {
  const { t, i18n } = useTranslation();
  // Taken once, so date and greeting stay together even if the hour or the day changes while the
  // ritual is open.
  const [date] = useState(() => new Date());
  const signedIn = useAppSelector((state) => state.auth.isAuthenticated);
  // Without picks the row shows just its question. The posters start 0.12 s apart, the fifth after
  // 0.48 s.
  const candidates = useStagePicks()?.floatCandidates ?? [];
  // Only the click is wired up here; the hook listens for keys and watches the time by itself.
  const { isLeaving, start } = useRitualEnd(onDone);
  // The English line is there in every language; the translated one joins it only where the
  // language does not start with "en".
  const greeting = greetingOf(date);
  // Used twice: the visible text is hidden from assistive technology, so the button carries the
  // same words as its label.
  const hint = t('轻点任意处 · 或按任意键开始');
  // Above everything else in the window, its title bar included.
  return createPortal(
    <div className={cn('bq-ritual', toneClass('acc'), isLeaving && 'is-leaving')}>
      <ScaledStage width={1280} height={800} className="bq-ritual__box">
        <div aria-hidden="true">
          <TickRing />
          <b className="bq-ritual__month">{date.toLocaleDateString('en-US', { month: 'short' })}</b>
          <b className="bq-ritual__day">{date.getDate()}</b>
          <div className="bq-ritual__column">
            <MonoLabel>
              {date.toLocaleDateString(i18n.language, DATE)} · {t('今日小世界')}
            </MonoLabel>
            <p className="bq-ritual__greeting" lang="en">
              {greeting.en}
              <br />
              <em className="bq-em">A new tiny world is waiting.</em>
            </p>
            {!i18n.language.startsWith('en') && <p className="bq-ritual__local">{t(greeting.key)}</p>}
            {signedIn && <Counts />}
            <div className="bq-ritual__row">
              {candidates.slice(0, CANDIDATES).map((world, index) => (
                <span key={world.id} style={{ animationDelay: `${0.12 * index}s` }}>
                  <StagePoster world={world} />
                </span>
              ))}
              <b>{t('今天会是谁？')}</b>
            </div>
          </div>
          <MonoLabel className="bq-ritual__start">{hint}</MonoLabel>
          <small className="bq-ritual__print">{t('每天第一次打开才有 · 不限次数 · 无稀有度')}</small>
        </div>
      </ScaledStage>
      <button type="button" tabIndex={-1} className="bq-ritual__button" aria-label={hint} onClick={start} />
      <div className="bq-ritual__handle" />
    </div>,
    document.body,
  );
}
