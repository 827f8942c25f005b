import { worldsOf } from './worldsOf';

export const windowLight = worldsOf(
  { plugin: 'windowLight', type: 'calendar', styles: ['glass'], seriesId: null, digits: true },
  [
    {
      id: 116,
      title: ['Today, by the Sun', '太阳写的今天', '太陽寫的今天'],
      subtitle: ['Checked by the cat', '猫已核对', '貓已核對'],
      description: [
        'The date falls through the window onto the wall. The plant grows a leaf a day, and on the first the wall gets a new color.',
        '日期从窗户照到墙上。盆栽一天长一片叶子，每月一号，墙换个颜色。',
        '日期從窗戶照到牆上。盆栽一天長一片葉子，每個月一號，牆壁換個顏色。',
      ],
      color: '#7a4f7d',
      params: {},
    },
  ],
);
