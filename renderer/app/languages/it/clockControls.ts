import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: 'Formato dell’ora',
  '24 小时制': 'Formato 24 ore',
  '12 小时制': 'Formato 12 ore',
};

export default texts;
