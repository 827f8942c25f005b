import { worldsOf } from './worldsOf';

export const pixelScene = worldsOf(
  { plugin: 'pixelScene', styles: ['pixel'], seriesId: 5, digits: true, isPixel: true },
  [
    {
      id: 123,
      title: ['Lighthouse, Level One', '灯塔第一关'],
      subtitle: ['There is no level two', '没有第二关'],
      description: [
        'Sixteen colours of evening and a beam that saves your progress.',
        '十六种颜色的傍晚，还有一束替你存档的光。',
      ],
      color: '#f0b541',
      params: { scene: 'lighthouse' },
    },
    {
      id: 136,
      title: ['Crab With Ambitions', '有志气的螃蟹'],
      subtitle: ['Moves sideways, thinks ahead', '横着走，往前想'],
      description: [
        'Today the bucket. Tomorrow, possibly, the other bucket.',
        '今天拿下这个桶。明天，说不定拿下另一个桶。',
      ],
      color: '#f2603c',
      params: { scene: 'crab' },
    },
    {
      id: 150,
      title: ['Koi, Continue?', '锦鲤，续关？'],
      subtitle: ['Insert bread', '请投入面包'],
      description: [
        'A square of pond, eighty pixels deep. The big orange one has been here since the demo.',
        '方方一块池塘，八十像素深。大橘那条从试玩版就在了。',
      ],
      color: '#2a9d8f',
      isTransparent: false,
      params: { scene: 'koi' },
    },
    {
      id: 163,
      title: ['Noodle Cart 3000', '面摊 3000'],
      subtitle: ['The future smells of broth', '未来是高汤味的'],
      description: ['One stool, one lantern, zero loading time.', '一张凳子，一盏灯笼，零秒加载。'],
      color: '#e4513d',
      seriesId: 6,
      params: { scene: 'noodles' },
    },
    {
      id: 178,
      title: ['A Vending Machine Worries', '操心的贩卖机'],
      subtitle: ['Have you had enough water', '你今天喝够水了吗'],
      description: [
        'It hums, it glows, it remembers your usual. At night a moth drops by to talk shop.',
        '嗡嗡响，亮亮的，记得你常喝哪瓶。夜里有只飞蛾来聊行情。',
      ],
      color: '#3aa0ff',
      seriesId: 6,
      params: { scene: 'vending' },
    },
    {
      id: 195,
      title: ['Night Shift, Unit 8', '八号机值夜班'],
      subtitle: ['Waters the plant, guards the plant', '浇花，也守着花'],
      description: [
        'Built to lift containers. Promoted to gardener. Blinks more since.',
        '造来搬集装箱，后来升任园丁，从此眨眼多了。',
      ],
      color: '#8bd450',
      seriesId: 6,
      params: { scene: 'robot' },
    },
    {
      id: 209,
      title: ['The Tram That Waits', '会等人的电车'],
      subtitle: ['Doors open till you’re ready', '门开着，等你准备好'],
      description: [
        'The driver saw you running. He has turned off the engine and opened a crossword.',
        '司机看见你在跑了。他熄了火，翻开一本填字游戏。',
      ],
      color: '#2fa36b',
      seriesId: 6,
      params: { scene: 'tram' },
    },
    {
      id: 222,
      title: ['Tidy Little Dungeon', '整洁的小地牢'],
      subtitle: ['The slime does the floors', '地板归史莱姆拖'],
      description: [
        'No traps, no boss, two torches. Somebody has alphabetised the treasure.',
        '没有陷阱，没有魔王，两支火把。宝物已按拼音排好。',
      ],
      color: '#8a6fd1',
      seriesId: null,
      params: { scene: 'dungeon' },
    },
  ],
);
