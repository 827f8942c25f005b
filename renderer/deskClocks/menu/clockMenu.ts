/*
 * Builds the context menu of a desktop clock from a snapshot of its state. The snapshot decides
 * which entries there are and which are marked, while each action gets the clock only when it is
 * picked and so works on its state at that time. The parts are joined with lines between them, and
 * if the result is too long, the clock's own settings are folded into one submenu.
 */
import type { TFunction } from 'i18next';
import { CLOCK_SIZES } from '../../../shared/clockSizes';
import { isDecor } from '../../../shared/clockTypes';
import { formatWorldNo } from '../../app/kit/formatWorldNo';
import type { TextKey } from '../../app/languages/resources';
import type { OwnControl, SecondHandMovement } from '../../codeClock/format';
import { applyOwnAction, ownActionId } from '../../codeClock/ownActions';
import { persistSecondHandMovement, secondHandMovementOptions } from '../../codeClock/secondHandMovement';
import { clickThroughLabel } from '../toolbar/clickThroughLabel';
import type { DeskWindowControls } from '../toolbar/DeskWindowControls';
import type { DisplayWorld } from '../worlds/displayWorld';
import type { ClockMenuEntry, ClockMenuTarget } from './clockMenuEntry';

/**
 * With an opacity that isn't among these, none of the choices is marked.
 */
export const CLOCK_OPACITY_OPTIONS = [100, 80, 60, 40] as const;

/** The main process cuts longer ones. */
const LONGEST_LEVEL = 48;

/**
 * One object for all lines, so it must not be changed in place.
 */
const SEPARATOR: ClockMenuEntry = { label: '', type: 'separator' };

export interface ClockMenuState {
  readonly world: DisplayWorld | null;
  readonly clockType: string | null | undefined;
  readonly ownControls: readonly OwnControl[];
  readonly desk: Pick<DeskWindowControls, 'size' | 'pinned' | 'locked' | 'clickThrough' | 'opacity'>;
  readonly secondHand: SecondHandMovement;
  readonly tickSound: boolean;
}

/**
 * Gets the clock as an argument rather than keeping it, since a menu may be older than the state
 * it acts on.
 */
type Act = (clock: ClockMenuTarget) => void;

const choice = (type: 'checkbox' | 'radio', id: string, label: string, checked: boolean, act: Act): ClockMenuEntry => ({
  id,
  label,
  type,
  checked,
  act,
});

/**
 * Brings its line along only if it has entries. A decoration without a world or settings would
 * otherwise get several lines in a row.
 */
const section = (...entries: readonly ClockMenuEntry[]): readonly ClockMenuEntry[] =>
  entries.length > 0 ? [SEPARATOR, ...entries] : [];

function titleEntries(world: DisplayWorld | null): readonly ClockMenuEntry[] {
  if (!world) return [];
  const { title, worldNo } = world;
  // A heading that can't be picked. Aurora with number 7 reads "Aurora · No.007", and without a
  // number just "Aurora".
  return [{ label: worldNo === null ? title : `${title} · No.${formatWorldNo(worldNo)}`, enabled: false }, SEPARATOR];
}

function windowEntries(
  t: TFunction,
  { size, pinned, locked, clickThrough, opacity }: ClockMenuState['desk'],
): readonly ClockMenuEntry[] {
  // The id holds the value, so that each choice can be found again by its id alone.
  const sizes = CLOCK_SIZES.map((each) =>
    choice('radio', `size:${each}`, each, each === size, ({ desk }) => desk.selectSize(each)),
  );
  const opacities = CLOCK_OPACITY_OPTIONS.map((each) =>
    choice('radio', `opacity:${each}`, `${each}%`, each === opacity, ({ desk }) => desk.setOpacity(each)),
  );
  return [
    { label: t('尺寸'), submenu: sizes },
    choice('checkbox', 'pin', t('总在最前'), pinned, ({ desk }) => desk.togglePin()),
    choice('checkbox', 'lock', t('锁定位置'), locked, ({ desk }) => desk.toggleLock()),
    choice('checkbox', 'click-through', clickThroughLabel(t), clickThrough, ({ desk }) => desk.toggleClickThrough()),
    { label: t('透明度'), submenu: opacities },
  ];
}

