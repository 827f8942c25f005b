import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: '发现',
  试看: '试看',
  排序: '排序',
  最热: '最热',
  热门: '热门',
  '让时间，成为风景。': '让时间，成为风景。',
  精选时钟与桌面小世界: '精选时钟与桌面小世界',
  '筛选结果 · {{count}} 款': '筛选结果 · {{count}} 款',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} 款',
  通知: '通知',
  '引导进度保存失败，请重试': '引导进度保存失败，请重试',
};

export default texts;
