import type { ReactNode } from 'react';
import { AntonNumber, ChapterBlock } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { type Tone, toneClass } from '../../app/kit/tone';
import type { FeedGroup } from '../../catalogue/todayFeed';
import { WorldArtPlate } from '../../catalogue/WorldArtPlate';
import { WorldPoster } from './WorldPoster';
import './GroupBlock.css';

const SHOWN = 3;

interface Props {
  readonly group: FeedGroup;
  readonly tone: Tone;
  /** The big number in the corner, for the eye alone. */
  readonly figure: number;
  readonly digits: number;
  readonly seed: string;
  /** Where a click leads. */
  readonly tag: string;
  readonly onOpen: () => void;
  readonly className: string;
  readonly children: ReactNode;
}

/** How many worlds a group has: the feed brings only the first ones. */
export const worldCount = ({ total, worlds }: FeedGroup): number => total ?? worlds.length;

/** A coloured block for a group of worlds: its first ones look out of a round window. All of it is one button. */
export function GroupBlock({ group, tone, figure, digits, seed, tag, onOpen, className, children }: Props) {
  const worlds = group.worlds.slice(0, SHOWN);
  return (
    <ChapterBlock tone={tone} className={cn('bq-feed-group', className)}>
      <button type="button" onClick={onOpen}>
        <span className="bq-feed-group__ground" aria-hidden="true">
          <span className="bq-feed-group__figure">
            <AntonNumber value={figure} digits={digits} outline />
          </span>
          <span className="bq-feed-group__plate">
            <WorldArtPlate seed={seed} color={group.color ?? worlds[0]?.primaryColor} />
          </span>
        </span>
        {children}
        <span className={cn('bq-feed-group__worlds', worlds.length < SHOWN && 'is-sparse')}>
          {worlds.map((world) => (
            <WorldPoster key={world.id} world={world} />
          ))}
        </span>
        <span className={cn('bq-feed-group__tag', toneClass(tone === 'ink' ? 'acc' : 'ink'))}>{tag}</span>
      </button>
    </ChapterBlock>
  );
}
