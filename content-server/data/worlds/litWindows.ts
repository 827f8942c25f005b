import { worldsOf } from './worldsOf';

export const litWindows = worldsOf({ plugin: 'litWindows', styles: ['paper'], seriesId: 1, digits: true }, [
  {
    id: 121,
    title: ['Midnight Liner', '午夜邮轮', '午夜郵輪'],
    subtitle: ['Every cabin in on it', '每间舱房都串通好了', '每間客艙都串通好了'],
    description: [
      'The portholes agreed on the time over dinner. The captain still checks his watch, out of politeness.',
      '舷窗们吃晚饭时对好了时间。船长照旧看表，纯属礼貌。',
      '舷窗們吃晚餐時就對好了時間。船長還是會看錶，純粹是禮貌。',
    ],
    color: '#c8452f',
    params: { building: 'liner' },
  },
  {
    id: 138,
    title: ['Gingerbread, Second Floor', '姜饼屋二楼', '薑餅屋二樓'],
    subtitle: ['Rent is due in raisins', '房租用葡萄干付', '房租用葡萄乾付'],
    description: [
      'Sugar panes, warm light, icing on the gutters. Please don’t lean on the wall; it is load-bearing biscuit.',
      '糖做的窗，暖暖的灯，屋檐挂着糖霜。别靠墙，那是承重饼干。',
      '糖做的窗，暖暖的燈，屋簷掛著糖霜。別靠著牆，那是承重餅乾。',
    ],
    color: '#b5652b',
    styles: ['seasonal', 'paper'],
    params: { building: 'gingerbread' },
  },
  {
    id: 154,
    title: ['The Honest Castle', '诚实的城堡', '誠實的城堡'],
    subtitle: ['Haunted on a rota', '闹鬼，按排班来', '鬧鬼，照班表來'],
    description: [
      'Other castles keep secrets. This one puts the hour in its windows and lets the bats go round telling everybody.',
      '别的城堡守口如瓶，这座把几点钟写在窗上，还放蝙蝠四处去说。',
      '別的城堡守口如瓶，這座把幾點寫在窗上，還放蝙蝠到處去說。',
    ],
    color: '#6b4fa0',
    params: { building: 'castle' },
  },
  {
    id: 169,
    title: ['Office, Nine to Late', '加班大楼', '加班大樓'],
    subtitle: ['The cleaner knows first', '保洁阿姨最先知道', '清潔阿姨最先知道'],
    description: [
      'Glass, steel, one forgotten fern. When the last digit goes dark, so should you.',
      '玻璃、钢架，一盆被忘了的蕨。等最后一个数字也熄灯，你就该走了。',
      '玻璃、鋼骨，一盆被忘記的蕨。等最後一個數字也熄燈，你就該走了。',
    ],
    color: '#2b8f93',
    styles: ['glass'],
    params: { building: 'office' },
  },
  {
    id: 185,
    title: ['Beehive Hotel', '蜂巢旅馆', '蜂巢旅館'],
    subtitle: ['Sixty rooms, one queen', '六十间房，一位女王', '六十間房，一位女王'],
    description: [
      'Six walls to every room and honey in the lamps. Check-out is whenever the queen says.',
      '每间房六面墙，灯里点的是蜂蜜。几点退房，女王说了算。',
      '每間房六面牆，燈裡點的是蜂蜜。幾點退房，女王說了算。',
    ],
    color: '#e8a013',
    styles: ['clay'],
    params: { building: 'beehive' },
  },
  {
    id: 200,
    title: ['Upper Deck, Window Seat', '上层靠窗', '上層靠窗'],
    subtitle: ['A sleeper train, wide awake', '卧铺车，毫无睡意', '臥鋪車，毫無睡意'],
    description: [
      'Hours ride upstairs, minutes down below. It has been pulling out of the station for years and is never late.',
      '小时坐楼上，分钟坐楼下。它开出站好些年了，一次没晚点。',
      '小時坐樓上，分鐘坐樓下。它開出車站好幾年了，一次也沒誤點。',
    ],
    color: '#1f7a5c',
    styles: ['toy'],
    params: { building: 'train' },
  },
  {
    id: 217,
    title: ['Rocket, Fully Let', '火箭，已满租', '火箭，已滿租'],
    subtitle: ['Then people hung curtains', '后来大家挂起了窗帘', '後來大家掛起了窗簾'],
    description: [
      'It was going to leave in 1962. The tenants liked the view from here, so it keeps time instead.',
      '原定 1962 年升空。租客们说这儿风景挺好，它就改行报时了。',
      '原定 1962 年升空。房客們說這裡風景很好，它就改行報時了。',
    ],
    color: '#e2574c',
    styles: ['toy'],
    params: { building: 'rocket' },
  },
]);
