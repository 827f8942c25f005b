const texts = {
  从桌面拿下: 'Take Off the Desktop',
  '搜一搜 · {{shortcut}}': 'Search · {{shortcut}}',
};

export type BedsideTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
