/*
 * Turns the id of a picked menu entry into a call on the desk window's controls, on one of the
 * openers, or on the clock's own controls. Ids without a value are looked up in a table, while ids
 * of the form name:value are split and matched by name. No step returns early, so an id passes
 * through all of them and ends at applyOwnAction.
 */
import { isClockWindowSize } from '../../../shared/clockSizes';
import { applyOwnAction } from '../../codeClock/ownActions';
import { isSecondHandMovement, persistSecondHandMovement } from '../../codeClock/secondHandMovement';
import type { OwnControls } from '../../codeClock/useOwnControls';
import type { DeskWindowControls } from '../toolbar/DeskWindowControls';

export interface ClockMenuActions {
  readonly desk: DeskWindowControls;
  readonly own: Pick<OwnControls, 'controls' | 'set'>;
  readonly openRadius: () => void;
  readonly openTimeZone: () => void;
  readonly toggleTickSound: () => void;
}

/** Does what was picked in the clock's menu. */
export function performClockAction(id: string, actions: ClockMenuActions): void {
  const { desk, own } = actions;
  const plain: Readonly<Record<string, () => void>> = {
    pin: desk.togglePin,
    lock: desk.toggleLock,
    'click-through': desk.toggleClickThrough,
    fullscreen: desk.requestFullscreen,
    swap: desk.swapWorld,
    view: desk.viewInApp,
    radius: actions.openRadius,
    timezone: actions.openTimeZone,
    'tick-sound': actions.toggleTickSound,
    close: desk.close,
  };
  // An id that carries a value has no entry in the table, so the optional call passes over it.
  plain[id]?.();
  // 'opacity:40' gives the name 'opacity' and the value '40'. Without a colon the value is
  // undefined.
  const [name, value] = id.split(':');
  if (name === 'size' && isClockWindowSize(value)) desk.selectSize(value);
  if (name === 'opacity') desk.setOpacity(Number(value));
  if (name === 'second-hand-movement' && isSecondHandMovement(value)) persistSecondHandMovement(value);
  applyOwnAction(id, { ownControls: own.controls, onOwnControlChange: own.set });
}
