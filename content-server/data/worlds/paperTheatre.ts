import { worldsOf } from './worldsOf';

export const paperTheatre = worldsOf({ plugin: 'paperTheatre', styles: ['paper'], seriesId: 2, digits: true }, [
  {
    id: 106,
    title: ['Whale in Act Two', '第二幕有鲸鱼', '第二幕有鯨魚'],
    subtitle: ['She insisted on real water', '她坚持要真水', '她堅持要用真的水'],
    description: [
      'They settled on blue card, cut in waves. She comes up for air on the hour and takes her bow on the quarter.',
      '最后谈妥用蓝卡纸剪浪花。她浮上来换气，顺便谢个幕。',
      '最後談定用藍卡紙剪浪花。她浮上來換氣，順便謝幕。',
    ],
    color: '#2f78c4',
    params: { play: 'whale' },
  },
  {
    id: 125,
    title: ['Fox, Stage Left', '狐狸从左边上', '狐狸從左邊上場'],
    subtitle: ['No lines, all presence', '没有台词，全是戏', '沒有台詞，全是戲'],
    description: [
      'A forest of nineteen trees, each cut by somebody who was told to hurry and didn’t.',
      '十九棵树的森林。剪它的人被催了好几次，一次也没理。',
      '十九棵樹的森林。剪它的人被催了好幾次，一次也沒理。',
    ],
    color: '#e2672b',
    params: { play: 'fox' },
  },
  {
    id: 143,
    title: ['Seven Paper Mountains', '七座纸山', '七座紙山'],
    subtitle: ['Fold here for altitude', '沿此线折出海拔', '沿線摺出海拔'],
    description: [
      'The pagoda at the back has the best seat. It has watched every sunrise and reviewed none of them.',
      '最里头那座塔位置最好。日出它场场都看，从不写影评。',
      '最裡面那座塔位置最好。日出每場都看，從不寫影評。',
    ],
    color: '#c7456b',
    params: { play: 'mountains' },
  },
  {
    id: 161,
    title: ['Balloon Rehearsal', '热气球彩排', '熱氣球彩排'],
    subtitle: ['Going up, any minute now', '这就升，马上就升', '這就升，馬上就升'],
    description: [
      'Three balloons, one basket of sandwiches, a director shouting “higher”.',
      '三只气球，一篮三明治，还有一个喊「再高点」的导演。',
      '三顆氣球，一籃三明治，還有一個喊「再高一點」的導演。',
    ],
    color: '#f0a63a',
    params: { play: 'balloons' },
  },
  {
    id: 179,
    title: ['The Lighthouse Forgets Its Lines', '灯塔忘词了', '燈塔忘詞了'],
    subtitle: ['So it repeats the good one', '于是把那句好的再来一遍', '於是把那句好的再來一遍'],
    description: [
      'Round comes the beam, and round again. The ships in row three find it moving.',
      '光扫过来，又扫过来。第三排的船都看哭了。',
      '光掃過來，又掃過來。第三排的船都看哭了。',
    ],
    color: '#d8433b',
    params: { play: 'lighthouse' },
  },
  {
    id: 198,
    title: ['Camel, Late Again', '骆驼又迟到', '駱駝又遲到'],
    subtitle: ['Blames the scenery', '它说怪布景', '牠說要怪布景'],
    description: [
      'Dunes slide on rails, so the harder he walks, the longer the desert gets. He has asked for a map.',
      '沙丘装在滑轨上，他走得越卖力，沙漠越长。他申请过地图。',
      '沙丘裝在滑軌上，牠走得越賣力，沙漠越長。牠申請過地圖。',
    ],
    color: '#e0902f',
    params: { play: 'camel' },
  },
  {
    id: 218,
    title: ['Snow Made With Scissors', '剪出来的雪', '剪出來的雪'],
    subtitle: ['No two flakes, one sore thumb', '片片不同，拇指很痛', '片片不同，拇指很痛'],
    description: [
      'A village of nine folds where the stove is always lit and nobody has to shovel.',
      '折九下就有的村子。炉火一直烧着，谁也不用铲雪。',
      '摺九下就有的村子。爐火一直燒著，誰也不用剷雪。',
    ],
    color: '#6a8fc9',
    styles: ['paper', 'seasonal'],
    params: { play: 'village' },
  },
]);
