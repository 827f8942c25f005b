// @vitest-environment happy-dom
import { act, useLayoutEffect } from 'react';
import { createRoot } from 'react-dom/client';
import { MemoryRouter, useLocation } from 'react-router';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render, setDocumentVisible } from '../app/motion/testing/render';
import { speakInKeys } from '../app/testing/desktop';
import { OnboardingGate } from './OnboardingGate';
import { askForStoryEarly } from './storyDecision';

/**
 * What the desktop side answers to a question; one without an entry here gets null.
 */
type Answers = Partial<Record<'pending' | 'decide' | 'display' | 'finish', () => unknown>>;

const invoke = vi.fn();
const sendMessage = vi.fn();
let answers: Answers;

beforeAll(speakInKeys);
beforeEach(() => {
  // The waits of two and ten seconds are stepped through by hand.
  vi.useFakeTimers();
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  // The test speaks for the page in the frame.
  vi.spyOn(HTMLIFrameElement.prototype, 'src', 'get').mockReturnValue('about:blank');
  // By default a story is due and its end can be saved. Tests change single answers before they
  // open the window.
  answers = { pending: () => true, finish: () => true };
  invoke.mockImplementation(async (_channel: string, question: keyof Answers) => answers[question]?.() ?? null);
  vi.stubGlobal('desktopBridge', { platform: 'darwin', ipc: { invoke, sendMessage } });
});
afterEach(() => {
  // Toasts live in sonner's own store, outside the rendered tree, and would otherwise show up in
  // the next test.
  toast.dismiss();
  cleanUp();
  invoke.mockReset();
  sendMessage.mockReset();
});

/**
 * Lets a test read from one element both that the shell is drawn and at which path.
 */
const Path = () => <main>{useLocation().pathname}</main>;

/**
 * Starts away from the today page, so that a "/" after the story proves that finish navigated.
 */
const mainWindow = (
  <MemoryRouter initialEntries={['/flow']}>
    <OnboardingGate>
      <Path />
    </OnboardingGate>
  </MemoryRouter>
);

/**
 * Calls back from a layout effect, so after the DOM is in place.
 */
function Drawn({ onDrawn }: { readonly onDrawn: () => void }) {
  useLayoutEffect(onDrawn, [onDrawn]);
  return null;
}

/** The main window with the story in this variant. */
async function openWindow(variant: string, { assigned = variant, language = 'en' } = {}) {
  // Keeps an answer that the test has set already. The assigned variant equals the shown one
  // unless a test tells them apart.
  answers.decide ??= () => ({ status: 'enrolled', variant: assigned });
  answers.display ??= () => variant;
  render(mainWindow, language);
  // Moves no time, but lets the answers settle so that the gate can leave its loading state.
  await pass(0);
}

/**
 * Promises settle between the timers, and act applies the state changes before the test reads the
 * page.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/** The page that the shell shows, or null while there is none. */
const shell = () => document.querySelector('main')?.textContent ?? null;
const frame = () => document.querySelector('iframe');
const press = async (name: string) => {
  const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === name);
  if (!button) throw new Error(`There is no button "${name}".`);
  await act(async () => button.click());
};
/**
 * Keeps only analytics messages, cut down to event, step and variant: "pc_onboarding_step_viewed"
 * becomes "step_viewed".
 */
const told = () =>
  sendMessage.mock.calls.flatMap(([channel, event, properties]) =>
    channel === 'analytics-capture' ? [[event.replace('pc_onboarding_', ''), properties.step, properties.variant]] : [],
  );
/**
 * Exposures go through invoke and not through sendMessage, so told doesn't list them.
 */
const exposures = () => invoke.mock.calls.filter(([, question]) => question === 'exposure').length;
const toasts = () => toast.getToasts().map((record) => 'title' in record && record.title);

/** The story's page tells something. */
const tell = (type: string, step = 0, changes: object = {}, event: object = {}) =>
  act(async () => {
    // The page counts steps from 0 and the tracking from 1, so step 4 here is told as 5. The
    // argument changes replaces fields of the message, and event replaces its origin or source.
    const data = { source: 'bq-onboarding', ab: 'a', lang: 'en', dev: 'desk', total: 5, type, step, ...changes };
    const source = frame()?.contentWindow;
    window.dispatchEvent(
      Object.assign(new Event('message'), { data, source, origin: 'bq-onboarding://story', ...event }),
    );
  });

