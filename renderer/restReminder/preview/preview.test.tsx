// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { RouteActiveContext } from '../../app/contexts/RouteActiveContext';
import {
  cleanUp,
  FakeIntersectionObserver,
  pass,
  render,
  setDocumentVisible,
  setReducedMotion,
} from '../../app/motion/testing/render';
import { speakInKeys } from '../../app/testing/desktop';
import type { SceneEvents, SceneInit } from '../drivers/sceneDriver';
import type { SceneSample } from '../scene/sceneSample';
import { connectReminder } from '../testing/reminderBridge';
import { statusOf } from '../testing/statusOf';
import { createBackgroundMotion, stepBackgroundMotion } from './backgroundMotion';
import { FishPreviewStage } from './FishPreviewStage';
import { MinerSettingsPreview } from './MinerSettingsPreview';
import { PluginScenePreview } from './PluginScenePreview';
import { RestStagePreview } from './RestStagePreview';
import { runFrames } from './runFrames';

/** Frames that play scenes from outside, oldest first. */
const drivers = vi.hoisted(
  () => [] as { init: SceneInit; events: SceneEvents; stages: string[]; isDisposed: boolean }[],
);
// vi.mock is hoisted above the imports, so its factory can use the list only because that is made
// with vi.hoisted. Each driver enters itself there, which gives the tests its init, its events and
// the stages it was told.
vi.mock('../drivers/SandboxDriver', () => ({
  SandboxDriver: class {
    readonly stages: string[] = [];
    isDisposed = false;
    constructor(
      _anchor: Element,
      readonly init: SceneInit,
      _source: Promise<string>,
      readonly events: SceneEvents,
    ) {
      drivers.push(this);
    }
    sync({ state }: SceneSample) {
      this.stages.push(state.stage);
    }
    /**
     * A disposed driver stays in the list, so tests can count both all that were made and those
     * still alive.
     */
    dispose() {
      this.isDisposed = true;
    }
  },
}));
// Canvases draw nothing here, and scenes are only a matter of time.
vi.mock('../scene/createScene', () => {
  // The real MinerDirector runs on these empty functions, so the phases and their lengths under
  // test are its own.
  const nothing = () => {};
  const concept = { cover: nothing, rest: nothing, uncover: nothing, fastUncover: nothing, render: nothing };
  const ctx = { clearRect: nothing, save: nothing, restore: nothing };
  return {
    createScene: () => ({
      actor: { drag: false, recovery: null },
      concept,
      ctx,
      update: nothing,
      render: nothing,
      cancel: nothing,
    }),
  };
});

beforeAll(speakInKeys);
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  setReducedMotion(false);
  setStage(720, 450);
  // MinerSettingsPreview only checks that there is a context, and gives up without one; an empty
  // object is enough as the mocked scene draws nothing.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({} as never);
  // Emptied in place, because the mocked class pushes into this very array.
  drivers.length = 0;
});
afterEach(cleanUp);

/**
 * Nothing is laid out in this environment, so the sizes come from getters on the prototype, the
 * same for every element. A test may call this again for another size.
 */
function setStage(width: number, height: number): void {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(width);
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(height);
}

test('frames come only while they can be seen, and the first after a pause moves nothing', () => {
  const stage = document.body.appendChild(document.createElement('div'));
  const frames: number[] = [];
  const stop = runFrames(
    stage,
    () => false,
    (seconds) => frames.push(seconds),
  );
  // Gives whether frames came, the seconds handed to the first, and their sum to one decimal, for
  // just the time passed.
  const played = (ms: number) => {
    frames.length = 0;
    pass(ms);
    return [frames.length > 0, frames[0], Math.round(frames.reduce((sum, seconds) => sum + seconds, 0) * 10) / 10];
  };
  const NONE = [false, undefined, 0];
  expect(played(1000)).toEqual(NONE);
  FakeIntersectionObserver.show(stage, 1);
  expect(played(1000)).toEqual([true, 0, 1]);
  setDocumentVisible(false);
  expect(played(60_000)).toEqual(NONE);
  setDocumentVisible(true);
  // The hidden minute is not made up for: the first frame gets 0 and the sum is 1 second again,
  // not 61.
  expect(played(1000)).toEqual([true, 0, 1]);
  FakeIntersectionObserver.show(stage, 0);
  expect(played(1000)).toEqual(NONE);
  FakeIntersectionObserver.show(stage, 1);
  // Stopped while in view, so it is stop and not the observer that ends the frames.
  stop();
  expect(played(1000)).toEqual(NONE);
});

