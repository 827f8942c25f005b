/**
 * Merges loosely typed settings over defaults and brings the result into range. mergeCustomParams
 * takes its keys and types from the defaults, so unknown keys never get through; dialSettings
 * applies it to a dial's own defaults and then limits the speed.
 */
type CustomParams = Readonly<Record<string, string | boolean | number>>;

export const customDefaults = { motionSpeed: 1, showSecondHand: true };

export interface DialSettings {
  readonly motionSpeed: number;
  readonly showSecondHand: boolean;
}

const isOfType = <T>(value: unknown, like: T): value is T =>
  typeof value === typeof like && (typeof value !== 'number' || Number.isFinite(value));

/** The defaults, each replaced by the last of the sources that has a value of its type under its key. */
export function mergeCustomParams<T extends CustomParams>(defaults: T, ...sources: readonly unknown[]): T {
  const merged: Record<string, unknown> = { ...defaults };
  for (const source of sources) {
    if (typeof source !== 'object' || source === null) continue;
    for (const [key, fallback] of Object.entries(defaults)) {
      // Own properties only, so nothing from a prototype counts.
      const value: unknown = Object.hasOwn(source, key) ? Reflect.get(source, key) : undefined;
      if (isOfType(value, fallback)) merged[key] = value;
    }
  }
  return merged as T;
}

export function dialSettings(...sources: readonly unknown[]): DialSettings {
  const { motionSpeed, showSecondHand } = mergeCustomParams(customDefaults, ...sources);
  // Clamping follows merging: a later 3 replaces an earlier 0.7 and ends up as 1.5.
  return { motionSpeed: Math.min(1.5, Math.max(0.5, motionSpeed)), showSecondHand };
}
