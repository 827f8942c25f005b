import { useCallback, useState } from 'react';
import type { FlowChapter } from '../../app/api/todayFeed';

type Chapters = readonly FlowChapter[];

interface Place {
  readonly index: number;
  /** The list that the index counts in; null for whichever comes next. */
  readonly chapters: Chapters | null;
}

/** The same chapter in another list. A group may stand in it twice: whoever reads its second place stays there. */
export function followChapter({ chapters: last, index }: Place, chapters: Chapters): Place {
  const group = last?.[index]?.group.id;
  const isSame = (chapter?: FlowChapter) => chapter?.group.id === group;
  const found = group === undefined || isSame(chapters[index]) ? -1 : chapters.findIndex(isSame);
  const place = found < 0 ? index : found;
  return { chapters, index: Math.max(0, Math.min(place, chapters.length - 1)) };
}

/** Which chapter is open; it stays open while the list around it changes. */
export function useChapterPlace(chapters: Chapters): readonly [number, (index: number) => void] {
  const [place, setPlace] = useState<Place>({ chapters, index: 0 });
  const current = place.chapters === chapters ? place : followChapter(place, chapters);
  if (current !== place) setPlace(current);
  const select = useCallback((index: number) => setPlace({ chapters: null, index }), []);
  return [current.index, select];
}
