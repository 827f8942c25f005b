/*
 * Dresses the shared break page as a shop that closes: it wraps the build, resize and sync
 * functions of the shared objects, keeps the originals and calls them first. The director calls
 * through those objects, so the wrappers must be in place before it builds its first screens, or
 * sync would look for a sign that was never hung. The query chooses the language and whether the
 * break starts by itself.
 */
import { pixelClock } from '../../shared/art/font';
import { type RestScreen, RestScreens } from '../../shared/ui/screens';
import { RestUI } from '../../shared/ui/sync';

const query = new URLSearchParams(location.search);
const isEnglish = query.get('lang') === 'en';
document.documentElement.lang = isEnglish ? 'en' : 'zh-CN';

const ENGLISH: Readonly<Record<string, string>> = {
  '.shop-sign strong': 'On a break',
  '.hint span': 'Skip break',
  '.farewell-title': 'Break over',
  '.farewell-next': 'See you next time',
  '.skip': 'Skip break',
  '.bubble h2': 'Time for a break',
  '.later': 'In 5 minutes',
  '.now': 'Take a break',
};

const { build, resize } = RestScreens;
const { sync } = RestUI;

function hangSign({ el }: RestScreen): void {
  const sign = document.createElement('div');
  sign.className = 'shop-sign';
  sign.hidden = true;
  sign.innerHTML = '<strong>休息中</strong><small>CLOSED FOR A LITTLE WHILE</small>';
  el.append(sign);
}

function speakEnglish({ el }: RestScreen): void {
  // A second screen lacks the bubble and its buttons, so a selector without a match is passed
  // over.
  for (const [selector, text] of Object.entries(ENGLISH)) {
    const element = el.querySelector(selector);
    if (element) element.textContent = text;
  }
  el.querySelector('.farewell-next')?.classList.remove('caption');
}

RestScreens.build = (stage, count, director) => {
  const screens = build(stage, count, director);
  for (const screen of screens) {
    hangSign(screen);
    if (isEnglish) speakEnglish(screen);
  }
  return screens;
};

RestScreens.resize = (screens, stage) => {
  resize(screens, stage);
  const [first] = screens;
  // Smaller than a pixel of the scene for each of the page.
  if (!first || stage.clientWidth >= first.w) return;
  // A stage of 150 px and a scene 192 wide give a scale of about 0.78.
  for (const screen of screens) RestScreens.fit(screen, stage.clientWidth / screen.w);
};

RestUI.sync = (screen, director) => {
  sync(screen, director);
  const { primary, scale, q } = screen;
  const isResting = director.phase === 'rest';
  q('.shop-sign').hidden = !isResting;
  // Only the first screen has the skip button, the countdown and the note, and q throws for what
  // is absent.
  if (!primary) return;
  // Under the time that hangs on the shutter.
  if (isResting) Object.assign(q('.skip').style, { left: `${96 * scale}px`, top: `${89 * scale}px` });
  if (!isEnglish) return;
  RestUI.write(q('.countdown'), `Break · ${pixelClock(director.timer)}`);
  RestUI.write(q('.postpone-note'), '');
};

/** Nothing but the stage, which begins by itself. */
function embed(): void {
  document.body.classList.add('embed');
  const duration = document.getElementById('duration') as HTMLInputElement;
  duration.value = '5';
  // Setting a value from code fires no input event, and the listener on this one copies it to the
  // director.
  duration.dispatchEvent(new Event('input'));
  // An absent or empty delay means 600 ms, but '0' is a non-empty string and gives 0 ms.
  setTimeout(() => globalThis.restApp?.start(false), Number(query.get('delay') || 600));
}

addEventListener('load', () => {
  if (!globalThis.restApp) return;
  if (query.get('auto') === '1') globalThis.restApp.start(true);
  if (query.get('embed') === '1') embed();
});
