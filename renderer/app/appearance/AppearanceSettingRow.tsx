/*
 * Renders the settings row that picks between following the system, light and dark. The applied
 * preference comes from useAppearance and marks the checked button; a click or an arrow key in
 * ChoiceGroup hands the new value back through choose.
 */
import { Monitor, Moon, Sun } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { SettingRow } from '../kit/SettingRow';
import type { AppearancePreference } from './appearance';
import { ChoiceGroup } from './ChoiceGroup';
import { useAppearance } from './useAppearance';
import './AppearanceSettingRow.css';

const CHOICES = [
  ['system', '跟随系统', Monitor],
  ['light', '浅色', Sun],
  ['dark', '深色', Moon],
] as const;

export function AppearanceSettingRow() {
  const { t } = useTranslation();
  const { preference, setPreference } = useAppearance();
  // Answers true even when the choice could not be stored, because the page wears it anyway;
  // ChoiceGroup moves the focus only after a true.
  const choose = (next: AppearancePreference) => {
    setPreference(next);
    return true;
  };
  return (
    <SettingRow
      className="bq-appearance-setting"
      label={t('外观')}
      description={t('跟随系统时，系统换深色这里也跟着换')}
    >
      <ChoiceGroup
        label={t('外观')}
        className="bq-appearance-choices"
        choices={CHOICES.map(([value, text, Icon]) => ({
          value,
          content: (
            <>
              <Icon size={15} aria-hidden="true" />
              {t(text)}
            </>
          ),
        }))}
        value={preference}
        onChoose={choose}
      />
    </SettingRow>
  );
}
