import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: 'Định dạng giờ',
  '24 小时制': 'Định dạng 24 giờ',
  '12 小时制': 'Định dạng 12 giờ',
};

export default texts;
