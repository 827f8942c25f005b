import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: '处理商品访问失败',
  加载商品详情失败: '加载商品详情失败',
  '无法打开商品详情窗口，请稍后再试。': '无法打开商品详情窗口，请稍后再试。',
};

export default texts;
