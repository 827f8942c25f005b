// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { FlyReminderStatus, FlySettings, ReminderCatalog } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { cleanUp, pass, render, renderHook } from '../../app/motion/testing/render';
import { speakInKeys } from '../../app/testing/desktop';
import { CatalogProvider } from '../status/CatalogProvider';
import { initialFlyStatus, type ShownStatus } from '../status/useFlyReminder';
import { animationOf, connectReminder, settle } from '../testing/reminderBridge';
import { statusOf } from '../testing/statusOf';
import { AnimationAdjustments } from './AnimationAdjustments';
import { DurationStepper } from './DurationStepper';
import { FlyReminderPage } from './FlyReminderPage';
import { FlyStatusRing } from './FlyStatusRing';
import { formatFlyTime } from './formatFlyTime';
import { scaleFill } from './scaleFill';
import { useFlySettingsDraft } from './useFlySettingsDraft';

// The tests look for the Chinese translation keys themselves as the texts on the page.
beforeAll(speakInKeys);
// The delay before durations are saved is half a second; the tests move through it by hand.
beforeEach(() => void vi.useFakeTimers());
afterEach(cleanUp);

const settingsOf = (members: Partial<FlySettings>): FlySettings => ({ ...defaultFlySettings, ...members });

// A single millisecond already counts as a second, minutes run past 60 instead of turning into
// hours, and a time that is overdue stays at zero.
test.each([
  [0, '00:00'],
  [1, '00:01'],
  [61 * 60_000 + 1, '61:01'],
  [240 * 60_000, '240:00'],
  [-5, '00:00'],
])('%s ms are %s', (ms, text) => {
  expect(formatFlyTime(ms)).toBe(text);
});

// The share of the way from 20 to 200: (110 − 20) / 180 is half. A size below the range and one
// that isn't a number both leave the track empty.
test.each([
  [20, 0],
  [10, 0],
  [200, 100],
  [Number.NaN, 0],
  [110, 50],
])('at a size of %s % the track is filled to %s %', (size, filled) => {
  expect(scaleFill(size)).toBe(filled);
});

/**
 * Begins as the page does, with the initial status and not ready yet. The run mock takes every
 * command with success.
 */
function startDraft() {
  const run = vi.fn(async (_command: string, _settings?: FlySettings) => true);
  const hook = renderHook(useFlySettingsDraft, initialFlyStatus as ShownStatus, false, run);
  return {
    ...hook,
    run,
    // Keeps the command and the work minutes, which is enough to tell which draft was sent; 0
    // marks a command without settings.
    sent: () => run.mock.calls.map(([command, { workMinutes = 0 } = {}]) => [command, workMinutes]),
  };
}

test('the draft takes over the first settings that arrive, and no later ones', () => {
  const { result, rerender, run } = startDraft();
  const preferred = settingsOf({ workMinutes: 30, restScene: 'scene-tide' });
  rerender(statusOf({ preferredSettings: preferred }), true, run);
  expect(result.current.draft).toEqual(preferred);
  // Later settings must not overwrite a draft that may be under edit.
  rerender(statusOf({ preferredSettings: settingsOf({ workMinutes: 99 }) }), true, run);
  expect(result.current.draft).toEqual(preferred);
});

test('durations are saved once, half a second after the last change', () => {
  const { result, sent } = startDraft();
  // Each change restarts the delay: the loop lasts 1497 ms in all, yet the last change is only 499
  // ms old at its end. A delay counted from the first change would have sent 46 long before.
  for (const workMinutes of [46, 47, 48]) {
    act(() => result.current.change({ workMinutes }));
    pass(499);
  }
  expect(sent()).toEqual([]);
  pass(1);
  expect(sent()).toEqual([['settings', 48]]);
  // Nothing repeats once the save is out.
  pass(5000);
  expect(sent()).toHaveLength(1);
});

