import type { TFunction } from 'i18next';
import type { ClockMenuItem, ClockSize } from '../../../shared/channels';
import { CLOCK_WINDOW_SIZES } from '../../../shared/clockSizes';
import { isDecor } from '../../../shared/clockTypes';
import { formatWorldNo } from '../../app/kit/formatWorldNo';
import type { TextKey } from '../../app/languages/resources';
import type { OwnControl, SecondHandMovement } from '../../codeClock/format';
import { ownActionId } from '../../codeClock/ownActions';
import { secondHandMovementOptions } from '../../codeClock/secondHandMovement';
import { altKeyName } from '../toolbar/altKeyName';
import type { DeskWindowControls } from '../toolbar/DeskWindowControls';
import type { DisplayWorld } from '../worlds/displayWorld';

export const CLOCK_OPACITY_OPTIONS = [100, 80, 60, 40] as const;

/** The main process cuts longer ones. */
const LONGEST_LEVEL = 48;

const SIZES = Object.keys(CLOCK_WINDOW_SIZES) as ClockSize[];

const SEPARATOR: ClockMenuItem = { label: '', type: 'separator' };

export interface ClockMenuState {
  readonly world: DisplayWorld | null;
  readonly clockType: string | null | undefined;
  readonly ownControls: readonly OwnControl[];
  readonly desk: Pick<DeskWindowControls, 'size' | 'pinned' | 'locked' | 'clickThrough' | 'opacity'>;
  readonly secondHand: SecondHandMovement;
  readonly tickSound: boolean;
}

const choice = (type: 'checkbox' | 'radio', id: string, label: string, checked: boolean): ClockMenuItem => ({
  id,
  label,
  type,
  checked,
});

const section = (...items: ClockMenuItem[]): ClockMenuItem[] => (items.length > 0 ? [SEPARATOR, ...items] : []);

function titleItems(world: DisplayWorld | null): ClockMenuItem[] {
  if (!world) return [];
  const { title, worldNo } = world;
  return [{ label: worldNo === null ? title : `${title} · No.${formatWorldNo(worldNo)}`, enabled: false }, SEPARATOR];
}

function windowItems(t: TFunction, { size, pinned, locked, clickThrough, opacity }: ClockMenuState['desk']) {
  const opacities = CLOCK_OPACITY_OPTIONS.map((each) =>
    choice('radio', `opacity:${each}`, `${each}%`, each === opacity),
  );
  return [
    { label: t('尺寸'), submenu: SIZES.map((each) => choice('radio', `size:${each}`, each, each === size)) },
    choice('checkbox', 'pin', t('总在最前'), pinned),
    choice('checkbox', 'lock', t('锁定位置'), locked),
    choice('checkbox', 'click-through', t('点击穿透（按住 {{key}} 临时可点）', { key: altKeyName() }), clickThrough),
    { label: t('透明度'), submenu: opacities },
  ];
}

function worldItems(t: TFunction, { world, clockType }: ClockMenuState): ClockMenuItem[] {
  const moves = [
    { id: 'fullscreen', label: t('全屏显示'), accelerator: 'CmdOrCtrl+F' },
    { id: 'swap', label: t('换一个世界…') },
  ];
  const view = { id: 'view', label: t('在 Brisquel 中查看') };
  return [...(isDecor(clockType) ? [] : moves), ...(world ? [view] : [])];
}

function clockItems(t: TFunction, { clockType, secondHand, tickSound }: ClockMenuState): ClockMenuItem[] {
  if (isDecor(clockType)) return [];
  const radius = { id: 'radius', label: t('设置圆角') };
  if (clockType !== 'code') return [radius];
  const movements = secondHandMovementOptions.map(({ value, title }) =>
    choice('radio', `second-hand-movement:${value}`, t(title), value === secondHand),
  );
  return [
    radius,
    { id: 'timezone', label: t('设置时区') },
    { label: t('秒针走时'), submenu: movements },
    choice('checkbox', 'tick-sound', t('走表声'), tickSound),
  ];
}

/** A clock's own words: as it says them where the language has none. */
export const translateOwn = (t: TFunction, label: string): string => t(label as TextKey, { fallbackLng: false });

function ownItem(t: TFunction, control: OwnControl): ClockMenuItem {
  const label = translateOwn(t, control.label);
  if (control.type === 'toggle') return choice('checkbox', ownActionId(control.key), label, control.value === true);
  const options = control.options.map((option) =>
    choice(
      'radio',
      ownActionId(control.key, option.value),
      translateOwn(t, option.label),
      option.value === control.value,
    ),
  );
  return { label, submenu: options };
}

/** A submenu can't hold another: what would be one stands under its title. */
const unfolded = ({ submenu, ...item }: ClockMenuItem): ClockMenuItem[] =>
  submenu ? [{ ...item, enabled: false }, ...submenu] : [item];

/** The menu of a clock on the desktop, for the main process to show. */
export function buildClockMenu(t: TFunction, state: ClockMenuState): ClockMenuItem[] {
  const menuWith = (ownItems: readonly ClockMenuItem[]) => [
    ...titleItems(state.world),
    ...windowItems(t, state.desk),
    ...section(...worldItems(t, state)),
    ...section(...clockItems(t, state), ...ownItems),
    ...section({ id: 'close', label: t('从桌面拿下'), accelerator: 'CmdOrCtrl+W' }),
  ];
  const ownItems = state.ownControls.map((control) => ownItem(t, control));
  const menu = menuWith(ownItems);
  if (menu.length <= LONGEST_LEVEL) return menu;
  return menuWith([{ label: t('时钟展示设置'), submenu: ownItems.flatMap(unfolded) }]);
}
