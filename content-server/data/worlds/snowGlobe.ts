import { worldsOf } from './worldsOf';

export const snowGlobe = worldsOf({ plugin: 'snowGlobe', styles: ['glass'], seriesId: 4, digits: true }, [
  {
    id: 103,
    title: ['Do Not Shake, Please', '请勿摇晃', '請勿搖晃'],
    subtitle: ['They have just swept', '人家刚扫完雪', '人家才剛掃完雪'],
    description: [
      'One cabin, three pines, a lamp in the window. It snows anyway; it always snows anyway.',
      '一间木屋，三棵松，窗里一盏灯。雪还是下，反正总是要下。',
      '一間木屋，三棵松樹，窗裡一盞燈。雪還是下，反正總是要下。',
    ],
    color: '#5b86c4',
    styles: ['glass', 'seasonal'],
    params: { inside: 'cabin' },
  },
  {
    id: 120,
    title: ['Spring, Sealed Fresh', '春天，真空保鲜', '春天，真空保鮮'],
    subtitle: ['Keeps eleven months', '保质期十一个月', '保存期限十一個月'],
    description: [
      'One cherry tree at its best three days, with the lid screwed on before anybody could say “over”.',
      '樱花最好的那三天，没等谁说出「谢了」，盖子就拧上了。',
      '櫻花最美的那三天，沒等誰說出「謝了」，蓋子就轉緊了。',
    ],
    color: '#f29ab5',
    styles: ['glass', 'seasonal'],
    params: { inside: 'blossom' },
  },
  {
    id: 135,
    title: ['Storm in a Bottle', '瓶子里的风暴', '瓶子裡的暴風雨'],
    subtitle: ['Corked at force nine', '九级风时塞上的', '九級風時塞上的'],
    description: [
      'The lighthouse keeper inside thinks you are the moon. Wave now and then.',
      '里面的守塔人以为你是月亮。有空朝他挥挥手。',
      '裡面的燈塔管理員以為你是月亮。有空對他揮揮手。',
    ],
    color: '#2d6d8e',
    params: { inside: 'storm' },
  },
  {
    id: 152,
    title: ['Jar of Fireflies, Lid Off', '没盖盖子的萤火虫罐', '沒蓋蓋子的螢火蟲罐'],
    subtitle: ['They could leave. They haven’t', '它们可以走，但没走', '牠們可以走，但沒走'],
    description: [
      'Somebody put in a fern and a mushroom, and word got round.',
      '有人往里放了棵蕨和一朵蘑菇，消息就传开了。',
      '有人往裡面放了一株蕨和一朵蘑菇，消息就傳開了。',
    ],
    color: '#9bbf3b',
    params: { inside: 'fireflies' },
  },
  {
    id: 168,
    title: ['The Last Reindeer Home', '最晚回家的驯鹿', '最晚回家的馴鹿'],
    subtitle: ['He stopped to look at the lights', '他停下来看灯了', '他停下來看燈了'],
    description: [
      'The others are in bed. Someone left a tree lit and a carrot by the door.',
      '大家都睡了。有人给他留了一树灯，门边一根胡萝卜。',
      '大家都睡了。有人替他留了一樹燈，門邊一根紅蘿蔔。',
    ],
    color: '#c23b3b',
    styles: ['seasonal', 'glass'],
    params: { inside: 'reindeer' },
  },
  {
    id: 184,
    title: ['Deep Sea, Shallow Bowl', '浅碗深海', '淺碗深海'],
    subtitle: ['Four thousand meters, table size', '四千米，桌面款', '四千公尺，桌上型'],
    description: [
      'Jellyfish open and close like slow umbrellas. The pressure is all theirs.',
      '水母一开一合，像慢动作的伞。压力都归它们。',
      '水母一開一合，像慢動作的傘。壓力都歸牠們。',
    ],
    color: '#5a55d6',
    params: { inside: 'jellyfish' },
  },
  {
    id: 199,
    title: ['Desert, Lightly Dusted', '薄薄一层沙漠', '薄薄一層沙漠'],
    subtitle: ['Do not water, it gets ideas', '别浇水，会惯坏的', '別澆水，會寵壞的'],
    description: [
      'Under the dome it is always a minute past sunset, and the cactus has somewhere to be tomorrow.',
      '罩子里永远刚过日落，仙人掌明天还有约。',
      '罩子裡永遠剛過日落，仙人掌明天還有約。',
    ],
    color: '#e07b4a',
    params: { inside: 'desert' },
  },
  {
    id: 215,
    title: ['Weather for One', '一人份的天气', '一人份的天氣'],
    subtitle: ['A private cloud, no subscription', '私人云，不用订阅', '私人雲，不用訂閱'],
    description: [
      'It rains on one small umbrella and nowhere else. The person under it asked for exactly this.',
      '雨只下在一把小伞上。伞下那位要的就是这个。',
      '雨只下在一把小傘上。傘下那位要的就是這個。',
    ],
    color: '#6c8fa6',
    params: { inside: 'umbrella' },
  },
]);
