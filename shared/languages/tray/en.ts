const texts = {
  "Twist Today's World…": "Twist Today's World…",
  'Clocks on Your Desktop': 'Clocks on Your Desktop',
  'No Clocks on the Desktop': 'No Clocks on the Desktop',
  Clock: 'Clock',
  'Break Reminder…': 'Break Reminder…',
  Focus: 'Focus',
  Break: 'Break',
  Paused: 'Paused',
  Pause: 'Pause',
  Resume: 'Resume',
  'Skip Break': 'Skip Break',
  'Settings…': 'Settings…',
  '显示器 {{index}}': 'Display {{index}}',
};

export type TrayTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
