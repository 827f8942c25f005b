import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'Dunia ini tidak bisa dibuka',
  加载商品详情失败: 'Dunia ini tidak bisa dimuat',
  '无法打开商品详情窗口，请稍后再试。': 'Jendela dunia ini tidak bisa dibuka. Coba lagi nanti.',
};

export default texts;
