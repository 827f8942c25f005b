import { worldsOf } from './worldsOf';

export const tinyPlanet = worldsOf({ plugin: 'tinyPlanet', styles: ['clay', 'toy'], seriesId: 5 }, [
  {
    id: 114,
    title: ['One Windmill, No Neighbours', '一座风车，没有邻居'],
    subtitle: ['The quiet side is every side', '哪一面都是安静那面'],
    description: [
      'The mill stands at the hour. A small plane does the minutes and drops off the post.',
      '风车站在钟点上。小飞机负责分钟，顺路送信。',
    ],
    color: '#7cb356',
    params: { planet: 'meadow' },
  },
  {
    id: 134,
    title: ['Planet of the Polite Whale', '有礼貌的鲸'],
    subtitle: ['You first', '您先请'],
    description: [
      'All sea, one lighthouse, room for one ship. They have been letting each other pass for a century.',
      '全是海，一座灯塔，只够一条船走。他俩互相让了一百年。',
    ],
    color: '#2f8fd0',
    params: { planet: 'ocean' },
  },
  {
    id: 153,
    title: ['Moon With Mushrooms', '长蘑菇的月亮'],
    subtitle: ['Low gravity, high humidity', '重力小，湿气大'],
    description: [
      'It was a perfectly ordinary moon until somebody left the window open.',
      '原本是颗普普通通的月亮，直到有人忘了关窗。',
    ],
    color: '#d9556b',
    params: { planet: 'mushroom' },
  },
  {
    id: 172,
    title: ['Population: Sheep', '人口：羊'],
    subtitle: ['Count them. Go on', '数吧，随便数'],
    description: [
      'They graze clockwise. The one that floats went too near the edge and quite liked it.',
      '它们顺时针吃草。飘着的那只走太靠边了，结果还挺喜欢。',
    ],
    color: '#93c47d',
    params: { planet: 'sheep' },
  },
  {
    id: 191,
    title: ['Where Winter Goes in July', '冬天七月去哪儿'],
    subtitle: ['Its own place, just the right size', '有自己的地方，大小刚好'],
    description: [
      'A ring of firs, a hut with smoke and skis by the door. It will be back when it’s rested.',
      '一圈冷杉，一间冒烟的小屋，门边靠着滑雪板。歇够了就回来。',
    ],
    color: '#8ab8dc',
    styles: ['seasonal', 'clay'],
    params: { planet: 'winter' },
  },
  {
    id: 210,
    title: ['Saguaro Minor', '仙人掌小行星'],
    subtitle: ['Don’t hug the horizon', '别拥抱地平线'],
    description: [
      'Discovered by a barefoot astronomer, who named it at once and rather loudly.',
      '发现者是位光脚的天文学家，当场就给它起了名，声音还不小。',
    ],
    color: '#e08a4f',
    params: { planet: 'desert' },
  },
  {
    id: 227,
    title: ['The Planet With the Good Bakery', '有家好面包店的星球'],
    subtitle: ['Worth the eleven light years', '十一光年，值得'],
    description: [
      'Ten houses, one queue. It goes all the way round, so you are always next.',
      '十户人家，一条队。队伍绕了星球一圈，所以下一个总是你。',
    ],
    color: '#d98e63',
    params: { planet: 'town' },
  },
]);
