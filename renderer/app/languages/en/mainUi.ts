const texts = {
  发现: 'Discover',
  试看: 'Preview',
  排序: 'Sort',
  最热: 'Most popular',
  热门: 'Popular',
  '让时间，成为风景。': 'Let time become a view.',
  精选时钟与桌面小世界: 'Curated clocks and desktop worlds',
  '筛选结果 · {{count}} 款': 'Results · {{count}} items',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} items',
  通知: 'Notifications',
};

export type MainUiTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
