/*
 * Checks the order in which the application starts its parts on each system, without running those
 * parts. Their modules are replaced by functions that write their own names into one shared list,
 * and the platform's steps are spied on to write there too. Starting the application then fills
 * the list, which is compared as a whole.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { startApplication } from './main';
import { createTestDesktop, type TestDesktop } from './testing/testDesktop';

/**
 * Mocks are moved above the imports, so what their factories use must be hoisted as well; an
 * ordinary constant wouldn't be set yet.
 */
const { steps, recorded } = vi.hoisted(() => {
  const steps: string[] = [];
  /** The module's functions only leave their names. */
  const recorded = (module: object) =>
    Object.fromEntries(Object.keys(module).map((name) => [name, async () => void steps.push(name)]));
  return { steps, recorded };
});

// The original is still loaded to learn the names of its exports, so its top-level code runs. Each
// export becomes an async function that returns nothing, even one that was a constant. The name is
// written down at the call itself, whether or not the caller waits, so the list shows the order of
// calls and not of completion.
vi.mock('./core/runtimeErrors', async (original) => recorded(await original()));
vi.mock('./core/crashReports', async (original) => recorded(await original()));
vi.mock('./core/navigationGuard', async (original) => recorded(await original()));
vi.mock('./coreMessages', async (original) => recorded(await original()));
vi.mock('./debugContextMenu', async (original) => recorded(await original()));
vi.mock('./deskClocks/deskClockMessages', async (original) => recorded(await original()));
vi.mock('./deskClocks/gestureMessages', async (original) => recorded(await original()));
vi.mock('./core/desktopIcon', async (original) => recorded(await original()));
vi.mock('./account/deepLinks', async (original) => recorded(await original()));
vi.mock('./account/emailVerification', async (original) => recorded(await original()));
vi.mock('./analytics/analyticsMessages', async (original) => recorded(await original()));
vi.mock('./analytics/startAnalytics', async (original) => recorded(await original()));
vi.mock('./onboarding/onboarding', async (original) => recorded(await original()));
vi.mock('./onboarding/storyScheme', async (original) => recorded(await original()));
vi.mock('./restReminder/flyReminder', async (original) => recorded(await original()));
vi.mock('./wallpaper/wallpaperSubsystem', async (original) => recorded(await original()));
vi.mock('./core/quit', async (original) => recorded(await original()));
vi.mock('./tray/tray', async (original) => recorded(await original()));
vi.mock('./updates/appUpdater', async (original) => recorded(await original()));
vi.mock('./updates/trayUpdateAction', async (original) => recorded(await original()));
vi.mock('./urlScheme', async (original) => recorded(await original()));
vi.mock('./windows/mainWindow', async (original) => recorded(await original()));

let desktop: TestDesktop;
// Each case creates its own desktop, which is removed before the next one starts.
afterEach(() => desktop.remove());

async function stepsOfStart(system: string): Promise<readonly string[]> {
  // Emptied in place, because the mocks hold this very array; a new one would stay empty.
  steps.length = 0;
  // The desktop is still starting, so the steps that come before it is ready can be seen too.
  desktop = createTestDesktop({ identity: { system }, start: 'starting' });
  const { application } = desktop;
  vi.spyOn(application, 'setApplicationId').mockImplementation((id) => void steps.push(id));
  // Pushing returns the new length, which is above 0, so the lock counts as taken and the start
  // goes on.
  vi.spyOn(application, 'takeInstanceLock').mockImplementation(() => steps.push('takeInstanceLock') > 0);
  // Resolves at once, so what follows readiness runs without any event from the desktop.
  vi.spyOn(application, 'whenReady').mockImplementation(async () => void steps.push('whenReady'));
  await startApplication();
  return steps;
}

it.each(['darwin', 'win32', 'linux'])('starts in order on %s', async (system) => {
  // A missing, additional or swapped step fails the test. Only Windows sets an application id, and
  // macOS alone has no step for protocol arguments. A new step in a mocked module must be entered
  // here at its place.
  expect(await stepsOfStart(system)).toEqual([
    'installMainRuntimeErrorLogging',
    'declareStoryScheme',
    'initializeQuitDiagnostics',
    'initializeCrashReporting',
    ...(system === 'win32' ? ['com.marrowworks.pc.brisquel'] : []),
    'installDebugContextMenu',
    'installWebContentsGuard',
    'registerCoreIpc',
    'registerMouseIpc',
    'registerWindowResizeIpc',
    'registerWindowIpc',
    'registerDeskClockIpc',
    'registerAnalyticsIpc',
    'registerEmailVerificationIpc',
    'takeInstanceLock',
    'whenReady',
    'initializeDesktopIcon',
    'serveStory',
    'initializeOnboarding',
    'startAnalytics',
    'initializeFlyReminder',
    ...(system === 'darwin' ? [] : ['dispatchProtocolArguments']),
    'initializeAppUpdater',
    'provideMainWindow',
    'trayUpdateAction',
    'startApplicationTray',
    'startWallpaperSubsystem',
    'registerUrlScheme',
  ]);
});
