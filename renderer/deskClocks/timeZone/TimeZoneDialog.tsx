/*
 * Joins wheel, pill and search over the one state of useTimeZoneDial. With a panel the face takes
 * that area beside the clock; without one it has the size of the viewport and shows the notes. A
 * query of null means that the wheel is in use; a string, even an empty one, opens the search and
 * makes wheel and pill inert. Keys, pill and search results all choose through dial.apply.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { Area } from '../../../shared/rectangles';
import { useLatest } from '../../app/motion/useLatest';
import { useFullscreenPopup } from '../fullscreen/useFullscreenPopup';
import { TimeZoneArc } from './TimeZoneArc';
import { TimeZonePill } from './TimeZonePill';
import { TimeZoneSearch } from './TimeZoneSearch';
import { type TimeZoneDialOptions, useTimeZoneDial } from './useTimeZoneDial';
import { useTimeZoneDialKeys } from './useTimeZoneDialKeys';
import { useViewport } from './useViewport';
import './TimeZoneDialog.css';

interface NoteProps {
  readonly place: 'start' | 'end' | 'below';
  readonly children: string;
}

const Note = ({ place, children }: NoteProps) => (
  <p className="bq-zones-note" data-place={place}>
    {children}
  </p>
);

interface Props extends TimeZoneDialOptions {
  /** Beside the clock on the desktop; none in full screen. */
  readonly panel: Area | null;
}

/** The wheel on which a clock gets its time zone. */
export function TimeZoneDialog({ panel, ...options }: Props) {
  const { t } = useTranslation();
  const desk = panel !== null;
  const dialog = useRef<HTMLDivElement>(null);
  const viewport = useViewport();
  const { width, height } = panel ?? viewport;
  const dial = useTimeZoneDial(options);
  // The pill displays dial.shown but applies `target`, the city that the status line names. Its
  // reset is left out only where `target` is the system's city and the clock has no zone of its
  // own, so a clock with another zone can go back even while the wheel rests at home.
  const { search, target, local, wheel } = dial;
  const isSearching = search.query !== null;

  // Goes back one level at a time: the first call ends a search, the next one leaves. During a
  // search a press that reaches the dialog cancels too, which is why TimeZoneSearch keeps its own
  // presses from rising; at other times the dialog's handler wants a press on its bare surface.
  const cancel = () => (isSearching ? search.change(null) : dial.leave());
  useFullscreenPopup(true, cancel);
  useTimeZoneDialKeys(dialog, {
    searching: isSearching,
    closing: dial.isBusy,
    step: wheel.step,
    search: search.change,
    home: dial.turnHome,
    // During a search the wheel's target doesn't count, though the wheel still stands there
    // dimmed.
    apply: () => dial.apply(isSearching ? search.result : target),
    moveResult: search.move,
  });

  // Through this ref the blur listener stays registered from render to render and still calls the
  // newest leave.
  const leave = useLatest(dial.leave);
  useEffect(() => {
    // Only the desktop dialog goes when its window loses the focus. It calls leave, not cancel, so
    // an open search doesn't hold it back.
    if (!desk) return;
    const onBlur = () => leave.current();
    window.addEventListener('blur', onBlur);
    return () => window.removeEventListener('blur', onBlur);
  }, [desk, leave]);

  return (
    <div
      ref={dialog}
      role="dialog"
      aria-modal
      aria-label={t('设置时区')}
      tabIndex={-1}
      className="bq-zones bq-no-drag"
      data-desk={desk}
      data-leaving={dial.isLeaving}
      onPointerDown={(event) => (isSearching || event.target === event.currentTarget) && cancel()}
      onContextMenu={(event) => event.preventDefault()}
    >
      <div className="bq-zones-face" style={panel ? { left: panel.x, top: panel.y, width, height } : undefined}>
        {!desk && (
          <>
            <Note place="start">{t('设置时区')}</Note>
            <Note place="end">{t('仅对当前时钟生效')}</Note>
            <Note place="below">{t('滚轮 或 拖动 选择城市 · 回车 应用 · Esc 取消')}</Note>
          </>
        )}
        <div className="bq-zones-dial" data-dimmed={isSearching} inert={isSearching || dial.isBusy}>
          <TimeZoneArc desk={desk} width={width} height={height} cities={dial.cities} motion={wheel} cancel={cancel} />
          <TimeZonePill
            city={dial.shown}
            local={local}
            now={dial.now}
            desk={desk}
            flash={dial.isPicked}
            apply={() => dial.apply(target)}
            search={() => search.change('')}
            reset={target.system && options.timeZone === null ? undefined : () => dial.apply(local)}
          />
        </div>
        {search.query !== null && (
          <TimeZoneSearch
            query={search.query}
            change={search.change}
            results={search.results}
            isComplete={search.isComplete}
            index={search.index}
            system={local.zone}
            now={dial.now}
            apply={dial.apply}
          />
        )}
        <p role="status" className="bq-sr-only">
          {!isSearching && `${target.name} · ${target.zone}`}
        </p>
      </div>
    </div>
  );
}
