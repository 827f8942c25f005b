import { worldsOf } from './worldsOf';

export const marbleWheel = worldsOf({ plugin: 'marbleWheel', styles: ['toy', 'glass'], seriesId: 6, digits: true }, [
  {
    id: 107,
    title: ['Hard Hat Area', '请戴安全帽', '請戴安全帽'],
    subtitle: ['Marble rain, every minute', '每分钟一场弹珠雨', '每分鐘一場彈珠雨'],
    description: [
      'One hamster carries up the next minute, marble by marble. Then the minute comes down on his head.',
      '一只仓鼠把下一分钟一颗颗运上去。时间一到，全砸在它头上。',
      '一隻倉鼠把下一分鐘一顆一顆運上去。時間一到，全砸在牠頭上。',
    ],
    color: '#f2a33a',
    params: {},
  },
]);
