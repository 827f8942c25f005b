import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: 'Formato da hora',
  '24 小时制': 'Formato de 24 horas',
  '12 小时制': 'Formato de 12 horas',
};

export default texts;
