import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: 'Immer im Vordergrund',
  锁定位置: 'Position sperren',
  '点击穿透（按住 {{key}} 临时可点）': 'Klicks durchlassen (zum Klicken {{key}} halten)',
  透明度: 'Deckkraft',
  全屏显示: 'Vollbild',
  '换一个世界…': 'Andere Welt …',
  '在 Brisquel 中查看': 'In Brisquel zeigen',
  从桌面拿下: 'Vom Desktop nehmen',
  桌面钟工具条: 'Werkzeugleiste der Uhr',
  '拖动换位置 · 右键更多': 'Ziehen zum Verschieben · Rechtsklick für mehr',
  暂时没有别的世界: 'Gerade gibt es keine andere Welt',
  '换一个世界失败，请稍后再试': 'Die Welt ließ sich nicht wechseln. Versuch es später noch mal.',
  '搜一搜 · {{shortcut}}': 'Suchen · {{shortcut}}',
};

export default texts;
