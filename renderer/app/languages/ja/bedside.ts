import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'デスクトップから外す',
  '搜一搜 · {{shortcut}}': '検索 · {{shortcut}}',
};

export default texts;
