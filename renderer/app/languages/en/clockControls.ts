/** What the plugins of clocks call their settings, where no other family has the words. */
const texts = {
  小时制: 'Time format',
  '24 小时制': '24-hour clock',
  '12 小时制': '12-hour clock',
};

export type ClockControlTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
