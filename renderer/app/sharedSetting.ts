import { useEffect, useState } from 'react';
import { onSharedTextChange, readSharedText, writeSharedText } from './sharedText';

/** One choice that everything in all windows follows at once. */
export interface SharedSetting<Value> {
  readonly key: string;
  /** What the stored text stands for; null when there is none. */
  readonly parse: (text: string | null) => Value;
}

const changeEventOf = ({ key }: SharedSetting<unknown>): string => `${key}-change`;

export const readSetting = <Value>(setting: SharedSetting<Value>): Value => setting.parse(readSharedText(setting.key));

/** Null takes the stored text away. */
export function persistSetting<Value>(setting: SharedSetting<Value>, value: Value): void {
  writeSharedText(setting.key, value === null ? null : String(value));
  window.dispatchEvent(new CustomEvent(changeEventOf(setting), { detail: value }));
}

export function useSetting<Value>(setting: SharedSetting<Value>): Value {
  const [value, setValue] = useState(() => readSetting(setting));
  useEffect(() => {
    // It may have changed since the first drawing.
    setValue(() => readSetting(setting));
    // By the event, not the storage: a page that can't write follows itself at least.
    const onChange = (event: Event) => setValue(() => (event as CustomEvent<Value>).detail);
    window.addEventListener(changeEventOf(setting), onChange);
    const stopListening = onSharedTextChange(setting.key, () => setValue(() => readSetting(setting)));
    return () => {
      window.removeEventListener(changeEventOf(setting), onChange);
      stopListening();
    };
  }, [setting]);
  return value;
}
