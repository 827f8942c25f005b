import type { Area } from '../../../shared/rectangles';
import { BELOW_MAIN_TOP, besideMainWindow, GAP } from '../besideMainWindow';
import { fitInWorkArea } from '../clockLayout';

/** Edge of the trial's window and of the clip that plays in it. */
export const TRIAL_CLOCK = 400;
/** To the right side of the work area, where the main window leaves no room beside it. */
const LONELY_GAP = 3 * GAP;

export const resizeTrial = ({ x, y }: Pick<Area, 'x' | 'y'>, workArea: Area): Area =>
  fitInWorkArea({ x, y, width: TRIAL_CLOCK, height: TRIAL_CLOCK }, workArea);

export function placeTrial(main: Area | null, workArea: Area): Area {
  const atTheRight = workArea.x + workArea.width - TRIAL_CLOCK - LONELY_GAP;
  const x = main && besideMainWindow(main, workArea, TRIAL_CLOCK);
  const y = main ? main.y + BELOW_MAIN_TOP : workArea.y + (workArea.height - TRIAL_CLOCK) / 2;
  return resizeTrial({ x: x ?? atTheRight, y }, workArea);
}
