import type { CreateImageWindowRequest, DeskSource, PlacementReason } from '../../../shared/channels';
import { log } from '../../core/log';

export interface PlacementReport {
  readonly mark: (name: string) => void;
  readonly finish: (code: PlacementReason, detail?: string) => void;
}

/** Tells the log how a placement ended. */
export const placementReport = (
  worldId: number | null,
  _access?: CreateImageWindowRequest['deskAccess'],
  _interrupted = false,
  _source?: DeskSource,
): PlacementReport => ({
  mark: () => {},
  finish: (code, detail) => log.info(`[desk-place] ${JSON.stringify({ worldId, code, detail })}`),
});
