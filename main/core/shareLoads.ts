import { untilAborted } from './untilAborted';

type Load<Result> = (signal: AbortSignal) => Promise<Result>;

interface SharedLoad<Result> {
  readonly result: Promise<Result>;
  readonly work: AbortController;
  waiting: number;
}

/**
 * Loads by key: whoever asks for one that is under way gets the same. A signal calls off the waiting of its own caller,
 * and the load with the last of them.
 */
export function shareLoads<Result>(): (key: string, load: Load<Result>, signal?: AbortSignal) => Promise<Result> {
  const pending = new Map<string, SharedLoad<Result>>();
  function begin(key: string, load: Load<Result>): SharedLoad<Result> {
    const work = new AbortController();
    const shared = { result: load(work.signal), work, waiting: 0 };
    pending.set(key, shared);
    return shared;
  }
  return async (key, load, signal) => {
    const shared = pending.get(key) ?? begin(key, load);
    shared.waiting += 1;
    try {
      return await (signal ? untilAborted(shared.result, signal) : shared.result);
    } finally {
      shared.waiting -= 1;
      if (shared.waiting === 0) {
        pending.delete(key);
        shared.work.abort();
      }
    }
  };
}
