/*
 * Lays out four setting rows so that the switch can be seen live, disabled and replaced by a
 * button. The first two rows keep their values in component state, which goes from state to toggle
 * and back through the setter. Nothing is stored, so a remount restores the starting values.
 */
import { useState } from 'react';
import { Button } from '../../../app/kit';
import { SectionLabel } from '../../../app/kit/SectionLabel';
import { SettingRow } from '../../../app/kit/SettingRow';
import { Toggle } from '../../../app/kit/Toggle';
import { useShowcaseText } from '../useShowcaseText';

export function Settings() {
  const t = useShowcaseText();
  // One switch starts on and the other off, which shows both looks before anything is clicked.
  const [atLogin, setAtLogin] = useState(true);
  const [inTray, setInTray] = useState(false);
  return (
    <div className="bq-showcase-panel">
      <SectionLabel>{t('偏好')}</SectionLabel>
      <SettingRow label={t('开机时启动')} description={t('桌面上的钟开机后自动回来')} htmlFor="showcase-login">
        <Toggle id="showcase-login" checked={atLogin} label={t('开机时启动')} onChange={setAtLogin} />
      </SettingRow>
      <SettingRow
        label={t('关闭窗口后留在托盘')}
        description={t('桌面上的钟和休息提醒继续运行')}
        htmlFor="showcase-tray"
      >
        <Toggle id="showcase-tray" checked={inTray} label={t('关闭窗口后留在托盘')} onChange={setInTray} />
      </SettingRow>
      <SettingRow label={t('走表声')} description={t('登录后可用')}>
        <Toggle checked disabled label={t('走表声')} onChange={setInTray} />
      </SettingRow>
      <SettingRow label={t('退出登录')}>
        <Button size="sm" variant="outline">
          {t('退出登录')}
        </Button>
      </SettingRow>
    </div>
  );
}
