/*
 * Wraps a face's paint function in the life cycle that a host drives. Each mount has its own stage
 * and flags, and every picture goes through one `paint`, which reads the time, begins the stage
 * with the share of the light and then calls the face. Nothing is drawn before the fonts have
 * settled or after disposal. Mounting requests no frame by itself: the loop starts with
 * `setPaused(false)`.
 */
import { lightShare } from './daylight';
import type { ClockPlugin, Values } from './plugin';
import { Stage } from './stage';
import { type Moment, readMoment } from './time';

export interface Face {
  readonly id: string;
  readonly name: string;
  /** Digital faces offer the choice between twelve and twenty-four hours. */
  readonly kind: 'digital' | 'analog' | 'calendar' | 'decor';
  /**
   * Only handed on as `frameRate`; the loop here doesn't throttle and paints on every animation
   * frame.
   */
  readonly fps: number;
  readonly defaultParams: Values;
  /** Settles when the fonts of the face can be drawn with. */
  readonly fonts?: () => Promise<unknown>;
  paint(stage: Stage, now: Moment, values: Values): void;
}

const HOUR_FORMAT = {
  type: 'select',
  label: '小时制',
  options: [
    { value: '24', label: '24 小时制' },
    { value: '12', label: '12 小时制' },
  ],
};

/** Turns a face into a plugin: sizes, frames, pauses and updates are the same for all of them. */
export function createClock(face: Face): ClockPlugin {
  const digital = face.kind === 'digital';
  return {
    apiVersion: 1,
    animation: {
      id: face.id,
      name: face.name,
      category: face.kind === 'analog' ? 'custom' : 'clock',
      defaultParams: digital ? { ...face.defaultParams, hourFormat: '24' } : face.defaultParams,
      controls: digital ? { hourFormat: HOUR_FORMAT } : {},
      frameRate: { version: 1, fps: face.fps },
      mount(root, firstValues) {
        const stage = new Stage(root);
        let values = firstValues;
        let frame = 0;
        let paused = false;
        let disposed = false;
        let ready = !face.fonts;

        const paint = () => {
          if (!ready || disposed) return;
          const now = readMoment(values);
          stage.begin(lightShare(now.time));
          face.paint(stage, now, values);
        };
        const run = () => {
          paint();
          frame = paused || disposed ? 0 : requestAnimationFrame(run);
        };
        const start = () => {
          // A `frame` other than 0 means that a loop is already running; without this check a
          // repeated `setPaused(false)` would start a second one.
          if (!frame && !paused && !disposed) frame = requestAnimationFrame(run);
        };
        const show = () => {
          ready = true;
          paint();
        };
        // A failed load also ends the wait, so the face is then drawn with whatever fonts there
        // are instead of staying blank.
        face.fonts?.().then(show, show);

        return {
          dispose() {
            // The flag is needed besides the cancelling, since fonts may settle later and would
            // still call `paint`.
            disposed = true;
            cancelAnimationFrame(frame);
          },
          update(next) {
            values = next;
            stage.forget();
            paint();
          },
          resize(width, height) {
            stage.resize(width, height);
            paint();
          },
          setPaused(next) {
            paused = next;
            if (paused) {
              cancelAnimationFrame(frame);
              frame = 0;
            } else start();
          },
        };
      },
    },
  };
}

/** The variant that the parameters name, or the first one. */
export function variantOf<T>(variants: Readonly<Record<string, T>>, name: unknown): T {
  // Only own keys count, so a name such as `toString` gets the first variant and not an inherited
  // function.
  const found = typeof name === 'string' && Object.hasOwn(variants, name) ? variants[name] : undefined;
  const variant = found ?? Object.values(variants)[0];
  if (!variant) throw new Error('A face needs at least one variant');
  return variant;
}
