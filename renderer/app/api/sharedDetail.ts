import { contentKey } from '../http/contentContext';
import { store } from '../store/store';
import { getWorldDetail } from './endpoints';
import type { EmojiPackDetail } from './worldCard';

interface Asked {
  readonly key: string;
  readonly askedAt: number;
  readonly detail: Promise<EmojiPackDetail>;
}

/** So long an answer counts as today's. */
const FRESH_MS = 60_000;

let last: Asked | null = null;

const keyOf = (id: number): string => JSON.stringify([id, store.getState().auth.sessionEpoch, contentKey()]);

/** The detail that somebody has asked for within the last minute; null for any other world. */
export const findSharedDetail = (id: number): Promise<EmojiPackDetail> | null =>
  last?.key === keyOf(id) && Date.now() - last.askedAt < FRESH_MS ? last.detail : null;

/** All that the server knows of a world, asked for once by its page and by what the page prepares. */
export function getSharedDetail(id: number): Promise<EmojiPackDetail> {
  const shared = findSharedDetail(id);
  if (shared) return shared;
  const asked = { key: keyOf(id), askedAt: Date.now(), detail: getWorldDetail(id).then(({ detail }) => detail) };
  last = asked;
  // Whoever comes after a failure asks anew.
  asked.detail.catch(() => {
    if (last === asked) last = null;
  });
  return asked.detail;
}
