import { getTwistPool } from '../app/api/endpoints';
import type { WorldItem } from '../app/api/worldCard';
import { keepLatest } from './twist/keepLatest';

const worldsOf = keepLatest(
  async (): Promise<readonly WorldItem[]> => (await getTwistPool()).map(({ world }) => world),
  (worlds) => worlds.length > 0,
);

/** The pool's worlds for a window without a stage: read once, whatever the day. */
export const getCachedTwistPool = (): Promise<readonly WorldItem[]> => worldsOf('');
