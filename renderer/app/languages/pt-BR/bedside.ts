import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: 'Sempre à frente',
  锁定位置: 'Travar posição',
  '点击穿透（按住 {{key}} 临时可点）': 'Deixar passar cliques (segure {{key}} para clicar)',
  透明度: 'Opacidade',
  全屏显示: 'Tela cheia',
  '换一个世界…': 'Trocar de mundo…',
  '在 Brisquel 中查看': 'Ver no Brisquel',
  从桌面拿下: 'Tirar do desktop',
  桌面钟工具条: 'Barra de ferramentas do relógio',
  '拖动换位置 · 右键更多': 'Arraste para mover · Botão direito para mais',
  暂时没有别的世界: 'Nenhum outro mundo no momento',
  '换一个世界失败，请稍后再试': 'Não deu para trocar de mundo. Tente mais tarde.',
  '搜一搜 · {{shortcut}}': 'Buscar · {{shortcut}}',
};

export default texts;
