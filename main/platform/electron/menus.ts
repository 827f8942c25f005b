import {
  dialog,
  Menu,
  type MenuItemConstructorOptions,
  type MessageBoxOptions as NativeMessageBox,
  nativeImage,
  Tray,
} from 'electron';
import type { MenuItem, Menus, StandardCommand } from '../platform';
import { subscribe } from './events';
import { nativeWindow } from './windows';

const ROLES: Record<StandardCommand, NonNullable<MenuItemConstructorOptions['role']>> = {
  about: 'about',
  hide: 'hide',
  'hide-others': 'hideOthers',
  'show-all': 'unhide',
  undo: 'undo',
  redo: 'redo',
  cut: 'cut',
  copy: 'copy',
  paste: 'paste',
  'select-all': 'selectAll',
  minimize: 'minimize',
  'close-window': 'close',
  'bring-all-to-front': 'front',
};

/** The items around it that are radio items too, itself included. */
function radioGroup(items: readonly MenuItem[], index: number): readonly MenuItem[] {
  const isOther = (item: MenuItem) => item.kind !== 'radio';
  const start = items.findLastIndex((item, at) => at < index && isOther(item)) + 1;
  const end = items.findIndex((item, at) => at > index && isOther(item));
  return items.slice(start, end < 0 ? undefined : end);
}

const isChecked = (item: MenuItem): boolean => item.kind === 'radio' && item.checked;

function itemTemplate(item: MenuItem, index: number, items: readonly MenuItem[]): MenuItemConstructorOptions {
  if (item.kind === 'separator') return { type: 'separator' };
  const { enabled, accelerator, listensToAccelerator } = item;
  // A single "&" would mark the letter after it as the item's key.
  const common = {
    label: item.label.replaceAll('&', '&&'),
    enabled,
    accelerator,
    registerAccelerator: listensToAccelerator,
  };
  switch (item.kind) {
    case 'item':
      return { ...common, click: item.run };
    case 'checkbox':
      return { ...common, type: 'checkbox', checked: item.checked, click: item.run };
    case 'radio': {
      // Of a group in which none is checked, the runtime would check the first.
      const type = radioGroup(items, index).some(isChecked) ? 'radio' : 'checkbox';
      return { ...common, type, checked: item.checked, click: item.run };
    }
    case 'command':
      return { ...common, role: ROLES[item.command] };
    case 'submenu':
      return { ...common, role: item.purpose, submenu: item.items.map(itemTemplate) };
  }
}

const buildMenu = (items: readonly MenuItem[]): Menu => Menu.buildFromTemplate(items.map(itemTemplate));

export const menus: Menus = {
  setApplicationMenu: (items) => Menu.setApplicationMenu(items && buildMenu(items)),
  popUp: (items, { window, at }) =>
    new Promise((resolve) => {
      buildMenu(items).popup({
        window: nativeWindow(window) ?? undefined,
        ...(at && { x: Math.round(at.x), y: Math.round(at.y) }),
        callback: resolve,
      });
    }),
  async showMessage({ kind, owner, defaultButton, cancelButton, buttons, ...texts }) {
    const options: NativeMessageBox = {
      ...texts,
      type: kind,
      buttons: [...buttons],
      defaultId: defaultButton,
      cancelId: cancelButton,
      noLink: true,
    };
    const parent = owner && !owner.isDestroyed ? nativeWindow(owner) : null;
    const answer = parent ? await dialog.showMessageBox(parent, options) : await dialog.showMessageBox(options);
    return answer.response;
  },
  createTray({ icon, tooltip }) {
    const image = (file: string) => {
      const picture = nativeImage.createFromPath(file);
      if (process.platform === 'darwin') picture.setTemplateImage(true);
      return picture;
    };
    const tray = new Tray(image(icon));
    tray.setToolTip(tooltip);
    // The runtime doesn't keep an open tray menu alive.
    let menu: Menu | null = null;
    const names = { click: 'click', 'secondary-click': 'right-click' } as const;
    return {
      on: (name, listener) => subscribe(tray, names[name], () => listener()),
      setIcon: (file) => tray.setImage(image(file)),
      popUp(items) {
        menu = buildMenu(items);
        tray.popUpContextMenu(menu);
      },
      destroy: () => {
        if (!tray.isDestroyed()) tray.destroy();
      },
    };
  },
};
