/*
 * Brings the whole program up in one pass. Error and crash handling stand first, then the message
 * handlers and the check for a running instance; once the platform is ready, the services, the
 * main window and the desk clocks follow. One access function to the main window is made early and
 * handed to whatever may have to show it: handlers, tray, links and further launches. What happens
 * when the last window closes is decided here too.
 */
import { APPLICATION_ID } from '../shared/applicationId';
import { registerDesktopOAuthIpc } from './account/browserSignIn';
import { dispatchProtocolArguments, handleOAuthCallback } from './account/deepLinks';
import { registerEmailVerificationIpc } from './account/emailVerification';
import { registerLogoutIpc } from './account/logout';
import { SecureStorage } from './account/secureStorage';
import { registerAnalyticsIpc } from './analytics/analyticsMessages';
import { startAfterHeldQuit } from './analytics/quitHold';
import { startAnalytics } from './analytics/startAnalytics';
import { shouldKeepInTray } from './core/appSettings';
import { assetPath } from './core/assets';
import { removeUnfinishedFiles } from './core/atomicFile';
import { getConfigSnapshot, getEnvironmentSnapshot, isDebugEnvironment } from './core/buildSettings';
import { initializeCrashReporting } from './core/crashReports';
import { initializeDesktopIcon } from './core/desktopIcon';
import { log, logFile } from './core/log';
import { isMessageOpen, messagesAnswered } from './core/messageBox';
import { installWebContentsGuard } from './core/navigationGuard';
import { installPermissionRule } from './core/permissions';
import { initializeQuitDiagnostics, isUpdateQuit, reasonToStay } from './core/quit';
import { installMainRuntimeErrorLogging } from './core/runtimeErrors';
import { registerCoreIpc } from './coreMessages';
import { installDebugContextMenu } from './debugContextMenu';
import { deskClocks } from './deskClocks/deskClock';
import { registerDeskClockIpc, registerWindowIpc } from './deskClocks/deskClockMessages';
import { registerMouseIpc, registerWindowResizeIpc } from './deskClocks/gestureMessages';
import { refreshImageMousePolicy } from './deskClocks/mousePolicy';
import { restoreDeskClocks } from './deskClocks/restoreClocks';
import { initializeOnboarding } from './onboarding/onboarding';
import { declareStoryScheme, serveStory } from './onboarding/storyScheme';
import { platform } from './platform/platform';
import { initializeFlyReminder, isFlyReminderRunning } from './restReminder/flyReminder';
import { startApplicationTray, updateApplicationTrayReminder } from './tray/tray';
import { initializeAppUpdater } from './updates/appUpdater';
import { trayUpdateAction } from './updates/trayUpdateAction';
import { registerUrlScheme } from './urlScheme';
import { hasDesktopWallpaper, startWallpaperSubsystem } from './wallpaper/wallpaperSubsystem';
import { provideMainWindow } from './windows/mainWindow';
import { createMainWindowAccess, hasMainWindow, type MainWindowAccess } from './windows/mainWindowAccess';
import { followReturnToProgram } from './windows/showAlone';
import { windowState } from './windows/windowState';

/** Starts everything, in an order that counts: what stands below may use what stands above. */
export async function startApplication(): Promise<void> {
  const { application, folders, identity, windows } = platform();

  installMainRuntimeErrorLogging();
  // Only the declaration. The story's files are served from startServices, once the platform is
  // ready.
  declareStoryScheme();
  initializeQuitDiagnostics();
  initializeCrashReporting();
  if (identity.system === 'win32') application.setApplicationId(APPLICATION_ID);
  ignoreBrokenPipes();

  const openMainWindow = createMainWindowAccess(provideMainWindow);
  // For callers that don't wait, such as event listeners: a failure is logged here and doesn't
  // become an unhandled rejection.
  const reopenMainWindow = () => {
    openMainWindow().catch((error) => log.error('[window] reopen main window failed', error));
  };

  installDebugContextMenu();
  installWebContentsGuard();
  // These handlers are in place before startServices opens the first window, so a page finds them
  // from its first message on.
  registerCoreIpc();
  registerMouseIpc();
  registerWindowResizeIpc();
  registerWindowIpc(openMainWindow);
  registerDesktopOAuthIpc();
  registerLogoutIpc();
  registerDeskClockIpc(() => openMainWindow());
  registerAnalyticsIpc();
  registerEmailVerificationIpc();

  // Without the lock the start ends here, before the user's folder is touched: the clean-up below
  // could otherwise take files that the running instance is still writing. The return is needed,
  // as quitting doesn't leave this function.
  if (!application.takeInstanceLock()) {
    application.quit();
    return;
  }
  removeUnfinishedFiles(folders.userData);
  listenToOtherLaunches(reopenMainWindow);
  // Runs when the last window has closed, and again by its own call after a message. "none" quits,
  // "message" waits for the answer, and with any other reason the program goes on without a
  // window.
  const endUnlessNeeded = () => {
    // macOS closes them before its updater ends the program and starts the new one.
    if (isUpdateQuit()) return;
    // The reasons are read afresh on each call, so a setting changed while a message was open
    // counts the second time.
    const keepReason = reasonToStay({
      isMessageOpen: isMessageOpen(),
      isReminderRunning: isFlyReminderRunning(),
      hasWallpaper: hasDesktopWallpaper(),
      isKeptInTray: shouldKeepInTray(),
    });
    log.info('[quit] window-all-closed', { keepReason });
    if (keepReason === 'none') application.quit();
    if (keepReason !== 'message') return;
    void messagesAnswered().then(() => {
      // A window opened in the meantime keeps the program; closing it raises the event again. With
      // none left the question is put once more: a running reminder, for example, now keeps the
      // program, and without a reason it quits.
      if (windows.all().length === 0) endUnlessNeeded();
    });
  };
  application.on('all-windows-closed', endUnlessNeeded);

  await application.whenReady();
  installPermissionRule();
  // An error thrown by one service skips those after it in startServices, but the link scheme and
  // the listener for activation are still set up.
  try {
    startServices(openMainWindow, reopenMainWindow);
  } catch (error) {
    log.error('[app] initialization failed', error);
  }
  registerUrlScheme();
  followReturnToProgram(() => deskClocks.keys());
  application.on('activate', () => {
    // True ends the handling here: neither mouse policy nor window is touched. Links and further
    // launches ask the same question first.
    if (startAfterHeldQuit(identity.arguments)) return;
    refreshImageMousePolicy();
    // While a clock can be seen, the system itself leaves a minimised window in the dock.
    if (!hasMainWindow() || windowState.mainWindow?.isMinimized) reopenMainWindow();
  });
}

