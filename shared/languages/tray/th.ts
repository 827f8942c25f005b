import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'หมุนโลกวันนี้…',
  'Clocks on Your Desktop': 'นาฬิกาบนเดสก์ท็อปของคุณ',
  'No Clocks on the Desktop': 'ยังไม่มีนาฬิกาบนเดสก์ท็อป',
  Clock: 'นาฬิกา',
  'Break Reminder…': 'เตือนให้พัก…',
  Focus: 'โฟกัส',
  Break: 'พัก',
  Paused: 'หยุดชั่วคราวอยู่',
  Pause: 'หยุดชั่วคราว',
  Resume: 'ทำต่อ',
  'Skip Break': 'ข้ามการพัก',
  'Settings…': 'การตั้งค่า…',
  '显示器 {{index}}': 'จอภาพ {{index}}',
};

export default texts;
