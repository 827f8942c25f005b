const texts = {
  软件更新: 'Software update',
  检查更新: 'Check for updates',
  '检查更新失败，请稍后重试': 'Could not check for updates. Please try again later.',
  '正在下载新版本 {{percent}}%': 'Downloading update {{percent}}%',
  '正在检查更新…': 'Checking for updates…',
  '新版本 {{version}} 已就绪': 'Version {{version}} is ready',
  稍后: 'Later',
  需要更新后才能继续使用: 'Update required to continue',
  '当前版本已不再支持，请更新到 {{version}}。': 'This version is no longer supported. Please update to {{version}}.',
  立即重启并更新: 'Restart and update',
  '更新下载失败，请检查网络后重试': 'Could not download the update. Check your connection and retry.',
  '更新安装失败，请稍后重试': 'Could not install the update. Please try again later.',
  更新说明: "What's new",
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Checks automatically every 4 hours',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Checks automatically every 4 hours',
  已是最新版本: 'You’re up to date',
  '正在下载 {{version}} · {{percent}}%': 'Downloading {{version}} · {{percent}}%',
  '正在下载 · {{percent}}%': 'Downloading · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export type UpdateTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
