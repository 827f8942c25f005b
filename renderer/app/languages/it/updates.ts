import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: 'Aggiornamento',
  检查更新: 'Cerca aggiornamenti',
  '检查更新失败，请稍后重试': 'Impossibile cercare aggiornamenti. Riprova più tardi.',
  '正在下载新版本 {{percent}}%': 'Download dell’aggiornamento: {{percent}}%',
  '正在检查更新…': 'Ricerca di aggiornamenti…',
  '新版本 {{version}} 已就绪': 'La versione {{version}} è pronta',
  稍后: 'Più tardi',
  需要更新后才能继续使用: 'Per continuare serve l’aggiornamento',
  '当前版本已不再支持，请更新到 {{version}}。': 'Questa versione non è più supportata. Passa a Brisquel {{version}}.',
  立即重启并更新: 'Riavvia e aggiorna',
  '更新下载失败，请检查网络后重试': 'Impossibile scaricare l’aggiornamento. Controlla la connessione e riprova.',
  '更新安装失败，请稍后重试': 'Impossibile installare l’aggiornamento. Riprova più tardi.',
  更新说明: 'Novità',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Ricerca automatica ogni 4 ore',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Ricerca automatica ogni 4 ore',
  已是最新版本: 'Hai la versione più recente',
  '正在下载 {{version}} · {{percent}}%': 'Download di {{version}} · {{percent}}%',
  '正在下载 · {{percent}}%': 'Download · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
