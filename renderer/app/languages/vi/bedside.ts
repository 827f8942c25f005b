import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'Gỡ khỏi desktop',
  '搜一搜 · {{shortcut}}': 'Tìm kiếm · {{shortcut}}',
};

export default texts;
