/*
 * Sends the request for a clock's window together with either the picture lifted off the page or
 * the code that says why none was. A missing picture never holds the request back, and even an
 * error while lifting becomes a code. Only a failure to send reaches the caller.
 */
import type { CreateImageWindowRequest, PlacementReason } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import { supportsPlacement } from '../../../shared/placementMotion';
import { beginPlacement, leavePlacement, localPlacementBusy } from './localPlacement';
import { readSource } from './readSource';

type Picture = Pick<CreateImageWindowRequest, 'deskSource' | 'deskPlaceSkip'>;
type Request = Omit<CreateImageWindowRequest, keyof Picture>;

const without = (code: PlacementReason, detail?: string): Picture => ({ deskPlaceSkip: { code, detail } });

/** Lifts the picture that the page shows of the world, or tells why none can fly. */
function liftPicture({ id, fullscreen }: Request, platform: string): Picture {
  if (fullscreen) return without('fullscreen');
  if (!supportsPlacement(platform)) return without('unsupported_platform');
  // Checked before the page is read, so a second request leaves the flight under way alone.
  if (localPlacementBusy()) return without('placement_busy');
  try {
    const reading = readSource(id);
    if (reading.skip) return without(reading.skip);
    beginPlacement(reading.node, reading.source);
    return { deskSource: reading.source };
  } catch (error) {
    return without('source_error', errorDetail(error));
  }
}

/** Asks for a clock's window. Throws when the request can't be sent. */
export function requestPlacement(request: Request): void {
  const bridge = globalThis.desktopBridge;
  if (!bridge) return;
  const picture = liftPicture(request, bridge.platform);
  try {
    bridge.ipc.sendMessage('create-image-window', { ...request, ...picture });
  } catch (error) {
    // The picture has already been lifted by now, so the flight is ended before the error goes on.
    if (picture.deskSource) leavePlacement(request.id, 'ipc_failed');
    throw error;
  }
}
