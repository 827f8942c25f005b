import { redactSensitive } from '../../../shared/redaction';
import { localLogger } from './localLogger';

export function reportRendererError(
  kind: string,
  error: unknown,
  details: Readonly<Record<string, unknown>> = {},
): void {
  try {
    localLogger.error('runtime', `renderer ${kind}`, redactSensitive({ error, ...details }));
  } catch {
    // An error about an error would go round in circles.
  }
}

/** Writes to the log what nobody in the page has caught. Returns the function that stops it. */
export function installRendererRuntimeErrorLogging(): () => void {
  const onError = ({ error, message, filename, lineno: line, colno: column }: ErrorEvent) =>
    reportRendererError('uncaughtException', error ?? message, { filename, line, column });
  const onRejection = ({ reason }: PromiseRejectionEvent) => reportRendererError('unhandledRejection', reason);
  window.addEventListener('error', onError);
  window.addEventListener('unhandledrejection', onRejection);
  return () => {
    window.removeEventListener('error', onError);
    window.removeEventListener('unhandledrejection', onRejection);
  };
}
