/*
 * Shows one chapter of worlds at a time, with ways to turn to another or to open a world.
 * `useFlowChapters` supplies the chapters, `useChapterPlace` holds which one is open, and the
 * keys, the header and the panel all turn through the same `step`. While one chapter gives way to
 * the next, both are rendered.
 */
import { LoadingLayer } from '../app/kit/LoadingLayer';
import { useHandoff } from '../app/motion/useHandoff';
import { useScreenKeys } from '../app/motion/useScreenKeys';
import { useActivationRefresh } from '../app/navigation/useActivationRefresh';
import { ChapterGrid } from './flow/ChapterGrid';
import { FlowChapterPanel } from './flow/FlowChapterPanel';
import { FlowHeader } from './flow/FlowHeader';
import { MissingFlow } from './flow/MissingFlow';
import { SideCrownButton } from './flow/SideCrownButton';
import { useChapterPlace } from './flow/useChapterPlace';
import { useChapterTurns } from './flow/useChapterTurns';
import { useFlowChapters } from './flow/useFlowChapters';
import { useFocusByPlace } from './flow/useFocusByPlace';
import { useLocateChapter } from './flow/useLocateChapter';
import { usePostersAhead } from './flow/usePostersAhead';
import { useTodayFeed } from './useTodayFeed';
import { useHandOverWorld } from './world/useHandOverWorld';
import './FlowPage.css';

/** All chapters of the catalogue, to leaf through like a book. */
export function FlowPage() {
  const flow = useFlowChapters();
  const { chapters, status, hasMore, loadMore, retry } = flow;
  const [index, select] = useChapterPlace(chapters);
  // Locating works through the same `flow` and `select` as the turns, and `isLocating` is passed
  // on to them so that they know of it.
  const isLocating = useLocateChapter(flow, select);
  const { step, pick } = useChapterTurns({ flow, index, select, isLocating });
  useScreenKeys({ ArrowLeft: () => void step(-1), ArrowRight: () => void step(1) });

  const { today, ...feed } = useTodayFeed();
  useActivationRefresh({ ...flow, failed: status === 'error' });
  // The feed calls its reload `refresh`, while this hook is given it as `retry`, the name that
  // `flow` uses already.
  useActivationRefresh({ ...feed, retry: feed.refresh });

  const chapter = chapters[index];
  // With no chapter at the index, as in an empty list, this is undefined, and the loading layer or
  // the missing notice takes over.
  const current = chapter && { chapter, index };
  // The grids are keyed by group id, so a chapter that becomes the previous one keeps its elements
  // while it leaves.
  const previous = useHandoff(current, chapter?.group.id);
  usePostersAhead(chapters, index);
  const grids = useFocusByPlace(chapter?.group.id);
  const openWorld = useHandOverWorld();

  const openAnyWorld = () => {
    const worlds = chapters.flatMap(({ worlds }) => worlds);
    // With 10 loaded worlds, a random 0.73 picks index 7. An empty list gives undefined, which the
    // check below catches.
    const world = worlds[Math.floor(Math.random() * worlds.length)];
    if (world) openWorld(world);
  };

  // A refresh doesn't cover a chapter that is already open, but locating does, because the open
  // one may not be the one wanted.
  const isLoading = isLocating || (!current && status === 'loading');
  return (
    <section className="bq-flow">
      <LoadingLayer loading={isLoading} layout="flow">
        {current ? (
          <>
            <FlowChapterPanel
              chapters={chapters}
              current={current}
              previous={previous}
              hasMore={hasMore}
              onPick={pick}
              onStep={step}
              onLoadMore={loadMore}
            />
            <FlowHeader today={today} onStep={step} />
            <div className="bq-flow-grids" {...grids}>
              {[previous, current].map(
                (open) =>
                  open && (
                    <ChapterGrid
                      key={open.chapter.group.id}
                      chapter={open.chapter}
                      isLeaving={open === previous}
                      onOpen={openWorld}
                    />
                  ),
              )}
            </div>
            <SideCrownButton onTwist={openAnyWorld} placement={{ top: 300 }} />
          </>
        ) : (
          !isLoading && <MissingFlow failed={status === 'error'} onRetry={retry} />
        )}
      </LoadingLayer>
    </section>
  );
}
