import type { AccountTexts } from '../en/account';

const texts: AccountTexts = {
  邮箱登录: 'Connexion par e-mail',
  'Apple 登录': 'Connexion avec Apple',
  在架子上: 'Sur l’étagère',
  正在桌面上: 'Sur ton bureau',
  今天拧过: 'Tours du jour',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Tout ce que tu as dévoilé ou posé sur le bureau rejoint ta collection et reste lié à ton compte.',
  注销账户: 'Supprimer le compte',
  '账户和架子会立刻删除，无法撤销。': 'Ton compte et ton étagère sont supprimés aussitôt. C’est irréversible.',
  '注销…': 'Supprimer…',
  账户已注销: 'Ton compte est supprimé',
  偏好: 'Préférences',
  主题: 'Thème',
  '选择你喜欢的首页，切换后主窗口立即刷新': 'Choisis ton écran d’accueil. La fenêtre principale change aussitôt.',
  经典: 'Classique',
  '表冠 · 小世界舞台': 'Couronne · Scène des mondes',
  '主题：卡片': 'Cartes',
  '柔和色彩 · 卡片网格': 'Couleurs douces · Grille de cartes',
  沉浸: 'Immersif',
  '密排网格 · 沉浸浏览': 'Grille serrée · Pour s’y perdre',
  '主题切换失败，请重试': 'Impossible de changer de thème. Réessaie.',
  外观: 'Apparence',
  '跟随系统时，系统换深色这里也跟着换':
    'Avec « Comme le système », l’apparence suit le mode clair ou sombre de ton ordinateur',
  浅色: 'Clair',
  深色: 'Sombre',
  '界面语言；时钟和推荐内容仍按地区': 'La langue de l’application ; horloges et suggestions suivent toujours ta région',
  开机时启动: 'Ouvrir au démarrage',
  桌面上的钟开机后自动回来: 'Les horloges de ton bureau reviennent après un redémarrage',
  关闭窗口后留在状态栏: 'Rester dans la barre des menus',
  关闭窗口后留在托盘: 'Rester dans la zone de notification',
  桌面上的钟和休息提醒继续运行: 'Les horloges et les rappels de pause continuent',
  '设置没有保存，请重试': 'Le réglage n’a pas été enregistré. Réessaie.',
  重启并更新: 'Redémarrer et installer',
  帮助与关于: 'Aide et infos',
  帮助与反馈: 'Aide et avis',
  '注销账户？': 'Supprimer ton compte ?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'Ton compte et ton étagère sont supprimés aussitôt et ne peuvent pas être récupérés. Tu ne pourras plus te connecter avec ce compte.',
  '输入 {{phrase}} 确认注销': 'Tape {{phrase}} pour confirmer',
  永久注销: 'Supprimer pour de bon',
  '注销没有成功，请稍后再试': 'Impossible de supprimer le compte. Réessaie plus tard.',
  '软件更新 · {{version}} 已下载好': 'Mise à jour · {{version}} téléchargée',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '« Plus tard » masque cette version jusqu’au prochain lancement ; elle s’installe quand tu quittes.',
  '桌面上的钟会在重启后自动回来。': 'Les horloges de ton bureau reviennent après le redémarrage.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'Tu es hors ligne. Les horloges de ton bureau continuent de tourner ; les nouveaux mondes arriveront au retour du réseau.',
  看看架子上的: 'Voir ton étagère',
};

export default texts;
