/*
 * Reduces the controls that a plugin declares to the toggles and selects a user can set for each
 * clock, and finds values that fit them. A declaration passes checks of its key, label and type,
 * and a select also those of its options; what fails is left out without an error.
 */
import type { ControlOption, OwnControlDefinition, OwnControlValue } from '../format';

/** Set by the application, never by the user for one clock. */
const RESERVED_KEYS: readonly string[] = [
  'mode',
  'previewHour',
  'previewMinute',
  'previewSecond',
  'demo',
  'secondHandMovement',
  '__proto__',
];

export const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== '';

export const isOwnKey = (key: unknown): key is string => isText(key) && !RESERVED_KEYS.includes(key);

function optionsOf(declared: unknown): readonly ControlOption[] {
  const options = new Map<string, ControlOption>();
  for (const option of Array.isArray(declared) ? declared : []) {
    if (!isRecord(option)) continue;
    const { label, value } = option;
    // The first option with a value wins and later ones with the same value are dropped. A value
    // may be empty, a label may not.
    if (isText(label) && typeof value === 'string' && !options.has(value)) options.set(value, { label, value });
  }
  return [...options.values()];
}

function ownControlOf(key: string, definition: unknown): OwnControlDefinition | null {
  if (!isOwnKey(key) || !isRecord(definition) || !isText(definition.label)) return null;
  const { label, type } = definition;
  if (type === 'toggle') return { key, label, type };
  const options = type === 'select' ? optionsOf(definition.options) : [];
  // Types other than toggle and select arrive here with no options and are dropped like a select
  // without usable ones. Every select returned therefore has a first option, on which
  // `resolveValue` falls back.
  return options.length > 0 ? { key, label, type: 'select', options } : null;
}

/** What a plugin lets the user set for each clock; its declarations are foreign text. */
export function resolveOwnControls({ controls }: { readonly controls?: unknown }): readonly OwnControlDefinition[] {
  if (!isRecord(controls)) return [];
  return Object.entries(controls).flatMap(([key, definition]) => ownControlOf(key, definition) ?? []);
}

export const isValidValue = (control: OwnControlDefinition, value: unknown): value is OwnControlValue =>
  control.type === 'toggle' ? typeof value === 'boolean' : control.options.some((option) => option.value === value);

/** The first candidate that the control can take. */
export function resolveValue(control: OwnControlDefinition, ...candidates: readonly unknown[]): OwnControlValue {
  const found = candidates.find((candidate) => isValidValue(control, candidate)) as OwnControlValue | undefined;
  // `??` lets a found false or '' stand. Without a match a toggle is off.
  return found ?? (control.type === 'toggle' ? false : (control.options[0]?.value ?? ''));
}
