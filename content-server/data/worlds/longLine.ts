import { worldsOf } from './worldsOf';

export const longLine = worldsOf({ plugin: 'longLine', styles: ['toy'], seriesId: null, digits: true }, [
  {
    id: 109,
    title: ['Party of Four', '四位来宾', '四位來賓'],
    subtitle: ['Here to make up the numbers', '他们是凑数来的', '他們是來湊人數的'],
    description: [
      'Gold balloons tied to a present that nobody has claimed. Could be yours.',
      '金气球拴在一份没人认领的礼物上。说不定是你的。',
      '金色氣球綁在一份沒人認領的禮物上。說不定是你的。',
    ],
    color: '#e0a93a',
    params: { line: 'balloon' },
  },
  {
    id: 126,
    title: ['The Kitten Did It', '是小猫干的', '是小貓做的'],
    subtitle: ['One ball of wool, no regrets', '一团毛线，毫无悔意', '一團毛線，毫無悔意'],
    description: [
      'It was going to be a scarf. It still could be, if you never needed to know the time.',
      '本来要织围巾的。你要是不看时间，现在拆也来得及。',
      '本來要織圍巾的。你要是不看時間，現在拆也還來得及。',
    ],
    color: '#e56b8c',
    params: { line: 'yarn' },
  },
  {
    id: 142,
    title: ['Piped by a Steady Hand', '手很稳的裱花师', '手很穩的擠花師'],
    subtitle: ['Buttercream, half past', '奶油味的几点几分', '奶油口味的幾點幾分'],
    description: [
      'She writes the time on the cake and then somebody has to eat it. It is hard work.',
      '她把钟点写在蛋糕上，接着总得有人吃掉。很辛苦的。',
      '她把時間寫在蛋糕上，接著總得有人吃掉。很辛苦的。',
    ],
    color: '#f3a5bd',
    styles: ['clay'],
    params: { line: 'icing' },
  },
  {
    id: 158,
    title: ['Garden Hose, Unattended', '没人管的水管', '沒人管的水管'],
    subtitle: ['Doing sums on the lawn', '在草地上写算术', '在草地上算數學'],
    description: [
      'They only left it for a moment. Now it can count, and the daisies are delighted.',
      '就走开一会儿，它学会数数了。雏菊们高兴坏了。',
      '才走開一下，它就學會數數了。雛菊們高興得不得了。',
    ],
    color: '#37a651',
    params: { line: 'hose' },
  },
  {
    id: 176,
    title: ['Snake With a Schedule', '有日程的蛇', '行程滿檔的蛇'],
    subtitle: ['Bends for nobody but the clock', '只为钟点弯腰', '只為時間彎腰'],
    description: [
      'Four numbers in one body. By evening she could use a straight line.',
      '一条身子盘出四个数字。到了晚上，她只想直一会儿。',
      '一條身體盤出四個數字。到了晚上，她只想伸直一下。',
    ],
    color: '#52b848',
    styles: ['clay', 'toy'],
    params: { line: 'snake' },
  },
  {
    id: 192,
    title: ['Calling at Every Digit', '本车站站停', '本列車每站停靠'],
    subtitle: ['The nine is a tight bend', '数字 9 那儿弯最急', '數字 9 那裡彎最急'],
    description: [
      'Change here for later. The train is wooden, the timetable is the track.',
      '去「待会儿」的旅客请在本站换乘。车是木头的，时刻表就是轨道。',
      '往「待會兒」的旅客請在本站換車。車是木頭的，時刻表就是軌道。',
    ],
    color: '#c7803f',
    params: { line: 'railway' },
  },
  {
    id: 208,
    title: ['Butcher’s Arithmetic', '肉铺算术', '肉鋪算術'],
    subtitle: ['Always comes out in links', '得数总是一串', '答案總是一串'],
    description: [
      'The dachshund under the counter checks the sums twice and would like to keep the remainder.',
      '柜台下的腊肠狗验算两遍，余数想自己留着。',
      '櫃台下的臘腸狗驗算兩次，餘數想自己留著。',
    ],
    color: '#b5432f',
    params: { line: 'sausage' },
  },
  {
    id: 223,
    title: ['Candy Cane Overtime', '拐杖糖加班', '拐杖糖加班'],
    subtitle: ['Bent well past December', '弯到了十二月以后', '彎到了十二月之後'],
    description: [
      'Everyone else went back in the box. These four had a feeling somebody would ask.',
      '别的糖都收回盒子了，这四根总觉得还会有人来问。',
      '別的糖都收回盒子了，這四根總覺得還會有人來問。',
    ],
    color: '#d92f3a',
    styles: ['seasonal', 'toy'],
    params: { line: 'candy' },
  },
]);