test('a look is saved at once, and a start takes what has just been changed', () => {
  const { result, sent } = startDraft();
  // Left pending on purpose: the two calls that follow must carry the 50 without waiting for the
  // delay.
  act(() => result.current.change({ workMinutes: 50 }));
  act(() => void result.current.appearance({ mode: 'miner' }));
  act(() => void result.current.save('start'));
  expect(sent()).toEqual([
    ['settings', 50],
    ['start', 50],
  ]);
  // The save that change had put off still comes, as the third call.
  pass(500);
  expect(sent()).toHaveLength(3);
});

test('who leaves the page within that half second loses nothing', () => {
  const { result, sent, unmount } = startDraft();
  act(() => result.current.change({ workMinutes: 50 }));
  // Leaving sends the pending change at once, and the delay must not send it a second time.
  unmount();
  expect(sent()).toEqual([['settings', 50]]);
  pass(1000);
  expect(sent()).toHaveLength(1);
});

test.each([
  [{ workMinutes: 0 }, '工作时间请输入 1–240 分钟的整数。'],
  [{ workMinutes: 2.5 }, '工作时间请输入 1–240 分钟的整数。'],
  [{ restMinutes: Number.NaN }, '休息时间请输入 1–60 分钟的整数。'],
])('nothing is sent while the draft holds %o', (patch, message) => {
  const { result, run } = startDraft();
  act(() => result.current.change(patch));
  // The complaint waits for the same half second, so nobody is corrected in the middle of typing.
  expect(result.current.validation).toBeNull();
  pass(500);
  // The draft keeps the wrong value, so the field still shows what was typed.
  expect(result.current).toMatchObject({ validation: message, draft: patch });
  expect(run).not.toHaveBeenCalled();
  // Clears the message alone; the draft is as wrong as before.
  act(() => result.current.clearFeedback());
  expect(result.current.validation).toBeNull();
});

/**
 * Renders the page inside a catalog provider and returns ways to find, press and rerender. With
 * ready off, the status members passed in are ignored in favour of the initial status.
 */
async function openPage(
  status: Partial<FlyReminderStatus> = {},
  {
    catalog = null,
    ready = true,
    busy = false,
  }: { catalog?: ReminderCatalog | null; ready?: boolean; busy?: boolean } = {},
) {
  // Before the render, so that the bridge is in place when the provider mounts.
  connectReminder(catalog);
  const run = vi.fn(async (_command: string, _settings?: FlySettings) => true);
  const page = (members: Partial<FlyReminderStatus>, isBusy = busy) => (
    <CatalogProvider>
      <FlyReminderPage
        status={ready ? statusOf(members) : initialFlyStatus}
        ready={ready}
        busy={isBusy}
        error={null}
        run={run}
      />
    </CatalogProvider>
  );
  const { container, rerender } = render(page(status));
  await settle();
  // Finds a button or an element with a role by its label, or by its whole text if it has none. It
  // searches anew on each call, since a rerender may replace elements.
  const named = (name: string) =>
    [...container.querySelectorAll<HTMLElement>('button, [role]')].find(
      (element) => (element.getAttribute('aria-label') ?? element.textContent) === name,
    );
  // A name that isn't found presses nothing, so a misspelt one shows up in the expectation that
  // follows.
  const press = (name: string) => act(async () => named(name)?.click());
  return { container, run, named, press, show: (...next: Parameters<typeof page>) => rerender(page(...next)) };
}

/**
 * A control counts as locked by itself or through a disabled ancestor such as the fieldset.
 */
const isLocked = (element?: HTMLElement) => Boolean(element?.matches(':disabled, :disabled *'));

test('until the main process has spoken, the page shows the usual time and takes nothing', async () => {
  const { container, named } = await openPage({}, { ready: false });
  expect(container.querySelector('[role="timer"]')?.textContent).toBe('45:00');
  for (const name of ['开始专注', '小鱼横穿', '全选', '增加专注时长']) {
    // The name goes into the comparison so that a failure tells which control was open.
    expect([name, isLocked(named(name)) || named(name)?.closest('fieldset')?.disabled]).toEqual([name, true]);
  }
  expect(named('正在加载提醒配置…')?.getAttribute('role')).toBe('status');
});

