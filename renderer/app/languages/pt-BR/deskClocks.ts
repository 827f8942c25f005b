import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'Carregando o relógio…',
  请选择代码时钟文件: 'Escolha um arquivo de relógio em código',
};

export default texts;
