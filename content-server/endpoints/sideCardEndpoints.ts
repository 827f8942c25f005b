/*
 * Registers a compiled script for each side card and lists the cards with the address and hash of
 * their scripts. Scripts compile at first use, so the first listing waits for them all.
 */
import { sideCards } from '../data/sideCards/index';
import type { Endpoint } from '../protocol/endpoint';
import type { ServerState } from '../protocol/serverState';
import { offerScript } from './offerScript';

/** The cards that a bedside clock can show next to it. */
export function sideCardEndpoints(state: ServerState): readonly Endpoint[] {
  // Ids follow the place in the data, the third card getting 3, so reordering the cards changes
  // both id and sort.
  const cards = sideCards.map((card, index) => {
    const path = `/side-cards/${card.sourceId}.js`;
    const file = offerScript(state, path, `sideCards/${card.plugin}.ts`);
    return { ...card, id: index + 1, path, file };
  });

  return [
    {
      method: 'GET',
      path: '/side-cards',
      access: 'feed',
      answer: async ({ server }) => ({
        data: await Promise.all(
          cards.map(async ({ sourceId, name, nameEn, id, path, file }) => ({
            id,
            sourceId,
            name,
            nameEn,
            fileUrl: `${server.files}${path}`,
            pluginHash: (await file()).sha256,
            defaultParams: {},
            coverUrl: null,
            sort: id,
            minAppVersion: null,
          })),
        ),
      }),
    },
  ];
}
