import { worldsOf } from './worldsOf';

export const inkBrush = worldsOf({ plugin: 'inkBrush', styles: ['ink', 'paper'], seriesId: 2 }, [
  {
    id: 112,
    title: ['Two Carp, One Circle', '双鲤一圈', '兩條錦鯉，一個圈'],
    subtitle: ['Neither is chasing', '谁也没追谁', '誰也沒在追誰'],
    description: [
      'The red one keeps the hours, the black one the minutes. Once an hour they pass and pretend it’s a surprise.',
      '红的管时，黑的管分。每个钟头碰见一回，都装作很意外。',
      '紅的管小時，黑的管分鐘。每小時碰上一次，都裝作很意外。',
    ],
    color: '#c8412f',
    params: { subject: 'carp' },
  },
  {
    id: 129,
    title: ['Bamboo After Wind', '风过竹', '風過竹'],
    subtitle: ['Still deciding where to stop', '还没想好停在哪儿', '還沒想好停在哪裡'],
    description: [
      'Three stems, ten leaves, ink a little too wet. The painter left it at that and went for tea.',
      '三根竿，十片叶，墨蘸多了些。画的人觉得可以了，喝茶去了。',
      '三根竹竿，十片葉子，墨沾多了點。畫的人覺得可以了，喝茶去了。',
    ],
    color: '#3f6b54',
    params: { subject: 'bamboo' },
  },
  {
    id: 148,
    title: ['Heron Doing Nothing', '白鹭无事', '白鷺沒事做'],
    subtitle: ['And doing it well', '而且做得很好', '而且做得很好'],
    description: [
      'He has been about to catch a fish since the Song dynasty.',
      '从宋朝起，他就正准备抓鱼。',
      '從宋朝開始，牠就正準備抓魚。',
    ],
    color: '#5d7a8c',
    params: { subject: 'heron' },
  },
  {
    id: 167,
    title: ['A Boat Is Enough', '一舟足矣', '一舟足矣'],
    subtitle: ['The river is mostly left out', '江，大半没画', '江，大半沒畫'],
    description: [
      'One stroke of hull, one of pole, and all that white paper turns to water by itself.',
      '一笔船，一笔篙，剩下的白纸自己就成了水。',
      '一筆船，一筆篙，剩下的白紙自己就成了水。',
    ],
    color: '#4a5a6a',
    params: { subject: 'boat' },
  },
  {
    id: 187,
    title: ['The Plum Tree Knows', '梅先知道', '梅花先知道'],
    subtitle: ['Spring, leaked early', '春天走漏了风声', '春天走漏了風聲'],
    description: [
      'Ten white blossoms on red paper, while everyone else is still in coats.',
      '红纸上十朵白梅。别人都还裹着大衣呢。',
      '紅紙上十朵白梅。別人都還裹著大衣。',
    ],
    color: '#d33f5a',
    styles: ['ink', 'seasonal'],
    params: { subject: 'plum' },
  },
  {
    id: 205,
    title: ['Mountain, Spilled', '泼出来的山', '打翻的山'],
    subtitle: ['Leave it, it looks good', '别擦，挺好看', '別擦，滿好看的'],
    description: [
      'Somebody knocked over the ink and a range of peaks ran out. The mist is where they tried to mop.',
      '有人碰翻墨，流出一列山。起雾的地方，是当时想擦的痕迹。',
      '有人碰倒了墨，流出一列山。起霧的地方，是當時想擦的痕跡。',
    ],
    color: '#39424e',
    hasClips: false,
    params: { subject: 'mountain' },
  },
  {
    id: 224,
    title: ['Crab, Written Sideways', '横写的蟹', '橫著寫的螃蟹'],
    subtitle: ['Best read from the left claw', '请从左螯读起', '請從左螯讀起'],
    description: [
      'Ten legs in ten seconds of brush. It scuttled before the seal was dry.',
      '十条腿，十秒画完。印泥没干，它就溜了。',
      '十隻腳，十秒畫完。印泥還沒乾，牠就溜了。',
    ],
    color: '#2e3a40',
    params: { subject: 'crab' },
  },
]);
