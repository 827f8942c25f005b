import { worldsOf } from './worldsOf';

export const tinyPlanet = worldsOf({ plugin: 'tinyPlanet', styles: ['clay', 'toy'], seriesId: 5 }, [
  {
    id: 114,
    title: ['One Windmill, No Neighbors', '一座风车，没有邻居', '一座風車，沒有鄰居'],
    subtitle: ['The quiet side is every side', '哪一面都是安静那面', '哪一面都是安靜的那面'],
    description: [
      'The mill stands at the hour. A small plane does the minutes and drops off the post.',
      '风车站在钟点上。小飞机负责分钟，顺路送信。',
      '風車站在小時上。小飛機負責分鐘，順路送信。',
    ],
    color: '#7cb356',
    params: { planet: 'meadow' },
  },
  {
    id: 134,
    title: ['Planet of the Polite Whale', '有礼貌的鲸', '有禮貌的鯨魚'],
    subtitle: ['You first', '您先请', '您先請'],
    description: [
      'All sea, one lighthouse, room for one ship. They have been letting each other pass for a century.',
      '全是海，一座灯塔，只够一条船走。他俩互相让了一百年。',
      '整片都是海，一座燈塔，只夠一艘船過。他們互相讓了一百年。',
    ],
    color: '#2f8fd0',
    params: { planet: 'ocean' },
  },
  {
    id: 153,
    title: ['Moon With Mushrooms', '长蘑菇的月亮', '長蘑菇的月亮'],
    subtitle: ['Low gravity, high humidity', '重力小，湿气大', '重力小，濕氣重'],
    description: [
      'It was a perfectly ordinary moon until somebody left the window open.',
      '原本是颗普普通通的月亮，直到有人忘了关窗。',
      '原本是顆普普通通的月亮，直到有人忘了關窗。',
    ],
    color: '#d9556b',
    params: { planet: 'mushroom' },
  },
  {
    id: 172,
    title: ['Population: Sheep', '人口：羊', '人口：羊'],
    subtitle: ['Count them. Go on', '数吧，随便数', '數吧，儘管數'],
    description: [
      'They graze clockwise. The one that floats went too near the edge and quite liked it.',
      '它们顺时针吃草。飘着的那只走太靠边了，结果还挺喜欢。',
      '牠們順時針吃草。飄著的那隻走得太靠邊，結果還滿喜歡的。',
    ],
    color: '#93c47d',
    params: { planet: 'sheep' },
  },
  {
    id: 191,
    title: ['Where Winter Goes in July', '冬天七月去哪儿', '冬天七月去哪裡'],
    subtitle: ['Its own place, just the right size', '有自己的地方，大小刚好', '有自己的地方，大小剛好'],
    description: [
      'A ring of firs, a hut with smoke and skis by the door. It will be back when it’s rested.',
      '一圈冷杉，一间冒烟的小屋，门边靠着滑雪板。歇够了就回来。',
      '一圈冷杉，一間冒煙的小屋，門邊靠著滑雪板。休息夠了就回來。',
    ],
    color: '#8ab8dc',
    styles: ['seasonal', 'clay'],
    params: { planet: 'winter' },
  },
  {
    id: 210,
    title: ['Saguaro Minor', '仙人掌小行星', '仙人掌小行星'],
    subtitle: ['Don’t hug the horizon', '别拥抱地平线', '別擁抱地平線'],
    description: [
      'Discovered by a barefoot astronomer, who named it at once and rather loudly.',
      '发现者是位光脚的天文学家，当场就给它起了名，声音还不小。',
      '發現它的是位光腳的天文學家，當場就取了名字，聲音還不小。',
    ],
    color: '#e08a4f',
    params: { planet: 'desert' },
  },
  {
    id: 227,
    title: ['The Planet With the Good Bakery', '有家好面包店的星球', '有家好麵包店的星球'],
    subtitle: ['Worth the eleven light years', '十一光年，值得', '十一光年，值得'],
    description: [
      'Ten houses, one queue. It goes all the way round, so you are always next.',
      '十户人家，一条队。队伍绕了星球一圈，所以下一个总是你。',
      '十戶人家，一條隊伍。隊伍繞了星球一圈，所以下一位永遠是你。',
    ],
    color: '#d98e63',
    params: { planet: 'town' },
  },
]);
