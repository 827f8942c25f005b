import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'Scopri',
  试看: 'Anteprima',
  排序: 'Ordina',
  最热: 'Più popolari',
  热门: 'Popolare',
  '让时间，成为风景。': 'Il tempo diventa panorama.',
  精选时钟与桌面小世界: 'Orologi e piccoli mondi scelti per il tuo desktop',
  '筛选结果 · {{count}} 款': 'Risultati · {{count}} mondi',
  '筛选结果 · {{count}} 款_one': 'Risultati · {{count}} mondo',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} mondi',
  '{{name}} · {{count}} 款_one': '{{name}} · {{count}} mondo',
  通知: 'Notifiche',
  '引导进度保存失败，请重试': 'Impossibile salvare i progressi dell’introduzione. Riprova.',
};

export default texts;
