import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'Cargando el reloj…',
  请选择代码时钟文件: 'Elige un archivo de reloj de código',
};

export default texts;
