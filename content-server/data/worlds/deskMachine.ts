import { worldsOf } from './worldsOf';

export const deskMachine = worldsOf({ plugin: 'deskMachine', styles: ['toy'], seriesId: 6, digits: true }, [
  {
    id: 124,
    title: ['Robot, Retired', '退休机器人', '退休機器人'],
    subtitle: ['Keeps his hand in', '手艺没丢', '手藝還在'],
    description: [
      'Forty years on the assembly line. Now he tells the time to anyone who sits down.',
      '流水线上干了四十年，如今谁坐下，他就给谁报个时。',
      '在生產線上做了四十年，現在誰坐下來，他就替誰報個時。',
    ],
    color: '#4aa3a2',
    params: { machine: 'robot' },
  },
  {
    id: 140,
    title: ['Toast Is Up', '面包弹起来了', '吐司跳起來了'],
    subtitle: ['Nobody is ever ready', '谁都没准备好', '誰都沒準備好'],
    description: [
      'The hour is golden, the minute burnt round the edges. Scrape it and you’re early.',
      '小时烤得金黄，分钟焦了边。刮一刮，就提早到了。',
      '小時烤得金黃，分鐘焦了邊。刮一刮，就提早到了。',
    ],
    color: '#d98b3a',
    params: { machine: 'toaster' },
  },
  {
    id: 157,
    title: ['A Radio That Hums Along', '跟着哼的收音机', '跟著哼的收音機'],
    subtitle: ['Doesn’t know the words either', '它也不记得词', '它也不記得歌詞'],
    description: [
      'Tuned somewhere between two stations, where the nice weather is.',
      '调在两个台之间，天气最好的那一段。',
      '調在兩個電台之間，天氣最好的那一段。',
    ],
    color: '#c9433a',
    params: { machine: 'radio' },
  },
  {
    id: 173,
    title: ['Everything Takes a Minute', '什么都热一分钟', '什麼都熱一分鐘'],
    subtitle: ['Soup, mainly', '主要是汤', '主要是湯'],
    description: [
      'The plate has been turning for as long as anyone remembers. Nobody dares open the door and hear the ping.',
      '这盘子转了多久，谁也说不清。没人敢开门，怕听见那声「叮」。',
      '這盤子轉了多久，誰也說不清。沒人敢開門，怕聽見那聲「叮」。',
    ],
    color: '#6f8f5f',
    params: { machine: 'microwave' },
  },
  {
    id: 188,
    title: ['Picture of Right Now', '拍下此刻', '拍下此刻'],
    subtitle: ['Shake gently, it’s 60 seconds old', '轻轻甩，才六十秒大', '輕輕甩，才六十秒大'],
    description: [
      'It keeps every minute you were too busy to look at. The shoebox is nearly full.',
      '你忙得没空看的每一分钟，它都替你留着。鞋盒快装满了。',
      '你忙到沒空看的每一分鐘，它都替你留著。鞋盒快裝滿了。',
    ],
    color: '#3d86c6',
    params: { machine: 'camera' },
  },
  {
    id: 204,
    title: ['Side B', 'B 面', 'B 面'],
    subtitle: ['The good songs are here', '好歌都在这面', '好歌都在這面'],
    description: [
      'Two reels, one pencil for emergencies and a label somebody wrote for somebody.',
      '两个转轮，一支应急的铅笔，还有谁写给谁的一张标签。',
      '兩個轉軸，一支應急的鉛筆，還有誰寫給誰的一張標籤。',
    ],
    color: '#8b5fc7',
    params: { machine: 'cassette' },
  },
  {
    id: 220,
    title: ['Delicates, Forty Degrees', '轻柔洗，四十度', '輕柔洗，四十度'],
    subtitle: ['One sock is traveling alone', '有只袜子独自旅行', '有隻襪子獨自旅行'],
    description: [
      'A small round sea with a soap-bubble forecast. It will be done when it’s done.',
      '一小片圆圆的海，预报有肥皂泡。洗好了自然就好了。',
      '一小片圓圓的海，預報有肥皂泡泡。洗好了自然就好了。',
    ],
    color: '#5cb4d8',
    params: { machine: 'washer' },
  },
]);
