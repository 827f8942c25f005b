import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: 'Siempre encima',
  锁定位置: 'Fijar posición',
  '点击穿透（按住 {{key}} 临时可点）': 'Dejar pasar clics (mantén {{key}} para hacer clic)',
  透明度: 'Opacidad',
  全屏显示: 'Pantalla completa',
  '换一个世界…': 'Cambiar de mundo…',
  '在 Brisquel 中查看': 'Ver en Brisquel',
  从桌面拿下: 'Quitar del escritorio',
  桌面钟工具条: 'Barra de herramientas del reloj',
  '拖动换位置 · 右键更多': 'Arrastra para mover · Clic derecho para más',
  暂时没有别的世界: 'Ahora no hay otro mundo',
  '换一个世界失败，请稍后再试': 'No se pudo cambiar de mundo. Prueba más tarde.',
  '搜一搜 · {{shortcut}}': 'Buscar · {{shortcut}}',
};

export default texts;
