import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: '从桌面拿下',
  '搜一搜 · {{shortcut}}': '搜一搜 · {{shortcut}}',
};

export default texts;
