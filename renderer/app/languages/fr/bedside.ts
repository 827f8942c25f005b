import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: 'Toujours devant',
  锁定位置: 'Verrouiller la position',
  '点击穿透（按住 {{key}} 临时可点）': 'Laisser passer les clics (maintiens {{key}} pour cliquer)',
  透明度: 'Opacité',
  全屏显示: 'Plein écran',
  '换一个世界…': 'Changer de monde…',
  '在 Brisquel 中查看': 'Voir dans Brisquel',
  从桌面拿下: 'Retirer du bureau',
  桌面钟工具条: 'Barre d’outils de l’horloge',
  '拖动换位置 · 右键更多': 'Glisse pour déplacer · Clic droit pour la suite',
  暂时没有别的世界: 'Pas d’autre monde pour l’instant',
  '换一个世界失败，请稍后再试': 'Impossible de changer de monde. Réessaie plus tard.',
  '搜一搜 · {{shortcut}}': 'Rechercher · {{shortcut}}',
};

export default texts;
