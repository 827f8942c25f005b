/*
 * Fetches clocks by id and plays them in the story's page. A clock's script puts itself into the
 * global registry; load reads it there, after adding the script if the id is not registered yet.
 * mount waits for that, checks that the page is still there, and ties the clock's end to the
 * page's end.
 */
import { U } from '../../core';

type ClockAnimation = NonNullable<typeof globalThis.__BQ>[string]['animation'];
export type ClockInstance = ReturnType<NonNullable<ClockAnimation['mount']>>;

/**
 * Holds promises and not results, so calls made during a download share one script. A null stays
 * as well: an id that failed is not tried again.
 */
const animations = new Map<string, Promise<ClockAnimation | null>>();

function addScript(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = U.el('script');
    script.addEventListener('load', () => resolve());
    script.addEventListener('error', () => reject(new Error(`${address} can't be had`)));
    script.src = address;
    document.head.append(script);
  });
}

const registered = (id: string): ClockAnimation | null => {
  const plugin = globalThis.__BQ?.[id];
  // An entry without an `animation` of its own is taken to be the animation itself.
  return plugin?.animation ?? (plugin as ClockAnimation | undefined) ?? null;
};

/** The application's clocks. */
export const PLUG = {
  /** Null for a clock that can't be had. */
  load(id: string): Promise<ClockAnimation | null> {
    const known = animations.get(id);
    if (known) return known;
    const animation = registered(id)
      ? Promise.resolve(registered(id))
      : addScript(`assets/plugins/plugin-${id}.js`).then(
          () => registered(id),
          () => null,
        );
    animations.set(id, animation);
    return animation;
  },

  /** Plays a clock in `box` until the story's page is left; null when it can't be played. */
  async mount(id: string, box: HTMLElement, mode?: string): Promise<ClockInstance | null> {
    const animation = await PLUG.load(id);
    // Looked up after the wait, because the page may have been left in the meantime.
    const layer = box.closest('.layer');
    if (!animation?.mount || !layer?.isConnected) return null;
    const { customParams, ...defaults } = animation.defaultParams ?? {};
    // customParams gets a fresh copy, so clocks of one kind don't share it. A mode overrides the
    // default one only when it is given.
    const values = { ...defaults, customParams: { ...(customParams as object) }, ...(mode && { mode }) };
    try {
      const clock = animation.mount(box, values);
      layer.addEventListener('story-dispose', () => clock.dispose?.(), { once: true });
      return clock;
    } catch (error) {
      console.error('mount', id, error);
      return null;
    }
  },
};
