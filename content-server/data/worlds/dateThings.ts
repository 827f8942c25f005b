import { worldsOf } from './worldsOf';

export const dateThings = worldsOf(
  { plugin: 'dateThings', type: 'calendar', styles: ['paper'], seriesId: null, digits: true },
  [
    {
      id: 131,
      title: ['Late Edition', '晚报', '晚報'],
      subtitle: ['One headline, always true', '就一条头条，条条属实', '就一則頭條，則則屬實'],
      description: [
        'Page two is tomorrow. They won’t print it early, however nicely you ask.',
        '第二版是明天。怎么求，他们也不肯提前印。',
        '第二版是明天。怎麼求，他們都不肯提早印。',
      ],
      color: '#3a3a3a',
      styles: ['paper', 'ink'],
      params: { thing: 'newspaper' },
    },
    {
      id: 147,
      title: ['Jam, Dated', '写了日期的果酱', '寫了日期的果醬'],
      subtitle: ['Today, with pips', '今天，带籽', '今天，帶籽'],
      description: [
        'Grandmother’s hand on the label, a spoon already missing from the drawer.',
        '标签是外婆的字，抽屉里已经少了把勺子。',
        '標籤是外婆的字，抽屜裡已經少了一支湯匙。',
      ],
      color: '#c0304f',
      styles: ['glass'],
      params: { thing: 'jam' },
    },
    {
      id: 164,
      title: ['Admit One, Today Only', '仅限今日，凭票入场', '僅限今日，憑票入場'],
      subtitle: ['No latecomers, no repeats', '过时不候，概不重演', '逾時不候，恕不重演'],
      description: [
        'Row one, seat one, nobody tall in front. Tonight: you, looking for your keys.',
        '第一排一座，前面没有高个子。今晚演的是：你，找钥匙。',
        '第一排一號，前面沒有高個子。今晚演的是：你，找鑰匙。',
      ],
      color: '#e5533d',
      params: { thing: 'ticket' },
    },
    {
      id: 180,
      title: ['Due Back', '应还日期', '到期日'],
      subtitle: ['The librarian is not angry', '图书管理员没生气', '圖書館員沒有生氣'],
      description: [
        'Each day gets its own stamp, slightly crooked. She does wonder about chapter nine.',
        '每天盖一个章，都有点歪。她只是好奇你第九章看了没。',
        '每天蓋一個章，都有點歪。她只是好奇你第九章看了沒。',
      ],
      color: '#b0452f',
      styles: ['paper', 'ink'],
      params: { thing: 'library' },
    },
    {
      id: 196,
      title: ['Tear Gently, Cat Above', '轻轻撕，上面有猫', '輕輕撕，上面有貓'],
      subtitle: ['She sleeps through most months', '大多数月份她都睡过去', '大部分月份她都在睡'],
      description: ['The pad gets thinner, the cat does not.', '日历越撕越薄，猫没有。', '日曆越撕越薄，貓沒有。'],
      color: '#e88a3c',
      params: { thing: 'pad' },
    },
    {
      id: 213,
      title: ['Sow This Week', '本周宜播', '本週適合播種'],
      subtitle: ['Contents: one day, germinating', '内含：一天，正在发芽', '內含：一天，正在發芽'],
      description: [
        'Half sun, half shade, no hurry. Instructions on the back, mostly encouragement.',
        '半日照，半阴，不着急。背面有说明，多半是鼓励的话。',
        '半日照，半遮蔭，不用急。背面有說明，大多是鼓勵的話。',
      ],
      color: '#4f9d4a',
      styles: ['paper', 'seasonal'],
      params: { thing: 'seeds' },
    },
    {
      id: 230,
      title: ['Stamped Egg', '盖了章的蛋', '蓋了章的蛋'],
      subtitle: ['Laid this morning, allegedly', '据称今早下的', '據說是今早下的'],
      description: [
        'The hen signs off every date herself. Four minutes, if you’re asking.',
        '日期都由母鸡亲自核准。要问的话：煮四分钟。',
        '日期都由母雞親自核准。要問的話：煮四分鐘。',
      ],
      color: '#e6a15c',
      styles: ['clay'],
      params: { thing: 'egg' },
    },
  ],
);
