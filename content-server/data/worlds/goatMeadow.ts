import { worldsOf } from './worldsOf';

export const goatMeadow = worldsOf({ plugin: 'goatMeadow', styles: ['seasonal'], seriesId: null }, [
  {
    id: 110,
    title: ['The Goat Is on Time', '山羊很准时', '山羊很準時'],
    subtitle: ['She eats sixty minutes an hour', '一小时，吃掉六十分钟', '一小時，吃掉六十分鐘'],
    description: [
      'The tree’s shadow keeps the hours. On the hour the goat butts the tree, and whatever season it is comes down.',
      '小时归树影管。一到整点，羊就去撞树，什么季节，就掉什么。',
      '幾點歸樹影管。一到整點，羊就去撞樹，什麼季節，就掉什麼。',
    ],
    color: '#5fa648',
    params: {},
  },
]);
