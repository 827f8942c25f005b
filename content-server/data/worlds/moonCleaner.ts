import { worldsOf } from './worldsOf';

export const moonCleaner = worldsOf(
  { plugin: 'moonCleaner', styles: ['pixel'], seriesId: 5, digits: true, isPixel: true },
  [
    {
      id: 108,
      title: ['The Moon’s Hourly Cleaner', '月亮钟点工', '月亮的鐘點清潔工'],
      subtitle: ['Spotless for one second', '每小时干净一秒', '每小時乾淨一秒'],
      description: [
        '3,600 pixels, one a second. Then the ferry comes in, and the ferry smokes.',
        '三千六百个像素，一秒擦一个。刚擦完，渡轮进港，冒了口烟。',
        '三千六百個像素，一秒擦一個。剛擦完，渡輪進港，噴了一口煙。',
      ],
      color: '#f2a04c',
      params: {},
    },
  ],
);
