import { platform } from '../platform/platform';
import { captureAnalytics, initializeAnalytics } from './analytics';
import { openClockCount } from './clockUsage';

const CHECK_MS = 600_000;
/** Whoever has touched nothing for so long isn't there. */
const AWAY_SECONDS = 900;

let timer: NodeJS.Timeout | undefined;
let reportedDay = '';

type Trigger = 'launch' | 'resume' | 'unlock' | 'timer';

function isSomebodyThere(trigger: Trigger): boolean {
  const idleSeconds = trigger === 'launch' ? 0 : platform().power.idleSeconds();
  // Where the system doesn't tell, time that passes is no sign of anybody.
  return idleSeconds === null ? trigger !== 'timer' : idleSeconds < AWAY_SECONDS;
}

/** Once for every day that somebody uses the computer. */
function reportActivity(trigger: Trigger): void {
  const day = new Date(platform().clock.now()).toDateString();
  if (day === reportedDay || !isSomebodyThere(trigger)) return;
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
