/*
 * Joins what a clock's plugin declares with what is stored for that clock. The player gets the
 * options: it reports the manifest through them and receives the values in return. Until that
 * report the stored values pass through unresolved and there are no controls; afterwards the
 * values come from the resolved controls alone. Setting a value writes only to the storage, and
 * the subscription brings the change back into the hook.
 */
import { useCallback, useMemo, useState, useSyncExternalStore } from 'react';
import { hasOwnControls } from '../../shared/clockTypes';
import { isValidValue, resolveOwnControls, resolveValue } from './controls/ownControls';
import { readSnapshot, readValues, saveValues, subscribe } from './controls/ownValues';
import type { EmojiItem } from './EmojiItem';
import type { ClockManifest, ClockValues, OwnControl, OwnControlValue } from './format';

/** For the clock that the controls belong to. */
export interface CodeClockOptions {
  readonly ownParams: ClockValues;
  readonly onManifest: (manifest: ClockManifest) => void;
}

export interface OwnControls {
  readonly controls: readonly OwnControl[];
  readonly set: (key: string, value: OwnControlValue) => void;
  readonly options: CodeClockOptions;
}

/**
 * Keeps the clock and the file that a manifest came from, so that it can be told apart from the
 * present ones.
 */
interface ReportedManifest {
  readonly clockId: number;
  readonly fileUrl: string;
  readonly manifest: ClockManifest;
}

/** The settings that a clock's plugin declares, with their values for this clock. */
export function useOwnControls(item: EmojiItem | null | undefined): OwnControls {
  // Null for no item and for a type without own controls; reports and writes are then ignored.
  const clockId = item && hasOwnControls(item.clockType) ? item.id : null;
  const { fileUrl = '', params } = item?.codeClock ?? {};

  const [reported, setReported] = useState<ReportedManifest | null>(null);
  const onManifest = useCallback(
    (manifest: ClockManifest) => {
      if (clockId !== null) setReported({ clockId, fileUrl, manifest });
    },
    [clockId, fileUrl],
  );
  // A manifest of another clock or file is passed over at once, in the same render, with no reset
  // of state. Without a report the left side is undefined, which does not equal a null id either.
  const manifest = reported?.clockId === clockId && reported?.fileUrl === fileUrl ? reported.manifest : null;

  // Must stay the same function for a clock, as React subscribes anew whenever it gets another
  // one.
  const follow = useCallback((listener: () => void) => subscribe(clockId, listener), [clockId]);
  const snapshot = useSyncExternalStore(follow, () => readSnapshot(clockId));
  const stored = useMemo(() => readValues(snapshot), [snapshot]);

  // The same list until something in it changes: others announce it to the whole window.
  const controls = useMemo(
    () =>
      (manifest ? resolveOwnControls(manifest) : []).map((control): OwnControl => {
        const { key } = control;
        // Candidates in order of rank: with '13' stored, '12' on the item and '24' from the
        // plugin, options of 12 and 24 give '12'.
        return { ...control, value: resolveValue(control, stored[key], params?.[key], manifest?.defaultParams[key]) };
      }),
    [manifest, stored, params],
  );

  return {
    controls,
    set(key, value) {
      const control = controls.find((each) => each.key === key);
      if (clockId !== null && control && isValidValue(control, value)) saveValues(clockId, controls, key, value);
    },
    options: {
      ownParams: manifest ? Object.fromEntries(controls.map(({ key, value }) => [key, value])) : stored,
      onManifest,
    },
  };
}
