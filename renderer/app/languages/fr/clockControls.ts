import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: 'Format de l’heure',
  '24 小时制': 'Format 24 heures',
  '12 小时制': 'Format 12 heures',
};

export default texts;
