import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: '軟體更新',
  检查更新: '檢查更新',
  '检查更新失败，请稍后重试': '無法檢查更新，晚點再試一次',
  '正在下载新版本 {{percent}}%': '正在下載新版本 {{percent}}%',
  '正在检查更新…': '正在檢查更新…',
  '新版本 {{version}} 已就绪': '新版本 {{version}} 準備好了',
  稍后: '稍後',
  需要更新后才能继续使用: '更新後才能繼續使用',
  '当前版本已不再支持，请更新到 {{version}}。': '目前的版本已不再支援，請更新到 {{version}}。',
  立即重启并更新: '立即重新啟動並更新',
  '更新下载失败，请检查网络后重试': '更新下載失敗，請檢查網路後重試',
  '更新安装失败，请稍后重试': '無法安裝更新，晚點再試一次',
  更新说明: '更新內容',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': '每 4 小時自動檢查',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · 每 4 小時自動檢查',
  已是最新版本: '已經是最新版本',
  '正在下载 {{version}} · {{percent}}%': '正在下載 {{version}} · {{percent}}%',
  '正在下载 · {{percent}}%': '正在下載 · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
