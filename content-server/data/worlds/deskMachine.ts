import { worldsOf } from './worldsOf';

export const deskMachine = worldsOf({ plugin: 'deskMachine', styles: ['toy'], seriesId: 6, digits: true }, [
  {
    id: 124,
    title: ['Robot, Retired', '退休机器人'],
    subtitle: ['Keeps his hand in', '手艺没丢'],
    description: [
      'Forty years on the assembly line. Now he tells the time to anyone who sits down.',
      '流水线上干了四十年，如今谁坐下，他就给谁报个时。',
    ],
    color: '#4aa3a2',
    params: { machine: 'robot' },
  },
  {
    id: 140,
    title: ['Toast Is Up', '面包弹起来了'],
    subtitle: ['Nobody is ever ready', '谁都没准备好'],
    description: [
      'The hour is golden, the minute burnt round the edges. Scrape it and you’re early.',
      '小时烤得金黄，分钟焦了边。刮一刮，就提早到了。',
    ],
    color: '#d98b3a',
    params: { machine: 'toaster' },
  },
  {
    id: 157,
    title: ['A Radio That Hums Along', '跟着哼的收音机'],
    subtitle: ['Doesn’t know the words either', '它也不记得词'],
    description: [
      'Tuned somewhere between two stations, where the nice weather is.',
      '调在两个台之间，天气最好的那一段。',
    ],
    color: '#c9433a',
    params: { machine: 'radio' },
  },
  {
    id: 173,
    title: ['Everything Takes a Minute', '什么都热一分钟'],
    subtitle: ['Soup, mainly', '主要是汤'],
    description: [
      'The plate has been turning for as long as anyone remembers. Nobody dares open the door and hear the ping.',
      '这盘子转了多久，谁也说不清。没人敢开门，怕听见那声「叮」。',
    ],
    color: '#6f8f5f',
    params: { machine: 'microwave' },
  },
  {
    id: 188,
    title: ['Picture of Right Now', '拍下此刻'],
    subtitle: ['Shake gently, it’s 60 seconds old', '轻轻甩，才六十秒大'],
    description: [
      'It keeps every minute you were too busy to look at. The shoebox is nearly full.',
      '你忙得没空看的每一分钟，它都替你留着。鞋盒快装满了。',
    ],
    color: '#3d86c6',
    params: { machine: 'camera' },
  },
  {
    id: 204,
    title: ['Side B', 'B 面'],
    subtitle: ['The good songs are here', '好歌都在这面'],
    description: [
      'Two reels, one pencil for emergencies and a label somebody wrote for somebody.',
      '两个转轮，一支应急的铅笔，还有谁写给谁的一张标签。',
    ],
    color: '#8b5fc7',
    params: { machine: 'cassette' },
  },
  {
    id: 220,
    title: ['Delicates, Forty Degrees', '轻柔洗，四十度'],
    subtitle: ['One sock is travelling alone', '有只袜子独自旅行'],
    description: [
      'A small round sea with a soap-bubble forecast. It will be done when it’s done.',
      '一小片圆圆的海，预报有肥皂泡。洗好了自然就好了。',
    ],
    color: '#5cb4d8',
    params: { machine: 'washer' },
  },
]);
