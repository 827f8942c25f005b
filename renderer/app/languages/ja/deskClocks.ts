import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': '時計を読み込み中…',
  请选择代码时钟文件: 'コード時計のファイルを選んでください',
};

export default texts;
