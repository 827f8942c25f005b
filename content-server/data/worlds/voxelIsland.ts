import { worldsOf } from './worldsOf';

export const voxelIsland = worldsOf({ plugin: 'voxelIsland', styles: ['toy'], seriesId: 5, digits: true }, [
  {
    id: 118,
    title: ['The Gardener Trims at Midnight', '园丁半夜修树', '園丁半夜修樹'],
    subtitle: ['Hedges, current to the minute', '树篱，精确到分', '樹籬，精確到分'],
    description: [
      'Every sixty seconds a new shape, and never a leaf on the lawn. Nobody has seen him do it.',
      '每六十秒换个造型，草坪上一片叶子也没有。谁都没撞见过他。',
      '每六十秒換個造型，草坪上一片葉子也沒有。從來沒人撞見過他。',
    ],
    color: '#4f9d4a',
    params: { block: 'hedge' },
  },
  {
    id: 137,
    title: ['Good Until High Tide', '涨潮之前有效', '漲潮前有效'],
    subtitle: ['Sandcastle, numbered edition', '沙堡，带编号', '沙堡，附編號'],
    description: [
      'The sea rebuilds it each minute to the same high standard, then looks the other way.',
      '海水每分钟把它重盖一遍，手艺如常，盖完就装没看见。',
      '海水每分鐘把它重蓋一遍，手藝如常，蓋完就裝沒看見。',
    ],
    color: '#e3b15f',
    params: { block: 'sand' },
  },
  {
    id: 156,
    title: ['Minus Four and Holding', '零下四度，稳住', '零下四度，穩住'],
    subtitle: ['Carved by a very patient seal', '一只很有耐心的海豹刻的', '一隻很有耐心的海豹刻的'],
    description: [
      'One digit a minute, freehand. Then he warms his flippers on your screen.',
      '一分钟刻一个数，全凭手感。刻完把鳍贴在你屏幕上暖一暖。',
      '一分鐘刻一個數字，全憑手感。刻完把鰭貼在你螢幕上暖一暖。',
    ],
    color: '#63b8e6',
    styles: ['toy', 'glass'],
    params: { block: 'ice' },
  },
  {
    id: 174,
    title: ['Watch Your Feet', '当心脚下', '小心腳下'],
    subtitle: ['Some assembly, every minute', '每分钟都要拼一次', '每分鐘都要拼一次'],
    description: [
      'The pieces know where they go. One always goes to the hallway and waits for dark.',
      '积木自己知道该去哪儿。总有一块去走廊，等天黑。',
      '積木自己知道該去哪裡。總有一塊跑去走廊，等天黑。',
    ],
    color: '#e5382f',
    params: { block: 'bricks' },
  },
  {
    id: 193,
    title: ['The Cheese Quarry', '奶酪矿场', '起司礦場'],
    subtitle: ['Mined since the last Ice Age', '上个冰河期就开工了', '上個冰河期就開工了'],
    description: [
      'Holes were here first; the mountain came later. Workers are paid in crackers.',
      '先有洞，后有山。工钱发饼干。',
      '先有洞，後有山。工資發餅乾。',
    ],
    color: '#f3b91f',
    params: { block: 'cheese' },
  },
  {
    id: 212,
    title: ['Volcano, Mild', '微辣火山', '小辣火山'],
    subtitle: ['Warm feet guaranteed', '保证脚暖', '保證腳暖'],
    description: [
      'It erupts about one digit a minute, which the islanders find perfectly reasonable.',
      '平均每分钟喷一个数字，岛民觉得完全可以接受。',
      '平均每分鐘噴一個數字，島民覺得完全可以接受。',
    ],
    color: '#f0512d',
    params: { block: 'lava' },
  },
  {
    id: 229,
    title: ['Cumulus, Ground Floor', '一楼积云', '一樓積雲'],
    subtitle: ['A cloud with planning permission', '有施工许可的云', '有建照的雲'],
    description: [
      'Soft underfoot and open to the sky. Umbrellas are lent out at the gate, then returned wet.',
      '脚感松软，上面敞着。门口借伞，还的时候都是湿的。',
      '腳感鬆軟，上面敞開。門口借傘，還的時候都是濕的。',
    ],
    color: '#8fb3f0',
    params: { block: 'cloud' },
  },
]);
