import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'Xoay thế giới hôm nay…',
  'Clocks on Your Desktop': 'Đồng hồ trên desktop',
  'No Clocks on the Desktop': 'Chưa có đồng hồ trên desktop',
  Clock: 'Đồng hồ',
  'Break Reminder…': 'Lời nhắc nghỉ…',
  Focus: 'Tập trung',
  Break: 'Nghỉ',
  Paused: 'Đang tạm dừng',
  Pause: 'Tạm dừng',
  Resume: 'Tiếp tục',
  'Skip Break': 'Bỏ qua lượt nghỉ',
  'Settings…': 'Cài đặt…',
  '显示器 {{index}}': 'Màn hình {{index}}',
};

export default texts;
