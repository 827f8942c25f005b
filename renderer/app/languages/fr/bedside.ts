import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'Retirer du bureau',
  '搜一搜 · {{shortcut}}': 'Rechercher · {{shortcut}}',
};

export default texts;
