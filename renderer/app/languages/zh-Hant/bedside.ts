import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: '從桌面拿下',
  '搜一搜 · {{shortcut}}': '搜尋 · {{shortcut}}',
};

export default texts;
