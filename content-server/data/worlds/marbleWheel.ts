import { worldsOf } from './worldsOf';

export const marbleWheel = worldsOf({ plugin: 'marbleWheel', styles: ['toy', 'glass'], seriesId: 6, digits: true }, [
  {
    id: 107,
    title: ['Hard Hat Area', '请戴安全帽'],
    subtitle: ['Marble rain, every minute', '每分钟一场弹珠雨'],
    description: [
      'One hamster carries up the next minute, marble by marble. Then the minute comes down on his head.',
      '一只仓鼠把下一分钟一颗颗运上去。时间一到，全砸在它头上。',
    ],
    color: '#f2a33a',
    params: {},
    revision: 2,
  },
]);
