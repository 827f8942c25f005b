import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: '小时制',
  '24 小时制': '24 小时制',
  '12 小时制': '12 小时制',
};

export default texts;
