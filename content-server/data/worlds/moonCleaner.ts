import { worldsOf } from './worldsOf';

export const moonCleaner = worldsOf(
  { plugin: 'moonCleaner', styles: ['pixel'], seriesId: 5, digits: true, isPixel: true },
  [
    {
      id: 108,
      title: ['The Moon’s Hourly Cleaner', '月亮钟点工'],
      subtitle: ['Spotless for one second', '每小时干净一秒'],
      description: [
        '3,600 pixels, one a second. Then the ferry comes in, and the ferry smokes.',
        '三千六百个像素，一秒擦一个。刚擦完，渡轮进港，冒了口烟。',
      ],
      color: '#f2a04c',
      params: {},
      revision: 2,
    },
  ],
);
