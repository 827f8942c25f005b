import type { WorldCardRecord } from '../../../shared/channels';
import { getWorlds } from '../../app/api/endpoints';

/** One world by its id; a guest may ask too. */
export async function findWorld(id: number): Promise<WorldCardRecord | null> {
  const { data } = await getWorlds({ productIds: [id], limit: 1 });
  return data.find((world) => world.id === id) ?? null;
}
