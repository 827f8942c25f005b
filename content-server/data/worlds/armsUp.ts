import { worldsOf } from './worldsOf';

export const armsUp = worldsOf({ plugin: 'armsUp', styles: ['paper'], seriesId: 3 }, [
  {
    id: 105,
    title: ['Octopus, Two Arms Busy', '章鱼，只忙两条胳膊'],
    subtitle: ['The other six are on break', '另外六条在休息'],
    description: [
      'She could tell you the time in four cities at once. She thinks you should pick one.',
      '她能同时报四个城市的时间。她觉得你挑一个就好。',
    ],
    color: '#e0567c',
    params: { who: 'octopus' },
  },
  {
    id: 122,
    title: ['Snowman Giving Directions', '指路的雪人'],
    subtitle: ['You can’t miss it, he says', '他说你绝对不会走错'],
    description: [
      'Short twig for the hour, long twig for the minutes. He has never been anywhere himself.',
      '短树枝指时，长树枝指分。他自己哪儿也没去过。',
    ],
    color: '#7fb2dd',
    styles: ['seasonal', 'clay'],
    params: { who: 'snowman' },
  },
  {
    id: 139,
    title: ['Maestro Bear', '指挥家熊'],
    subtitle: ['Sixty beats, never a wrong one', '一分钟六十拍，拍拍在点'],
    description: [
      'The orchestra left in October to hibernate. He is holding the last note for them.',
      '乐队十月就冬眠去了，最后一个音，他替大家撑着。',
    ],
    color: '#8a5a3b',
    params: { who: 'bear' },
  },
  {
    id: 155,
    title: ['The Astronaut Waves Back', '宇航员也在挥手'],
    subtitle: ['It just takes a while', '只是要等一会儿'],
    description: [
      'You waved at the sky once, at about this time of day. Signal received.',
      '你有次朝天上挥过手，差不多就这个点。信号已收到。',
    ],
    color: '#f0803c',
    styles: ['toy'],
    params: { who: 'astronaut' },
  },
  {
    id: 170,
    title: ['Scarecrow, On Good Terms', '跟乌鸦和好的稻草人'],
    subtitle: ['The hat was the crow’s idea', '帽子是乌鸦的主意'],
    description: [
      'He was hired to frighten birds. He points out the good corn now, and when supper is.',
      '雇他是来吓鸟的。现在他指给它们看哪块玉米好，几点开饭。',
    ],
    color: '#d9962b',
    styles: ['paper', 'seasonal'],
    params: { who: 'scarecrow' },
  },
  {
    id: 186,
    title: ['Frog in Goal', '青蛙守门'],
    subtitle: ['Zero conceded, zero shots', '零失球，零射门'],
    description: [
      'Gloves on, eyes wide, covering both corners. Some day there will be a ball.',
      '手套戴好，眼睛瞪圆，两个死角都罩着。总有一天会有球来的。',
    ],
    color: '#4fae4e',
    styles: ['clay'],
    params: { who: 'frog' },
  },
  {
    id: 201,
    title: ['Cactus Would Like a Hug', '仙人掌想要抱抱'],
    subtitle: ['Approach from above', '请从上方靠近'],
    description: [
      'Arms out at all hours. So far only the postman, and only once.',
      '二十四小时张着手臂。至今只有邮差抱过，就一回。',
    ],
    color: '#3f9a63',
    styles: ['clay', 'toy'],
    params: { who: 'cactus' },
  },
  {
    id: 219,
    title: ['Penguin, Runway Two', '企鹅在二号跑道'],
    subtitle: ['Never flown, very good at it', '没飞过，但很在行'],
    description: [
      'Two glowing wands and total authority. Albatrosses land where he says.',
      '两根发光棒，绝对的权威。信天翁都听他的，指哪儿落哪儿。',
    ],
    color: '#ff7a2f',
    styles: ['toy'],
    params: { who: 'penguin' },
  },
]);
