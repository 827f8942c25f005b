import type { RendererLogPayload } from '../../shared/channels';
import { log } from './log';

const LEVELS: readonly unknown[] = ['info', 'warn', 'error', 'debug'] satisfies RendererLogPayload['level'][];
const isLevel = (value: unknown): value is RendererLogPayload['level'] => LEVELS.includes(value);

/** The text form, also of values whose own conversion fails. */
function textOf(value: unknown): string {
  if (value === undefined || value === null) return '';
  return typeof value === 'object' ? Object.prototype.toString.call(value) : String(value);
}

/** Makes a log line of whatever a page sent: a line with a fault in it is still worth having. */
export function normalizeRendererLogPayload(payload: unknown): RendererLogPayload {
  if (typeof payload !== 'object' || payload === null) {
    return { level: 'info', scope: 'renderer', message: textOf(payload) };
  }
  const { level, scope, message, data }: { [Field in keyof RendererLogPayload]?: unknown } = payload;
  return {
    level: isLevel(level) ? level : 'info',
    scope: textOf(scope) || 'renderer',
    message: textOf(message),
    data,
  };
}

export function logRendererLine(payload: unknown): void {
  const { level, scope, message, data } = normalizeRendererLogPayload(payload);
  log[level](`[${scope}] ${message}`, data);
}
