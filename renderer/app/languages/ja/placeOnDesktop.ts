import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'この世界を開けませんでした',
  加载商品详情失败: 'この世界の詳細を読み込めませんでした',
  '无法打开商品详情窗口，请稍后再试。': 'この世界のウインドウを開けませんでした。時間をおいてお試しください。',
};

export default texts;
