import { ownBytes } from '../../core/bytes';
import { handle, sendTo } from '../../core/messages';
import type { Unsubscribe } from '../../platform/platform';
import { isMainPage } from '../../windows/windowState';
import type { CatalogStore } from './createCatalogStore';
import { loadAsset } from './loadAsset';

/** Pages see the offer, and get files of it by name only. */
export function registerCatalogIpc(store: CatalogStore): Unsubscribe {
  const handlers = [
    handle('fly-catalog-read', async ({ page }, refresh) => {
      if (refresh && isMainPage(page)) {
        const known = store.get();
        // A server that says nothing would hide it for seconds.
        if (known) sendTo(page, 'fly-catalog-changed', known);
        await store.refresh();
      }
      return store.get();
    }),
    handle('fly-scene-preview-source', async ({ page }, scene, revision) => {
      if (!isMainPage(page)) throw new Error('Invalid reminder preview window');
      const animation = store
        .get()
        ?.animations.find((offer) => offer.type === 'scene' && offer.key === scene && offer.revision === revision);
      if (!animation) throw new Error('Unknown reminder scene');
      return new TextDecoder().decode(await loadAsset(animation.key, animation, 'js'));
    }),
    handle('fly-fish-file', async (_sender, sourceId, sha256) => {
      const fish = store.get()?.fish.find((offer) => offer.sourceId === sourceId && offer.sha256 === sha256);
      if (!fish) throw new Error('Unknown reminder fish');
      return ownBytes(await loadAsset(fish.sourceId, fish, 'png'));
    }),
  ];
  return () => {
    for (const remove of handlers) remove();
  };
}
