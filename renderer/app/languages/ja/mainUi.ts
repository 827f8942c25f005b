import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: '見つける',
  试看: 'プレビュー',
  排序: '並べ替え',
  最热: '人気',
  热门: '人気',
  '让时间，成为风景。': '時間を、風景に。',
  精选时钟与桌面小世界: 'えりすぐりの時計とデスクトップの小さな世界',
  '筛选结果 · {{count}} 款': '絞り込み結果 · {{count}} 点',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} 点',
  通知: '通知',
  '引导进度保存失败，请重试': 'ガイドの進み具合を保存できませんでした。もう一度お試しください。',
};

export default texts;
