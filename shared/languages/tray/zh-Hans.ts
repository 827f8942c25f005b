import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": '今天的小世界：去拧一下…',
  'Clocks on Your Desktop': '桌面上的钟',
  'No Clocks on the Desktop': '桌面上还没有钟',
  Clock: '时钟',
  'Break Reminder…': '休息提醒…',
  Focus: '专注',
  Break: '休息',
  Paused: '已暂停',
  Pause: '暂停',
  Resume: '继续',
  'Skip Break': '跳过休息',
  'Settings…': '设置…',
  '显示器 {{index}}': '显示器 {{index}}',
};

export default texts;
