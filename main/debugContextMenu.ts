import { isDebugEnvironment, isTestReleaseChannel } from './core/buildSettings';
import { captureMainProcessTestError } from './core/crashReports';
import { nativeT } from './core/nativeLanguage';
import { type DesktopWindow, type MenuItem, type Point, platform } from './platform/platform';

async function crashAfterConfirmation(owner: DesktopWindow): Promise<void> {
  const CANCEL = 0;
  const CRASH = 1;
  const answer = await platform().menus.showMessage({
    kind: 'warning',
    message: nativeT('This will crash the app. Continue?'),
    buttons: [nativeT('Cancel'), nativeT('Crash')],
    defaultButton: CANCEL,
    cancelButton: CANCEL,
    owner,
  });
  if (answer === CRASH) platform().crashReports.crash();
}

const developerItems = ({ page }: DesktopWindow, at: Point): readonly MenuItem[] => [
  { kind: 'item', label: nativeT('Open Console'), run: () => page.toggleDeveloperTools() },
  { kind: 'item', label: nativeT('Inspect Element'), run: () => page.inspect(at) },
];

const crashTests = (window: DesktopWindow): MenuItem => ({
  kind: 'submenu',
  label: nativeT('Crash reporting tests'),
  items: [
    { kind: 'item', label: nativeT('Main Process Error'), run: captureMainProcessTestError },
    {
      kind: 'item',
      label: nativeT('Renderer Error'),
      run: () => window.page.throwError('Brisquel crash reporting test: page'),
    },
    { kind: 'item', label: nativeT('Native Crash'), run: () => void crashAfterConfirmation(window) },
  ],
});

/** A right-click menu for developers and testers; releases have none. */
export function installDebugContextMenu(): void {
  if (!isDebugEnvironment() && !isTestReleaseChannel()) return;
  platform().application.on('window-created', (window) => {
    window.page.on('context-menu', (at) => {
      const items = [
        ...(isDebugEnvironment() ? developerItems(window, at) : []),
        ...(isTestReleaseChannel() ? [crashTests(window)] : []),
      ];
      void platform().menus.popUp(items, { window, at });
    });
  });
}
