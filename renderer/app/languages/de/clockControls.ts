import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: 'Zeitformat',
  '24 小时制': '24-Stunden-Format',
  '12 小时制': '12-Stunden-Format',
};

export default texts;
