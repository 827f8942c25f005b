/*
 * Answers the pages' requests for background files and covers, turning what the loaders return
 * into plain message replies.
 */
import { membersOf } from '../../../shared/membersOf';
import { ownBytes } from '../../core/bytes';
import { handle } from '../../core/messages';
import { loadCover } from './loadCover';
import { loadDynamicBackground } from './loadDynamicBackground';
import { assertLoadRequest } from './loadRequest';

export function registerDynamicBackgroundCacheIpc(): void {
  handle('dynamic-background-cache-load', async (_sender, asked) => {
    const request = membersOf(asked);
    // Narrows the type, so that `resourceType` can choose between bytes for a video and text for a
    // script.
    assertLoadRequest(request);
    const { buffer, sha256, fallback } = await loadDynamicBackground(request);
    return request.resourceType === 'video'
      ? { sha256, fallback, bytes: ownBytes(buffer), contentType: 'video/mp4' }
      : { sha256, fallback, source: new TextDecoder().decode(buffer) };
  });
  handle('dynamic-background-thumbnail-load', async (_sender, cover) => {
    const { id, url } = membersOf(cover);
    // An unusable address is no refusal: the content server is asked by id first.
    const { buffer, contentType } = await loadCover(id, typeof url === 'string' ? url : '');
    return { bytes: ownBytes(buffer), contentType };
  });
}
