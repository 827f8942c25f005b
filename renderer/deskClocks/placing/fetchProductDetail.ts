import { API } from '../../app/api/API';
import { retryRateLimit } from '../../app/api/retryRateLimit';
import { findSharedDetail, getSharedDetail } from '../../app/api/sharedDetail';
import type { EmojiPackDetail } from '../../app/api/worldCard';
import type { IsCurrent } from '../../app/contexts/ActionSource';
import { isSuccess } from '../../app/http/ApiEnvelope';
import type { TextKey } from '../../app/languages/resources';
import { store } from '../../app/store/store';

const refusal = (text: TextKey) => new Error(text);

/** Somebody looks at the world, and may want it on the desktop at any moment. */
export function prepareProductDetail(id: number): void {
  if (store.getState().auth.isAuthenticated) getSharedDetail(id).catch(() => {});
}

/** All that the server knows of a world. Fails with the text to show. */
export async function fetchProductDetail(id: number, isWanted: IsCurrent): Promise<EmojiPackDetail> {
  const prepared = await findSharedDetail(id)?.catch(() => null);
  if (prepared?.id === id) return prepared;
  const answer = await retryRateLimit(() => API.getEmojiPackDetail({ id }, false), isWanted);
  const { code, message, data: detail } = answer;
  if (code === 404 || (detail && Number(detail.id) !== id)) throw refusal('没找到这个小世界');
  if (!isSuccess(answer) && message) throw new Error(message);
  if (!isSuccess(answer) || !detail) throw refusal('加载商品详情失败');
  return detail;
}
