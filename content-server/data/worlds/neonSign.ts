import { worldsOf } from './worldsOf';

export const neonSign = worldsOf({ plugin: 'neonSign', styles: ['neon'], seriesId: 1, digits: true }, [
  {
    id: 117,
    title: ['Noodles Until', '面馆开到', '麵店開到'],
    subtitle: ['The sign never says until when', '招牌从不说开到几点', '招牌從不說開到幾點'],
    description: [
      'It says now, which is the right time for noodles. The steam is free.',
      '它只说现在。现在正适合吃面，热气免费。',
      '它只說現在。現在正適合吃麵，熱氣免費。',
    ],
    color: '#ff6a2b',
    params: { sign: 'noodles' },
  },
  {
    id: 133,
    title: ['The Cat Owns the Bar', '这间酒吧归猫', '這間酒吧歸貓管'],
    subtitle: ['Everyone else just works there', '其他人只是来上班的', '其他人只是來上班的'],
    description: [
      'Its tail has been ticking since before last orders. Don’t ask for the bill; ask for permission.',
      '打烊铃没响，尾巴就已经在打拍子了。别喊买单，先请示。',
      '還沒打烊，尾巴就已經在打拍子了。別喊買單，先請示。',
    ],
    color: '#b56bff',
    params: { sign: 'cat' },
  },
  {
    id: 149,
    title: ['Half Moon Motel', '半月汽车旅馆', '半月汽車旅館'],
    subtitle: ['Half the moon, all the vacancy', '月亮一半，空房全部', '月亮一半，空房全部'],
    description: [
      'The arrow has pointed at the same empty car park for forty years, with undiminished enthusiasm.',
      '箭头指着同一片空停车场，指了四十年，热情不减。',
      '箭頭指著同一片空停車場，指了四十年，熱情不減。',
    ],
    color: '#ffc93d',
    params: { sign: 'moon' },
  },
  {
    id: 166,
    title: ['Cactus FM', '仙人掌电台', '仙人掌電台'],
    subtitle: ['Dry humor, clear signal', '干货不多，信号很好', '內容很乾，訊號很好'],
    description: [
      'Broadcasting one fact, all night, to a hundred miles of sand.',
      '整夜只播一条消息，听众是一百英里的沙子。',
      '整夜只播一則消息，聽眾是一百英里的沙。',
    ],
    color: '#3ddc84',
    params: { sign: 'cactus' },
  },
  {
    id: 181,
    title: ['The Slow Cocktail', '慢慢喝', '慢慢喝'],
    subtitle: ['The olive does the legwork', '跑腿的是橄榄', '跑腿的是橄欖'],
    description: [
      'Stirred sixty times a minute, sipped about twice an hour.',
      '每分钟搅六十下，每小时抿两口。',
      '每分鐘攪六十下，每小時啜兩口。',
    ],
    color: '#37d6e6',
    params: { sign: 'cocktail' },
  },
  {
    id: 197,
    title: ['Whale Wash', '鲸鱼洗车', '鯨魚洗車'],
    subtitle: ['Also rinses bicycles', '自行车也给冲', '腳踏車也幫忙沖'],
    description: [
      'Drive in dusty, come out humming. The whale does the top, gravity does the rest.',
      '灰头土脸开进去，哼着歌开出来。鲸鱼冲车顶，剩下的交给重力。',
      '灰頭土臉開進去，哼著歌開出來。鯨魚沖車頂，剩下的交給重力。',
    ],
    color: '#4d8dff',
    params: { sign: 'whale' },
  },
  {
    id: 214,
    title: ['Cherry Pie, Probably', '大概有樱桃派', '大概有櫻桃派'],
    subtitle: ['Depends who got here first', '看谁先到', '看誰先到'],
    description: [
      'The diner promises coffee, a booth and the hour. On pie it has learned to be careful.',
      '小馆子保证有咖啡、有卡座、有钟点。至于派，它学会了留余地。',
      '小餐館保證有咖啡、有卡座、有時間。至於派，話不敢說滿。',
    ],
    color: '#ff3b4e',
    params: { sign: 'cherries' },
  },
]);
