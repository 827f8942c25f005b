import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import type { FeedGroup } from '../../app/api/todayFeed';
import { DIM_LABEL, isGlobalPicks } from './chapterTone';

export type ChapterLabel = (group: FeedGroup) => string;

/** What kind of chapter it is; one of no kind goes by its name. */
export function useChapterLabel(): ChapterLabel {
  const { t } = useTranslation();
  return useCallback(
    (group) => {
      if (isGlobalPicks(group)) return t('全球精选');
      const label = DIM_LABEL[group.dim ?? ''];
      return label ? t(label) : group.name;
    },
    [t],
  );
}
