import { platform } from '../platform/platform';
import { captureAnalytics, initializeAnalytics } from './analytics';
import { openClockCount } from './clockUsage';

const CHECK_MS = 600_000;
/** Whoever has touched nothing for so long isn't there. */
const AWAY_SECONDS = 900;

let timer: NodeJS.Timeout | undefined;
let reportedDay = '';

/** Once for every day that somebody uses the computer. */
function reportActivity(trigger: 'launch' | 'resume' | 'unlock' | 'timer'): void {
  const { clock, power } = platform();
  const day = new Date(clock.now()).toDateString();
  if (day === reportedDay || (trigger !== 'launch' && power.idleSeconds() >= AWAY_SECONDS)) return;
  reportedDay = day;
  captureAnalytics('pc_app_active', { trigger, open_count: openClockCount() });
}

export function startAnalytics(): void {
  initializeAnalytics();
  if (timer) return;
  reportActivity('launch');
  platform().power.on('resume', () => reportActivity('resume'));
  platform().power.on('unlock', () => reportActivity('unlock'));
  timer = setInterval(() => reportActivity('timer'), CHECK_MS);
  timer.unref();
}
