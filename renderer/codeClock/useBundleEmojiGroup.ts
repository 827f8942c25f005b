/*
 * Loads the items of a bundle, or adopts ones prepared elsewhere, and owns the blob addresses they
 * use until they are replaced or the view ends. One layout effect decides on each change whether
 * the last attempt still stands, a prepared bundle can be taken, or a load must start. The
 * attempt, the adopted bundle and the owned addresses live in refs, because the effect has to read
 * and change them without causing a render. Callers can set the group and the error too, and a
 * group set to null after a load makes the effect load again.
 */
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { retryRateLimit } from '../app/api/retryRateLimit';
import { isRateLimited } from '../app/http/clientErrors';
import { useLatest } from '../app/motion/useLatest';
import type { EmojiItem } from './EmojiItem';
import { type LoadedBundle, loadBundleEmojiGroup, revokeUrls } from './loadBundleEmojiGroup';

type EmojiGroup = readonly EmojiItem[];

export interface BundleEmojiGroup {
  readonly bundleEmojiGroup: EmojiGroup | null;
  readonly setBundleEmojiGroup: (group: EmojiGroup | null) => void;
  readonly bundleLoading: boolean;
  readonly bundleError: string | null;
  readonly setBundleError: (error: string | null) => void;
  /** The server wants its callers to wait. */
  readonly bundleRateLimited: boolean;
  /** Loads the same bundle again. */
  readonly resetBundleCacheKey: () => void;
}

/**
 * What the effect last did, and for which path. It is changed in place, so the callbacks of a load
 * write to the same object that the next run reads.
 */
interface Attempt {
  readonly bundlePath: string;
  outcome: 'open' | 'loaded' | 'failed';
}

/** The items of a world, whose files stay available until another bundle or the end of the view. */
export function useBundleEmojiGroup(
  productId: number | string | null | undefined,
  bundlePath: string | null | undefined,
  /** Taken over, with its addresses, in place of a load. */
  prepared?: LoadedBundle | null,
  onAdopt?: () => void,
): BundleEmojiGroup {
  const [group, setGroup] = useState<EmojiGroup | null>(null);
  const [error, setError] = useState<string | null>(null);
  const [status, setStatus] = useState<'idle' | 'loading' | 'rateLimited'>('idle');
  const [reloads, setReloads] = useState(0);
  const attempt = useRef<Attempt | null>(null);
  // The last prepared bundle taken, compared by identity, so that one object is not adopted twice
  // in a row.
  const adopted = useRef<LoadedBundle | null>(null);
  const owned = useRef<readonly string[]>([]);
  const adoptedNow = useLatest(onAdopt);

  // Before the page is drawn: nobody sees a view that neither loads nor shows anything.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another count of reloads, another load
  useLayoutEffect(() => {
    const settle = (next: EmojiGroup | null) => {
      setGroup(next);
      setError(null);
      setStatus('idle');
    };
    if (!bundlePath || !productId) {
      attempt.current = null;
      settle(null);
      return;
    }
    const { current: last } = attempt;
    const offered = prepared !== adopted.current ? prepared : null;
    // A failure stands until a new prepared bundle is offered; a success stands as long as there
    // is a group. An open attempt is never over, so a change during a load starts anew.
    const isOver = last?.outcome === 'failed' ? !offered : last?.outcome === 'loaded' && group;
    if (last?.bundlePath === bundlePath && isOver) return;
    const own: Attempt = { bundlePath, outcome: 'open' };
    attempt.current = own;
    // The outcome has to be set before the state: the new group runs the effect again, which would
    // otherwise start another load.
    const take = (bundle: LoadedBundle) => {
      revokeUrls(owned.current);
      owned.current = bundle.urls;
      own.outcome = 'loaded';
      settle(bundle.group);
    };

    if (offered) {
      adopted.current = offered;
      adoptedNow.current?.();
      take(offered);
      return;
    }

    let isCurrent = true;
    // The group is left alone here, so the former items stay on view during the load.
    setError(null);
    setStatus('loading');
    retryRateLimit(
      () => loadBundleEmojiGroup(productId, bundlePath),
      () => isCurrent,
    ).then(
      (bundle) => {
        // A bundle that comes too late has no other owner, so its addresses must be released here.
        if (isCurrent) take(bundle);
        else revokeUrls(bundle.urls);
      },
      (failure: unknown) => {
        if (!isCurrent) return;
        own.outcome = 'failed';
        setGroup(null);
        setError(failure instanceof Error ? failure.message : '加载时钟失败');
        setStatus(isRateLimited(failure) ? 'rateLimited' : 'idle');
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [productId, bundlePath, group, prepared, reloads]);

  // Reads the ref at the end of the view, not at the first render, and so releases the addresses
  // of the last bundle.
  useEffect(() => () => revokeUrls(owned.current), []);

  const resetBundleCacheKey = useCallback(() => {
    // Without this the new count would only run the effect into its early return.
    attempt.current = null;
    setReloads((count) => count + 1);
  }, []);

  return {
    bundleEmojiGroup: group,
    setBundleEmojiGroup: setGroup,
    bundleLoading: status === 'loading',
    bundleError: error,
    setBundleError: setError,
    bundleRateLimited: status === 'rateLimited',
    resetBundleCacheKey,
  };
}
