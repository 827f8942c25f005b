const texts = {
  今日: 'Today',
  世界流: 'Flow',
  架子: 'Shelf',
  登录: 'Sign in',
  先不登录: 'Not now',
  '搜一搜 · ⌘K': 'Search · ⌘K',
  搜一搜小世界: 'Search little worlds',
  账户与设置: 'Account & settings',
  今日章节: 'Today’s chapters',
  揭晓: 'Reveal',
  世界详情: 'World details',
  类别: 'Category',
  游戏厅: 'Arcade',
  这一页正在重做: 'This page is being rebuilt',
  正在加载: 'Loading',
  暂无数据: 'Nothing here yet',
  这里还空着: 'Plenty of room here',
  '拧一下，收进来的小世界会出现在这里。': 'Give it a twist. Worlds you keep will show up here.',
  连不上网络: 'No connection',
  '桌面上的钟照常走。连上网络后再试一次。': 'Your desktop clocks keep ticking. Get back online and try again.',
  出了点问题: 'Something went wrong',
  '稍后再试一次。': 'Try again in a moment.',
};

export type NavigationTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
