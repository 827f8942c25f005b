import { isPilotMode, type PilotMode } from '../../../../shared/restReminder/minerTiming';
import { isDebugEnvironment } from '../../../core/buildSettings';

/** For developers, who set it in the environment. */
export function pilotMode(): PilotMode {
  const wanted = process.env.REST_SCENE_PILOT;
  return isDebugEnvironment() && isPilotMode(wanted) ? wanted : 'off';
}
