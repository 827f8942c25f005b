import { useLocation, useParams } from 'react-router';
import { useContentKey } from '../../app/http/useContentKey';
import type { Tone } from '../../app/kit/tone';
import { categoryGroups, type FeedGroup, findGroup } from '../todayFeed';
import { useTodayFeed } from '../useTodayFeed';
import type { CategoryId } from './useCategoryWorlds';

/** What other pages send along. */
interface CategoryRouteState {
  readonly group?: FeedGroup;
  readonly context?: string;
}

export interface Category {
  readonly id: CategoryId;
  /** Null for all worlds, and for a category that the day's feed doesn't know. */
  readonly group: FeedGroup | null;
  readonly groups: readonly FeedGroup[];
}

const TONES: readonly Tone[] = ['acc', 'ink', 'sun'];

export function categoryTone({ id, group, groups }: Pick<Category, 'id' | 'group' | 'groups'>): Tone {
  if (id === 'all') return 'ink';
  if (group?.type === 'picks') return 'cob';
  const position = Math.max(
    0,
    groups.findIndex((other) => other.id === group?.id),
  );
  return TONES[position % TONES.length] ?? 'acc';
}

/** The category of the route: as the day's feed has it, else as the last page has handed it over. */
export function useCategory(): Category {
  const { categoryId } = useParams();
  const id = categoryId === 'all' ? categoryId : Number(categoryId);
  const { today } = useTodayFeed();
  const content = useContentKey();
  const { group: handedOver, context } = (useLocation().state ?? {}) as CategoryRouteState;
  const isHandedOver = context === content && handedOver?.id === id;
  const group = id === 'all' ? null : (findGroup(today, id) ?? (isHandedOver ? handedOver : null));
  return { id, group, groups: categoryGroups(today) };
}
