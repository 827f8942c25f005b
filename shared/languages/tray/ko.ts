import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": '오늘의 작은 세계 돌리기…',
  'Clocks on Your Desktop': '바탕화면의 시계',
  'No Clocks on the Desktop': '바탕화면에 시계가 없어요',
  Clock: '시계',
  'Break Reminder…': '휴식 알림…',
  Focus: '집중',
  Break: '휴식',
  Paused: '일시정지됨',
  Pause: '일시정지',
  Resume: '계속하기',
  'Skip Break': '휴식 건너뛰기',
  'Settings…': '설정…',
  '显示器 {{index}}': '디스플레이 {{index}}',
};

export default texts;
