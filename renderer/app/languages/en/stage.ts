const texts = {
  今天的: 'Today’s',
  小世界: 'tiny\nworld',
  '还没打开。': 'is still wrapped.',
  '拧一下吧。': 'Give it a twist.',
  今日心情: "Today's mood",
  '今天已拧 {{count}} 次': 'Twisted {{count}} times today',
  '今天已拧 {{count}} 次_one': 'Twisted once today',
  '今日小世界 · 还没拧': "Today's world · not twisted yet",
  '拖着转一圈 · 滚轮 ·': 'Drag a full turn · scroll ·',
  也行: 'works too',
  在架子上: 'On your shelf',
  正在: 'Currently',
  桌面上: 'on your desktop',
  拖着转一圈: 'Drag a full turn',
  或者滚动滚轮: 'or scroll the wheel',
  或者按: 'or press',
  '没拧开，连上网络再拧一次': "Couldn't twist. Get back online and try again.",
  '今天的章节 · 往下滚': "Today's chapters · scroll down",
  '拧一下表冠，换一个小世界': 'Twist the crown for a new tiny world',
  今日推荐: "Today's pick",
  节日: 'Holidays',
  口味: 'Taste',
  场景: 'Scenes',
  爱好: 'Hobbies',
  去看看: 'Take a look',
  '全球精选 · 每周一换': 'Global picks · Weekly',
  本周上新: 'New this week',
  '往下滚 · 避开精选': 'Scroll down · beyond the picks',
  '轻点任意处 · 或按任意键开始': 'Click anywhere or press any key',
  今日小世界: "Today's tiny world",
  今天还没拧: 'Not twisted today',
  '今天会是谁？': 'Who will it be today?',
  '每天第一次打开才有 · 不限次数 · 无稀有度': 'Only on your first open each day · no limits · no rarity',
  '早上好。新的小世界在等你。': 'Good morning. A new tiny world is waiting.',
  '下午好。新的小世界在等你。': 'Good afternoon. A new tiny world is waiting.',
  '晚上好。新的小世界在等你。': 'Good evening. A new tiny world is waiting.',
  舞台今日未拧提示: 'Today’s tiny world is still wrapped — <accent>twist the crown</accent>.',
  舞台今日已拧提示: 'Today’s tiny world is open — <accent>give it another twist</accent>.',
};

type Singular = '今天已拧 {{count}} 次_one';

/** Only languages with a singular of their own carry the singular text. */
export type StageTexts = Readonly<
  Record<Exclude<keyof typeof texts, Singular>, string> & Partial<Record<Singular, string>>
>;

export default texts;