test('a choice that is not on offer today is shown as another one, and kept', async () => {
  // The preferred scene is missing from this catalog, so the gallery has to mark another card.
  const catalog = { animations: [animationOf('wall')], fish: [] };
  const preferredSettings = settingsOf({ mode: 'miner', restScene: 'scene-tide', fish: { 'fish-koi': 3 } });
  const { run, named, press } = await openPage({ preferredSettings }, { catalog });
  expect(named('随机')?.getAttribute('aria-checked')).toBe('true');
  await press('开始专注');
  // Starting sends the draft with its missing scene and fish, not the random choice on display.
  expect(run).toHaveBeenLastCalledWith('start', preferredSettings);
  await press('增加休息时长');
  pass(500);
  // Changing a duration keeps the missing scene too.
  expect(run).toHaveBeenLastCalledWith('settings', { ...preferredSettings, restMinutes: 9 });
  await press('全屏预览 30 秒');
  // Previewing is a choice of the card on display, so here random does replace the scene; the fish
  // and the new rest time stay.
  const shown = { ...preferredSettings, restMinutes: 9, restScene: 'random' };
  expect(run.mock.calls.slice(-2)).toEqual([
    ['settings', shown],
    ['preview', shown],
  ]);
});

test('an animation that cannot be saved is not played either', async () => {
  const { run, press } = await openPage();
  // The choice is refused, so preview must stop after its first command.
  run.mockResolvedValue(false);
  await press('全屏预览 30 秒');
  expect(run.mock.calls.map(([command]) => command)).toEqual(['settings']);
});

test('with nothing on offer no cycle starts, but a running one can be led', async () => {
  const catalog = { animations: [], fish: [] };
  const { container, named, show } = await openPage({}, { catalog });
  expect(container.querySelector('[aria-label="提醒设置"]')?.textContent).toBe('暂无数据');
  expect(named('开始专注')?.closest('fieldset')?.disabled).toBe(true);
  // The catalog is still empty, but emptiness locks the timer only while the cycle is stopped.
  show({ phase: 'work' });
  expect(named('停止')?.closest('fieldset')?.disabled).toBe(false);
});

// Away wins over paused in the line of state, while the main button goes by paused alone: the last
// row therefore offers to resume.
test.each<[string, Partial<FlyReminderStatus>, string, readonly string[]]>([
  ['stopped', {}, '准备好，就开始吧', ['开始专注']],
  ['at work', { phase: 'work' }, '专注中 · 距离休息', ['暂停', '跳过', '停止']],
  ['at rest', { phase: 'rest' }, '休息中 · 放下鼠标和键盘', ['暂停', '跳过', '停止']],
  ['paused', { phase: 'work', paused: true }, '已暂停 · 让节奏慢一点', ['继续', '跳过', '停止']],
  ['paused and away', { phase: 'work', paused: true, away: true }, '离开中 · 返回后继续', ['继续', '跳过', '停止']],
])('says how things are and what can be done: %s', async (_name, status, line, buttons) => {
  const { container } = await openPage(status);
  expect(container.querySelector('.bq-reminder-state')?.textContent).toBe(line);
  const shown = [...container.querySelectorAll('.bq-timer-buttons button')];
  // The stop button is just an icon, so it is known by its label.
  expect(shown.map((button) => button.getAttribute('aria-label') ?? button.textContent)).toEqual(buttons);
});

