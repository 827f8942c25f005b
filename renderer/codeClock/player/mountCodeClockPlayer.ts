/*
 * Runs a plugin in a sandboxed frame and steers it by messages. The download and the host document
 * load side by side, and `tryStart` sends `start` once both are there. Reports from the frame pass
 * through `readReport` into `receive`, which moves a set of flags forward; the `send…` and `try…`
 * functions check those flags, so they can be called at any moment and act only when their turn
 * has come. One timer limits loading, and disposal silences everything.
 */
import i18next from 'i18next';
import { createSandbox } from '../../app/sandbox/createSandbox';
import { attachCodeClockCapture, type CodeClockCapture } from '../capture/attachCodeClockCapture';
import type { ClockManifest, ClockValues } from '../format';
import { CODE_CLOCK_HOST } from '../host/clockDocument';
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
  // Slicing at the last `</body>` inserts the script as it stands, whereas `replace` would expand
  // a `$&` inside it.
  const end = hostDocument.lastIndexOf('</body>');
  // Inside a JavaScript string `<\/script` still reads as `</script`, but the HTML parser no
  // longer ends the element there. The tag name comes out in lower case.
  const escaped = script.replace(/<\/script/gi, '<\\/script');
  return `${hostDocument.slice(0, end)}<script>${escaped}</script>${hostDocument.slice(end)}`;
}

async function fetchPlugin(fileUrl: string, signal: AbortSignal): Promise<string> {
  const response = await fetch(fileUrl, { signal });
  if (!response.ok) throw new Error(`代码时钟下载失败 (${response.status})`);
  const text = await response.text();
  if (text.trim() === '') throw new Error('代码时钟文件为空');
  return text;
}

/** Plays one clock plugin inside the container, in a sandbox. */
export function mountCodeClockPlayer(container: HTMLElement, options: ClockPlayerOptions): ClockPlayerHandle {
  const { capture } = options;
  const isDeferred = options.deferIntro === true;
  const loading = new AbortController();
  const sandbox = createSandbox<OwnerRequest>({
    host: capture ? withScript(CODE_CLOCK_HOST, capture.script) : CODE_CLOCK_HOST,
    channel: CHANNEL,
    receive: (message) => receive(readReport(message)),
    onFlood() {
      loading.abort();
      stopLoadTimer();
      fail(RUNNING_FAILED);
    },
  });
  sandbox.frame.title = i18next.t('代码时钟');
  let loadTimer = 0;
  let source: string | null = null;
  let params: ClockValues = { ...options.params };
  // Set when `params` holds something the plugin has not been sent.
  let hasNewParams = false;
  let isHostReady = false;
  let isStarted = false;
  let isAccepted = false;
  let isReady = false;
  let lastError = '';
  let isAwaitingBegin = false;
  // Null until the owner answers, which may happen before the manifest arrives.
  let introAnswer: boolean | null = null;
  let isDisposed = false;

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
    // Text and host can come in either order, and a repeated `host-ready` must not start the
    // plugin twice.
    if (isDisposed || !isHostReady || source === null || isStarted) return;
    isStarted = true;
    // `start` carries all parameters so far, so only later changes need a message of their own.
    hasNewParams = false;
    const { timeZone, intro } = options;
    const opening = isDeferred ? { deferIntro: true } : intro === true && { intro: true };
    sandbox.send({ type: 'start', source, params, timeZone, ...opening });
  }

  function sendNewParams(): void {
    // Between `start` and `ready` changes gather in `params` and leave as one message. A plugin
    // waiting for `begin` can take them earlier.
    if (isDisposed || !hasNewParams || !(isReady || isAwaitingBegin)) return;
    hasNewParams = false;
    sandbox.send({ type: 'update-params', params });
  }

  function tryBegin(): void {
    if (isDisposed || !isAwaitingBegin || introAnswer === null) return;
    isAwaitingBegin = false;
    // The owner may have taken minutes to answer, so the plugin gets the full 30 seconds from
    // here.
    startLoadTimer();
    sandbox.send({ type: 'begin', intro: introAnswer });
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
          // The wait is now the owner's, and has no limit.
          stopLoadTimer();
          // Goes before `tryBegin`, which ends the waiting state, so that the opening animation
          // starts with the newest parameters.
          sendNewParams();
        }
        options.onManifest?.(report.manifest);
        // Sends an answer given before the manifest. If `onManifest` has already called `begin` or
        // disposed the player, this does nothing.
        tryBegin();
        break;
      case 'ready':
        if (isReady) break;
        isReady = true;
        // Lets an error that was reported during loading be reported once more if it returns while
        // the clock runs.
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

  startLoadTimer();
  container.append(sandbox.frame);
  const detachCapture = capture && attachCodeClockCapture(sandbox.frame, capture);

  fetchPlugin(options.fileUrl, loading.signal).then(
    (text) => {
      source = text;
      tryStart();
    },
    (error: unknown) => {
      // Whoever aborted has already reported a timeout or flood, or disposed the player, so the
      // rejected download adds no second message.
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
    sandbox.close();
  }

  // The dispose function is itself the handle, with the two methods attached to it.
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