const showStage = (container: HTMLElement, selector: string) => {
  const stage = container.querySelector(selector);
  if (stage) FakeIntersectionObserver.show(stage, 1);
};

// 720 is half of 1440, so 100 % gives half the base size, 42 pixels; 320 at 20 % would give under
// 4 and is raised to the least size of 24.
test.each([
  [720, 100, '42px'],
  [320, 20, '24px'],
])('on a stage of %s pixels fish of %s % measure %s', (width, scalePercent, expected) => {
  setStage(width, width / 1.6);
  const fish = { 'fish-scat': 2, 'fish-moony': 1 };
  const { container } = render(<FishPreviewStage draft={{ fish, scalePercent }} blocked={false} />);
  showStage(container, '.bq-fish-stage');
  pass(50);
  const swimmers = [...container.querySelectorAll<HTMLElement>('.bq-stage-fish')];
  expect(swimmers.map(({ style }) => style.width)).toEqual([expected, expected, expected]);
});

// Three fish divide 720 pixels at 180, 360 and 540; less half of 42 that makes 159, 339 and 519,
// and the height is (450 - 42) / 2 = 204.
test('where less motion is wanted the fish stand in a row, also while nothing may move', () => {
  setReducedMotion(true);
  const draft = { fish: { 'fish-scat': 2, 'fish-moony': 1 }, scalePercent: 100 };
  const { container } = render(<FishPreviewStage draft={draft} blocked />);
  const places = [...container.querySelectorAll<HTMLElement>('.bq-stage-fish')].map(({ style }) => style.transform);
  expect(places).toEqual([159, 339, 519].map((x) => `translate(${x}px, 204px)`));
});

test('fish that are chosen while nothing may move are there at once, and grow at once', () => {
  const stage = (scalePercent: number) => (
    <FishPreviewStage draft={{ fish: { 'fish-scat': 2, 'fish-moony': 1 }, scalePercent }} blocked />
  );
  const { container, rerender } = render(stage(100));
  const fish = () =>
    [...container.querySelectorAll<HTMLElement>('.bq-stage-fish')].map(({ style }) => {
      // The transform holds the left edge; half the width added gives the middle, which has to
      // stay put when the size doubles.
      const middle = Number.parseFloat(style.width) / 2;
      return [Math.round(Number.parseFloat(style.transform.replace('translate(', '')) + middle), 2 * middle];
    });
  expect(fish()).toEqual([180, 360, 540].map((x) => [x, 42]));
  rerender(stage(200));
  expect(fish()).toEqual([180, 360, 540].map((x) => [x, 84]));
});

test('without fish the stage asks for some', () => {
  const { container } = render(<FishPreviewStage draft={{ fish: {}, scalePercent: 100 }} blocked={false} />);
  expect(container.textContent).toBe('先选几条小鱼');
});

test('scenes follow each other, each with the cover of its time, and wait while the desktop plays', () => {
  const preview = (digSeconds: number, blocked = false) => (
    <MinerSettingsPreview draft={{ restScene: 'random', restMinutes: 8, digSeconds }} blocked={blocked} />
  );
  const { container, rerender } = render(preview(10));
  showStage(container, '.bq-scene-stage');
  const name = () => container.textContent;
  // 10 covering, 4 covered, 5 uncovering, 3 for the goodbye, 1 empty.
  pass(22_500);
  // A round with 10 seconds of cover lasts 23, so half a second is left.
  expect(name()).toBe('砌墙');
  // The new length comes during the pause of the first round and counts from the next scene on,
  // which is half a second old after the following second.
  rerender(preview(20));
  pass(1000);
  expect(name()).toBe('卷帘门');
  rerender(preview(20, true));
  pass(100_000);
  expect(name()).toBe('卷帘门');
  // The second scene resumes half a second in: 33 seconds bring it to 33.5 of 34, and 1.5 more
  // reach the third.
  rerender(preview(20));
  showStage(container, '.bq-scene-stage');
  // 20, 4, 6, 3, 1.
  pass(33_000);
  expect(name()).toBe('卷帘门');
  pass(1500);
  expect(name()).toBe('熄灯夜幕');
});

