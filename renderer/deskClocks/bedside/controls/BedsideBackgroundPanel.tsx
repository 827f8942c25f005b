/*
 * Draws one button for the default background and one for each background on offer, and marks the
 * one in use. The list, the choice and the ways to change it all come from the fullscreen
 * background context, so the panel keeps no state. A click on a tile hands its position in the
 * list back to the context, which redraws the panel when its value changes.
 */
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { backgroundName } from '../../../wallpaper/backgroundName';
import { colorGround } from '../../../wallpaper/colorGround';
import { DynamicBackgroundThumbnail } from '../../../wallpaper/DynamicBackgroundThumbnail';
import { FullscreenDynamicBackgroundContext } from '../../../wallpaper/fullscreenBackground';
import { getBuiltinSolidColor } from '../../../wallpaper/solidBackgrounds';
import './BedsideBackgroundPanel.css';

/** Something of the user's own behind everything, or the background of the layout. */
export function BedsideBackgroundPanel() {
  const { t } = useTranslation();
  const { items, index, chosen, selectBackground, clear } = useContext(FullscreenDynamicBackgroundContext);
  return (
    <div className="bq-bedside-backgrounds">
      <button type="button" aria-pressed={!chosen} onClick={clear}>
        {t('默认')}
      </button>
      <div>
        {items.map((item, position) => {
          const { animationId, file } = item;
          const name = backgroundName(item);
          // A built-in solid colour fills the tile by itself and needs no thumbnail. Any other
          // item gets its thumbnail, over its colour ground if it has one; data-colored marks just
          // that case. With neither colour, undefined leaves the background to the stylesheet.
          const color = getBuiltinSolidColor(item);
          const ground = colorGround(item);
          return (
            <button
              key={animationId}
              type="button"
              aria-label={t('切换到动态背景 {{name}}', { name })}
              aria-pressed={position === index}
              title={name}
              data-colored={!color && ground !== null}
              style={{ background: color ?? ground ?? undefined }}
              onClick={() => selectBackground(position)}
            >
              {!color && (
                <DynamicBackgroundThumbnail
                  animationId={animationId}
                  src={file.thumbnailFile?.path}
                  previewBackground={file.previewBackground}
                />
              )}
            </button>
          );
        })}
      </div>
    </div>
  );
}
