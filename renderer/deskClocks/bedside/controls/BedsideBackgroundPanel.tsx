import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { FullscreenDynamicBackgroundContext } from '../background/fullscreenBackground';
import './BedsideBackgroundPanel.css';

/** Something of the user's own behind everything, or the background of the layout. */
export function BedsideBackgroundPanel() {
  const { t } = useTranslation();
  const { items, index, selectBackground, clear } = useContext(FullscreenDynamicBackgroundContext);
  return (
    <div className="bq-bedside-backgrounds">
      <button type="button" aria-pressed={index < 0} onClick={clear}>
        {t('默认')}
      </button>
      <div>
        {items.map(({ animationId, name, color }, position) => (
          <button
            key={animationId}
            type="button"
            aria-label={t('切换到动态背景 {{name}}', { name: t(name) })}
            aria-pressed={position === index}
            title={t(name)}
            style={{ background: color }}
            onClick={() => selectBackground(position)}
          />
        ))}
      </div>
    </div>
  );
}
