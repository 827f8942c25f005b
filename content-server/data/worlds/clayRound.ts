import { worldsOf } from './worldsOf';

export const clayRound = worldsOf({ plugin: 'clayRound', styles: ['clay'], seriesId: 3 }, [
  {
    id: 115,
    title: ['Wheel, Cheese, Mouse', '老鼠推奶酪', '老鼠推起司'],
    subtitle: ['A balanced diet, rotated', '均衡饮食，转着吃', '均衡飲食，轉著吃'],
    description: [
      'The mouse runs the rim and saves the middle for a special occasion. It has been a special occasion since noon.',
      '老鼠沿着边跑，中间留到好日子再吃。从中午起，天天是好日子。',
      '老鼠沿著邊緣跑，中間留到好日子再吃。從中午開始，天天都是好日子。',
    ],
    color: '#f2b632',
    params: { plate: 'cheese', walker: 'mouse' },
  },
  {
    id: 130,
    title: ['Duck on Patrol', '鸭子巡逻', '鴨子巡邏'],
    subtitle: ['Pond secure. Going round again', '池塘安全，再巡一圈', '池塘平安，再巡一圈'],
    description: [
      'Nothing gets past her, and nothing has ever tried.',
      '什么都别想从她眼皮底下溜过去，也从来没谁想溜。',
      '什麼都別想從她眼皮底下溜過去，也從來沒誰想溜。',
    ],
    color: '#3fa7c9',
    params: { plate: 'pond', walker: 'duck' },
  },
  {
    id: 145,
    title: ['A Ladybird Considers Dessert', '瓢虫考虑甜点', '瓢蟲考慮甜點'],
    subtitle: ['Strawberry glaze, no guard rail', '草莓淋面，没有护栏', '草莓淋面，沒有護欄'],
    description: [
      'Round and round the pink bit, counting sprinkles. She loses count at twelve and starts over.',
      '绕着粉红那圈数糖针，数到十二就乱了，只好重来。',
      '繞著粉紅色那圈數糖珠，數到十二就亂了，只好重來。',
    ],
    color: '#f2789f',
    params: { plate: 'donut', walker: 'ladybird' },
  },
  {
    id: 159,
    title: ['Hedgehog, Year by Year', '刺猬数年轮', '刺蝟數年輪'],
    subtitle: ['The tree did the hard part', '难的部分树都做完了', '難的部分樹都做完了'],
    description: [
      'A slice of oak with ninety rings. He only ever walks the outer one; history makes him sleepy.',
      '一片橡木，九十圈年轮。他只走最外圈，历史让他犯困。',
      '一片橡木，九十圈年輪。牠只走最外圈，歷史讓牠想睡。',
    ],
    color: '#a8703e',
    params: { plate: 'log', walker: 'hedgehog' },
  },
  {
    id: 175,
    title: ['The Bee Has a Round', '蜜蜂的片区', '蜜蜂的送貨路線'],
    subtitle: ['Twelve stops, all sunflower', '十二站，站站向日葵', '十二站，站站向日葵'],
    description: [
      'Delivers on the minute, signs for everything herself.',
      '准分送达，签收也是她自己。',
      '準時送達，簽收也是她自己。',
    ],
    color: '#f5a81c',
    params: { plate: 'sunflower', walker: 'bee' },
  },
  {
    id: 189,
    title: ['One Ant, One Melon', '一只蚂蚁，一个瓜', '一隻螞蟻，一顆西瓜'],
    subtitle: ['He told nobody else', '他谁也没告诉', '他誰也沒說'],
    description: [
      'Most ants would have fetched the others by now. This one would like a quiet summer.',
      '换别的蚂蚁早去叫人了。这只想过个清静的夏天。',
      '換成別的螞蟻早就去叫人了。這隻只想過個清靜的夏天。',
    ],
    color: '#e8475c',
    params: { plate: 'melon', walker: 'ant' },
  },
  {
    id: 203,
    title: ['Turtle, Unhurried', '海龟不赶', '海龜不趕'],
    subtitle: ['The island can wait', '岛又不会跑', '島又不會跑'],
    description: [
      'She has swum round this palm tree since the sand was new, and every hour it is on her right.',
      '沙子还新的时候她就绕着这棵棕榈游，每个钟头它都在右手边。',
      '沙子還新的時候她就繞著這棵棕櫚樹游，每個小時它都在右手邊。',
    ],
    color: '#2fb39a',
    params: { plate: 'island', walker: 'turtle' },
  },
  {
    id: 216,
    title: ['Penguin, Thin Ice', '薄冰上的企鹅', '薄冰上的企鵝'],
    subtitle: ['Light on his feet, mostly', '脚步很轻，大体上', '腳步很輕，大致上'],
    description: [
      'He keeps to the edge, where the fishing is better and the cracks are more interesting.',
      '他爱走边上，那儿鱼多，裂缝也好看。',
      '他喜歡走邊邊，那裡魚多，裂縫也好看。',
    ],
    color: '#7cc3e8',
    styles: ['clay', 'seasonal'],
    params: { plate: 'ice', walker: 'penguin' },
  },
]);
