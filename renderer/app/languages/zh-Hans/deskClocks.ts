import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': '加载时钟…',
  请选择代码时钟文件: '请选择代码时钟文件',
};

export default texts;
