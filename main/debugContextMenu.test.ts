import { afterEach, expect, it, vi } from 'vitest';
import { installDebugContextMenu } from './debugContextMenu';
import { createTestDesktop, type TestDesktop } from './testing/testDesktop';

const build = vi.hoisted(() => ({ isForDevelopers: false, isForTesters: false }));
vi.mock('./core/buildSettings', async (original) => ({
  ...(await original<object>()),
  isDebugEnvironment: () => build.isForDevelopers,
  isTestReleaseChannel: () => build.isForTesters,
}));

let desktop: TestDesktop;
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

function rightClick(audience: Partial<typeof build>) {
  Object.assign(build, { isForDevelopers: false, isForTesters: false }, audience);
  desktop = createTestDesktop();
  installDebugContextMenu();
  const { page } = desktop.windows.create({ width: 1, height: 1 });
  page.openContextMenu({ x: 5, y: 6 });
  return page;
}

it.each([
  [{}, undefined],
  [{ isForDevelopers: true }, ['Open Console', 'Inspect Element']],
  [{ isForTesters: true }, ['Crash reporting tests']],
])('offers by a right click in a build %o: %s', (audience, labels) => {
  rightClick(audience);
  expect(desktop.menus.open?.items.map((item) => 'label' in item && item.label)).toEqual(labels);
});

it('crashes for testers, once they have confirmed it', async () => {
  vi.useFakeTimers();
  const page = rightClick({ isForTesters: true });
  const pick = async (label: string) => {
    desktop.menus.open?.pick(label);
    await vi.runAllTimersAsync();
  };
  await pick('Renderer Error');
  expect(page.thrownErrors).toHaveLength(1);
  page.openContextMenu({ x: 5, y: 6 });
  await pick('Native Crash');
  desktop.menus.messageBoxes[0]?.dismiss();
  await desktop.settled();
  expect(desktop.application.exitCode).toBeNull();
  page.openContextMenu({ x: 5, y: 6 });
  await pick('Native Crash');
  desktop.menus.messageBoxes[0]?.press('Crash');
  await desktop.settled();
  expect(desktop.application.exitCode).not.toBeNull();
});
