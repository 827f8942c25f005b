import type { AccountTexts } from '../en/account';

const texts: AccountTexts = {
  邮箱登录: 'E-\u2060Mail-\u2060Anmeldung',
  'Apple 登录': 'Apple-Anmeldung',
  在架子上: 'Im Regal',
  正在桌面上: 'Auf dem Desktop',
  今天拧过: 'Heute gedreht',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Alles, was du enthüllt oder auf den Desktop gestellt hast, zählt mit und gehört zu deinem Konto.',
  注销账户: 'Konto löschen',
  '账户和架子会立刻删除，无法撤销。':
    'Dein Konto und dein Regal werden sofort gelöscht. Das lässt sich nicht rückgängig machen.',
  '注销…': 'Löschen …',
  账户已注销: 'Dein Konto ist gelöscht',
  偏好: 'Einstellungen',
  主题: 'Design',
  '选择你喜欢的首页，切换后主窗口立即刷新': 'Such dir deine Startseite aus. Das Hauptfenster wechselt sofort.',
  经典: 'Klassisch',
  '表冠 · 小世界舞台': 'Krone · Weltenbühne',
  '主题：卡片': 'Karten',
  '柔和色彩 · 卡片网格': 'Sanfte Farben · Karten im Raster',
  沉浸: 'Eintauchen',
  '密排网格 · 沉浸浏览': 'Dichtes Raster · zum Versinken',
  '主题切换失败，请重试': 'Das Design ließ sich nicht wechseln. Versuch es noch mal.',
  外观: 'Darstellung',
  '跟随系统时，系统换深色这里也跟着换': '„Wie das System“ wechselt mit deinem Computer zwischen Hell und Dunkel',
  浅色: 'Hell',
  深色: 'Dunkel',
  '界面语言；时钟和推荐内容仍按地区': 'Die Sprache der App; Uhren und Tipps richten sich weiter nach deiner Region',
  开机时启动: 'Mit dem Computer starten',
  桌面上的钟开机后自动回来: 'Nach einem Neustart sind die Uhren auf deinem Desktop wieder da',
  关闭窗口后留在状态栏: 'In der Menüleiste weiterlaufen',
  关闭窗口后留在托盘: 'Im Infobereich weiterlaufen',
  桌面上的钟和休息提醒继续运行: 'Uhren und Pausenerinnerungen laufen weiter',
  '设置没有保存，请重试': 'Die Einstellung wurde nicht gespeichert. Versuch es noch mal.',
  重启并更新: 'Neu starten und updaten',
  帮助与关于: 'Hilfe & Infos',
  帮助与反馈: 'Hilfe & Feedback',
  '注销账户？': 'Dein Konto löschen?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'Dein Konto und dein Regal werden sofort gelöscht und lassen sich nicht wiederherstellen. Mit diesem Konto kannst du dich dann nicht mehr anmelden.',
  '输入 {{phrase}} 确认注销': 'Gib zur Bestätigung {{phrase}} ein',
  永久注销: 'Endgültig löschen',
  '注销没有成功，请稍后再试': 'Das Konto ließ sich nicht löschen. Versuch es später noch mal.',
  '软件更新 · {{version}} 已下载好': 'Software-Update · {{version}} ist geladen',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '„Später“ blendet diese Version bis zum nächsten Start aus; installiert wird sie beim Beenden.',
  '桌面上的钟会在重启后自动回来。': 'Die Uhren auf deinem Desktop sind nach dem Neustart wieder da.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'Du bist offline. Die Uhren auf deinem Desktop ticken weiter; neue Welten kommen, sobald die Verbindung wieder steht.',
  看看架子上的: 'Ins Regal schauen',
};

export default texts;
