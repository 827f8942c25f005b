import { worldsOf } from './worldsOf';

export const voxelIsland = worldsOf({ plugin: 'voxelIsland', styles: ['toy'], seriesId: 5, digits: true }, [
  {
    id: 118,
    title: ['The Gardener Trims at Midnight', '园丁半夜修树'],
    subtitle: ['Hedges, current to the minute', '树篱，精确到分'],
    description: [
      'Every sixty seconds a new shape, and never a leaf on the lawn. Nobody has seen him do it.',
      '每六十秒换个造型，草坪上一片叶子也没有。谁都没撞见过他。',
    ],
    color: '#4f9d4a',
    params: { block: 'hedge' },
  },
  {
    id: 137,
    title: ['Good Until High Tide', '涨潮之前有效'],
    subtitle: ['Sandcastle, numbered edition', '沙堡，带编号'],
    description: [
      'The sea rebuilds it each minute to the same high standard, then looks the other way.',
      '海水每分钟把它重盖一遍，手艺如常，盖完就装没看见。',
    ],
    color: '#e3b15f',
    params: { block: 'sand' },
  },
  {
    id: 156,
    title: ['Minus Four and Holding', '零下四度，稳住'],
    subtitle: ['Carved by a very patient seal', '一只很有耐心的海豹刻的'],
    description: [
      'One digit a minute, freehand. Then he warms his flippers on your screen.',
      '一分钟刻一个数，全凭手感。刻完把鳍贴在你屏幕上暖一暖。',
    ],
    color: '#63b8e6',
    styles: ['toy', 'glass'],
    params: { block: 'ice' },
  },
  {
    id: 174,
    title: ['Watch Your Feet', '当心脚下'],
    subtitle: ['Some assembly, every minute', '每分钟都要拼一次'],
    description: [
      'The pieces know where they go. One always goes to the hallway and waits for dark.',
      '积木自己知道该去哪儿。总有一块去走廊，等天黑。',
    ],
    color: '#e5382f',
    params: { block: 'bricks' },
  },
  {
    id: 193,
    title: ['The Cheese Quarry', '奶酪矿场'],
    subtitle: ['Mined since the last Ice Age', '上个冰河期就开工了'],
    description: [
      'Holes were here first; the mountain came later. Workers are paid in crackers.',
      '先有洞，后有山。工钱发饼干。',
    ],
    color: '#f3b91f',
    params: { block: 'cheese' },
  },
  {
    id: 212,
    title: ['Volcano, Mild', '微辣火山'],
    subtitle: ['Warm feet guaranteed', '保证脚暖'],
    description: [
      'It erupts about one digit a minute, which the islanders find perfectly reasonable.',
      '平均每分钟喷一个数字，岛民觉得完全可以接受。',
    ],
    color: '#f0512d',
    params: { block: 'lava' },
  },
  {
    id: 229,
    title: ['Cumulus, Ground Floor', '一楼积云'],
    subtitle: ['A cloud with planning permission', '有施工许可的云'],
    description: [
      'Soft underfoot and open to the sky. Umbrellas are lent out at the gate, then returned wet.',
      '脚感松软，上面敞着。门口借伞，还的时候都是湿的。',
    ],
    color: '#8fb3f0',
    params: { block: 'cloud' },
  },
]);
