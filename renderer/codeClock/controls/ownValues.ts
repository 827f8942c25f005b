/*
 * Keeps the control values of each clock as JSON in shared text and tells listeners about changes.
 * Readers pass the text from `readSnapshot` to `readValues`; `saveValues` merges one value into
 * the stored ones, writes the result and announces its storage key in this window.
 */
import { onSharedTextChange, readSharedText, writeSharedText } from '../../app/sharedText';
import type { OwnControlDefinition, OwnControlValue } from '../format';
import { isOwnKey, isRecord, isValidValue } from './ownControls';

const CHANGE_EVENT = 'code-clock-controls-change';

export type OwnValues = Readonly<Record<string, OwnControlValue>>;

type ClockId = number | null;

const storageKeyOf = (clockId: number): string => `code-clock-controls:${clockId}`;

/**
 * Returns the text and not the parsed values: equal texts compare equal, while each parse makes a
 * new object.
 */
export const readSnapshot = (clockId: ClockId): string | null =>
  clockId === null ? null : readSharedText(storageKeyOf(clockId));

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

export function readValues(snapshot: string | null): OwnValues {
  const stored = snapshot === null ? null : parse(snapshot);
  if (!isRecord(stored)) return {};
  // Checks the key and the kind of value only. Whether a value fits its control is not known here,
  // so a stored option may be one that the plugin no longer has.
  const isOwnValue = (entry: [string, unknown]): entry is [string, OwnControlValue] =>
    isOwnKey(entry[0]) && ['boolean', 'string'].includes(typeof entry[1]);
  return Object.fromEntries(Object.entries(stored).filter(isOwnValue));
}

/** Hears of every change of the clock's values, made here or in another window. */
export function subscribe(clockId: ClockId, listener: () => void): () => void {
  if (clockId === null) return () => {};
  const key = storageKeyOf(clockId);
  const onChange = (event: Event) => {
    // All clocks share one event name; the storage key in `detail` tells them apart.
    if ((event as CustomEvent<unknown>).detail === key) listener();
  };
  window.addEventListener(CHANGE_EVENT, onChange);
  const stopListening = onSharedTextChange(key, listener);
  return () => {
    window.removeEventListener(CHANGE_EVENT, onChange);
    stopListening();
  };
}

/** Keeps the values of the given controls only, so that what a plugin no longer declares is forgotten. */
export function saveValues(
  clockId: number,
  controls: readonly OwnControlDefinition[],
  key: string,
  value: OwnControlValue,
): void {
  // With {a: true, b: 'x'} stored, setting b to 'y' while only b is declared leaves {b: 'y'}. A
  // value that its control cannot take is dropped as well.
  const values = new Map(Object.entries(readValues(readSnapshot(clockId)))).set(key, value);
  const kept = controls.flatMap((control) => {
    const own = values.get(control.key);
    return isValidValue(control, own) ? [[control.key, own] as const] : [];
  });
  const storageKey = storageKeyOf(clockId);
  writeSharedText(storageKey, JSON.stringify(Object.fromEntries(kept)));
  // Sent after the write, since listeners run during the dispatch and may read the values at once.
  window.dispatchEvent(new CustomEvent(CHANGE_EVENT, { detail: storageKey }));
}
