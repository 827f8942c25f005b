import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: '바탕화면에서 내리기',
  '搜一搜 · {{shortcut}}': '검색 · {{shortcut}}',
};

export default texts;
