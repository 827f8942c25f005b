import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'Faire tourner le monde du jour…',
  'Clocks on Your Desktop': 'Horloges sur ton bureau',
  'No Clocks on the Desktop': 'Aucune horloge sur le bureau',
  Clock: 'Horloge',
  'Break Reminder…': 'Rappel de pause…',
  Focus: 'Concentration',
  Break: 'Pause',
  Paused: 'En pause',
  Pause: 'Pause',
  Resume: 'Reprendre',
  'Skip Break': 'Sauter la pause',
  'Settings…': 'Réglages…',
  '显示器 {{index}}': 'Écran {{index}}',
};

export default texts;
