import type { TrayTexts } from './en';

const texts: TrayTexts = {
  "Twist Today's World…": 'Putar dunia hari ini…',
  'Clocks on Your Desktop': 'Jam di desktop Anda',
  'No Clocks on the Desktop': 'Belum ada jam di desktop',
  Clock: 'Jam',
  'Break Reminder…': 'Pengingat istirahat…',
  Focus: 'Fokus',
  Break: 'Istirahat',
  Paused: 'Dijeda',
  Pause: 'Jeda',
  Resume: 'Lanjutkan',
  'Skip Break': 'Lewati istirahat',
  'Settings…': 'Pengaturan…',
  '显示器 {{index}}': 'Layar {{index}}',
};

export default texts;
