/*
 * Loads the worlds and spends the first four on four uses of the world card. Until the answer is
 * there, loading cards or the offline view with its message take the whole place.
 */
import { Monitor, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button, LoadingCrown, MonoLabel, StatusView, WorldCard } from '../../../app/kit';
import { useWorlds } from '../worlds/useWorlds';

/** Cards with nothing more than a world, with a badge, with buttons, and with no picture to show. */
export function Worlds() {
  const { t } = useTranslation();
  const worlds = useWorlds();
  if (worlds.status === 'loading') return <LoadingCrown cards={4} />;
  if (worlds.status === 'failed') return <StatusView kind="offline" message={worlds.message} />;
  // The list comes sorted by id, so these are the four lowest ids. A shorter list leaves the later
  // names undefined and their cards out: with two worlds only the plain and the badged card
  // appear.
  const [plain, badged, active, bare] = worlds.result;
  return (
    <div className="bq-showcase-worlds">
      {plain && <WorldCard world={plain} />}
      {badged && <WorldCard world={badged} caption={t('今日小世界')} badge={<MonoLabel>24 h</MonoLabel>} />}
      {active && (
        <WorldCard
          world={active}
          caption={active.nameEn}
          actions={
            <>
              <Button size="sm" icon={<Monitor />}>
                <span>{t('放到桌面')}</span>
              </Button>
              <Button size="sm" variant="ink" icon={<Plus />}>
                <span>{t('收进架子')}</span>
              </Button>
            </>
          }
        />
      )}
      {bare && <WorldCard world={{ ...bare, media: { ...bare.media, posterUrl: null } }} />}
    </div>
  );
}
