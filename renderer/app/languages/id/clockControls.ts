import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: 'Format waktu',
  '24 小时制': 'Format 24 jam',
  '12 小时制': 'Format 12 jam',
};

export default texts;