// The draft is in miner mode: only a desktop playing the same mode holds the small stage, so with
// fish the round ends and the next scene begins.
test.each([
  ['fish', '卷帘门'],
  ['miner', '砌墙'],
] as const)('while the desktop plays the %s, scenes get on to %s', (mode, expected) => {
  const draft = { ...defaultFlySettings, mode: 'miner', restScene: 'random' } as const;
  const status = statusOf({ visible: true, settings: { ...defaultFlySettings, mode } });
  const { container } = render(
    <RestStagePreview
      draft={draft}
      status={status}
      disabled={false}
      preview={vi.fn()}
      end={vi.fn()}
      onFish={vi.fn()}
    />,
  );
  showStage(container, '.bq-scene-stage');
  pass(24_000);
  expect(container.querySelector('.bq-scene-name')?.textContent).toBe(expected);
});

function openPlugin() {
  connectReminder().answers['fly-scene-preview-source'] = 'source';
  const item = { key: 'scene-tide', revision: 2, coverUrl: 'tide.png' };
  const view = (blocked = false, isActive = true) => (
    <RouteActiveContext value={isActive}>
      <PluginScenePreview item={item} duration={10} blocked={blocked} />
    </RouteActiveContext>
  );
  const { container, rerender, unmount } = render(view());
  const show = () => showStage(container, '.bq-plugin-scene');
  const alive = () => drivers.filter(({ isDisposed }) => !isDisposed).length;
  // Arguments left out of a change return to unblocked and active; they are not carried over from
  // the last one.
  return { show, alive, unmount, change: (...next: Parameters<typeof view>) => rerender(view(...next)) };
}

test('a scene from the server covers for 14 seconds, leaves in 9, and begins again', () => {
  const { show, alive, unmount } = openPlugin();
  expect(drivers).toHaveLength(0);
  show();
  expect(drivers[0]?.init).toMatchObject({ key: 'scene-tide', duration: 10, maxFps: 30, primary: true });
  pass(13_999);
  expect(drivers[0]?.stages).toEqual(['active']);
  pass(1);
  expect(drivers[0]?.stages).toEqual(['active', 'exit']);
  pass(8999);
  expect(drivers).toHaveLength(1);
  pass(1);
  expect([drivers.length, alive()]).toEqual([2, 1]);
  unmount();
  expect(alive()).toBe(0);
});

test('its frame is gone while nobody sees it or the desktop plays, and for good once it has failed', () => {
  const { show, alive, change } = openPlugin();
  show();
  setDocumentVisible(false);
  expect(alive()).toBe(0);
  setDocumentVisible(true);
  expect(alive()).toBe(1);
  change(true);
  expect(alive()).toBe(0);
  change(false, false);
  change();
  // Playing was set up anew and takes the frame for unseen until the observer reports it again.
  show();
  expect(alive()).toBe(1);
  act(() => drivers.at(-1)?.events.fail('plugin-error'));
  // Neither visibility nor time may add a driver to this number after the failure.
  const { length } = drivers;
  setDocumentVisible(false);
  setDocumentVisible(true);
  pass(60_000);
  expect([alive(), drivers.length]).toEqual([0, length]);
  // The failure is remembered by one call of playPluginScene; blocking and releasing makes another
  // call, which tries again.
  change(true);
  change();
  show();
  expect(alive()).toBe(1);
});

test('the fish behind the clock has been there all along', () => {
  const motion = createBackgroundMotion(() => 0.3);
  // The first step puts the fish at 0.3 of 400 pixels, 120, whatever it computed before; the later
  // one moves it on from there.
  stepBackgroundMotion(motion, 0, 400, 600, 84, () => 0.3);
  expect(motion.fish.x).toBeCloseTo(120);
  stepBackgroundMotion(motion, 0.05, 400, 600, 84, () => 0.3);
  expect(motion.fish.x).not.toBeCloseTo(120);
});
