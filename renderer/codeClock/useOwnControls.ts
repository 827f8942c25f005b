import { useCallback, useState, useSyncExternalStore } from 'react';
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

interface ReportedManifest {
  readonly clockId: number;
  readonly fileUrl: string;
  readonly manifest: ClockManifest;
}

/** The settings that a clock's plugin declares, with their values for this clock. */
export function useOwnControls(item: EmojiItem | null | undefined): OwnControls {
  const clockId = item && hasOwnControls(item.clockType) ? item.id : null;
  const { fileUrl = '', params } = item?.codeClock ?? {};

  const [reported, setReported] = useState<ReportedManifest | null>(null);
  const onManifest = useCallback(
    (manifest: ClockManifest) => {
      if (clockId !== null) setReported({ clockId, fileUrl, manifest });
    },
    [clockId, fileUrl],
  );
  const manifest = reported?.clockId === clockId && reported?.fileUrl === fileUrl ? reported.manifest : null;

  const follow = useCallback((listener: () => void) => subscribe(clockId, listener), [clockId]);
  const stored = readValues(useSyncExternalStore(follow, () => readSnapshot(clockId)));

  const controls = (manifest ? resolveOwnControls(manifest) : []).map((control): OwnControl => {
    const { key } = control;
    return { ...control, value: resolveValue(control, stored[key], params?.[key], manifest?.defaultParams[key]) };
  });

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
