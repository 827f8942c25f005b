import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'นำออกจากเดสก์ท็อป',
  '搜一搜 · {{shortcut}}': 'ค้นหา · {{shortcut}}',
};

export default texts;
