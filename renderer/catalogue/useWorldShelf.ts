import { useCallback, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { toast } from 'sonner';
import { toWorldCard, type WorldItem } from '../app/api/worldCard';
import { type IsCurrent, useActionSource } from '../app/contexts/ActionSource';
import { localLogger } from '../app/log/localLogger';
import { sessionAction } from '../app/session/sessionAction';
import { useRequireSignIn } from '../app/session/useRequireSignIn';
import { useAppSelector } from '../app/store/hooks';
import { addToShelf, fetchShelfIds, removeFromShelf } from '../app/store/shelfSlice';
import { store } from '../app/store/store';
import { ToastManager } from '../app/toast/ToastManager';
import { resolveClockId } from './resolveClockId';
import { useShelf } from './useShelf';

/** The clock; null for a world that can't be kept; undefined when nobody waits for an answer any more. */
type ShelfAnswer = number | null | undefined;

export interface WorldShelf {
  readonly signedIn: boolean;
  readonly isKept: (world: WorldItem) => boolean;
  /** Keeps the world or takes it off the shelf, and says so. A guest signs in first. */
  readonly toggle: (world: WorldItem) => void;
  /** For a world that has just been placed. */
  readonly keepQuietly: (world: WorldItem) => Promise<ShelfAnswer>;
}

/** What somebody wants of a world that they see as kept, or as not kept. */
interface Wish {
  readonly wasKept: boolean;
  readonly answer: Promise<ShelfAnswer>;
}

export async function isOnShelf(clockId: number): Promise<boolean> {
  const { shelf } = store.getState();
  // A read that is already running can't be joined: one of our own takes its place.
  const answer = shelf.status === 'ready' ? shelf.clockIds : await store.dispatch(fetchShelfIds()).unwrap();
  const { clockIds, status } = store.getState().shelf;
  const current = status === 'ready' ? clockIds : answer;
  return Array.isArray(current) && current.includes(clockId);
}

/** Does what the user meant by what they saw; where the shelf is already so, nothing. */
async function changeShelf(world: WorldItem, wasKept: boolean, isWanted: IsCurrent): Promise<ShelfAnswer> {
  const clockId = await resolveClockId(world);
  if (!isWanted()) return undefined;
  if (clockId === null) return null;
  const isKeptNow = await isOnShelf(clockId);
  if (!isWanted()) return undefined;
  if (isKeptNow === wasKept) await store.dispatch((wasKept ? removeFromShelf : addToShelf)(clockId)).unwrap();
  return isWanted() ? clockId : undefined;
}

export function useWorldShelf(): WorldShelf {
  const { t } = useTranslation();
  const isCurrent = useActionSource();
  const requireSignIn = useRequireSignIn();
  const signedIn = useAppSelector((state) => state.auth.isAuthenticated);
  const { has } = useShelf();
  const wishes = useRef(new Map<string, Wish>());

  const isKept = useCallback<WorldShelf['isKept']>(
    ({ clockId }) => signedIn && clockId != null && has(clockId),
    [signedIn, has],
  );

  /** One change of a world at a time. Of the wishes that wait meanwhile, the last one counts. */
  const change = useCallback(async (world: WorldItem, wasKept: boolean, isWanted: IsCurrent): Promise<ShelfAnswer> => {
    const key = `${store.getState().auth.sessionEpoch}:${world.id}`;
    const before = wishes.current.get(key);
    if (!isWanted() || before?.wasKept === wasKept) return undefined;
    const isLast = () => wishes.current.get(key) === wish;
    const carryOut = async () => {
      await before?.answer.catch(() => {});
      return isLast() && isWanted() ? changeShelf(world, wasKept, isWanted) : undefined;
    };
    const wish: Wish = { wasKept, answer: carryOut() };
    wishes.current.set(key, wish);
    try {
      return await wish.answer;
    } finally {
      if (isLast()) wishes.current.delete(key);
    }
  }, []);

  const toggle = useCallback<WorldShelf['toggle']>(
    (world) => {
      const wasKept = isKept(world);
      const run = async () => {
        const isWanted = sessionAction(isCurrent);
        try {
          const answer = await change(world, wasKept, isWanted);
          if (answer === undefined) return;
          if (answer === null) toast(t('这款收不进架子'));
          else toast(wasKept ? t('已移出架子') : t('已收进架子 · {{title}}', { title: world.title }));
        } catch (error) {
          localLogger.warn('interaction', 'change shelf failed', error);
          if (isWanted()) ToastManager.error('架子没更新成功，稍后再试');
        }
      };
      requireSignIn(() => void run(), { reason: 'shelf', world: toWorldCard(world) });
    },
    [change, isCurrent, isKept, requireSignIn, t],
  );

  const keepQuietly = useCallback<WorldShelf['keepQuietly']>(
    async (world) => {
      try {
        // Whoever has gone on to another page still wants it.
        return await change(
          world,
          false,
          sessionAction(() => true),
        );
      } catch (error) {
        localLogger.warn('interaction', 'keep world failed', error);
        return null;
      }
    },
    [change],
  );

  return { signedIn, isKept, toggle, keepQuietly };
}
