/*
 * Derives a chapter's colour and the text key of its kind from its group. `type` goes before
 * `dim`, so picks are 'cob' whatever their `dim`; an unknown or absent `dim` gives 'ink'.
 */
import type { FeedGroup } from '../../app/api/todayFeed';
import type { Tone } from '../../app/kit/tone';
import type { TextKey } from '../../app/languages/resources';

export const DIM_LABEL: Readonly<Record<string, TextKey>> = {
  holiday: '节日',
  taste: '地区口味',
  scene: '生活场景',
  hobby: '兴趣爱好',
};

const DIM_TONE: Readonly<Record<string, Tone>> = { holiday: 'acc', taste: 'ink', scene: 'sun', hobby: 'acc' };

/** The picks are the same all over the world. */
export const isGlobalPicks = ({ type }: FeedGroup): boolean => type === 'picks';

export const chapterTone = (group: FeedGroup): Tone =>
  isGlobalPicks(group) ? 'cob' : (DIM_TONE[group.dim ?? ''] ?? 'ink');
