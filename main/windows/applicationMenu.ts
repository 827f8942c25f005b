import type { NativeTextKey } from '../../shared/languages/nativeResources';
import { buildSettings, isDebugEnvironment } from '../core/buildSettings';
import { log } from '../core/log';
import { sendTo } from '../core/messages';
import { nativeT, onNativeLanguageChanged } from '../core/nativeLanguage';
import { type DesktopWindow, type MenuItem, platform, type StandardCommand } from '../platform/platform';
import { isImageWindowFullscreen, toggleImageWindowFullscreen } from './clockFullScreen';
import { windowState } from './windowState';

const SEPARATOR: MenuItem = { kind: 'separator' };

const command = (text: NativeTextKey, name: StandardCommand, accelerator?: string): MenuItem => ({
  kind: 'command',
  label: nativeT(text),
  command: name,
  ...(accelerator && { accelerator }),
});

const submenu = (
  text: NativeTextKey,
  items: readonly MenuItem[],
  purpose?: 'window' | 'help' | 'services',
): MenuItem => ({
  kind: 'submenu',
  label: nativeT(text),
  items,
  ...(purpose && { purpose }),
});

/** Acts on the window that has the focus when the item is chosen; without one nothing happens. */
const onFocused = (text: NativeTextKey, accelerator: string, act: (window: DesktopWindow) => void): MenuItem => ({
  kind: 'item',
  label: nativeT(text),
  accelerator,
  run: () => {
    const window = platform().windows.focused();
    if (window && !window.isDestroyed) act(window);
  },
});

function toggleFullScreen(window: DesktopWindow): void {
  if (!windowState.imageWindows.has(window)) window.setFullScreen(!window.isFullScreen);
  else if (isImageWindowFullscreen(window)) toggleImageWindowFullscreen(window);
  // The clock's page knows whether it may go there, and asks for it itself.
  else sendTo(window.page, 'emoji-pack-request-fullscreen');
}

function openWebsite(): void {
  platform()
    .system.openAddress(buildSettings.WEBSITE_URL)
    .catch((error) => log.error('[app] open website failed', error));
}

const helpMenu = (): MenuItem =>
  submenu('Help', [{ kind: 'item', label: nativeT('Brisquel Website'), run: openWebsite }], 'help');

/** The latest menu, built anew when the language changes. */
let rebuildMenu: (() => void) | null = null;
onNativeLanguageChanged(() => rebuildMenu?.());

export class ApplicationMenuBuilder {
  readonly mainWindow: DesktopWindow;

  constructor(mainWindow: DesktopWindow) {
    this.mainWindow = mainWindow;
  }

  buildMenu(): readonly MenuItem[] {
    rebuildMenu = () => this.buildMenu();
    const isMac = platform().identity.system === 'darwin';
    const menu = isMac ? this.buildDarwinTemplate() : this.buildDefaultTemplate();
    platform().menus.setApplicationMenu(menu);
    return menu;
  }

  buildDarwinTemplate(): readonly MenuItem[] {
    const application: MenuItem = {
      kind: 'submenu',
      label: 'Brisquel',
      items: [
        command('About Brisquel', 'about'),
        SEPARATOR,
        submenu('Services', [], 'services'),
        SEPARATOR,
        command('Hide Brisquel', 'hide', 'Command+H'),
        command('Hide Others', 'hide-others', 'Command+Shift+H'),
        command('Show All', 'show-all'),
        SEPARATOR,
        {
          kind: 'item',
          label: nativeT('Quit'),
          accelerator: 'Command+Q',
          run: () => platform().application.quit(),
        },
      ],
    };
    const edit = submenu('Edit', [
      command('Undo', 'undo', 'Command+Z'),
      command('Redo', 'redo', 'Shift+Command+Z'),
      SEPARATOR,
      command('Cut', 'cut', 'Command+X'),
      command('Copy', 'copy', 'Command+C'),
      command('Paste', 'paste', 'Command+V'),
      command('Select All', 'select-all', 'Command+A'),
    ]);
    return [application, edit, this.viewMenu('Command+R', 'Alt+Command+I'), this.windowMenu(), helpMenu()];
  }

  buildDefaultTemplate(): readonly MenuItem[] {
    return [
      submenu('File', [onFocused('Close', 'Ctrl+W', (window) => window.close())]),
      this.viewMenu('Ctrl+R', 'Alt+Ctrl+I'),
      helpMenu(),
    ];
  }

  viewMenu(reloadShortcut: string, developerToolsShortcut: string): MenuItem {
    const isMac = platform().identity.system === 'darwin';
    const fullScreen = onFocused('Toggle Full Screen', isMac ? 'Ctrl+Command+F' : 'F11', toggleFullScreen);
    if (!isDebugEnvironment()) return submenu('View', [fullScreen]);
    return submenu('View', [
      onFocused('Reload', reloadShortcut, ({ page }) => page.reload()),
      fullScreen,
      onFocused('Toggle Developer Tools', developerToolsShortcut, ({ page }) => page.toggleDeveloperTools()),
    ]);
  }

  windowMenu(): MenuItem {
    return submenu(
      'Window',
      [
        command('Minimize', 'minimize', 'Command+M'),
        command('Close', 'close-window', 'Command+W'),
        SEPARATOR,
        command('Bring All to Front', 'bring-all-to-front'),
      ],
      'window',
    );
  }
}
