import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'Togli dal desktop',
  '搜一搜 · {{shortcut}}': 'Cerca · {{shortcut}}',
};

export default texts;
