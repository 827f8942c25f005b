import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: 'Software-Update',
  检查更新: 'Nach Updates suchen',
  '检查更新失败，请稍后重试': 'Die Suche nach Updates hat nicht geklappt. Versuch es später noch mal.',
  '正在下载新版本 {{percent}}%': 'Update lädt: {{percent}} %',
  '正在检查更新…': 'Suche nach Updates …',
  '新版本 {{version}} 已就绪': 'Version {{version}} ist da',
  稍后: 'Später',
  需要更新后才能继续使用: 'Weiter geht es nur mit dem Update',
  '当前版本已不再支持，请更新到 {{version}}。': 'Diese Version wird nicht mehr unterstützt. Hol dir {{version}}.',
  立即重启并更新: 'Neu starten und updaten',
  '更新下载失败，请检查网络后重试': 'Das Update ließ sich nicht laden. Prüf deine Verbindung und versuch es noch mal.',
  '更新安装失败，请稍后重试': 'Das Update ließ sich nicht installieren. Versuch es später noch mal.',
  更新说明: 'Das ist neu',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Automatische Suche alle 4 Stunden',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Automatische Suche alle 4 Stunden',
  已是最新版本: 'Du hast die neueste Version',
  '正在下载 {{version}} · {{percent}}%': '{{version}} lädt · {{percent}} %',
  '正在下载 · {{percent}}%': 'Lädt · {{percent}} %',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
