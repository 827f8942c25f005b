/*
 * Draws the row for the interface language and saves what is picked there. The select keeps no
 * state of its own: its value is the preference that holds at each render, so a choice that failed
 * falls back to the previous one.
 */
import { useTranslation } from 'react-i18next';
import { Choice } from '../kit/Choice';
import { SettingRow } from '../kit/SettingRow';
import { getLanguagePreference, setLanguagePreference } from '../languages';
import { isLanguagePreference, LANGUAGES } from '../languages/languagePreference';
import { localLogger } from '../log/localLogger';
import { ToastManager } from '../toast/ToastManager';

async function choose(value: string): Promise<void> {
  // The DOM hands over a plain string; this check narrows it to a known preference.
  if (!isLanguagePreference(value)) return;
  try {
    await setLanguagePreference(value);
  } catch (error) {
    // The failure must end here, since the change handler waits for no promise and a rejection
    // would go unhandled.
    localLogger.warn('app', 'language not saved', error);
    ToastManager.error('语言保存失败，请重试');
  }
}

export function LanguageSettingRow() {
  const { t } = useTranslation();
  return (
    <SettingRow label={t('语言')} description={t('界面语言；时钟和推荐内容仍按地区')} htmlFor="app-language">
      <Choice
        id="app-language"
        aria-label={t('应用语言')}
        value={getLanguagePreference()}
        onChange={(event) => choose(event.target.value)}
      >
        <option value="system">{t('跟随系统')}</option>
        {LANGUAGES.map(({ value, label }) => (
          <option key={value} value={value} lang={value}>
            {label}
          </option>
        ))}
      </Choice>
    </SettingRow>
  );
}
