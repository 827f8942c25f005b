import type { RendererLogPayload } from '../../../shared/channels';
import { redactSensitive } from '../../../shared/redaction';

type WriteLine = (scope: string, message: string, data?: unknown) => void;

/* @__NO_SIDE_EFFECTS__ So marked, a script that never logs comes without it. */
function writerOf(level: RendererLogPayload['level']): WriteLine {
  return (scope, message, data) => {
    console[level](`[${scope}]`, message, data ?? '');
    try {
      const line = { level, scope, message, ...(data !== undefined && { data: redactSensitive(data) }) };
      globalThis.desktopBridge?.ipc.sendMessage('app-log', line);
    } catch (error) {
      // Data that can't cross to the main process must not break what it describes.
      console.warn('[app]', 'log line not sent', error);
    }
  };
}

/** Writes to the page's console and to the application's log. */
export const localLogger = {
  info: writerOf('info'),
  warn: writerOf('warn'),
  error: writerOf('error'),
  debug: writerOf('debug'),
};
