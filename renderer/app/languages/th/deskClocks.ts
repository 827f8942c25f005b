import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'กำลังโหลดนาฬิกา…',
  请选择代码时钟文件: 'เลือกไฟล์นาฬิกาโค้ด',
};

export default texts;
