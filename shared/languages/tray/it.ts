import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'Gira il mondo di oggi…',
  'Clocks on Your Desktop': 'Orologi sul tuo desktop',
  'No Clocks on the Desktop': 'Nessun orologio sul desktop',
  Clock: 'Orologio',
  'Break Reminder…': 'Promemoria pausa…',
  Focus: 'Concentrazione',
  Break: 'Pausa',
  Paused: 'In pausa',
  Pause: 'Pausa',
  Resume: 'Riprendi',
  'Skip Break': 'Salta la pausa',
  'Settings…': 'Impostazioni…',
  '显示器 {{index}}': 'Schermo {{index}}',
};

export default texts;
