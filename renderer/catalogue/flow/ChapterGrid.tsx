/*
 * Lays out the worlds of one chapter as tiles that can be opened, placed or kept. While the
 * chapter gives way its grid is inert and hidden from screen readers, so only the incoming one can
 * be used.
 */
import type { FlowChapter } from '../../app/api/todayFeed';
import { toWorldCard, type WorldItem } from '../../app/api/worldCard';
import { cn } from '../../app/kit/cn';
import { WorldTile } from '../lists/WorldTile';
import { usePlaceWorld } from '../usePlaceWorld';
import { useWorldShelf } from '../useWorldShelf';
import { shownWorlds } from './shownWorlds';
import './ChapterGrid.css';

/**
 * Tiles start one after another: the third, at index 2, waits 200 ms.
 */
const DELAY_MS = 100;

interface Props {
  readonly chapter: FlowChapter;
  /** It gives way to the next one. */
  readonly isLeaving: boolean;
  readonly onOpen: (world: WorldItem) => void;
}

/** The right-hand page: the chapter's first worlds. */
export function ChapterGrid({ chapter, isLeaving, onOpen }: Props) {
  // Takes a card rather than a feed item, so the tile's world is converted with toWorldCard before
  // it is placed.
  const place = usePlaceWorld();
  const { isKept, toggle } = useWorldShelf();
  return (
    <div
      data-chapter
      className={cn('bq-flow-grid', isLeaving && 'is-leaving')}
      inert={isLeaving}
      aria-hidden={isLeaving}
    >
      {shownWorlds(chapter).map((world, index) => (
        <div key={world.id} className="bq-flow-grid__cell" style={{ animationDelay: `${index * DELAY_MS}ms` }}>
          <WorldTile
            world={world}
            index={index}
            onOpen={onOpen}
            onPlace={(world) => place(toWorldCard(world))}
            kept={isKept(world)}
            onKeep={toggle}
          />
        </div>
      ))}
    </div>
  );
}
