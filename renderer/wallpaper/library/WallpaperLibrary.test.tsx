// @vitest-environment happy-dom
import { act, type ComponentProps } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { RouteActiveContext } from '../../app/contexts/RouteActiveContext';
import { cleanUp, FakeIntersectionObserver, render, setReducedMotion } from '../../app/motion/testing/render';
import { speakInKeys } from '../../app/testing/desktop';
import type { FullscreenDynamicBackgroundProps } from '../FullscreenDynamicBackground';
import { background } from '../testing/background';
import { connectWallpaper, displayOf } from '../testing/wallpaperBridge';
import { WallpaperLibrary } from './WallpaperLibrary';

const loadResource = vi.hoisted(() => vi.fn());
vi.mock('../loadedBackground', () => ({
  loadDynamicBackgroundResource: loadResource,
  releaseDynamicBackgroundResource: () => {},
}));
vi.mock('../solidBackgrounds', () => ({ getBuiltinBackgroundSource: () => null }));
/** What the preview gave the player last. */
let player: FullscreenDynamicBackgroundProps | null;
vi.mock('../FullscreenDynamicBackground', () => ({
  FullscreenDynamicBackground: (props: FullscreenDynamicBackgroundProps) => {
    player = props;
    return null;
  },
}));

const speed = { type: 'toggle', label: '速度' };
const items = [
  background('rain', { category: 'noise', controls: { fast: speed }, defaultParams: { fast: false, drops: 3 } }),
  background('silk', { category: 'gradient', createdAt: '2026-01-01T00:00:00Z' }),
  background('fog', { category: 'noise', createdAt: '2026-02-01T00:00:00Z', resourceType: 'video' }),
];

type Props = ComponentProps<typeof WallpaperLibrary>;
const page = (props: Partial<Props> = {}, isActive = true) => (
  <RouteActiveContext value={isActive}>
    <WallpaperLibrary
      items={items}
      isLoading={false}
      error={null}
      hasNextPage={false}
      isLoadingMore={false}
      loadMoreError={null}
      onRetryLoadMore={() => {}}
      {...props}
    />
  </RouteActiveContext>
);

async function open(props?: Partial<Props>) {
  const { rerender } = render(page(props));
  await act(async () => {});
  return rerender;
}

const all = (selector: string) =>
  [...document.querySelectorAll<HTMLElement>(selector)].filter((element) => !element.closest('[hidden]'));
const texts = (selector: string) => all(selector).map(({ textContent }) => textContent);
const click = (selector: string, position = 0) =>
  act(async () => {
    const element = all(selector)[position];
    if (!element) throw new Error(`Nothing to click: ${selector}`);
    element.focus();
    element.click();
  });
const press = (key: string) =>
  act(
    async () =>
      void document.body.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })),
  );
const APPLY = '[aria-label="应用到桌面"]';
const toasts = () => toast.getToasts().map((shown) => 'title' in shown && shown.title);

beforeAll(speakInKeys);
beforeEach(() => {
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  sessionStorage.clear();
  setReducedMotion(true);
  player = null;
  vi.spyOn(console, 'warn').mockReturnValue();
  loadResource.mockImplementation(async (item) => ({ item, resourceType: 'script', source: '' }));
});
afterEach(() => {
  cleanUp();
  for (const { id } of toast.getToasts()) toast.dismiss(id);
});

