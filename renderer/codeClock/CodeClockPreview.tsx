/*
 * Gathers the settings that concern an item and lets useClockPlayer play it in the face element.
 * The state that comes back decides what joins the face: a loading sign, a failure message or a
 * request for a file. The face is rendered in every state, so the player's container stays in
 * place.
 */
import { useContext, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { isCalendar, isDecor } from '../../shared/clockTypes';
import { LoadingOrbit } from '../app/kit/LoadingOrbit';
import { CodeReadyContext } from './CodeReadyContext';
import type { CodeClockConfig } from './EmojiItem';
import type { ClockManifest, ClockValues } from './format';
import { pluginParams } from './preview/pluginParams';
import { useClockPlayer } from './preview/useClockPlayer';
import { useWeekStart } from './preview/weekStart';
import { useSecondHandMovement } from './secondHandMovement';
import { useSystemTimeZone } from './systemTimeZone';
import './CodeClockPreview.css';

interface Props {
  readonly config?: CodeClockConfig | null;
  readonly clockType?: string | null;
  /** Zone of a clock: null for the system's, absent to leave it to the clock. */
  readonly timeZone?: string | null;
  readonly ownParams?: ClockValues;
  readonly onManifest?: (manifest: ClockManifest) => void;
  readonly onReadyChange?: (isReady: boolean) => void;
}

/** A clock, calendar or decoration that runs as long as it is mounted. Settings reach it while it plays. */
export function CodeClockPreview({ config, clockType, timeZone, ownParams = {}, onManifest, onReadyChange }: Props) {
  const { t, i18n } = useTranslation();
  const container = useRef<HTMLDivElement>(null);
  // Only the presence of the context counts here, as it means that the window hides the clock
  // while it loads.
  const isInClockWindow = useContext(CodeReadyContext) !== null;
  const region = { locale: i18n.language, weekStart: useWeekStart() };
  const { movement } = useSecondHandMovement();
  const systemZone = useSystemTimeZone();
  const isClock = !isCalendar(clockType) && !isDecor(clockType);
  // Null becomes the system's zone, while undefined passes through and leaves the choice to later
  // defaults. Calendars and decorations get no zone at all.
  const zone = isClock ? (timeZone === null ? systemZone : timeZone) : undefined;
  const { fileUrl, params = {} } = config ?? {};

  // The key is text, so an equal config in a new object keeps the player, while another tone among
  // its params starts a new one. Changes in the merged params alone reach the running player as
  // updates.
  const state = useClockPlayer(container, {
    fileUrl,
    key: JSON.stringify([clockType, params]),
    params: pluginParams(clockType, params, ownParams, region, movement, zone),
    systemZone,
    onManifest,
    onReadyChange,
  });
  // Without a file there is nothing to load, whatever the status says.
  const isLoading = fileUrl && state.status === 'loading';

  return (
    <div className="bq-clock-preview">
      <div ref={container} className="bq-clock-preview-face" />
      {isLoading && !isInClockWindow && <LoadingOrbit size="md" label={t('加载时钟…')} />}
      {state.status === 'failed' && <p role="alert">{state.message}</p>}
      {!fileUrl && <p role="status">{t('请选择代码时钟文件')}</p>}
    </div>
  );
}
