import type { NavigationTexts } from '../en/navigation';

const texts: NavigationTexts = {
  今日: 'Aujourd’hui',
  世界流: 'Balade',
  架子: 'Étagère',
  登录: 'Se connecter',
  先不登录: 'Pas maintenant',
  '搜一搜 · ⌘K': 'Rechercher · ⌘K',
  搜一搜小世界: 'Chercher un petit monde',
  账户与设置: 'Compte et réglages',
  今日章节: 'Les chapitres du jour',
  揭晓: 'Dévoiler',
  世界详情: 'Ce monde en détail',
  类别: 'Catégorie',
  游戏厅: 'Salle d’arcade',
  这一页正在重做: 'Cette page est en travaux',
  正在加载: 'Chargement',
  暂无数据: 'Rien pour l’instant',
  这里还空着: 'Encore de la place ici',
  '拧一下，收进来的小世界会出现在这里。': 'Tourne la couronne. Les mondes que tu gardes apparaîtront ici.',
  连不上网络: 'Pas de connexion',
  '桌面上的钟照常走。连上网络后再试一次。':
    'Les horloges de ton bureau continuent de tourner. Reconnecte-toi au réseau et réessaie.',
  出了点问题: 'Quelque chose a coincé',
  '稍后再试一次。': 'Réessaie dans un instant.',
};

export default texts;
