import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'Uhr lädt …',
  请选择代码时钟文件: 'Wähle eine Code-Uhr-Datei',
};

export default texts;
