import { useTranslation } from 'react-i18next';
import { MARKET_NAMES, type TodayFeed } from '../todayFeed';
import { isoWeekOf } from './isoWeekOf';

/** Which flow this is: for which part of the world, and for which week. */
export function useFlowLabel(today: TodayFeed | null): string {
  const { t } = useTranslation();
  const { market, startsOn } = today ?? {};
  const marketName = MARKET_NAMES[market ?? ''];
  const week = isoWeekOf(startsOn);
  return [t('世界流'), marketName ? t(marketName) : market, week !== null && t('第 {{week}} 周', { week })]
    .filter(Boolean)
    .join(' · ');
}