const fail = () => Promise.reject(new Error('gone'));
/**
 * For waits that only the clock can end.
 */
const never = () => new Promise(() => {});

it.each([
  ['isn’t due', { pending: () => false }],
  ['can’t be asked for', { pending: fail }],
  ['is none of this window', { pending: () => null }],
  ['can’t be chosen', { display: fail }],
  ['is over meanwhile', { display: () => null }],
  ['has a variant that nobody knows', { display: () => 'd' }],
])('a story that %s leads to the application', async (_what, given: Answers) => {
  Object.assign(answers, given);
  await openWindow('control');
  // Both kinds of story draw a section, so null means that neither is there.
  expect([shell(), document.querySelector('section')]).toEqual(['/flow', null]);
});

it('draws the application at once where it is known in time that no story is due', async () => {
  answers.pending = () => false;
  // The answer arrives before the first render, so the gate starts with the shell, and "pending"
  // remains the only question asked.
  askForStoryEarly();
  await pass(0);
  render(mainWindow);
  expect([shell(), invoke.mock.calls]).toEqual(['/flow', [['onboarding', 'pending']]]);
});

it('draws the application also when the answer comes while the window begins to wait', async () => {
  // Does nothing until "pending" is asked, which puts the real resolver here.
  let answer = (_isDue: boolean) => {};
  answers.pending = () =>
    new Promise((resolve) => {
      answer = resolve;
    });
  // As for people: what was drawn is there before its effects begin.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  // Drawn answers from its layout effect: the gate has drawn its loading state by then, but its
  // own effect hasn't run yet.
  root.render([mainWindow, <Drawn key="drawn" onDrawn={() => answer(false)} />]);
  await vi.waitFor(() => expect(shell()).toBe('/flow'));
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  // This root was made without the render helper, so the test unmounts it itself.
  act(() => root.unmount());
});

it('waits two seconds for the experiment, and takes nobody into it then', async () => {
  answers.decide = never;
  await openWindow('control');
  expect(document.querySelector('[role="status"]')?.getAttribute('aria-label')).toBe('Initializing...');
  // 1999 + 1 = 2000 ms: no frame just before the limit, and one right at it.
  await pass(1999);
  expect(frame()).toBeNull();
  await pass(1);
  await tell('ready');
  expect([exposures(), told()]).toEqual([0, [['step_viewed', 1, 'control']]]);
  // The story shown is still "control", but null stands where the assignment would be, and no
  // exposure is recorded.
  expect(invoke.mock.calls).toContainEqual(['onboarding', 'display', null]);
});

it('follows the story to its end, and leads home from there', async () => {
  await openWindow('control');
  // The first messages mustn't count: a step before "ready", a finish at step 0 of 5, and a skip
  // that names step 1 while the page is at 0.
  await tell('step', 2);
  await tell('ready');
  await tell('finish', 0);
  await tell('skip', 1);
  for (const step of [1, 2, 3, 4]) await tell('step', step);
  // Each of these three differs from the accepted finish in one thing only, origin, source or
  // language, and none may end the story.
  await tell('finish', 4, {}, { origin: 'https://evil.example' });
  await tell('finish', 4, {}, { source: window });
  await tell('finish', 4, { lang: 'zh' });
  expect(shell()).toBeNull();
  await tell('finish', 4);
  expect(shell()).toBe('/');
  // The page's steps 0 to 4 are each told once, as 1 to 5.
  const steps = [1, 2, 3, 4, 5].map((step) => ['step_viewed', step, 'control']);
  expect([told(), exposures()]).toEqual([[...steps, ['completed', 5, 'control']], 1]);
});

it('hears no exit in a hidden window, and tells of its step when people see it', async () => {
  await openWindow('control');
  await tell('ready');
  setDocumentVisible(false);
  // This step is taken in but not told while the window is hidden; the skip after it isn't heard
  // at all.
  await tell('step', 1);
  await tell('skip', 1);
  expect([shell(), told().length]).toEqual([null, 1]);
  setDocumentVisible(true);
  await tell('skip', 1);
  // Leaves out the first step's view. The view of step 2 comes before the skip, as it is told once
  // the window shows again.
  expect([shell(), told().slice(1)]).toEqual([
    '/',
    [
      ['step_viewed', 2, 'control'],
      ['skipped', 2, 'control'],
    ],
  ]);
});

