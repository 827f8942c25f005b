import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: '這個世界打不開',
  加载商品详情失败: '這個世界的詳情載入失敗',
  '无法打开商品详情窗口，请稍后再试。': '無法打開這個世界的視窗，晚點再試一次。',
};

export default texts;
