import { isValidValue } from './controls/ownControls';
import type { OwnControl, OwnControlValue } from './format';

const PREFIX = 'own:';

/** The menu action of a toggle, or of one option of a select. Only the first "=" parts key and value. */
export function ownActionId(key: string, value?: string): string {
  const id = PREFIX + key.replaceAll('%', '%25').replaceAll('=', '%3D');
  return value === undefined ? id : `${id}=${value}`;
}

interface OwnControlTarget {
  readonly ownControls: readonly OwnControl[];
  readonly onOwnControlChange: (key: string, value: OwnControlValue) => void;
}

/** Performs a choice from a menu; ids of anything else are ignored. */
export function applyOwnAction(id: string, { ownControls, onOwnControlChange }: OwnControlTarget): void {
  if (!id.startsWith(PREFIX)) return;
  const [, written = '', value] = /^([^=]*)(?:=(.*))?$/s.exec(id.slice(PREFIX.length)) ?? [];
  const key = written.replaceAll('%3D', '=').replaceAll('%25', '%');
  const control = ownControls.find((each) => each.key === key);
  if (control?.type === 'toggle' && value === undefined) onOwnControlChange(key, !control.value);
  if (control?.type === 'select' && isValidValue(control, value)) onOwnControlChange(key, value);
}
