import { useEffect } from 'react';
import type { FlowChapter } from '../../app/api/todayFeed';
import { worldPosterOf } from '../../app/api/worldCard';
import { preparePoster } from '../../app/media/posterCache';
import { shownWorlds } from './shownWorlds';

/** Whoever leafs on quickly doesn't wait for pictures that they won't look at. */
const PAUSE_MS = 300;

/** Fetches the pictures of the chapters on both sides, one after the other, so that they never hold up the open one. */
export function usePostersAhead(chapters: readonly FlowChapter[], index: number): void {
  useEffect(() => {
    const neighbours = [chapters[index + 1] ?? chapters[0], chapters.at(index - 1)];
    const worlds = neighbours.flatMap((chapter) => (chapter ? shownWorlds(chapter) : []));
    let isWanted = true;
    const timer = setTimeout(async () => {
      for (const world of worlds) if (isWanted) await preparePoster(worldPosterOf(world));
    }, PAUSE_MS);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [chapters, index]);
}
