import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'Girar o mundo de hoje…',
  'Clocks on Your Desktop': 'Relógios no seu desktop',
  'No Clocks on the Desktop': 'Nenhum relógio no desktop',
  Clock: 'Relógio',
  'Break Reminder…': 'Lembrete de descanso…',
  Focus: 'Foco',
  Break: 'Descanso',
  Paused: 'Pausado',
  Pause: 'Pausar',
  Resume: 'Retomar',
  'Skip Break': 'Pular descanso',
  'Settings…': 'Ajustes…',
  '显示器 {{index}}': 'Tela {{index}}',
};

export default texts;
