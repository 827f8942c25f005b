import { worldsOf } from './worldsOf';

export const wreath = worldsOf({ plugin: 'wreath', styles: ['seasonal'], seriesId: null }, [
  {
    id: 128,
    title: ['Blossom Roundabout', '樱花环岛', '櫻花圓環'],
    subtitle: ['Give way to petals', '请让花瓣先行', '請讓花瓣先行'],
    description: [
      'Traffic has been light since April. One petal is still looking for its exit.',
      '四月以来车流稀少。有一片花瓣还在找出口。',
      '四月以來車流稀少。有一片花瓣還在找出口。',
    ],
    color: '#f2a0b8',
    params: { ring: 'blossom' },
  },
  {
    id: 146,
    title: ['Harvest Moon, Second Helping', '中秋月，再来一块', '中秋月亮，再來一塊'],
    subtitle: ['The rabbit cut it fair', '兔子分得很公平', '兔子分得很公平'],
    description: [
      'Fair is fair. But he held the knife, and he chose first.',
      '公平是公平。不过刀在它手里，也是它先挑的。',
      '公平是公平。不過刀子在牠手上，也是牠先挑的。',
    ],
    color: '#e8b33c',
    params: { ring: 'harvest' },
  },
  {
    id: 165,
    title: ['Lemon August', '柠檬八月', '檸檬八月'],
    subtitle: ['Squeeze the afternoon', '把下午挤一挤', '把下午擠一擠'],
    description: [
      'A ring of lemons with no plans. One of them keeps suggesting lemonade.',
      '一圈没有安排的柠檬。其中一颗老提议做柠檬水。',
      '一圈沒有安排的檸檬。其中一顆老是提議做檸檬水。',
    ],
    color: '#f4c61f',
    clockId: null,
    params: { ring: 'lemon' },
  },
  {
    id: 183,
    title: ['What the Forest Dropped', '森林掉下来的', '森林掉下來的'],
    subtitle: ['Finders, wreath makers', '谁捡到谁编花环', '誰撿到誰編花環'],
    description: [
      'Oak, maple, acorns and a mushroom that insists it was invited.',
      '橡叶、枫叶、橡子，还有一朵坚称自己受邀的蘑菇。',
      '橡葉、楓葉、橡實，還有一朵堅稱自己受邀的蘑菇。',
    ],
    color: '#c9622c',
    params: { ring: 'autumn' },
  },
  {
    id: 202,
    title: ['Lavender, Half Asleep', '半睡半醒的薰衣草', '半夢半醒的薰衣草'],
    subtitle: ['Tied with a yawn', '打个哈欠系好的', '打個呵欠綁好的'],
    description: [
      'Best seen from a pillow. The bees whisper.',
      '最好躺着看。蜜蜂都压低了嗓门。',
      '最好躺著看。蜜蜂都壓低了聲音。',
    ],
    color: '#8e77c9',
    params: { ring: 'lavender' },
  },
  {
    id: 221,
    title: ['The Tide Left This', '潮水留下的', '潮水留下的'],
    subtitle: ['No note, no return address', '没留字条，没写地址', '沒留紙條，沒寫地址'],
    description: [
      'Shells, a starfish, some coral the color of a good mood. Hold it up and you can hear Tuesday.',
      '贝壳、海星，还有心情不错时那种颜色的珊瑚。贴近耳朵，能听见星期二。',
      '貝殼、海星，還有心情不錯時那種顏色的珊瑚。貼近耳朵，聽得見星期二。',
    ],
    color: '#ef8f7a',
    params: { ring: 'shells' },
  },
]);
