// @vitest-environment happy-dom
import { toast } from 'sonner';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { speakInKeys } from '../testing/desktop';
import { localLogger } from './localLogger';
import { openLocalLog } from './openLocalLog';
import { installRendererRuntimeErrorLogging } from './runtimeErrors';

const sendMessage = vi.fn();
const invoke = vi.fn();

beforeEach(() => {
  vi.stubGlobal('desktopBridge', { ipc: { sendMessage, invoke } });
  for (const level of ['info', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
});
afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

it('writes to the console and, without secrets, to the main process', () => {
  localLogger.info('auth', 'refreshed', { user: 1, password: 'abc' });
  localLogger.warn('clock', 'late');
  expect(sendMessage.mock.calls).toEqual([
    ['app-log', { level: 'info', scope: 'auth', message: 'refreshed', data: { user: 1, password: '[REDACTED]' } }],
    ['app-log', { level: 'warn', scope: 'clock', message: 'late' }],
  ]);
  expect(console.warn).toHaveBeenCalledWith('[clock]', 'late', '');
  vi.stubGlobal('desktopBridge', undefined);
  localLogger.error('clock', 'alone');
  expect(console.error).toHaveBeenCalledWith('[clock]', 'alone', '');
});

it('logs what nobody caught, until it is told to stop', () => {
  const uninstall = installRendererRuntimeErrorLogging();
  const throwIt = () => {
    window.dispatchEvent(
      new ErrorEvent('error', { message: 'Script error.', filename: 'index.js', lineno: 3, colno: 7 }),
    );
    window.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: { token: 'abc' } }));
  };
  throwIt();
  uninstall();
  throwIt();
  const line = { level: 'error', scope: 'runtime' };
  expect(sendMessage.mock.calls).toEqual([
    [
      'app-log',
      {
        ...line,
        message: 'renderer uncaughtException',
        data: { error: 'Script error.', filename: 'index.js', line: 3, column: 7 },
      },
    ],
    ['app-log', { ...line, message: 'renderer unhandledRejection', data: { error: { token: '[REDACTED]' } } }],
  ]);
});

it('says so when the log can not be opened', async () => {
  await speakInKeys();
  await openLocalLog();
  expect([invoke.mock.calls, toast.getToasts()]).toEqual([[['app-log-open']], []]);
  invoke.mockRejectedValue(new Error('仅测试包可查看本地日志'));
  await openLocalLog();
  expect(toast.getToasts()).toMatchObject([{ type: 'error', title: '打开本地日志失败' }]);
});
