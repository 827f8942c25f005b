/*
 * Draws one switch for each entry of ROWS, and nothing until the settings are there or where the
 * system doesn't support them. An entry's name is both the setting that is read and the single
 * field that a change sends.
 */
import { useTranslation } from 'react-i18next';
import { SettingRow } from '../kit/SettingRow';
import { Toggle } from '../kit/Toggle';
import { useAppSystemSettings } from './useAppSystemSettings';

/**
 * A function, so that the platform is read at render and not when the module loads.
 */
const trayLabel = () =>
  globalThis.desktopBridge?.platform === 'darwin' ? '关闭窗口后留在状态栏' : '关闭窗口后留在托盘';

const ROWS = [
  { name: 'openAtLogin', label: () => '开机时启动' as const, description: '桌面上的钟开机后自动回来' },
  { name: 'keepInTray', label: trayLabel, description: '桌面上的钟和休息提醒继续运行' },
] as const;

export function SystemSettingsRows() {
  const { t } = useTranslation();
  const { settings, update } = useAppSystemSettings();
  if (!settings?.supported) return null;
  return ROWS.map(({ name, label, description }) => (
    <SettingRow key={name} label={t(label())} description={t(description)}>
      <Toggle checked={settings[name]} label={t(label())} onChange={(isOn) => update({ [name]: isOn })} />
    </SettingRow>
  ));
}
