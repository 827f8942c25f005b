import { API } from '../../app/api/API';
import { isSuccess } from '../../app/http/ApiEnvelope';
import { isRateLimited } from '../../app/http/clientErrors';
import { localLogger } from '../../app/log/localLogger';
import { type LoadedBundle, loadBundleEmojiGroup, revokeUrls } from '../../codeClock/loadBundleEmojiGroup';
import { type ClockProduct, readClockProduct } from './clockProduct';

const MOST_WORLDS = 3;
const PAUSE_MS = 60_000;

/** A world that shows without a request. Whoever takes it revokes the addresses. */
export interface PreparedWorld extends LoadedBundle {
  readonly product: ClockProduct;
}

interface Preparation {
  result: PreparedWorld | null;
}

/** By world, the one that was asked for last at the end. */
const preparations = new Map<number, Preparation>();
let pausedUntil = 0;

const isPaused = () => Date.now() < pausedUntil;

function drop(worldId: number): void {
  revokeUrls(preparations.get(worldId)?.result?.urls ?? []);
  preparations.delete(worldId);
}

async function prepare(worldId: number, own: Preparation): Promise<void> {
  const isWanted = () => preparations.get(worldId) === own;
  try {
    const answer = await API.getEmojiPackDetail({ id: worldId }, false);
    if (isRateLimited(answer)) throw answer;
    if (isPaused() && isWanted()) drop(worldId);
    if (!isWanted()) return;
    const product = isSuccess(answer) ? readClockProduct(answer.data) : null;
    if (!product?.bundlePath) throw new Error('World unavailable');
    const bundle = await loadBundleEmojiGroup(worldId, product.bundlePath);
    if (isWanted()) own.result = { ...bundle, product };
    else revokeUrls(bundle.urls);
  } catch (error) {
    if (isRateLimited(error)) pausedUntil = Date.now() + PAUSE_MS;
    if (isWanted()) drop(worldId);
    localLogger.warn('clock', 'world preload failed', { productId: worldId, error });
  }
}

/** Fetches and unpacks a world that may be shown next. */
export function preloadWorld(worldId: number): void {
  if (isPaused()) return;
  const known = preparations.get(worldId);
  const own = known ?? { result: null };
  preparations.delete(worldId);
  preparations.set(worldId, own);
  if (known) return;
  const [oldest] = preparations.keys();
  if (preparations.size > MOST_WORLDS && oldest !== undefined) drop(oldest);
  void prepare(worldId, own);
}

/** Null also for a world that is still on its way: nobody waits for it. */
export function takePreparedWorld(worldId: number): PreparedWorld | null {
  const result = preparations.get(worldId)?.result ?? null;
  if (result) preparations.delete(worldId);
  return result;
}

export function clearPreloads(): void {
  for (const worldId of [...preparations.keys()]) drop(worldId);
}
