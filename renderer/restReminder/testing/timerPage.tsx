/*
 * Lays out the timer as a grid: each language in `resources` gets one section per entry of
 * `states`, with ring, buttons and durations fed from a fixed status. The callbacks do nothing,
 * and `lang` and `data-state` tell the sections apart.
 */
import { createInstance } from 'i18next';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { I18nextProvider } from 'react-i18next';
import type { FlyReminderStatus } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { resources } from '../../app/languages/resources';
import '../../app/styles/base.css';
import { FlyDurations } from '../page/FlyDurations';
import { FlyStatusRing } from '../page/FlyStatusRing';
import { FlyTimerControls } from '../page/FlyTimerControls';
import '../page/FlyReminderPage.css';
import { statusOf } from './statusOf';

const nothing = () => {};

const MINUTE_MS = 60_000;
/**
 * What remains equals the whole phase, 8 × 60,000 = 480,000 ms, so the timer stands at the start
 * of it.
 */
const going = { remainingMs: 8 * MINUTE_MS, phaseDurationMs: 8 * MINUTE_MS };
/**
 * An entry names just what differs from `statusOf()`. The grid's column count below has to follow
 * the number of entries.
 */
const states: Readonly<Record<string, Partial<FlyReminderStatus>>> = {
  stopped: {},
  work: { ...going, phase: 'work' },
  paused: { ...going, phase: 'work', paused: true },
  away: { ...going, phase: 'work', away: true },
  rest: { ...going, phase: 'rest', visible: true, activeMs: MINUTE_MS, intensity: 1 },
};

/** The timer in each of its states, in every language, as large as in the smallest window. */
const timers = Object.keys(resources).map((language) => {
  // Each language needs its own instance, since they are all on the page at once and an instance
  // has one current language.
  const i18n = createInstance();
  i18n.init({ lng: language, resources, initAsync: false, keySeparator: false, nsSeparator: false });
  return (
    <I18nextProvider key={language} i18n={i18n}>
      {Object.entries(states).map(([name, members]) => (
        <section
          key={name}
          lang={language}
          className="bq-reminder-timer bq-tone bq-tone--ink"
          data-state={name}
          style={{ boxSizing: 'border-box', width: 320, height: 420 }}
        >
          <FlyStatusRing status={statusOf(members)} preview={defaultFlySettings} />
          <FlyTimerControls status={statusOf(members)} disabled={false} onStart={nothing} run={nothing}>
            <FlyDurations draft={defaultFlySettings} onChange={nothing} />
          </FlyTimerControls>
        </section>
      ))}
    </I18nextProvider>
  );
});

const place = document.createElement('div');
// Five columns for five states put each language on its own row, 5 × 320 + 4 × 8 = 1632 px wide.
place.style.cssText = 'display: grid; grid-template-columns: repeat(5, 320px); gap: 8px';
document.body.append(place);
flushSync(() => createRoot(place).render(timers));
