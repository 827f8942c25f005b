import { worldsOf } from './worldsOf';

export const clayRound = worldsOf({ plugin: 'clayRound', styles: ['clay'], seriesId: 3 }, [
  {
    id: 115,
    title: ['Wheel, Cheese, Mouse', '老鼠推奶酪'],
    subtitle: ['A balanced diet, rotated', '均衡饮食，转着吃'],
    description: [
      'The mouse runs the rim and saves the middle for a special occasion. It has been a special occasion since noon.',
      '老鼠沿着边跑，中间留到好日子再吃。从中午起，天天是好日子。',
    ],
    color: '#f2b632',
    params: { plate: 'cheese', walker: 'mouse' },
  },
  {
    id: 130,
    title: ['Duck on Patrol', '鸭子巡逻'],
    subtitle: ['Pond secure. Going round again', '池塘安全，再巡一圈'],
    description: [
      'Nothing gets past her, and nothing has ever tried.',
      '什么都别想从她眼皮底下溜过去，也从来没谁想溜。',
    ],
    color: '#3fa7c9',
    params: { plate: 'pond', walker: 'duck' },
  },
  {
    id: 145,
    title: ['A Ladybird Considers Dessert', '瓢虫考虑甜点'],
    subtitle: ['Strawberry glaze, no guard rail', '草莓淋面，没有护栏'],
    description: [
      'Round and round the pink bit, counting sprinkles. She loses count at twelve and starts over.',
      '绕着粉红那圈数糖针，数到十二就乱了，只好重来。',
    ],
    color: '#f2789f',
    params: { plate: 'donut', walker: 'ladybird' },
  },
  {
    id: 159,
    title: ['Hedgehog, Year by Year', '刺猬数年轮'],
    subtitle: ['The tree did the hard part', '难的部分树都做完了'],
    description: [
      'A slice of oak with ninety rings. He only ever walks the outer one; history makes him sleepy.',
      '一片橡木，九十圈年轮。他只走最外圈，历史让他犯困。',
    ],
    color: '#a8703e',
    params: { plate: 'log', walker: 'hedgehog' },
  },
  {
    id: 175,
    title: ['The Bee Has a Round', '蜜蜂的片区'],
    subtitle: ['Twelve stops, all sunflower', '十二站，站站向日葵'],
    description: ['Delivers on the minute, signs for everything herself.', '准分送达，签收也是她自己。'],
    color: '#f5a81c',
    params: { plate: 'sunflower', walker: 'bee' },
  },
  {
    id: 189,
    title: ['One Ant, One Melon', '一只蚂蚁，一个瓜'],
    subtitle: ['He told nobody else', '他谁也没告诉'],
    description: [
      'Most ants would have fetched the others by now. This one would like a quiet summer.',
      '换别的蚂蚁早去叫人了。这只想过个清静的夏天。',
    ],
    color: '#e8475c',
    params: { plate: 'melon', walker: 'ant' },
  },
  {
    id: 203,
    title: ['Turtle, Unhurried', '海龟不赶'],
    subtitle: ['The island can wait', '岛又不会跑'],
    description: [
      'She has swum round this palm tree since the sand was new, and every hour it is on her left.',
      '沙子还新的时候她就绕着这棵棕榈游，每个钟头它都在左手边。',
    ],
    color: '#2fb39a',
    params: { plate: 'island', walker: 'turtle' },
  },
  {
    id: 216,
    title: ['Penguin, Thin Ice', '薄冰上的企鹅'],
    subtitle: ['Light on his feet, mostly', '脚步很轻，大体上'],
    description: [
      'He keeps to the edge, where the fishing is better and the cracks are more interesting.',
      '他爱走边上，那儿鱼多，裂缝也好看。',
    ],
    color: '#7cc3e8',
    styles: ['clay', 'seasonal'],
    params: { plate: 'ice', walker: 'penguin' },
  },
]);
