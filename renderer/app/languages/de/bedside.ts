import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'Vom Desktop nehmen',
  '搜一搜 · {{shortcut}}': 'Suchen · {{shortcut}}',
};

export default texts;
