/*
 * Cuts a chapter to its first six worlds; a shorter one stays whole.
 */
import type { FlowChapter } from '../../app/api/todayFeed';
import type { WorldItem } from '../../app/api/worldCard';

/** Two rows of three. */
const SHOWN = 6;

export const shownWorlds = ({ worlds }: FlowChapter): readonly WorldItem[] => worlds.slice(0, SHOWN);
