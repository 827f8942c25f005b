/*
 * Checks that an action id leads back to its control and new value, and that an id fitting no
 * control changes nothing.
 */
import { expect, it, vi } from 'vitest';
import type { OwnControl } from './format';
import { applyOwnAction, ownActionId } from './ownActions';

const options = [
  { label: '一', value: 'a=b%' },
  { label: '二', value: '' },
];
/**
 * The key holds `%` and `=`, which ids must carry unharmed. The toggle stands at true, so its
 * action asks for false.
 */
const ownControls: readonly OwnControl[] = [
  { key: '50%3D=half', label: '半', type: 'toggle', value: true },
  { key: 'tone', label: '调', type: 'select', options, value: '' },
];

it.each([
  [ownActionId('50%3D=half'), ['50%3D=half', false]],
  [ownActionId('tone', 'a=b%'), ['tone', 'a=b%']],
  [ownActionId('tone', ''), ['tone', '']],
  [ownActionId('50%3D=half', 'true'), null],
  [ownActionId('tone'), null],
  [ownActionId('tone', 'c'), null],
  [ownActionId('other'), null],
  ['tone=a=b%', null],
])('performs %s', (id, change) => {
  const onOwnControlChange = vi.fn();
  applyOwnAction(id, { ownControls, onOwnControlChange });
  // For `null` the handler must not be called at all.
  expect(onOwnControlChange.mock.calls).toEqual(change ? [change] : []);
});