// The intensities sit on the bounds: 0.66 is above 0.65, while 0.65 and 0.2 fall to the calmer
// text. At work the count follows a whole sentence after a space, at rest after a dot. The miner
// has neither count nor liveliness.
test.each<[Partial<FlyReminderStatus>, string]>([
  [{ phase: 'work', visible: true }, '专注一件事，把休息交给我们。 当前 {{count}} 只'],
  [{ phase: 'rest', activeMs: 61_000, intensity: 0.66 }, '本轮累计操作 {{time}} · 很闹腾'],
  [{ phase: 'rest', intensity: 0.65, visible: true }, '本轮累计操作 {{time}} · 有点急 · 当前 {{count}} 只'],
  [{ phase: 'rest', intensity: 0.2 }, '本轮累计操作 {{time}} · 温和活动'],
  [{ phase: 'rest', visible: true, settings: settingsOf({ mode: 'miner' }) }, '专注一件事，把休息交给我们。'],
])('tells of the break: %o', (status, detail) => {
  const { container } = render(<FlyStatusRing status={statusOf(status)} preview={defaultFlySettings} />);
  const text = container.querySelector('.bq-reminder-detail')?.textContent;
  // Figures become placeholders again, so the wording is tested without depending on how many fish
  // are counted.
  expect(text?.replace(/\d\d:\d\d/, '{{time}}').replace(/\d+ 只/, '{{count}} 只')).toBe(detail);
});

test('the ring follows what is typed, within what a day allows', () => {
  const shown = (workMinutes: number) => {
    const { container } = render(<FlyStatusRing status={statusOf()} preview={{ workMinutes }} />);
    return container.querySelector('[role="timer"]')?.textContent;
  };
  // Too many minutes are cut to the longest work time, none become one minute, and an empty field
  // falls back to the 45 of the status.
  expect([300, 0, Number.NaN].map(shown)).toEqual(['240:00', '01:00', '45:00']);
});

// Steps of five that would overshoot stop at the limit: 7 goes to 5 and 58 to 60. At the limit
// itself the button does nothing.
test.each([
  [7, '减少覆盖时长', 5],
  [58, '增加覆盖时长', 60],
  [60, '增加覆盖时长', undefined],
  [5, '减少覆盖时长', undefined],
])('a cover of %s seconds, %s', (digSeconds, name, expected) => {
  const appearance = vi.fn();
  const { container } = render(
    <AnimationAdjustments draft={settingsOf({ mode: 'miner', digSeconds })} appearance={appearance} />,
  );
  act(() => container.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click());
  expect(appearance.mock.calls).toEqual(expected ? [[{ digSeconds: expected }]] : []);
});

test('a stepper tells its new value, and keeps the focus at its end', () => {
  const onChange = vi.fn();
  const stepper = (value: number) => <DurationStepper label="休息" value={value} max={60} onChange={onChange} />;
  const { container, rerender } = render(stepper(2));
  const told = () => container.querySelector('output')?.textContent;
  const minus = container.querySelector<HTMLElement>('[aria-label="减少休息"]');
  // Silent at first: nothing has been stepped yet.
  expect(told()).toBe('');
  act(() => minus?.click());
  // The stepper doesn't keep its value, so the parent's part is played here by handing back the
  // new one.
  rerender(stepper(1));
  // At its end the button is marked with aria-disabled and not disabled, since a disabled button
  // would lose the focus.
  expect([told(), minus?.matches(':disabled'), minus?.getAttribute('aria-disabled')]).toEqual([
    '1 分钟',
    false,
    'true',
  ]);
  act(() => minus?.click());
  expect(onChange.mock.calls).toEqual([[1]]);
  // A value from elsewhere differs from the last step, 1, so the output falls silent.
  rerender(stepper(8));
  expect(told()).toBe('');
});

test('the keyboard stays where it was while a command is under way, or moves to the neighbour', async () => {
  const { named, show } = await openPage({ phase: 'work' });
  // Plays a command from start to end: the page locks, the focus is lost, the page opens with a
  // new status. The blur has to come after the lock, as the test environment isn't relied on to do
  // it.
  const lockAndOpen = (status: Partial<FlyReminderStatus>) => {
    show({ phase: 'work' }, true);
    // What browsers do with a control that is disabled.
    act(() => (document.activeElement as HTMLElement).blur());
    show(status);
    return document.activeElement;
  };
  named('跳过')?.focus();
  expect(lockAndOpen({ phase: 'rest' })).toBe(named('跳过'));
  named('停止')?.focus();
  // In a stopped cycle the stop button is gone, so the focus moves to the main button beside it.
  expect(lockAndOpen({})).toBe(named('开始专注'));
});
