import { API } from '../../app/api/API';
import { retryRateLimit } from '../../app/api/retryRateLimit';
import type { EmojiPackDetail } from '../../app/api/worldCard';
import type { IsCurrent } from '../../app/contexts/ActionSource';
import { isSuccess } from '../../app/http/ApiEnvelope';
import type { TextKey } from '../../app/languages/resources';
import { store } from '../../app/store/store';

const refusal = (text: TextKey) => new Error(text);

type Answer = Awaited<ReturnType<typeof API.getEmojiPackDetail>>;

interface Prepared {
  readonly id: number;
  readonly epoch: number;
  readonly askedAt: number;
  readonly answer: Promise<Answer>;
}

/** So long the answer counts as today's. */
const FRESH_MS = 60_000;

let prepared: Prepared | null = null;

function findPrepared(id: number): Prepared | null {
  const isFresh = prepared?.id === id && Date.now() - prepared.askedAt < FRESH_MS;
  return isFresh && prepared?.epoch === store.getState().auth.sessionEpoch ? prepared : null;
}

/** Somebody looks at the world, and may want it on the desktop at any moment. */
export function prepareProductDetail(id: number): void {
  const { isAuthenticated, sessionEpoch: epoch } = store.getState().auth;
  if (!isAuthenticated || findPrepared(id)) return;
  prepared = { id, epoch, askedAt: Date.now(), answer: API.getEmojiPackDetail({ id }, false) };
}

async function takePrepared(id: number): Promise<Answer | null> {
  const answer = await findPrepared(id)?.answer;
  // Each click after a failure asks anew.
  if (answer && isSuccess(answer) && answer.data) return answer;
  prepared = null;
  return null;
}

/** All that the server knows of a world. Fails with the text to show. */
export async function fetchProductDetail(id: number, isWanted: IsCurrent): Promise<EmojiPackDetail> {
  const answer =
    (await takePrepared(id)) ?? (await retryRateLimit(() => API.getEmojiPackDetail({ id }, false), isWanted));
  const { code, message, data: detail } = answer;
  if (code === 404 || (detail && Number(detail.id) !== id)) throw refusal('没找到这个小世界');
  if (!isSuccess(answer) && message) throw new Error(message);
  if (!isSuccess(answer) || !detail) throw refusal('加载商品详情失败');
  return detail;
}
