import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: 'รูปแบบเวลา',
  '24 小时制': 'แบบ 24 ชั่วโมง',
  '12 小时制': 'แบบ 12 ชั่วโมง',
};

export default texts;
