import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: '時刻の形式',
  '24 小时制': '24 時間表示',
  '12 小时制': '12 時間表示',
};

export default texts;
