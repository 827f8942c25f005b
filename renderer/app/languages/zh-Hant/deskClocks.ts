import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': '正在載入時鐘…',
  请选择代码时钟文件: '請選擇程式碼時鐘檔案',
};

export default texts;
