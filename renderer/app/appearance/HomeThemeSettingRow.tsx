/*
 * Renders the settings row for the home theme. A choice goes from ChoiceGroup to setUIVariant,
 * whose change event brings the new variant back through useUIVariant, so the checked button
 * follows the store and not the click.
 */
import { useTranslation } from 'react-i18next';
import { trackEvent } from '../analytics/usageEvents';
import { SettingRow } from '../kit/SettingRow';
import { localLogger } from '../log/localLogger';
import { ToastManager } from '../toast/ToastManager';
import { ChoiceGroup } from './ChoiceGroup';
import { themeIcons } from './themeIcons';
import { setUIVariant, type UIVariant, useUIVariant, type VariantSource } from './uiVariant';
import './HomeThemeSettingRow.css';

const THEMES = [
  ['control', '经典', '表冠 · 小世界舞台'],
  ['b', '主题：卡片', '柔和色彩 · 卡片网格'],
  ['c', '沉浸', '密排网格 · 沉浸浏览'],
] as const;

interface Props {
  readonly source?: VariantSource;
}

/** The main window loads the chosen home by itself. */
export function HomeThemeSettingRow({ source = 'account' }: Props) {
  const { t } = useTranslation();
  const [variant] = useUIVariant();
  const choose = (next: UIVariant) => {
    try {
      // Goes before the tracking: it throws when the choice can't be stored or reported, and a
      // change that was taken back must not be counted.
      setUIVariant(next, source);
      // variant still holds the value of the last render, the theme being left. Choosing the
      // current theme again counts nothing.
      if (next !== variant) trackEvent('pc_ui_theme_changed', { from: variant, to: next, source: 'user' });
      return true;
    } catch (error) {
      localLogger.warn('app', 'theme not changed', error);
      ToastManager.error('主题切换失败，请重试');
      // Leaves the focus on the button that is still checked.
      return false;
    }
  };
  return (
    <SettingRow label={t('主题')} description={t('选择你喜欢的首页，切换后主窗口立即刷新')}>
      <ChoiceGroup
        label={t('主题')}
        className="bq-theme-choices"
        choices={THEMES.map(([value, name, idea]) => ({
          value,
          tip: `${t(name)} · ${t(idea)}`,
          content: (
            <>
              {themeIcons[value]}
              {t(name)}
            </>
          ),
        }))}
        value={variant}
        onChoose={choose}
      />
    </SettingRow>
  );
}
