import i18next from 'i18next';
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { toast } from 'sonner';
import type { ImageWindowRecord } from '../../../shared/channels';
import { API } from '../../app/api/API';
import { retryRateLimit } from '../../app/api/retryRateLimit';
import { isSuccess } from '../../app/http/ApiEnvelope';
import { handleApiError, isRateLimited } from '../../app/http/clientErrors';
import { useRetries } from '../../app/http/useRetries';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import { wait } from '../../app/motion/wait';
import { ToastManager } from '../../app/toast/ToastManager';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import { useBundleEmojiGroup } from '../../codeClock/useBundleEmojiGroup';
import { isClockBack } from '../windowPreferences';
import { type ClockProduct, readClockProduct } from '../worlds/clockProduct';
import { type DisplayWorld, displayWorldOf } from '../worlds/displayWorld';
import { keepWorld, readFreshWorld, readKeptWorld } from '../worlds/keptWorld';
import { type PreparedWorld, takePreparedWorld } from '../worlds/preloadWorld';

/** So long a clock that comes back waits for the server before it starts from what the last run has left. */
const PATIENCE_MS = 1500;

/** Who wants the clock: the user, just now; the start of the program; or a page that has failed to get it. */
type Asker = 'user' | 'restart' | 'retry';

export interface ClockWorld {
  /** Which attempt this is, from 1. */
  readonly load: number;
  /** "missing": the world has no clock. */
  readonly status: 'loading' | 'ready' | 'failed' | 'missing';
  readonly world: DisplayWorld | null;
  /** Address of the world's picture. */
  readonly cover: string | null;
  readonly emoji: EmojiItem | null;
  readonly reload: () => void;
}

interface Answer {
  readonly load: number;
  /** Null after a failure. */
  readonly product: ClockProduct | null;
  readonly prepared?: PreparedWorld;
}

/** One notice is enough, however many requests have to wait. */
const sayRateLimited = () => toast.error(i18next.t('操作太频繁，请稍后再试'), { id: 'rate-limited' });

/** What the window's record tells before the server does. */
function recordedWorldOf(identifier: ImageWindowRecord): DisplayWorld | null {
  const world = displayWorldOf(identifier);
  return world && { ...world, coverImageUrl: identifier.coverImageUrl || null };
}

/** Says what went wrong where it gives null. */
async function loadProduct(id: number, asker: Asker, isWanted: () => boolean): Promise<ClockProduct | null> {
  if (id === undefined) {
    ToastManager.error('缺少商品ID，无法加载动画');
    return null;
  }
  const answer = await retryRateLimit(() => API.getEmojiPackDetail({ id }, false), isWanted).catch((error) =>
    handleApiError(error, '加载动画资源出现异常'),
  );
  const product = isSuccess(answer) ? readClockProduct(answer.data) : null;
  if (product || !isWanted()) return product;
  const { code, message } = answer;
  localLogger.warn('clock', 'product detail failed', { productId: id, code, message });
  // A world that is gone goes quietly, and a late network is waited for.
  if (asker === 'restart' && code === 404) globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-close-window');
  if (asker !== 'user') return null;
  const reason = isSuccess(answer) || !message ? '加载动画资源失败' : message;
  if (isRateLimited(answer)) sayRateLimited();
  else ToastManager.error('加载时钟失败', reason === 'Failed to fetch' ? '网络请求失败，请稍后重试' : reason);
  return null;
}

/** The same, from what the last run has left where the server has nothing to say. */
async function restoreProduct(id: number, isWanted: () => boolean): Promise<ClockProduct | null> {
  const asked = loadProduct(id, 'restart', isWanted);
  const kept = readKeptWorld(id);
  if (!kept) return asked;
  const product = await Promise.race([asked, wait(PATIENCE_MS)]);
  // Half an answer must not take a clock off the desktop that has its bundle here.
  return product?.bundlePath ? product : kept;
}

/** Loads the clock of a window's world. `onFailure` hears of a world that was swapped in and can't be shown. */
export function useClockWorld(identifier: ImageWindowRecord, replacement: boolean, onFailure: () => void): ClockWorld {
  const [{ load, isRetry }, setAttempt] = useState({ load: 1, isRetry: false });
  const [answer, setAnswer] = useState<Answer | null>(null);
  const giveUp = useLatest(() => replacement && onFailure());
  const { id } = identifier;
  // Asked once: the clock itself leaves a trace as soon as it shows.
  const [isRestored] = useState(() => !replacement && isClockBack());
  const asker = isRestored ? 'restart' : isRetry ? 'retry' : 'user';

  // Before the page is drawn: a prepared world shows at once.
  useLayoutEffect(() => {
    const prepared = takePreparedWorld(id);
    if (prepared) {
      setAnswer({ load, product: prepared.product, prepared });
      return;
    }
    const fresh = asker === 'user' && load === 1 ? readFreshWorld(id) : null;
    if (fresh) {
      setAnswer({ load, product: fresh });
      return;
    }
    let isWanted = true;
    const isStillWanted = () => isWanted;
    const loading = asker === 'restart' ? restoreProduct(id, isStillWanted) : loadProduct(id, asker, isStillWanted);
    void loading.then((product) => {
      if (!isWanted) return;
      setAnswer({ load, product });
      if (!product) giveUp.current();
    });
    return () => {
      isWanted = false;
    };
  }, [id, load, asker, giveUp]);

  const { product = null, prepared } = answer?.load === load ? answer : {};
  const bundle = useBundleEmojiGroup(product?.world.id, product?.bundlePath, prepared);
  const { bundleEmojiGroup: group, bundleError, bundleRateLimited } = bundle;
  const isMissing = product !== null && bundleError === null && (product.bundlePath === null || group?.length === 0);
  const isBroken = isMissing || bundleError !== null;

  const sayBroken = useLatest(() => {
    if (asker === 'retry') return;
    if (bundleRateLimited) sayRateLimited();
    else if (replacement) ToastManager.error('时钟资源加载异常');
  });
  useEffect(() => {
    if (!isBroken) return;
    sayBroken.current();
    giveUp.current();
  }, [isBroken, sayBroken, giveUp]);

  const recorded = useMemo(() => recordedWorldOf(identifier), [identifier]);
  const world = product?.world ?? recorded;
  const emoji = (product && group?.[0]) ?? null;
  const hasFailed = bundleError !== null || (answer?.load === load && !product);
  const retries = useRetries(hasFailed && id !== undefined);
  useEffect(() => {
    if (retries > 0) setAttempt((last) => ({ load: last.load + 1, isRetry: true }));
  }, [retries]);
  useEffect(() => {
    if (product && emoji) keepWorld(product);
  }, [product, emoji]);
  return {
    load,
    status: hasFailed ? 'failed' : isMissing ? 'missing' : emoji ? 'ready' : 'loading',
    world,
    cover: world?.coverImageUrl || (replacement && recorded?.coverImageUrl) || null,
    emoji,
    reload() {
      // The main process knows the world of a window that doesn't.
      if (id === undefined) globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-get-data');
      else setAttempt({ load: load + 1, isRetry: false });
    },
  };
}
