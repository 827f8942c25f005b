import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'Descubrir',
  试看: 'Vista previa',
  排序: 'Ordenar',
  最热: 'Más populares',
  热门: 'Popular',
  '让时间，成为风景。': 'Que el tiempo sea paisaje.',
  精选时钟与桌面小世界: 'Relojes y pequeños mundos escogidos para tu escritorio',
  '筛选结果 · {{count}} 款': 'Resultados · {{count}} mundos',
  '筛选结果 · {{count}} 款_one': 'Resultados · {{count}} mundo',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} mundos',
  '{{name}} · {{count}} 款_one': '{{name}} · {{count}} mundo',
  通知: 'Notificaciones',
  '引导进度保存失败，请重试': 'No se pudo guardar el progreso de la presentación. Prueba otra vez.',
};

export default texts;
