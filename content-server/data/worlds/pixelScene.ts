import { worldsOf } from './worldsOf';

export const pixelScene = worldsOf(
  { plugin: 'pixelScene', styles: ['pixel'], seriesId: 5, digits: true, isPixel: true },
  [
    {
      id: 123,
      title: ['Lighthouse, Level One', '灯塔第一关', '燈塔第一關'],
      subtitle: ['There is no level two', '没有第二关', '沒有第二關'],
      description: [
        'Sixteen colors of evening and a beam that saves your progress.',
        '十六种颜色的傍晚，还有一束替你存档的光。',
        '十六種顏色的傍晚，還有一道替你存檔的光。',
      ],
      color: '#f0b541',
      params: { scene: 'lighthouse' },
    },
    {
      id: 136,
      title: ['Crab With Ambitions', '有志气的螃蟹', '有志氣的螃蟹'],
      subtitle: ['Moves sideways, thinks ahead', '横着走，往前想', '橫著走，往前想'],
      description: [
        'Today the bucket. Tomorrow, possibly, the other bucket.',
        '今天拿下这个桶。明天，说不定拿下另一个桶。',
        '今天拿下這個桶子。明天，說不定拿下另一個桶子。',
      ],
      color: '#f2603c',
      params: { scene: 'crab' },
    },
    {
      id: 150,
      title: ['Koi, Continue?', '锦鲤，续关？', '錦鯉，要接關嗎？'],
      subtitle: ['Insert bread', '请投入面包', '請投入麵包'],
      description: [
        'A square of pond, eighty pixels deep. The big orange one has been here since the demo.',
        '方方一块池塘，八十像素深。大橘那条从试玩版就在了。',
        '方方一塊池塘，八十像素深。橘色大隻那條從試玩版就在了。',
      ],
      color: '#2a9d8f',
      isTransparent: false,
      params: { scene: 'koi' },
    },
    {
      id: 163,
      title: ['Noodle Cart 3000', '面摊 3000', '麵攤 3000'],
      subtitle: ['The future smells of broth', '未来是高汤味的', '未來是高湯味的'],
      description: [
        'One stool, one lantern, zero loading time.',
        '一张凳子，一盏灯笼，零秒加载。',
        '一張凳子，一盞燈籠，零秒載入。',
      ],
      color: '#e4513d',
      seriesId: 6,
      params: { scene: 'noodles' },
    },
    {
      id: 178,
      title: ['A Vending Machine Worries', '操心的贩卖机', '愛操心的販賣機'],
      subtitle: ['Have you had enough water', '你今天喝够水了吗', '你今天喝夠水了嗎'],
      description: [
        'It hums, it glows, it remembers your usual. At night a moth drops by to talk shop.',
        '嗡嗡响，亮亮的，记得你常喝哪瓶。夜里有只飞蛾来聊行情。',
        '嗡嗡響，亮亮的，記得你常喝哪一罐。夜裡有隻飛蛾來聊生意經。',
      ],
      color: '#3aa0ff',
      seriesId: 6,
      params: { scene: 'vending' },
    },
    {
      id: 195,
      title: ['Night Shift, Unit 8', '八号机值夜班', '八號機值夜班'],
      subtitle: ['Waters the plant, guards the plant', '浇花，也守着花', '澆花，也顧著花'],
      description: [
        'Built to lift containers. Promoted to gardener. Blinks more since.',
        '造来搬集装箱，后来升任园丁，从此眨眼多了。',
        '做來搬貨櫃的，後來升任園丁，從此眨眼變多了。',
      ],
      color: '#8bd450',
      seriesId: 6,
      params: { scene: 'robot' },
    },
    {
      id: 209,
      title: ['The Tram That Waits', '会等人的电车', '會等人的電車'],
      subtitle: ['Doors open till you’re ready', '门开着，等你准备好', '門開著，等你準備好'],
      description: [
        'The driver saw you running. He has turned off the engine and opened a crossword.',
        '司机看见你在跑了。他熄了火，翻开一本填字游戏。',
        '司機看見你在跑了。他熄了火，翻開一本填字遊戲。',
      ],
      color: '#2fa36b',
      seriesId: 6,
      params: { scene: 'tram' },
    },
    {
      id: 222,
      title: ['Tidy Little Dungeon', '整洁的小地牢', '整齊的小地城'],
      subtitle: ['The slime does the floors', '地板归史莱姆拖', '地板歸史萊姆拖'],
      description: [
        'No traps, no boss, two torches. Somebody has alphabetised the treasure.',
        '没有陷阱，没有魔王，两支火把。宝物已按拼音排好。',
        '沒有陷阱，沒有魔王，兩支火把。寶物已按注音排好。',
      ],
      color: '#8a6fd1',
      seriesId: null,
      params: { scene: 'dungeon' },
    },
  ],
);
