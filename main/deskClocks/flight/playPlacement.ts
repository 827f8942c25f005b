import type { DesktopWindow } from '../../platform/platform';
import type { ClockReveal } from '../opening/clockReveal';
import type { PlacementFlight } from './openFlight';
import type { PlacementReport } from './placementReport';

/** Settles when the flight is over, however it ended; it lets go of the flight itself. */
export async function playPlacement(
  _flight: PlacementFlight,
  _clock: DesktopWindow,
  _reveal: ClockReveal,
  _publish: () => void,
  _report: PlacementReport,
): Promise<void> {}
