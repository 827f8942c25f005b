import { worldsOf } from './worldsOf';

export const smallLife = worldsOf({ plugin: 'smallLife', type: 'decor', styles: ['toy'], seriesId: null }, [
  {
    id: 127,
    title: ['Lava Lamp Diplomacy', '熔岩灯外交'],
    subtitle: ['Talks continue, slowly', '会谈仍在继续，很慢'],
    description: [
      'The blobs meet, merge, reach an understanding and drift apart as friends.',
      '两团相遇、合并、达成谅解，然后友好地分开。',
    ],
    color: '#ff6a3d',
    styles: ['neon', 'glass'],
    params: { what: 'lavaLamp' },
  },
  {
    id: 144,
    title: ['Not Your Cat', '不是你的猫'],
    subtitle: ['She just sleeps here', '她只是睡在这儿'],
    description: [
      'Arrived on Thursday, took the warm corner. There’s been no discussion since.',
      '星期四来的，占了暖和的角落。此后没有讨论过。',
    ],
    color: '#e39a4e',
    styles: ['clay'],
    params: { what: 'cat' },
  },
  {
    id: 160,
    title: ['A Fish With No Questions', '没有问题的鱼'],
    subtitle: ['Ask it nothing back', '你也别问它'],
    description: [
      'A bowl, a castle, a plant. From in there, you are the one behind glass.',
      '一只缸，一座城堡，一株草。从里头看，隔着玻璃的是你。',
    ],
    color: '#ff8a3a',
    styles: ['glass'],
    params: { what: 'fishbowl' },
  },
  {
    id: 177,
    title: ['Candle for the Power Cut', '停电那晚的蜡烛'],
    subtitle: ['Kept for the company', '留着作伴'],
    description: [
      'The lights came back an hour later. Nobody got up to blow it out.',
      '一小时后来电了，谁也没起身去吹灭它。',
    ],
    color: '#f5b04a',
    styles: ['clay'],
    params: { what: 'candle' },
  },
  {
    id: 194,
    title: ['Five Steel Balls', '五颗钢珠'],
    subtitle: ['The middle three do the paperwork', '中间三颗负责文书'],
    description: [
      'Click, says the left. Click, says the right. It is the most productive meeting in the building.',
      '左边说「嗒」，右边说「嗒」。全楼就属这个会最有效率。',
    ],
    color: '#7d8794',
    styles: ['glass', 'toy'],
    params: { what: 'cradle' },
  },
  {
    id: 211,
    title: ['Campfire, Indoor Use', '室内篝火'],
    subtitle: ['No smoke, no bears', '没有烟，没有熊'],
    description: [
      'Everybody knows one ghost story, and it is the same one. Sit closer.',
      '每个人都会讲一个鬼故事，还是同一个。坐近点。',
    ],
    color: '#f2702e',
    styles: ['paper'],
    params: { what: 'campfire' },
  },
  {
    id: 225,
    title: ['The Plant You Can’t Kill', '养不死的那盆'],
    subtitle: ['It has heard about the others', '它听说过前几盆的事'],
    description: [
      'Leans toward whoever is speaking and forgives a fortnight at a time.',
      '谁说话就往谁那边歪，一次能原谅两个星期。',
    ],
    color: '#3f9a5a',
    styles: ['clay', 'toy'],
    params: { what: 'plant' },
  },
]);
