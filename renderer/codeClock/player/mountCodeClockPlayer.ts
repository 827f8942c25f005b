import { openPluginDoor } from '../../app/pluginDoor';
import { attachCodeClockCapture, type CodeClockCapture } from '../capture/attachCodeClockCapture';
import type { ClockManifest, ClockValues } from '../format';
import { CODE_CLOCK_HOST } from '../host/hostDocument';
import { CHANNEL, type HostReport, type OwnerRequest, RUNNING_FAILED } from '../host/protocol';
import { readReport } from './readReport';

const LOAD_LIMIT_MS = 30_000;

export interface ClockPlayerOptions {
  /** Address of the plugin's text. */
  readonly fileUrl: string;
  readonly params?: ClockValues;
  /** The plugin keeps this zone, whatever its parameters say. */
  readonly timeZone?: string;
  /** Plays the opening animation; `deferIntro` leaves that to `begin`. */
  readonly intro?: boolean;
  /** A plugin with an opening animation waits for `begin`. */
  readonly deferIntro?: boolean;
  readonly capture?: CodeClockCapture;
  readonly onManifest?: (manifest: ClockManifest) => void;
  readonly onReady?: () => void;
  /** Does not end the player: a late `onReady` can follow. */
  readonly onFailure?: (message: string) => void;
}

/** Calling it takes the clock off the page. */
export interface ClockPlayerHandle {
  (): void;
  updateParams(partial: ClockValues): void;
  /** Answers a deferred opening animation; only the first answer counts. */
  begin(intro: boolean): void;
}

function withScript(hostDocument: string, script: string): string {
  const end = hostDocument.lastIndexOf('</body>');
  const escaped = script.replace(/<\/script/gi, '<\\/script');
  return `${hostDocument.slice(0, end)}<script>${escaped}</script>${hostDocument.slice(end)}`;
}

/** Denied to a frame where the engine knows it: taking the keyboard from the page without being clicked. */
const FOCUS_STEALING = 'focus-without-user-activation';

interface FeatureList {
  readonly featurePolicy?: { features(): string[] };
}

function createFrame(capture: CodeClockCapture | undefined): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frame.title = '代码时钟';
  frame.setAttribute('sandbox', 'allow-scripts');
  if ((document as FeatureList).featurePolicy?.features().includes(FOCUS_STEALING)) {
    frame.allow = `${FOCUS_STEALING} 'none'`;
  }
  Object.assign(frame.style, {
    display: 'block',
    width: '100%',
    height: '100%',
    border: '0',
    pointerEvents: 'none',
    background: 'transparent',
    // The engine paints an opaque ground under a frame whose colour scheme differs from its document's.
    colorScheme: 'light',
  });
  frame.srcdoc = capture ? withScript(CODE_CLOCK_HOST, capture.script) : CODE_CLOCK_HOST;
  return frame;
}

async function fetchPlugin(fileUrl: string, signal: AbortSignal): Promise<string> {
  const response = await fetch(fileUrl, { signal });
  if (!response.ok) throw new Error(`代码时钟下载失败 (${response.status})`);
  const text = await response.text();
  if (text.trim() === '') throw new Error('代码时钟文件为空');
  return text;
}

/** Plays one clock plugin inside the container, in a frame without network, storage or access to the page. */
export function mountCodeClockPlayer(container: HTMLElement, options: ClockPlayerOptions): ClockPlayerHandle {
  const isDeferred = options.deferIntro === true;
  const loading = new AbortController();
  const frame = createFrame(options.capture);
  let loadTimer = 0;
  let source: string | null = null;
  let params: ClockValues = { ...options.params };
  let hasNewParams = false;
  let isHostReady = false;
  let isStarted = false;
  let isAccepted = false;
  let isReady = false;
  let lastError = '';
  let isAwaitingBegin = false;
  let introAnswer: boolean | null = null;
  let isDisposed = false;

  const send = (request: OwnerRequest) => frame.contentWindow?.postMessage({ channel: CHANNEL, ...request }, '*');

  const stopLoadTimer = () => window.clearTimeout(loadTimer);
  function startLoadTimer(): void {
    stopLoadTimer();
    loadTimer = window.setTimeout(() => {
      loading.abort();
      fail('代码时钟加载超时');
    }, LOAD_LIMIT_MS);
  }

  function fail(message: string): void {
    if (!isDisposed) options.onFailure?.(message);
  }

  function tryStart(): void {
    if (isDisposed || !isHostReady || source === null || isStarted) return;
    isStarted = true;
    hasNewParams = false;
    const { timeZone, intro } = options;
    const opening = isDeferred ? { deferIntro: true } : intro === true && { intro: true };
    send({ type: 'start', source, params, timeZone, ...opening });
  }

  function sendNewParams(): void {
    if (isDisposed || !hasNewParams || !(isReady || isAwaitingBegin)) return;
    hasNewParams = false;
    send({ type: 'update-params', params });
  }

  function tryBegin(): void {
    if (isDisposed || !isAwaitingBegin || introAnswer === null) return;
    isAwaitingBegin = false;
    startLoadTimer();
    send({ type: 'begin', intro: introAnswer });
  }

  /** What a plugin repeats changes nothing, or it could keep the page busy. */
  function receive(report: HostReport | null): void {
    switch (report?.type) {
      case 'host-ready':
        isHostReady = true;
        tryStart();
        break;
      case 'manifest':
        if (isAccepted) break;
        isAccepted = true;
        if (isDeferred && report.manifest.intro) {
          isAwaitingBegin = true;
          stopLoadTimer();
          sendNewParams();
        }
        options.onManifest?.(report.manifest);
        tryBegin();
        break;
      case 'ready':
        if (isReady) break;
        isReady = true;
        lastError = '';
        stopLoadTimer();
        sendNewParams();
        options.onReady?.();
        break;
      case 'error':
        if (report.message === lastError) break;
        lastError = report.message;
        stopLoadTimer();
        fail(report.message);
    }
  }

  function endFlood(): void {
    loading.abort();
    stopLoadTimer();
    frame.remove();
    fail(RUNNING_FAILED);
  }

  startLoadTimer();
  const closeDoor = openPluginDoor({
    frame,
    channel: CHANNEL,
    receive: (message) => receive(readReport(message)),
    onFlood: endFlood,
  });
  container.append(frame);
  const detachCapture = options.capture && attachCodeClockCapture(frame, options.capture);

  fetchPlugin(options.fileUrl, loading.signal).then(
    (text) => {
      source = text;
      tryStart();
    },
    (error: unknown) => {
      if (loading.signal.aborted) return;
      stopLoadTimer();
      fail((error instanceof Error && error.message) || '代码时钟加载失败');
    },
  );

  function dispose(): void {
    if (isDisposed) return;
    isDisposed = true;
    loading.abort();
    stopLoadTimer();
    detachCapture?.();
    closeDoor();
    frame.remove();
  }

  return Object.assign(dispose, {
    updateParams(partial: ClockValues) {
      if (isDisposed) return;
      params = { ...params, ...partial };
      hasNewParams = true;
      sendNewParams();
    },
    begin(intro: boolean) {
      if (isDisposed || !isDeferred || introAnswer !== null) return;
      introAnswer = intro;
      tryBegin();
    },
  });
}
