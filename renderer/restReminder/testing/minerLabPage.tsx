import '../../app/languages';
import '../../app/styles/base.css';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import type { DesktopBridge } from '../../../shared/bridge';
import type { FlyReminderStatus, MinerOverlayState } from '../../../shared/channels';
import type { Area } from '../../../shared/rectangles';
import { MinerOverlayPage } from '../MinerOverlayPage';
import { statusOf } from './statusOf';

/*
 * The miner's page with a main process that a test plays: it answers what stands in `answers`, and notes every call.
 */

type Told = Partial<Omit<MinerOverlayState, 'status'>> & { readonly status?: Partial<FlyReminderStatus> };

const status = statusOf({
  phase: 'rest',
  restId: 1,
  remainingMs: 300_000,
  phaseDurationMs: 300_000,
  visible: true,
  visibilityVersion: 7,
});

let state: MinerOverlayState = {
  status,
  stage: 'hidden',
  session: 1,
  preview: false,
  fast: false,
  scene: 'wall',
  duration: 1,
  maxDelay: 0,
  measureFrames: false,
  revision: 1,
  fallbackScene: 'wall',
  restBadge: false,
  driver: 'local',
  refreshRate: 60,
  started: true,
  paused: false,
  elapsed: 0,
  primary: true,
  delay: 0,
};

const calls: string[] = [];
const answers: Record<string, unknown> = { 'fly-miner-input': true, 'fly-reminder-exited': true };
const listeners = new Set<(told: MinerOverlayState) => void>();

const ipc = {
  async invoke(channel: string, ...args: unknown[]) {
    if (channel === 'fly-miner-state') return null;
    calls.push([channel.replace(/^fly-(miner-|reminder-)/, ''), ...args].join(' '));
    const answer = answers[channel];
    if (answer instanceof Error) throw answer;
    return answer;
  },
  on(_channel: string, listener: (told: MinerOverlayState) => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  sendMessage(_channel: string, areas: readonly Area[]) {
    offered.areas = areas;
  },
};
globalThis.desktopBridge = { platform: 'linux', env: {}, ipc } as unknown as DesktopBridge;

const offered = {
  calls,
  answers,
  /** All that Linux shows of the window. */
  areas: [] as readonly Area[],
  /** What floats over the scene. */
  seen: () =>
    Array.from(document.querySelectorAll('.miner-part.visible'), ({ classList }) =>
      [...classList].find((name) => name.startsWith('miner-'))?.replace('miner-', ''),
    ).join(' '),
  /** A new state of the window; what isn't named stays as it was, but for the clock, which begins again. */
  tell({ status: news, ...told }: Told) {
    state = { ...state, elapsed: 0, ...told, status: { ...state.status, ...news } };
    for (const listener of listeners) listener(state);
  },
  /** Waits for a call that begins like this. */
  async until(call: string) {
    while (!calls.some((line) => line.startsWith(call))) await new Promise((resolve) => setTimeout(resolve, 5));
    return calls;
  },
};
export type MinerLab = typeof offered;
Object.assign(globalThis, { miner: offered });

const root = document.createElement('div');
document.body.append(root);
flushSync(() => createRoot(root).render(<MinerOverlayPage />));
