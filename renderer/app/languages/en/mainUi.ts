const texts = {
  发现: 'Discover',
  试看: 'Preview',
  排序: 'Sort',
  最热: 'Most popular',
  热门: 'Popular',
  '让时间，成为风景。': 'Let time become a view.',
  精选时钟与桌面小世界: 'Curated clocks and desktop worlds',
  '筛选结果 · {{count}} 款': 'Results · {{count}} items',
  '筛选结果 · {{count}} 款_one': 'Results · {{count}} item',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} items',
  '{{name}} · {{count}} 款_one': '{{name}} · {{count}} item',
  通知: 'Notifications',
  '引导进度保存失败，请重试': 'Could not save your progress. Please retry.',
};

type Singular = Extract<keyof typeof texts, `${string}_one`>;

/** Only languages with a singular of their own carry the singular texts. */
export type MainUiTexts = Readonly<
  Record<Exclude<keyof typeof texts, Singular>, string> & Partial<Record<Singular, string>>
>;

export default texts;
