import type { Wording } from '../world';

export interface WorldSeries {
  readonly id: number;
  readonly name: Wording;
  readonly tagline: Wording;
  readonly color: string;
}

export const series: readonly WorldSeries[] = [
  {
    id: 1,
    name: { en: 'Lights On', 'zh-Hans': '灯还亮着', 'zh-Hant': '燈還亮著' },
    tagline: {
      en: 'Places that stay up so you don’t have to.',
      'zh-Hans': '有它们熬夜，你就不用了。',
      'zh-Hant': '有它們熬夜，你就不用了。',
    },
    color: '#ff5b7a',
  },
  {
    id: 2,
    name: { en: 'Paper Weather', 'zh-Hans': '纸上天气', 'zh-Hant': '紙上天氣' },
    tagline: {
      en: 'Scissors, stamps and one wet brush.',
      'zh-Hans': '剪刀、邮票、一支湿笔。',
      'zh-Hant': '剪刀、郵票、一支濕毛筆。',
    },
    color: '#2f6fb0',
  },
  {
    id: 3,
    name: { en: 'Small but Certain', 'zh-Hans': '小而笃定', 'zh-Hant': '小而篤定' },
    tagline: {
      en: 'Soft creatures, exact elbows.',
      'zh-Hans': '软软的家伙，指得可准了。',
      'zh-Hant': '軟軟的傢伙，指得可準了。',
    },
    color: '#f08a4b',
  },
  {
    id: 4,
    name: { en: 'Under Glass', 'zh-Hans': '玻璃里面', 'zh-Hant': '玻璃裡面' },
    tagline: {
      en: 'Weather you can dust.',
      'zh-Hans': '这里的天气，可以擦灰。',
      'zh-Hant': '這裡的天氣，可以擦灰塵。',
    },
    color: '#4fa3a5',
  },
  {
    id: 5,
    name: { en: 'Pocket Islands', 'zh-Hans': '口袋群岛', 'zh-Hant': '口袋群島' },
    tagline: {
      en: 'Whole countries, roughly the size of a biscuit.',
      'zh-Hans': '一整个国家，也就一块饼干那么大。',
      'zh-Hant': '一整個國家，差不多一塊餅乾那麼大。',
    },
    color: '#4f9d5d',
  },
  {
    id: 6,
    name: { en: 'Machines That Mean Well', 'zh-Hans': '好心肠的机器', 'zh-Hant': '好心腸的機器' },
    tagline: { en: 'They were only waiting to be asked.', 'zh-Hans': '就等你开口。', 'zh-Hant': '就等你開口。' },
    color: '#e0a100',
  },
];
