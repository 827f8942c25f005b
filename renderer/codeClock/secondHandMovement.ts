import type { TextKey } from '../app/languages/resources';
import { persistSetting, readSetting, type SharedSetting, useSetting } from '../app/sharedSetting';
import type { SecondHandMovement } from './format';
import { secondAngle } from './plugins/shared/handAngles';

interface MovementOption {
  readonly value: SecondHandMovement;
  readonly title: TextKey;
  readonly description: TextKey;
}

/** In the order in which menus show them. */
export const secondHandMovementOptions: readonly MovementOption[] = [
  { value: 'quartz', title: '石英', description: '每秒跳动一次' },
  { value: 'mechanical', title: '机械', description: '每秒八个小步' },
  { value: 'digital', title: '数字', description: '连续平滑扫动' },
];

export const isSecondHandMovement = (value: unknown): value is SecondHandMovement =>
  secondHandMovementOptions.some((option) => option.value === value);

/** Where the hand stands, in degrees clockwise from 12. */
export const calculateSecondHandRotation = (time: Date, movement: SecondHandMovement): number =>
  secondAngle(time.getSeconds() + time.getMilliseconds() / 1000, movement);

const setting: SharedSetting<SecondHandMovement> = {
  key: 'second-hand-movement',
  parse: (text) => (isSecondHandMovement(text) ? text : 'quartz'),
};

export const readSecondHandMovement = (): SecondHandMovement => readSetting(setting);

export const persistSecondHandMovement = (movement: SecondHandMovement): void => persistSetting(setting, movement);

/** How the second hands of all clocks move, in every window. */
export const useSecondHandMovement = () => ({ movement: useSetting(setting), setMovement: persistSecondHandMovement });