it('gives a page up that doesn’t get ready in ten seconds of being seen', async () => {
  await openWindow('control', { language: 'zh-Hans' });
  // These 6 seconds don't add up with those after the hidden minute: the full ten run anew, so
  // 9999 ms more still leave the frame in place.
  await pass(6000);
  setDocumentVisible(false);
  await pass(60_000);
  setDocumentVisible(true);
  await pass(9999);
  expect(frame()?.title).toBe('Brisquel 引导');
  await pass(1);
  expect([frame(), document.querySelector('[role="alert"] p')?.textContent]).toEqual([null, '引导页加载失败']);
  await press('重试');
  expect(frame()).not.toBeNull();
  await pass(10_000);
  await press('跳过');
  // The page never got ready, so a skip at step 1 is told without any step viewed.
  expect([shell(), told()]).toEqual(['/', [['skipped', 1, 'control']]]);
});

it.each([
  ['twice is given up when it falls silent', 2, null],
  ['once may be silent', 1, 'Brisquel onboarding'],
])('a page that says it is ready %s', async (_what, times, left) => {
  await openWindow('control');
  for (let time = 0; time < times; time += 1) await tell('ready');
  // Both pages still have their frame after 9 seconds. At ten, only the one that said "ready"
  // twice is given up.
  await pass(9000);
  expect(frame()).not.toBeNull();
  await pass(1000);
  expect(frame()?.title ?? null).toBe(left);
});

it.each([
  ['control', () => tell('skip'), () => press('Retry')],
  ['b', () => press('Skip'), () => press('Skip')],
])('the story "%s" keeps nobody in whose progress can’t be saved', async (variant, leave, leaveAgain) => {
  answers.finish = fail;
  await openWindow(variant);
  // Matters to "control" alone, as "b" draws no iframe.
  await tell('ready');
  await leave();
  // The first failure keeps the story open and shows a toast.
  expect([shell(), toasts()]).toEqual([null, ['引导进度保存失败，请重试']]);
  await leaveAgain();
  // The second failure lets people through, but no skip is told, since none was saved.
  expect([shell(), told()]).toEqual(['/', [['step_viewed', 1, variant]]]);
  expect(invoke.mock.calls.at(-1)).toEqual(['onboarding', 'pass']);
});

it('leaves a story without a word that isn’t due any more', async () => {
  answers.finish = () => false;
  await openWindow('control');
  await tell('ready');
  await tell('skip');
  // When finish answers false, the shell comes without a toast and without a "skipped" event.
  expect([shell(), toasts(), told()]).toEqual(['/', [], [['step_viewed', 1, 'control']]]);
});

it('turns the pages of a placeholder by keys, and ends it at the last', async () => {
  // The variant shown differs from the assigned one, and the test expects no exposure for it.
  await openWindow('c', { assigned: 'control' });
  const key = (name: string, members = {}) => {
    const event = new KeyboardEvent('keydown', { key: name, bubbles: true, cancelable: true, ...members });
    return act(async () => void document.activeElement?.dispatchEvent(event));
  };
  const page = () => document.querySelector('[aria-live]')?.textContent;
  // autoFocus puts the focus on this button, from where the keys bubble up to the section's
  // handler.
  expect(document.activeElement?.textContent).toBe('Next');
  // None of these three turns the page: there is none before 1, repeats are ignored, and so are
  // keys with Meta.
  await key('ArrowLeft');
  await key('ArrowRight', { repeat: true });
  await key('ArrowRight', { metaKey: true });
  expect(page()).toBe('Page 1 of 3');
  // The arrow leads to page 2 and Enter to 3. The next arrow stays at 3, as only Enter or the
  // button ends the story there.
  await key('ArrowRight');
  await key('Enter');
  await key('ArrowRight');
  expect([page(), shell()]).toEqual(['Page 3 of 3', null]);
  await key('Enter');
  expect([shell(), told().at(-1), exposures()]).toEqual(['/', ['completed', 3, 'c'], 0]);
});
