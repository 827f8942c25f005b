import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: '探索',
  试看: '預覽',
  排序: '排序',
  最热: '最熱門',
  热门: '熱門',
  '让时间，成为风景。': '讓時間，成為風景。',
  精选时钟与桌面小世界: '精選時鐘與桌面小世界',
  '筛选结果 · {{count}} 款': '篩選結果 · {{count}} 款',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} 款',
  通知: '通知',
  '引导进度保存失败，请重试': '導覽進度儲存失敗，請再試一次',
};

export default texts;
