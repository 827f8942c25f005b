import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: '软件更新',
  检查更新: '检查更新',
  '检查更新失败，请稍后重试': '检查更新失败，请稍后重试',
  '正在下载新版本 {{percent}}%': '正在下载新版本 {{percent}}%',
  '正在检查更新…': '正在检查更新…',
  '新版本 {{version}} 已就绪': '新版本 {{version}} 已就绪',
  稍后: '稍后',
  需要更新后才能继续使用: '需要更新后才能继续使用',
  '当前版本已不再支持，请更新到 {{version}}。': '当前版本已不再支持，请更新到 {{version}}。',
  立即重启并更新: '立即重启并更新',
  '更新下载失败，请检查网络后重试': '更新下载失败，请检查网络后重试',
  '更新安装失败，请稍后重试': '更新安装失败，请稍后重试',
  更新说明: '更新说明',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': '每 4 小时自动检查',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · 每 4 小时自动检查',
  已是最新版本: '已是最新版本',
  '正在下载 {{version}} · {{percent}}%': '正在下载 {{version}} · {{percent}}%',
  '正在下载 · {{percent}}%': '正在下载 · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
