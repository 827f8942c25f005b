import { runInNewContext } from 'node:vm';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ProgramSide } from '../../platform/simulated/model/programs';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { startMacFullscreenMonitor } from './macFullscreenMonitor';
import { macFullscreenScript } from './macFullscreenScript';

let desktop: TestDesktop;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
  desktop = createTestDesktop({ identity: { system: 'darwin' } });
});
afterEach(() => {
  desktop.remove();
  vi.useRealTimers();
});

/** A monitor whose scripting host does what the test says. */
function startMonitor() {
  const runs: ProgramSide[] = [];
  const lists: unknown[] = [];
  const killed: number[] = [];
  desktop.programs.standIn('osascript', (program) => {
    // push returns the new length, so runs are numbered from 1 and killed holds those numbers: [2]
    // means that the second run was killed.
    const run = runs.push(program);
    return { killed: () => killed.push(run) };
  });
  const stop = startMacFullscreenMonitor((list) => lists.push(list));
  return {
    runs,
    lists,
    killed,
    stop,
    /** Of the run that goes on. */
    act: async (act: (program: ProgramSide) => void) => {
      // Takes the latest run at the time of the call, so the same helper serves after each
      // restart.
      act(runs.at(-1) ?? expect.fail('Nothing runs.'));
      await desktop.settled();
    },
    pass: async (milliseconds: number) => {
      await vi.advanceTimersByTimeAsync(milliseconds);
      await desktop.settled();
    },
  };
}

it('starts the script anew as soon as it has come to its end', async () => {
  const { runs, lists, act, pass, stop, killed } = startMonitor();
  await pass(0);
  expect(runs[0]?.args.slice(0, 3)).toEqual(['-l', 'JavaScript', '-e']);
  // The second line is cut in the middle; it may be reported only once its rest and the line end
  // have come.
  await act((program) => program.say('[[0,0,10,10]]\n[[1,'));
  await act((program) => program.say('2,3,4]]\n'));
  await act((program) => program.end(0));
  await pass(0);
  expect([runs.length, lists]).toEqual([2, [[[0, 0, 10, 10]], [[1, 2, 3, 4]]]]);
  stop();
  // The listener must hear nothing after stop, even if the program still has output, and the kill
  // must not bring a third run.
  await act((program) => program.say('[]\n'));
  await pass(5000);
  expect([runs.length, lists.length, killed]).toEqual([2, 2, [2]]);
});

it.each<[string, (program: ProgramSide) => void]>([
  ['it fails', (program) => program.end(1)],
  ['it is killed', (program) => program.end(null)],
  ['its last line has no end', (program) => [program.say('[]'), program.end(0)]],
  ['it says something else', (program) => program.say('[[1,2,3]]\n')],
  ['it says too much', (program) => program.say('1'.repeat(2 ** 20 + 1))],
])(
  'when %s, nothing counts as covered; it tries again, and gives up after three times in a minute',
  async (_name, fail) => {
    const { runs, lists, act, pass } = startMonitor();
    await pass(0);
    // A good line before the first failure, so that the empty list afterwards is a real change. It
    // doesn't clear the failures; a clean end would.
    await act((program) => program.say('[[0,0,10,10]]\n'));
    // count is 0, then 1. After the first failure there is still one run at 999 ms and a second at
    // 1000; after the next, the third run comes at 2000.
    for (const [count, delay] of [1000, 2000].entries()) {
      await act(fail);
      expect(lists.at(-1)).toEqual([]);
      await pass(delay - 1);
      expect(runs).toHaveLength(count + 1);
      await pass(1);
      expect(runs).toHaveLength(count + 2);
    }
    await act(fail);
    // Ten minutes, far beyond the minute in which failures count: giving up is final.
    await pass(600_000);
    expect(runs).toHaveLength(3);
    expect(vi.mocked(console.warn).mock.calls.flat().join()).toContain(
      '[desktop-wallpaper] fullscreen monitor stopped after 3 failures',
    );
  },
);

it('has a script that prints the ordinary windows in order, whenever they have changed', () => {
  const described = (kCGWindowLayer: number, X: number, Y: number) => ({
    kCGWindowLayer,
    kCGWindowBounds: { X, Y, Width: 800, Height: 600 },
  });
  const before = [described(0, 100, 5), described(0, 20, 9), described(25, 0, 0), described(0, 20, -10)];
  const after = [described(0, 20, 9)];
  const printed: string[] = [];
  let passes = 0;
  const system = {
    kCGWindowListOptionOnScreenOnly: 1,
    kCGWindowListExcludeDesktopElements: 16,
    kCGNullWindowID: 0,
    // 17 is 1 | 16, both options together; with others the list would be empty and the expected
    // lines missing.
    CGWindowListCopyWindowInfo: (options: number) => (options === 17 ? (passes < 1000 ? before : after) : []),
    NSFileHandle: { fileHandleWithStandardOutput: { writeData: (text: string) => printed.push(text) } },
    NSThread: {
      sleepForTimeInterval: () => {
        passes += 1;
      },
    },
    exit: (code: number) => printed.push(`end ${code}`),
  };
  const scripting = { import: () => {}, castRefToObject: (list: unknown) => list, deepUnwrap: (list: unknown) => list };
  // $ must be callable, for making strings, and also carry the system's members.
  runInNewContext(macFullscreenScript, {
    ObjC: scripting,
    $: Object.assign((text: string) => ({ dataUsingEncoding: () => text }), system),
  });
  // 1200 passes give two lines, one for each distinct list. The window in layer 25 is dropped, and
  // equal left edges are ordered by their tops: -10 before 9.
  expect([passes, printed]).toEqual([
    1200,
    ['[[20,-10,800,600],[20,9,800,600],[100,5,800,600]]\n', '[[20,9,800,600]]\n', 'end 0'],
  ]);
});
