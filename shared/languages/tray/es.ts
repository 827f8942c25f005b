import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'Girar el mundo de hoy…',
  'Clocks on Your Desktop': 'Relojes en tu escritorio',
  'No Clocks on the Desktop': 'No hay relojes en el escritorio',
  Clock: 'Reloj',
  'Break Reminder…': 'Aviso de descanso…',
  Focus: 'Concentración',
  Break: 'Descanso',
  Paused: 'En pausa',
  Pause: 'Pausar',
  Resume: 'Reanudar',
  'Skip Break': 'Saltar descanso',
  'Settings…': 'Ajustes…',
  '显示器 {{index}}': 'Pantalla {{index}}',
};

export default texts;
