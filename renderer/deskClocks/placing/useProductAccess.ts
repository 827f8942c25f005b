import i18next from 'i18next';
import { useEffect, useState } from 'react';
import { toast } from 'sonner';
import { canFullscreen } from '../../../shared/clockTypes';
import { trackEvent } from '../../app/analytics/usageEvents';
import { type EmojiPackDetail, worldPosterOf } from '../../app/api/worldCard';
import type { IsCurrent } from '../../app/contexts/ActionSource';
import type { PlaceRequest } from '../../app/desk/DeskContext';
import { errorMessageOf } from '../../app/http/clientErrors';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import { sessionAction } from '../../app/session/sessionAction';
import { setError } from '../../app/store/pageSlice';
import { store } from '../../app/store/store';
import { readClockProduct } from '../worlds/clockProduct';
import { keepWorld } from '../worlds/keptWorld';
import { fetchProductDetail } from './fetchProductDetail';
import { requestPlacement } from './requestPlacement';

/** A click that comes so soon after its window was asked for belongs to the one before. */
const REPEAT_MS = 600;

interface Click {
  readonly request: PlaceRequest;
  readonly clickedAt: number;
  /** While the session lasts in which it was made. */
  readonly isWanted: IsCurrent;
}

/** Lets a click go on once it may. */
export type ClickGate = (run: () => void, request: PlaceRequest) => void;

const isSame = (a: PlaceRequest, b: PlaceRequest): boolean =>
  a.id === b.id && a.size === b.size && Boolean(a.fullscreen) === Boolean(b.fullscreen);

function showFailure(text: string, retry?: () => void): void {
  store.dispatch(setError(text));
  toast.error(text, retry && { action: { label: i18next.t('重试'), onClick: retry } });
}

const showNoWindow = () => showFailure(i18next.t('无法打开商品详情窗口，请稍后再试。'));

/** Brings clicked worlds to the desktop: one at a time, and of those that are clicked meanwhile the last. */
function createProductAccess(pageName: () => string) {
  let current: Click | null = null;
  let next: Click | null = null;
  let lastSent: (Click & { readonly sentAt: number }) | null = null;
  /** What is to be done once a world has its window. */
  const onOpened = new Map<number, () => void>();

  function open(detail: EmojiPackDetail, click: Click): void {
    const { request, clickedAt, isWanted } = click;
    const { id, size } = request;
    const isFullscreen = request.fullscreen && canFullscreen(detail.clockType);
    const sentAt = Date.now();
    const product = readClockProduct(detail);
    // The clock's page then starts without a request of its own.
    if (product) keepWorld(product);
    try {
      requestPlacement({
        deskAccess: { clickedAt, accessibleAt: sentAt },
        id,
        coverImageUrl: worldPosterOf(detail),
        title: detail.title,
        ...(size && { size }),
        ...(isFullscreen ? { fullscreen: true } : { deskPlacement: true }),
      });
    } catch (error) {
      localLogger.error('product-access', '打开商品详情窗口失败', error);
      showNoWindow();
      return;
    }
    lastSent = { ...click, sentAt };
    const { onOpened: follow } = request;
    // A request that came too soon after the last one gets no answer: what it left here isn't for this one.
    if (follow) onOpened.set(id, () => isWanted() && follow());
    else onOpened.delete(id);
  }

  async function handle(click: Click): Promise<void> {
    const { request, isWanted } = click;
    if (!isWanted()) return;
    if (current?.isWanted()) {
      if (!isSame(current.request, request)) next = click;
      return;
    }
    const isRepeat = lastSent?.isWanted() && isSame(lastSent.request, request);
    if (isRepeat && Date.now() - (lastSent?.sentAt ?? 0) < REPEAT_MS) return;

    current = click;
    trackEvent('pc_product_clicked', { product_id: request.id, source: pageName() });
    store.dispatch(setError(null));
    try {
      const detail = await fetchProductDetail(request.id, isWanted);
      if (isWanted()) open(detail, click);
    } catch (error) {
      if (isWanted()) {
        trackEvent('pc_product_access_failed', { product_id: request.id });
        showFailure(errorMessageOf(error) ?? i18next.t('处理商品访问失败'), () => void handle(click));
      }
    }
    if (current !== click) return;
    const waiting = next;
    [current, next] = [null, null];
    if (waiting) void handle(waiting);
  }

  function settle(worldId: number, outcome: 'opened' | 'failed'): void {
    const follow = onOpened.get(worldId);
    onOpened.delete(worldId);
    if (outcome === 'opened') {
      follow?.();
      return;
    }
    lastSent = null;
    showNoWindow();
  }

  return { handle, settle };
}

/** `source`: the page that worlds are clicked on. */
export function useProductAccess(
  source: string,
  gate: ClickGate,
): { readonly handlePackClick: (request: PlaceRequest) => void } {
  const latest = useLatest({ source, gate });
  const [access] = useState(() => {
    const { handle, settle } = createProductAccess(() => latest.current.source);
    const handlePackClick = (request: PlaceRequest) => {
      const clickedAt = Date.now();
      // Whoever goes on to another page meanwhile still wants the world.
      const go = () => void handle({ request, clickedAt, isWanted: sessionAction(() => true) });
      latest.current.gate(go, request);
    };
    return { handlePackClick, settle };
  });
  useEffect(() => globalThis.desktopBridge?.ipc.on('create-image-window', access.settle), [access]);
  return access;
}
