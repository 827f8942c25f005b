import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'Chargement de l’horloge…',
  请选择代码时钟文件: 'Choisis un fichier d’horloge codée',
};

export default texts;
