import { useTranslation } from 'react-i18next';
import { useDeskWorldIds } from '../../app/desk/deskWorlds';
import { MonoLabel } from '../../app/kit';
import { useIsZh } from '../../app/kit/interfaceLanguage';
import { OutlinedCount } from '../../catalogue/OutlinedCount';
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
      <OutlinedCount value={count} />
      <span>
        <MonoLabel>{t('在架子上')}</MonoLabel>
        {published !== null && <MonoLabel>/ {published}</MonoLabel>}
      </span>
      <OutlinedCount value={deskIds.size} />
      <span>
        {(isZh ? (['在桌面上'] as const) : (['正在', '桌面上'] as const)).map((key) => (
          <MonoLabel key={key}>{t(key)}</MonoLabel>
        ))}
      </span>
    </div>
  );
}
