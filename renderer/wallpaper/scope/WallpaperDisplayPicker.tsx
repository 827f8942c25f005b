/*
 * Edits the displays of a scope that belongs to the parent: null stands for all of them, an array
 * for those chosen. A click works out the next choice and hands up a new scope with its other
 * fields kept, so nothing is stored here. For a video the scene selector gets the same value and
 * callback and works on the same scope.
 */
import { Check, Laptop, Monitor } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { DesktopWallpaperDisplay } from '../../../shared/channels';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { type SceneProps, WallpaperSceneSelector } from './WallpaperSceneSelector';
import { wallpaperDisplayLabel } from './wallpaperDisplayLabel';
import './WallpaperDisplayPicker.css';

interface Props extends SceneProps {
  readonly displays: readonly DesktopWallpaperDisplay[];
  readonly resourceType: DynamicBackgroundItem['resourceType'];
}

/** The choice after a click on one display: the same as before where none would be left. */
function toggled(chosen: number[] | null, id: number): number[] {
  // When all are chosen, a click narrows the choice to that display: null and 2 give [2].
  // Otherwise the display is added: [1] and 2 give [1, 2].
  if (!chosen?.includes(id)) return [...(chosen ?? []), id];
  // Clicking 2 in [1, 2] leaves [1]. Clicking 1 in [1] returns the very same array, by which
  // choose() can tell that nothing has changed.
  return chosen.length > 1 ? chosen.filter((other) => other !== id) : chosen;
}

/** Says on which displays a wallpaper plays, and for a video whether it plays on the desktop or the lock screen. */
export function WallpaperDisplayPicker({ displays, resourceType, ...scene }: Props) {
  const { t } = useTranslation();
  const { value, disabled, onChange } = scene;
  const { displayIds } = value;
  const isAll = displayIds === null;
  // Where a choice of single displays begins. It is undefined when the list is empty, and then
  // that button is disabled.
  const first = displays.find(({ isPrimary }) => isPrimary) ?? displays[0];
  const choose = (ids: number[] | null) => {
    // Compared by identity, so neither a click on the last chosen display nor one on all displays
    // when all are chosen reaches the parent.
    if (ids !== displayIds) onChange({ ...value, displayIds: ids });
  };
  return (
    <fieldset className="bq-scope" disabled={disabled}>
      <legend>{t('应用到')}</legend>
      <div className="bq-scope-switch">
        <button type="button" aria-pressed={isAll} onClick={() => choose(null)}>
          {t('全部显示器')}
        </button>
        <button
          type="button"
          aria-pressed={!isAll}
          disabled={!first}
          onClick={() => isAll && first && choose([first.id])}
        >
          {t('指定显示器')}
        </button>
      </div>
      <div className="bq-scope-displays">
        {displays.map(({ id, label, isInternal }) => {
          // The order matters, as displayIds is null when all are chosen and has no includes().
          const isChosen = isAll || displayIds.includes(id);
          const display = wallpaperDisplayLabel(label);
          const Icon = isInternal ? Laptop : Monitor;
          return (
            <button
              key={id}
              type="button"
              className="bq-scope-display"
              aria-pressed={isChosen}
              aria-label={t('应用到 {{display}}', { display })}
              onClick={() => choose(toggled(displayIds, id))}
            >
              <Icon size={20} aria-hidden />
              <span title={display}>{display}</span>
              <small>
                {isChosen && (
                  <>
                    <Check size={12} aria-hidden /> {t('应用')}
                  </>
                )}
              </small>
            </button>
          );
        })}
      </div>
      {resourceType === 'video' && <WallpaperSceneSelector {...scene} />}
    </fieldset>
  );
}
