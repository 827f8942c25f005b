import { pacePage } from '../../app/sandbox/host/pacePage';
import type { ClockPlugin } from '../../codeClock/format';
import { withPixelCap } from '../host/drawingValues';

/** Plays "plugin.js" over the whole page, without a player: the limit that `npm run bench -- wallpaper` measures against. */
const { fps, pixels, params } = Object.fromEntries(new URLSearchParams(location.search));
const root = document.createElement('div');
root.style.cssText = 'position: fixed; inset: 0';
document.body.append(root);
pacePage(reportError).setRequestedRate(Number(fps));

async function play(): Promise<void> {
  const { default: plugin } = (await import(new URL('plugin.js', location.href).href)) as { default: ClockPlugin };
  const values = withPixelCap(JSON.parse(params ?? '{}'), Number(pixels));
  plugin.animation.mount?.(root, values).resize?.(innerWidth, innerHeight);
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      document.title = 'playing';
    }),
  );
}
void play();
