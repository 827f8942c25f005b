import type { ClockControlTexts } from '../en/clockControls';

const texts: ClockControlTexts = {
  小时制: '시간 형식',
  '24 小时制': '24시간제',
  '12 小时制': '12시간제',
};

export default texts;