it('numbers the pictures by their order on the whole wall, and tells once who has seen which', async () => {
  const { sendMessage } = connectWallpaper();
  const rerender = await open();
  await click('nav button', 2);
  expect(texts('.bq-wallpaper-number')).toEqual(['01', '03']);
  const seeAll = () => {
    for (const card of all('li > div')) FakeIntersectionObserver.show(card, 1);
  };
  seeAll();
  const select = document.querySelector('select');
  await act(async () => {
    if (select) select.value = 'newest';
    select?.dispatchEvent(new Event('change', { bubbles: true }));
  });
  expect(texts('.bq-wallpaper-number')).toEqual(['01', '03']);
  seeAll();
  const viewed = sendMessage.mock.calls
    .filter(([, event]) => event === 'pc_wallpaper_viewed')
    .map(([, , seen]) => seen);
  expect(viewed).toEqual([
    { animation_id: 'rain', position: 0 },
    { animation_id: 'fog', position: 2 },
  ]);
  // The category goes: the wall doesn't stay empty.
  rerender(page({ items: items.slice(1, 2) }));
  expect([texts('[aria-pressed="true"]'), all('.bq-wallpaper').length]).toEqual([['全部1'], 1]);
});

it('shows where a wallpaper plays, and stops whatever can be stopped', async () => {
  const bridge = connectWallpaper({ active: true, animationId: 'silk', scope: { displayIds: null } });
  await open();
  expect(texts('.bq-wallpaper-badge')).toEqual(['正在使用 · 2 台显示器']);
  bridge.answers['desktop-wallpaper-get-displays'] = [displayOf(1), displayOf(2), displayOf(3)];
  await bridge.push({ active: true, animationId: 'silk', scope: { displayIds: [3, 9] } });
  expect(texts('.bq-wallpaper-badge')).toEqual(['正在使用 · 1 台显示器']);

  await bridge.push({ error: '动态背景文件校验失败 (00ff)' });
  expect([texts('[role="alert"]'), texts('header > button')]).toEqual([['动态背景文件校验失败'], ['停止壁纸']]);
  await bridge.push({});
  expect(texts('header > button')).toEqual([]);
  await bridge.push({ restorable: true });
  bridge.answers['desktop-wallpaper-stop'] = new Error('busy');
  await click('header > button');
  expect(document.activeElement).toBe(all('header > button')[0]);
  bridge.answers['desktop-wallpaper-stop'] = bridge.statusOf({});
  await click('header > button');
  expect([toasts().at(-1), texts('header > button')]).toEqual(['已停止桌面壁纸', []]);
  expect(document.activeElement).toBe(all('h1')[0]);
});

it('applies a background as it was tuned, to the displays that were chosen', async () => {
  const bridge = connectWallpaper();
  await open();
  await click('.bq-wallpaper');
  await click('[aria-label="速度"]');
  await click('.bq-scope-display', 1);
  bridge.answers['desktop-wallpaper-apply'] = new Error('目标显示器已断开');
  await click(APPLY);
  expect(bridge.sent('desktop-wallpaper-apply')).toMatchObject({
    animationId: 'rain',
    url: items[0]?.file.path,
    defaultParams: { fast: true, drops: 3 },
    scope: { displayIds: [2] },
  });
  expect([toasts(), all('[role="dialog"]').length]).toEqual([['目标显示器已断开'], 1]);
  expect(document.activeElement).toBe(all(APPLY)[0]);

  const applied = {
    active: true,
    animationId: 'rain',
    scope: { displayIds: [2] },
    defaultParams: { fast: true, drops: 3 },
  };
  bridge.answers['desktop-wallpaper-apply'] = bridge.statusOf(applied);
  await click(APPLY);
  expect([toasts().at(-1), all('[role="dialog"]').length]).toEqual(['已设为桌面壁纸', 0]);
  expect(document.activeElement).toBe(all('.bq-wallpaper')[0]);

  // It opens again as it plays.
  await click('.bq-wallpaper');
  expect(all('[aria-label="速度"]')[0]?.getAttribute('aria-checked')).toBe('true');
  expect(player?.loaded?.item.defaultParams).toEqual({ fast: true, drops: 3 });
  expect(texts(APPLY)).toEqual(['更新应用范围']);
  await click(APPLY);
  expect(bridge.sent('desktop-wallpaper-apply')).toMatchObject({
    defaultParams: { fast: true },
    scope: { displayIds: [2] },
  });
});

