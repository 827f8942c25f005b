import { type WorldItem, worldPosterOf } from '../../app/api/worldCard';

/** For the element around a world's picture: from there the world flies to the desktop. */
export const deskSourceMarks = (world: Pick<WorldItem, 'id' | 'media'>) => ({
  'data-desk-source': world.id,
  'data-desk-poster': worldPosterOf(world) ?? undefined,
  'data-desk-media-fit': world.media?.fit && JSON.stringify(world.media.fit),
});
