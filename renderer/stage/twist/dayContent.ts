/*
 * Loads the pool for today's twists and the picks for the stage, holding the latest answer of
 * each. Both share one form of key, so a new day, language or content key leads to a new request.
 */
import { getStagePicks, getTwistPool, type StagePicks, type TwistPoolEntry } from '../../app/api/endpoints';
import { contentKey } from '../../app/http/contentContext';
import { dayKey } from '../todayResult';
import { keepLatest } from './keepLatest';

const poolOf = keepLatest(getTwistPool, (pool) => pool.some(({ weight }) => weight > 0));
const picksOf = keepLatest(getStagePicks);

/**
 * The language only tells answers apart; the loaders are called without arguments.
 */
const keyOf = (language: string): string => [dayKey(), language, contentKey()].join(':');

/** The worlds that today's twists draw from. */
export const loadTwistPool = (language: string): Promise<readonly TwistPoolEntry[]> => poolOf(keyOf(language));

/** The worlds that decorate today's stage. */
export const loadStagePicks = (language: string): Promise<StagePicks> => picksOf(keyOf(language));