it.each([
  ['the system can do it not', { supported: false }, [displayOf(1)], '当前不可用'],
  ['there is no display', {}, [], '未检测到目标显示器'],
  ['the chosen display is gone', { scope: { displayIds: [7] } }, [displayOf(1)], '未检测到目标显示器'],
  ['there is something to apply it to', {}, [displayOf(1)], '设为壁纸'],
])('says on its button whether %s', async (_name, status, displays, text) => {
  const bridge = connectWallpaper(status);
  bridge.answers['desktop-wallpaper-get-displays'] = displays;
  await open();
  await click('.bq-wallpaper');
  const isDead = text !== '设为壁纸';
  expect([texts(APPLY), all(APPLY)[0]?.hasAttribute('disabled')]).toEqual([[text], isDead]);
  // A screen reader doesn't read the button's text, but its name.
  const said = document.getElementById(all(APPLY)[0]?.getAttribute('aria-describedby') ?? '');
  expect(said?.textContent).toBe(isDead ? text : '');
});

it('offers the lock screen for videos alone', async () => {
  const lockScreen = { supported: true };
  const scope = { displayIds: null, dynamicLockScreen: true };
  const bridge = connectWallpaper({ lockScreen, scope });
  await open();
  await click('.bq-wallpaper');
  expect(all('.bq-scope-scenes')).toEqual([]);
  await click(APPLY);
  expect(bridge.sent('desktop-wallpaper-apply')).toMatchObject({ scope: { displayIds: null } });
  expect(bridge.sent('desktop-wallpaper-apply')).not.toHaveProperty('scope.dynamicLockScreen');
  cleanUp();

  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  const other = connectWallpaper({ lockScreen, scope });
  other.answers['desktop-wallpaper-apply'] = other.statusOf({});
  await open();
  await click('.bq-wallpaper', 2);
  await click('.bq-preview footer button');
  expect(other.sent('desktop-wallpaper-apply')).toMatchObject({ scope });
  expect(toasts()).toContain('已设为动态锁屏，桌面保持不变');
});

it('says so when a background fails in the preview, until it plays after all', async () => {
  connectWallpaper();
  await open();
  await click('.bq-wallpaper');
  expect(all('.bq-preview .bq-loading-crown')).toHaveLength(1);
  act(() => player?.onFailure?.('x is not a function'));
  expect([texts('.bq-preview [role="alert"]'), all('.bq-preview .bq-loading-crown').length]).toEqual([
    ['壁纸预览加载失败'],
    0,
  ]);
  act(() => player?.onReadyChange?.(true));
  expect([all('.bq-preview [role="alert"]').length, all('.bq-preview .bq-loading-crown').length]).toEqual([0, 0]);
});

it('waits behind another page without playing or listening, and closes with Escape', async () => {
  connectWallpaper();
  const rerender = await open();
  await click('.bq-wallpaper');
  player = null;
  rerender(page({}, false));
  expect(player).toBeNull();
  await press('Escape');
  rerender(page());
  expect([player !== null, all('[role="dialog"]').length]).toEqual([true, 1]);
  await press('Escape');
  expect(all('[role="dialog"]')).toEqual([]);
});

it('changes one setting at a time, and takes back what could not be saved', async () => {
  const bridge = connectWallpaper();
  await open();
  await click('.bq-wallpaper');
  const states = () =>
    all('.bq-preview-settings [role="switch"]').map((element) => element.getAttribute('aria-checked'));
  expect(states()).toEqual(['true', 'false']);
  bridge.answers['desktop-wallpaper-set-settings'] = new Error('read-only');
  await click('.bq-preview-settings [role="switch"]', 1);
  expect(bridge.sent('desktop-wallpaper-set-settings')).toEqual({ pauseOnFullscreen: true });
  expect(states()).toEqual(['true', 'false']);
  bridge.answers['desktop-wallpaper-set-settings'] = { autoRestore: false, pauseOnFullscreen: false };
  await click('.bq-preview-settings [role="switch"]');
  expect(states()).toEqual(['false', 'false']);
});
