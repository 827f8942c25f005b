import { worldsOf } from './worldsOf';

export const clayBaker = worldsOf({ plugin: 'clayBaker', styles: ['clay'], seriesId: 3, digits: true }, [
  {
    id: 102,
    title: ['Fresh Minutes Daily', '现烤的分钟', '現烤的分鐘'],
    subtitle: ['Eight arms, one oven', '八条胳膊，一口烤炉', '八隻手，一台烤箱'],
    description: [
      'While you read this minute, the octopus is baking the next. The old one it eats warm, so nothing goes stale.',
      '你在看这一分钟，章鱼已经在烤下一分钟了。旧的它趁热吃掉，从不隔夜。',
      '你在看這一分鐘，章魚已經在烤下一分鐘了。舊的牠趁熱吃掉，絕不放過夜。',
    ],
    color: '#e8604f',
    params: {},
  },
]);
