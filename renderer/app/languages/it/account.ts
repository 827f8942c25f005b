import type { AccountTexts } from '../en/account';

const texts: AccountTexts = {
  邮箱登录: 'Accesso via email',
  'Apple 登录': 'Accesso con Apple',
  在架子上: 'Sullo scaffale',
  正在桌面上: 'Sul tuo desktop',
  今天拧过: 'Giri di oggi',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Tutto ciò che hai svelato o messo sul desktop conta e resta legato al tuo account.',
  注销账户: 'Elimina account',
  '账户和架子会立刻删除，无法撤销。': 'L’account e lo scaffale vengono eliminati subito. Non si torna indietro.',
  '注销…': 'Elimina…',
  账户已注销: 'Il tuo account è stato eliminato',
  偏好: 'Preferenze',
  主题: 'Tema',
  '选择你喜欢的首页，切换后主窗口立即刷新':
    'Scegli la schermata iniziale che preferisci. La finestra principale cambia subito.',
  经典: 'Classico',
  '表冠 · 小世界舞台': 'Corona · Palco dei mondi',
  '主题：卡片': 'Schede',
  '柔和色彩 · 卡片网格': 'Colori tenui · Griglia di schede',
  沉浸: 'Immersivo',
  '密排网格 · 沉浸浏览': 'Griglia fitta · Per perdersi a guardare',
  '主题切换失败，请重试': 'Impossibile cambiare tema. Riprova.',
  外观: 'Aspetto',
  '跟随系统时，系统换深色这里也跟着换': 'Con “Come il sistema” diventa chiaro o scuro insieme al tuo computer',
  浅色: 'Chiaro',
  深色: 'Scuro',
  '界面语言；时钟和推荐内容仍按地区': 'La lingua dell’app; orologi e consigli seguono sempre la tua regione',
  开机时启动: 'Apri all’avvio',
  桌面上的钟开机后自动回来: 'Gli orologi del tuo desktop tornano dopo un riavvio',
  关闭窗口后留在状态栏: 'Resta nella barra dei menu',
  关闭窗口后留在托盘: 'Resta nell’area di notifica',
  桌面上的钟和休息提醒继续运行: 'Gli orologi e i promemoria pausa vanno avanti',
  '设置没有保存，请重试': 'L’impostazione non è stata salvata. Riprova.',
  重启并更新: 'Riavvia e aggiorna',
  帮助与关于: 'Aiuto e informazioni',
  帮助与反馈: 'Aiuto e commenti',
  '注销账户？': 'Eliminare il tuo account?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'L’account e lo scaffale vengono eliminati subito e non si possono recuperare. Con questo account non potrai più accedere.',
  '输入 {{phrase}} 确认注销': 'Scrivi {{phrase}} per confermare',
  永久注销: 'Elimina per sempre',
  '注销没有成功，请稍后再试': 'Impossibile eliminare l’account. Riprova più tardi.',
  '软件更新 · {{version}} 已下载好': 'Aggiornamento · {{version}} scaricato',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '“Più tardi” nasconde questa versione fino al prossimo avvio; si installa quando chiudi l’app.',
  '桌面上的钟会在重启后自动回来。': 'Gli orologi del tuo desktop tornano dopo il riavvio.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'Sei offline. Gli orologi del tuo desktop vanno avanti; i mondi nuovi arriveranno quando torna la connessione.',
  看看架子上的: 'Guarda il tuo scaffale',
};

export default texts;
