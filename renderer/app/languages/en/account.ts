const texts = {
  邮箱登录: 'Email sign-in',
  'Apple 登录': 'Apple sign-in',
  在架子上: 'On your shelf',
  正在桌面上: 'On your desktop',
  今天拧过: 'Twists today',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Everything you’ve revealed or put on the desktop counts, and it follows your account.',
  注销账户: 'Delete account',
  '账户和架子会立刻删除，无法撤销。': 'Your account and your shelf are deleted right away. This can’t be undone.',
  '注销…': 'Delete…',
  账户已注销: 'Your account has been deleted',
  偏好: 'Preferences',
  主题: 'Theme',
  '选择你喜欢的首页，切换后主窗口立即刷新': 'Choose your favorite home screen. The main window refreshes immediately.',
  经典: 'Classic',
  '表冠 · 小世界舞台': 'Crown · World stage',
  '主题：卡片': 'Cards',
  '柔和色彩 · 卡片网格': 'Soft colors · Card grid',
  沉浸: 'Immersive',
  '密排网格 · 沉浸浏览': 'Dense grid · Immersive browsing',
  '主题切换失败，请重试': 'Could not switch theme. Please try again.',
  外观: 'Appearance',
  '跟随系统时，系统换深色这里也跟着换': 'With System, this follows your computer’s light / dark setting',
  浅色: 'Light',
  深色: 'Dark',
  '界面语言；时钟和推荐内容仍按地区': 'Interface language; clocks and picks still follow your region',
  开机时启动: 'Open at login',
  桌面上的钟开机后自动回来: 'Your desktop clocks come back after a restart',
  关闭窗口后留在状态栏: 'Keep running in the menu bar',
  关闭窗口后留在托盘: 'Keep running in the system tray',
  桌面上的钟和休息提醒继续运行: 'Desktop clocks and break reminders keep running',
  '设置没有保存，请重试': 'The setting wasn’t saved. Please try again.',
  重启并更新: 'Restart and update',
  帮助与关于: 'Help & about',
  帮助与反馈: 'Help & feedback',
  '注销账户？': 'Delete your account?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'Your account and your shelf are deleted right away and can’t be restored. You can’t sign in with this account again.',
  '输入 {{phrase}} 确认注销': 'Type {{phrase}} to confirm',
  永久注销: 'Delete permanently',
  '注销没有成功，请稍后再试': 'Couldn’t delete the account. Please try again later.',
  '软件更新 · {{version}} 已下载好': 'Software update · {{version}} downloaded',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '“Later” hides this version until the next launch; it installs when you quit.',
  '桌面上的钟会在重启后自动回来。': 'Your desktop clocks come back after the restart.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'You’re offline. Your desktop clocks keep ticking; new worlds will be here when the connection is back.',
  看看架子上的: 'See what’s on your shelf',
};

export type AccountTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