function worldEntries(t: TFunction, { world, clockType }: ClockMenuState): readonly ClockMenuEntry[] {
  const moves: readonly ClockMenuEntry[] = [
    {
      id: 'fullscreen',
      label: t('全屏显示'),
      accelerator: 'CmdOrCtrl+F',
      act: ({ desk }) => desk.requestFullscreen(),
    },
    { id: 'swap', label: t('换一个世界…'), act: ({ desk }) => desk.swapWorld() },
  ];
  const view: ClockMenuEntry = { id: 'view', label: t('在 Brisquel 中查看'), act: ({ desk }) => desk.viewInApp() };
  // Full screen and swapping are left out for a decoration; viewing needs a world to show. With
  // neither, the list is empty and its section disappears.
  return [...(isDecor(clockType) ? [] : moves), ...(world ? [view] : [])];
}

function clockEntries(t: TFunction, { clockType, secondHand, tickSound }: ClockMenuState): readonly ClockMenuEntry[] {
  // Three cases: a decoration gets nothing, a clock of another type only the radius, and a code
  // clock also time zone, second hand and ticking.
  if (isDecor(clockType)) return [];
  const radius: ClockMenuEntry = { id: 'radius', label: t('设置圆角'), act: ({ openRadius }) => openRadius() };
  if (clockType !== 'code') return [radius];
  // The only choices that leave the clock handed to them unused: the movement is stored as a
  // preference.
  const movements = secondHandMovementOptions.map(({ value, title }) =>
    choice('radio', `second-hand-movement:${value}`, t(title), value === secondHand, () =>
      persistSecondHandMovement(value),
    ),
  );
  return [
    radius,
    { id: 'timezone', label: t('设置时区'), act: ({ openTimeZone }) => openTimeZone() },
    { label: t('秒针走时'), submenu: movements },
    choice('checkbox', 'tick-sound', t('走表声'), tickSound, ({ toggleTickSound }) => toggleTickSound()),
  ];
}

/** A clock's own words: as it says them where the language has none. */
export const translateOwn = (t: TFunction, label: string): string => t(label as TextKey, { fallbackLng: false });

function ownEntry(t: TFunction, control: OwnControl): ClockMenuEntry {
  const label = translateOwn(t, control.label);
  // The controls are read when the entry is picked, so a toggle flips the value it has by then and
  // not the one shown in the menu.
  const own = (type: 'checkbox' | 'radio', id: string, text: string, checked: boolean) =>
    choice(type, id, text, checked, ({ own: { controls, set } }) =>
      applyOwnAction(id, { ownControls: controls, onOwnControlChange: set }),
    );
  // Only a real true sets the mark. A toggle is known by its key alone, an option by key and
  // value.
  if (control.type === 'toggle') return own('checkbox', ownActionId(control.key), label, control.value === true);
  const options = control.options.map((option) =>
    own('radio', ownActionId(control.key, option.value), translateOwn(t, option.label), option.value === control.value),
  );
  return { label, submenu: options };
}

/** A submenu can't hold another: what would be one stands under its title. */
const unfolded = (entry: ClockMenuEntry): readonly ClockMenuEntry[] =>
  entry.submenu ? [{ label: entry.label, enabled: false }, ...entry.submenu] : [entry];

/** The menu of a clock on the desktop. */
export function buildClockMenu(t: TFunction, state: ClockMenuState): readonly ClockMenuEntry[] {
  // A function, because the menu may be put together twice: once to measure it and once more with
  // the settings folded.
  const menuWith = (ownEntries: readonly ClockMenuEntry[]) => [
    ...titleEntries(state.world),
    ...windowEntries(t, state.desk),
    ...section(...worldEntries(t, state)),
    ...section(...clockEntries(t, state), ...ownEntries),
    ...section({
      id: 'close',
      label: t('从桌面拿下'),
      accelerator: 'CmdOrCtrl+W',
      act: ({ desk }) => desk.close(),
    }),
  ];
  const ownEntries = state.ownControls.map((control) => ownEntry(t, control));
  const menu = menuWith(ownEntries);
  // Lines and the title count too. A code clock with a world has 18 entries without its own
  // settings: 2 for the title, 5 for the window, 4 for the world, 5 for the clock and 2 for
  // closing. So 30 settings still fit, and 31 are folded.
  if (menu.length <= LONGEST_LEVEL) return menu;
  // Folding takes the settings down one level, so a select among them has to give up its submenu
  // and lists its options under a heading instead.
  return menuWith([{ label: t('时钟展示设置'), submenu: ownEntries.flatMap(unfolded) }]);
}
