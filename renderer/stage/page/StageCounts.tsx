import { useTranslation } from 'react-i18next';
import { useDeskWorldIds } from '../../app/desk/deskWorlds';
import { AntonNumber, MonoLabel } from '../../app/kit';
import { useIsZh } from '../../app/kit/interfaceLanguage';
import { usePublishedCount } from '../../catalogue/usePublishedCount';
import { useShelf } from '../../catalogue/useShelf';

/** How many worlds somebody has: kept, and on the desktop. */
export function StageCounts() {
  const { t } = useTranslation();
  const isZh = useIsZh();
  const { count } = useShelf();
  const published = usePublishedCount();
  const { deskIds } = useDeskWorldIds();
  return (
    <div className="bq-st-counts">
      <AntonNumber value={count} digits={1} outline />
      <span>
        <MonoLabel>{t('在架子上')}</MonoLabel>
        {published !== null && <MonoLabel>/ {published}</MonoLabel>}
      </span>
      <AntonNumber value={deskIds.size} digits={1} outline />
      <span>
        {(isZh ? (['在桌面上'] as const) : (['正在', '桌面上'] as const)).map((key) => (
          <MonoLabel key={key}>{t(key)}</MonoLabel>
        ))}
      </span>
    </div>
  );
}
