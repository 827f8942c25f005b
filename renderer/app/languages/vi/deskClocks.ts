import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'Đang tải đồng hồ…',
  请选择代码时钟文件: 'Chọn một tệp đồng hồ mã',
};

export default texts;
