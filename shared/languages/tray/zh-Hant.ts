import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": '擰出今天的小世界…',
  'Clocks on Your Desktop': '桌面上的時鐘',
  'No Clocks on the Desktop': '桌面上還沒有時鐘',
  Clock: '時鐘',
  'Break Reminder…': '休息提醒…',
  Focus: '專注',
  Break: '休息',
  Paused: '已暫停',
  Pause: '暫停',
  Resume: '繼續',
  'Skip Break': '跳過休息',
  'Settings…': '設定…',
  '显示器 {{index}}': '顯示器 {{index}}',
};

export default texts;
