import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'Die Welt von heute: Dreh mal dran…',
  'Clocks on Your Desktop': 'Uhren auf deinem Desktop',
  'No Clocks on the Desktop': 'Keine Uhren auf dem Desktop',
  Clock: 'Uhr',
  'Break Reminder…': 'Pausenerinnerung …',
  Focus: 'Fokus',
  Break: 'Pause',
  Paused: 'Pausiert',
  Pause: 'Pausieren',
  Resume: 'Fortsetzen',
  'Skip Break': 'Pause überspringen',
  'Settings…': 'Einstellungen …',
  '显示器 {{index}}': 'Bildschirm {{index}}',
};

export default texts;
