/*
 * Fetches a background's resource or cover from the content server with a signed GET, once the id
 * has passed its check. Size limit and signal come from the caller.
 */
import { getApiBaseUrl, getClientVersion } from '../../core/buildSettings';
import { type DownloadedResource, type DownloadOptions, downloadResource } from '../../core/download';
import { buildMainProcessSignatureHeaders } from '../../core/requestSigning';
import { assertBackgroundId } from './loadRequest';

/** A background's own file, or its cover, by the content server's road. */
export async function downloadDynamicBackgroundApiResource(
  id: unknown,
  kind: 'resource' | 'cover',
  options: Pick<DownloadOptions, 'maxBytes' | 'signal'>,
): Promise<DownloadedResource> {
  assertBackgroundId(id);
  const url = `${getApiBaseUrl()}/api/v1/dynamic-backgrounds/${encodeURIComponent(id)}/${kind}`;
  // The signature is built for this method and address, so the download has to use the same `url`.
  const headers = {
    'x-client-version': getClientVersion(),
    ...buildMainProcessSignatureHeaders({ method: 'GET', url }),
  };
  return downloadResource(url, { ...options, headers });
}
