import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": '今日の小さな世界を回す…',
  'Clocks on Your Desktop': 'デスクトップの時計',
  'No Clocks on the Desktop': 'デスクトップに時計はありません',
  Clock: '時計',
  'Break Reminder…': '休憩リマインダー…',
  Focus: '集中',
  Break: '休憩',
  Paused: '一時停止中',
  Pause: '一時停止',
  Resume: '再開',
  'Skip Break': '休憩をスキップ',
  'Settings…': '設定…',
  '显示器 {{index}}': 'ディスプレイ {{index}}',
};

export default texts;
