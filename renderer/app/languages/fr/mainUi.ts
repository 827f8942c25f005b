import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'Découvrir',
  试看: 'Aperçu',
  排序: 'Trier',
  最热: 'Plus populaires',
  热门: 'Populaire',
  '让时间，成为风景。': 'Le temps devient paysage.',
  精选时钟与桌面小世界: 'Horloges et petits mondes choisis pour ton bureau',
  '筛选结果 · {{count}} 款': 'Résultats · {{count}} mondes',
  '筛选结果 · {{count}} 款_one': 'Résultats · {{count}} monde',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} mondes',
  '{{name}} · {{count}} 款_one': '{{name}} · {{count}} monde',
  通知: 'Notifications',
  '引导进度保存失败，请重试': 'Impossible d’enregistrer la progression de la présentation. Réessaie.',
};

export default texts;
