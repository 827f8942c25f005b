import { worldsOf } from './worldsOf';

export const moonBowl = worldsOf({ plugin: 'moonBowl', type: 'decor', styles: ['clay', 'glass'], seriesId: null }, [
  {
    id: 111,
    title: ['Who Ate the Moon', '谁偷吃了月亮', '誰偷吃了月亮'],
    subtitle: ['One bite a night', '一晚一口', '一晚一口'],
    description: [
      'A bowl of sky and a fish with no self-control. After two weeks it feels bad and puts everything back.',
      '一碗天空，一条管不住嘴的鱼。吃了两个星期，良心不安，又一口口还回去。',
      '一碗天空，一條管不住嘴的魚。吃了兩個星期，良心不安，又一口一口還回去。',
    ],
    color: '#2f86d6',
    params: {},
    art: [0.06, 0.18, 0.87, 0.77],
  },
]);
