/*
 * Checks untyped load requests and narrows them to their real type, throwing at the first field
 * that is wrong.
 */
import type { DynamicBackgroundLoadRequest } from '../../../shared/channels';
import { assertRemoteUrlAllowed } from '../../core/remoteAddress';
import { platform } from '../../platform/platform';

/** It becomes part of a file's name. */
const ID = /^[a-z\d][a-z\d_-]*$/i;
const DIGEST = /^[\da-f]{64}$/i;

/**
 * Refuses `../rain` and `-rain` alike, since the first character has to be a letter or digit.
 */
export function assertBackgroundId(id: unknown): asserts id is string {
  if (typeof id !== 'string' || !ID.test(id)) throw new Error('动态背景 ID 无效');
}

function assertAddress(address: unknown): void {
  const { isPackaged } = platform().identity;
  // `canParse` comes first because `new URL` would throw an error of its own for text such as
  // `nowhere`.
  const protocol = typeof address === 'string' && URL.canParse(address) ? new URL(address).protocol : '';
  if (protocol !== 'http:' && protocol !== 'https:') throw new Error('动态背景下载地址无效');
  // Only an installed program insists on HTTPS; elsewhere plain HTTP passes on to the next check.
  if (isPackaged && protocol !== 'https:') throw new Error('正式环境仅允许 HTTPS 动态背景');
  assertRemoteUrlAllowed(String(address), isPackaged);
}

export function assertLoadRequest(
  request: Partial<Record<keyof DynamicBackgroundLoadRequest, unknown>>,
): asserts request is DynamicBackgroundLoadRequest {
  const { id, revision, sha256, resourceType, url } = request;
  assertBackgroundId(id);
  // Refuses 0 and 1.5, and also the text `'1'`, because `isSafeInteger` doesn't convert.
  if (!Number.isSafeInteger(revision) || Number(revision) < 1) throw new Error('动态背景版本无效');
  if (typeof sha256 !== 'string' || !DIGEST.test(sha256)) throw new Error('动态背景校验值无效');
  if (resourceType !== 'script' && resourceType !== 'video') throw new Error('动态背景资源类型无效');
  assertAddress(url);
}
