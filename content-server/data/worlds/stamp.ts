import { worldsOf } from './worldsOf';

export const stamp = worldsOf({ plugin: 'stamp', styles: ['paper', 'ink'], seriesId: 2, digits: true }, [
  {
    id: 113,
    title: ['Postage: One Sunrise', '邮资：一次日出', '郵資：一次日出'],
    subtitle: ['Lick the corner, feel better', '舔一下背胶，心情好些', '舔一下背膠，心情好一點'],
    description: [
      'Valid for letters, parcels and getting out of bed.',
      '可寄信件、包裹，也可用于起床。',
      '可寄信件、包裹，也可用來起床。',
    ],
    color: '#f2643d',
    params: { issue: 'sunrise' },
  },
  {
    id: 132,
    title: ['Airmail by Goose', '大雁航空信', '大雁航空信'],
    subtitle: ['Two to five working winters', '两到五个工作冬天送达', '兩到五個工作冬天送達'],
    description: [
      'They fly in a V because the sorting office asked for one.',
      '飞成人字形，是分拣处要求的。',
      '飛成人字形，是郵件處理中心要求的。',
    ],
    color: '#2f6fb0',
    params: { issue: 'goose' },
  },
  {
    id: 151,
    title: ['Bridge, First Class', '头等大桥', '頭等大橋'],
    subtitle: ['Sticks to both banks', '两岸都粘得住', '兩岸都黏得住'],
    description: [
      'Engraved in three colors by a man who was afraid of heights.',
      '三色雕版。刻它的那位师傅恐高。',
      '三色雕版。刻它的那位師傅怕高。',
    ],
    color: '#c4432f',
    params: { issue: 'bridge' },
  },
  {
    id: 171,
    title: ['The Lemon Issue', '柠檬专刊', '檸檬特輯'],
    subtitle: ['Gum tastes of the picture', '背胶的味道和图一样', '背膠的味道和圖一樣'],
    description: [
      'Recalled in 1974 because nobody posted them. They just kept licking.',
      '1974 年紧急召回：没人拿去寄信，都在舔。',
      '1974 年緊急回收：沒人拿去寄信，都在舔。',
    ],
    color: '#f2c230',
    params: { issue: 'lemon' },
  },
  {
    id: 190,
    title: ['The Post Office at 3,012 m', '海拔 3012 米的邮局', '海拔 3,012 公尺的郵局'],
    subtitle: ['Letters go down by themselves', '信自己会下山', '信自己會下山'],
    description: [
      'Open when the weather is. The postmaster waves to every envelope.',
      '天晴就开门。局长会跟每个信封挥手告别。',
      '天晴就開門。局長會跟每個信封揮手道別。',
    ],
    color: '#3f7f6b',
    params: { issue: 'mountain' },
  },
  {
    id: 207,
    title: ['Moon, Return to Sender', '月亮，退回寄件人', '月亮，退回寄件人'],
    subtitle: ['Insufficient postage, every month', '每个月都欠邮资', '每個月都欠資'],
    description: [
      'Somebody keeps sending it over. Somebody keeps sending it back.',
      '总有人把它寄过来，也总有人把它寄回去。',
      '總有人把它寄過來，也總有人把它寄回去。',
    ],
    color: '#3b3f8f',
    worldNo: null,
    params: { issue: 'moon' },
  },
  {
    id: 226,
    title: ['Swimmer, Perforated', '打了齿孔的泳者', '打了齒孔的泳者'],
    subtitle: ['Keep dry, ironically', '请勿沾水，挺讽刺的', '請勿沾水，滿諷刺的'],
    description: [
      'Lane four, red cap. The sea is on the next stamp along, and he has noticed.',
      '四号泳道，红帽子。海就在旁边那张邮票上，他注意到了。',
      '第四水道，紅泳帽。海就在旁邊那張郵票上，他注意到了。',
    ],
    color: '#2aa5b8',
    params: { issue: 'swimmer' },
  },
]);
