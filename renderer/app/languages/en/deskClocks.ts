const texts = {
  '加载时钟…': 'Loading clock…',
  请选择代码时钟文件: 'Choose a code clock file',
};

export type DeskClockTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
