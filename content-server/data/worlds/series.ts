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
    name: { en: 'Lights On', zh: '灯还亮着' },
    tagline: { en: 'Places that stay up so you don’t have to.', zh: '有它们熬夜，你就不用了。' },
    color: '#ff5b7a',
  },
  {
    id: 2,
    name: { en: 'Paper Weather', zh: '纸上天气' },
    tagline: { en: 'Scissors, stamps and one wet brush.', zh: '剪刀、邮票、一支湿笔。' },
    color: '#2f6fb0',
  },
  {
    id: 3,
    name: { en: 'Small but Certain', zh: '小而笃定' },
    tagline: { en: 'Soft creatures, exact elbows.', zh: '软软的家伙，指得可准了。' },
    color: '#f08a4b',
  },
  {
    id: 4,
    name: { en: 'Under Glass', zh: '玻璃里面' },
    tagline: { en: 'Weather you can dust.', zh: '这里的天气，可以擦灰。' },
    color: '#4fa3a5',
  },
  {
    id: 5,
    name: { en: 'Pocket Islands', zh: '口袋群岛' },
    tagline: { en: 'Whole countries, roughly the size of a biscuit.', zh: '一整个国家，也就一块饼干那么大。' },
    color: '#4f9d5d',
  },
  {
    id: 6,
    name: { en: 'Machines That Mean Well', zh: '好心肠的机器' },
    tagline: { en: 'They were only waiting to be asked.', zh: '就等你开口。' },
    color: '#e0a100',
  },
];
