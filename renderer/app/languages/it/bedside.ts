import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: 'Sempre davanti',
  锁定位置: 'Blocca la posizione',
  '点击穿透（按住 {{key}} 临时可点）': 'Lascia passare i clic (tieni premuto {{key}} per fare clic)',
  透明度: 'Opacità',
  全屏显示: 'Schermo intero',
  '换一个世界…': 'Cambia mondo…',
  '在 Brisquel 中查看': 'Mostra in Brisquel',
  从桌面拿下: 'Togli dal desktop',
  桌面钟工具条: 'Barra degli strumenti dell’orologio',
  '拖动换位置 · 右键更多': 'Trascina per spostare · Clic destro per altro',
  暂时没有别的世界: 'Al momento non ci sono altri mondi',
  '换一个世界失败，请稍后再试': 'Impossibile cambiare mondo. Riprova più tardi.',
  '搜一搜 · {{shortcut}}': 'Cerca · {{shortcut}}',
};

export default texts;
