import { worldsOf } from './worldsOf';

export const paperCity = worldsOf({ plugin: 'paperCity', styles: ['paper'], seriesId: 1, digits: true }, [
  {
    id: 104,
    title: ['Open at Midnight', '翻开就是夜里', '翻開就是夜裡'],
    subtitle: ['Sixty windows, one cat', '六十扇窗，一只猫', '六十扇窗，一隻貓'],
    description: [
      'Every minute somebody in the pop-up city turns in. On the hour a hand folds the old time flat and pulls up the new.',
      '立体书里的城，每过一分钟就熄一扇窗。到了整点，伸来一只手，把旧时间折平，把新的立起来。',
      '立體書裡的城市，每過一分鐘就熄一扇窗。到了整點，伸來一隻手，把舊時間摺平，把新的立起來。',
    ],
    color: '#4a4bb0',
    params: {},
  },
]);
