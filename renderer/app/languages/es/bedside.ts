import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  从桌面拿下: 'Quitar del escritorio',
  '搜一搜 · {{shortcut}}': 'Buscar · {{shortcut}}',
};

export default texts;
