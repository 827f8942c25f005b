import type { Area } from '../../shared/rectangles';
import { bridgeScriptPath } from '../core/appPages';
import { assetPath } from '../core/assets';
import { getDesktopIconPath } from '../core/desktopIcon';
import type { WindowOptions } from '../platform/platform';

/** A hidden window in which nothing can be seen but what its page draws. */
export const bareWindow = (bounds: Area): WindowOptions => ({
  ...bounds,
  show: false,
  transparent: true,
  backgroundColor: '#00000000',
  frame: false,
  shadow: false,
  resizable: false,
  title: '',
  icon: getDesktopIconPath(assetPath),
  bridgeScript: bridgeScriptPath(),
});