/** The stored session, or the first new one. */
function whenSignedIn(): Promise<void> {
  // The token itself isn't used. Callers wait for the session, so a failed read is swallowed here
  // and leaves that promise to settle on its own.
  const storage = SecureStorage.getInstance();
  // Without an answer it asks again by itself.
  storage.getToken('access').catch(() => {});
  return storage.session;
}

/**
 * Doesn't wait for anything: it returns while the main window may still be opening. The steps up
 * to there run strictly one after the other.
 */
function startServices(openMainWindow: MainWindowAccess, reopenMainWindow: () => void): void {
  const { identity, folders } = platform();
  initializeDesktopIcon(assetPath);
  serveStory();
  // Must stay ahead of analytics, whose files would make a fresh installation look like a used
  // one, and the story would not be offered.
  initializeOnboarding();
  startAnalytics();
  // Before the tray, so that its first icon shows whether the reminder runs.
  initializeFlyReminder(updateApplicationTrayReminder);
  log.info('[app] started', { version: identity.version, userDataPath: folders.userData, logPath: logFile() });
  log.info('[config] main process config snapshot', getConfigSnapshot());
  if (isDebugEnvironment()) console.info('[config] environment variables', getEnvironmentSnapshot());
  // macOS hands a link over as an event of its own.
  if (identity.system !== 'darwin') dispatchProtocolArguments(identity.arguments);
  initializeAppUpdater();
  // The catch stands before the then, so the clocks are restored even when the window failed to
  // open. whenSignedIn is called inside the then and so doesn't ask for the token before that.
  openMainWindow(false)
    .catch((error) => log.error('[window] startup failed', error))
    // The main window comes first: the clocks would slow it down.
    .then(() => restoreDeskClocks(whenSignedIn()));
  startApplicationTray(assetPath, openMainWindow, trayUpdateAction(reopenMainWindow));
  void startWallpaperSubsystem();
}

/** Links of the application's scheme, and further launches: both bring the main window forward. */
function listenToOtherLaunches(reopenMainWindow: () => void): void {
  const { application, identity } = platform();
  // Before ready, the link's outcome waits for the main window, which opens by itself.
  const comeForward = () => {
    // The listeners are added before the wait for ready, so an event can arrive while no window
    // may be opened yet.
    if (application.isReady) reopenMainWindow();
  };
  application.on('open-url', (event, address) => {
    event.preventDefault();
    if (startAfterHeldQuit(identity.arguments)) return;
    handleOAuthCallback(address);
    comeForward();
  });
  // Heard by the instance that holds the lock. The arguments are those of the further launch, not
  // its own, so a link among them is handled here.
  application.on('second-instance', (args) => {
    if (startAfterHeldQuit(args)) return;
    dispatchProtocolArguments(args);
    comeForward();
  });
}

/** The reading end of a pipe may go away; the application stays. */
function ignoreBrokenPipes(): void {
  for (const stream of [process.stdout, process.stderr]) {
    // Node throws a stream's error event when nobody listens. With this listener a closed pipe is
    // ignored, while other errors are thrown again.
    stream.on('error', (error: NodeJS.ErrnoException) => {
      if (error.code !== 'EPIPE') throw error;
    });
  }
}
