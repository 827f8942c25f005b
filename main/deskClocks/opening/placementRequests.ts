import type { PlacementSkip } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import { log } from '../../core/log';
import { sendTo } from '../../core/messages';
import type { MessageSender, PageContents } from '../../platform/platform';
import { isMainPage, windowState } from '../../windows/windowState';
import { readSkip } from '../flight/placementReasons';
import { type PlacementReport, placementReport } from '../flight/placementReport';
import { fullscreenOpenWorld } from '../worldClocks';
import { type ClockRequest, readClockRequest } from './clockRequest';
import type { ClockOrder } from './createImageWindow';

/** After a clock has opened, a click that was still meant for it opens no second one. */
const HOLD_MS = 600;

type Create = (order: ClockOrder) => Promise<void>;

/** Lets one creation of a world run at a time. */
export function createImageWindowRequestHandler(
  create: Create,
): (order: ClockOrder) => Promise<'created' | 'duplicate'> {
  const held = new Set<number>();
  return async (order) => {
    const { id } = order.record;
    if (held.has(id)) return 'duplicate';
    held.add(id);
    try {
      await create(order);
    } catch (error) {
      held.delete(id);
      throw error;
    }
    setTimeout(() => held.delete(id), HOLD_MS);
    return 'created';
  };
}

/** Why no flight can bring the clock, as far as the request tells. */
export function requestSkip(
  { id, fullscreen, deskSource, deskPlaceSkip }: ClockRequest,
  sender: PageContents,
): PlacementSkip | undefined {
  if (fullscreen) return { code: 'fullscreen' };
  if (!deskSource) return (isMainPage(sender) && readSkip(deskPlaceSkip)) || { code: 'source_not_sent' };
  if (deskSource.worldId !== id) return { code: 'world_mismatch' };
  const { mainWindow } = windowState;
  if (!mainWindow) return { code: 'owner_missing' };
  if (mainWindow.isDestroyed) return { code: 'owner_destroyed' };
  return isMainPage(sender) ? undefined : { code: 'sender_mismatch' };
}

/** The report of a request, which also lets the page put its lifted picture away. */
function openReport({ id, deskAccess, deskSource }: ClockRequest, sender: PageContents): PlacementReport {
  const session = deskSource?.session;
  const report = placementReport(id, deskAccess, Boolean(session), deskSource);
  let isFinished = false;
  return {
    ...report,
    finish(code, detail) {
      if (isFinished) return;
      isFinished = true;
      try {
        if (session) sendTo(sender, 'desk-place-source', session, code === 'played' ? 'finish' : 'fallback');
      } catch {
        // The page is on its way out.
      }
      report.finish(code, detail);
    },
  };
}

export function placementRequestHandler(create: Create): (sender: MessageSender, request: unknown) => Promise<void> {
  const createOnce = createImageWindowRequestHandler(create);

  return async ({ page }, value) => {
    const request = readClockRequest(value);
    if (!request) return;
    const { id, slug, title, coverImageUrl, size, fullscreen, deskPlacement, deskSource } = request;
    const answer = (outcome: 'opened' | 'failed') => sendTo(page, 'create-image-window', id, outcome);
    const report = openReport(request, page);
    log.info('[window] create image window requested', { productId: id });
    try {
      if (fullscreen && fullscreenOpenWorld(id)) {
        report.finish('fullscreen');
        answer('opened');
        return;
      }
      const deskPlaceSkip = requestSkip(request, page);
      const result = await createOnce({
        record: { id, slug, title, coverImageUrl, size },
        fullscreen,
        deskPlacement: deskPlacement && !fullscreen && isMainPage(page),
        deskSource: deskPlaceSkip ? undefined : deskSource,
        deskPlaceSkip,
        report,
        onOpened: () => answer('opened'),
      });
      if (result === 'duplicate') report.finish('duplicate_request');
    } catch (error) {
      report.finish('window_error', errorDetail(error));
      log.error('[window] create image window failed', error);
      answer('failed');
    }
  };
}
