import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'Entdecken',
  试看: 'Vorschau',
  排序: 'Sortieren',
  最热: 'Beliebteste',
  热门: 'Beliebt',
  '让时间，成为风景。': 'Zeit wird Aussicht.',
  精选时钟与桌面小世界: 'Ausgesuchte Uhren und kleine Welten für den Desktop',
  '筛选结果 · {{count}} 款': 'Gefunden · {{count}} Welten',
  '筛选结果 · {{count}} 款_one': 'Gefunden · {{count}} Welt',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} Welten',
  '{{name}} · {{count}} 款_one': '{{name}} · {{count}} Welt',
  通知: 'Mitteilungen',
  '引导进度保存失败，请重试': 'Der Stand der Einführung ließ sich nicht speichern. Versuch es noch mal.',
};

export default texts;
