import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'Turunkan dari desktop',
  '搜一搜 · {{shortcut}}': 'Cari · {{shortcut}}',
};

export default texts;
