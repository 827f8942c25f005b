import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'Caricamento dell’orologio…',
  请选择代码时钟文件: 'Scegli un file di orologio in codice',
};

export default texts;
